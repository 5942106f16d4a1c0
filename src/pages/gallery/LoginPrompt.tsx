/*
 * Opens the same modal with different props, one variant for each button.
 */
import { useState } from 'react'
import { DeblockStarModal } from '@/components/deblock-star-modal'
import { Buttons } from './Buttons'

/**
 * A key is both the button's text and the value that opens its modal.
 */
const variants = {
  登录: { isLoginTips: true },
  换一句话: { isLoginTips: true, tips: '登录解锁更多有趣体验' },
  奖品: {},
}

export function LoginPrompt() {
  // Holds one name, so at most one modal is open; '' closes them all.
  const [shown, setShown] = useState('')
  return (
    <>
      <Buttons names={Object.keys(variants)} onPress={setShown} />
      {Object.entries(variants).map(([name, props]) => (
        <DeblockStarModal key={name} isShow={shown === name} from="组件" cancelHandle={() => setShown('')} {...props} />
      ))}
    </>
  )
}
