/**
 * Further taps of a quick finger must not hit a button that has just appeared under it: an invisible cover lies there
 * until the finger has rested for a moment, or for two moments at most. In an element with `data-quick` every tap counts.
 */
{
  const MOMENT = 500
  const SIZE = 60
  const cover = document.createElement('div')
  cover.style.cssText = `position: fixed; z-index: 9; width: ${SIZE}px; height: ${SIZE}px`
  let touched
  let known = ''
  let end
  let coveredAt = 0

  const nameAt = ({ clientX, clientY }) => {
    const top = document.elementsFromPoint(clientX, clientY).find((element) => element !== cover)
    const button = top?.closest('button:enabled, a, label, summary')
    return button && !button.closest('[data-quick]') ? button.textContent || button.ariaLabel : ''
  }
  const awaitRest = () => {
    clearTimeout(end)
    end = setTimeout(() => cover.remove(), MOMENT)
  }
  const touch = (event) => {
    if (event.target === cover) return performance.now() < coveredAt + MOMENT && awaitRest()
    touched = event
    known = nameAt(event)
  }
  const look = () => {
    if (!touched) return
    const before = known
    known = nameAt(touched)
    if (!known || known === before) return
    cover.style.left = `${touched.clientX - SIZE / 2}px`
    cover.style.top = `${touched.clientY - SIZE / 2}px`
    document.documentElement.append(cover)
    coveredAt = performance.now()
    awaitRest()
  }

  addEventListener('pointerdown', touch, true)
  const changes = { subtree: true, childList: true, characterData: true, attributeFilter: ['hidden', 'disabled'] }
  new MutationObserver(look).observe(document, changes)
}
