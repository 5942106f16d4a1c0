/*
 * Opens one of four practice prompts by the name of the pressed button. A single state holds that
 * name, so two prompts are never open together.
 */
import { useState } from 'react'
import { BugVipCoinModal } from '@/components/bug-vip-modal'
import { InviteExperienceModal } from '@/components/invite-experience-modal'
import { UpgradeModal } from '@/components/upgrade-modal'
import { VipRightsModal } from '@/components/vip-rights-modal'
import { Buttons } from './Buttons'

export function PracticePrompts() {
  // Each modal compares this with a literal, which must match its button's name exactly or the
  // modal won't open.
  const [shown, setShown] = useState('')
  const close = () => setShown('')
  return (
    <>
      <Buttons names={['开通会员', '晋级', '新手任务', '会员送币']} onPress={setShown} />
      <VipRightsModal show={shown === '开通会员'} sourcePage="practise" onBcakdropPress={close} />
      <UpgradeModal show={shown === '晋级'} text="计算小能手" onBcakdropPress={close} />
      <InviteExperienceModal isShow={shown === '新手任务'} cancelHandle={close} />
      <BugVipCoinModal show={shown === '会员送币'} sourcePage="专题详情页" cancel={close} confirm={close} />
    </>
  )
}
