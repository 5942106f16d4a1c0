const LOOK = `position: fixed; bottom: 64px; left: 50%; transform: translateX(-50%); padding: 12px 20px;
  border-radius: 24px; background: #F2F2F2; color: #333; font: 14px sans-serif; box-shadow: 0 2px 8px #0003`

/** A browser has no toasts of the system, so the page shows one over the app. */
export function systemToast(text: string) {
  const toast = document.createElement('div')
  toast.role = 'status'
  toast.style.cssText = LOOK
  toast.textContent = text
  document.body.append(toast)
  setTimeout(() => toast.remove(), 2000)
}
