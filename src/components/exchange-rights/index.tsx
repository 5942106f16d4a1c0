import { useState } from 'react'
import { InviteHelpModal } from '@/components/vip-help/InviteHelpModal'
import { ActivateModal } from './ActivateModal'
import { ExchangeRightsRuleModal } from './ExchangeRightsRuleModal'

type Props = {
  isActive?: boolean
  timeText?: string
  isUnknown?: boolean
  /** Without a code, no invitation is offered. */
  inviteCode?: string
  /** The picture of a good for the poster. */
  specialImg?: string
  openvip?: () => void
  onInvite?: () => void
  onClose: () => void
}

/** The rights dialog, with the rules and the invitation that it leads to. Mount it only while it shows. */
export function ExchangeRightsDialogs({ inviteCode, specialImg, onInvite, onClose, ...rights }: Props) {
  const [showsRules, setShowsRules] = useState(false)
  const [isInviting, setIsInviting] = useState(false)

  const invite = () => {
    onInvite?.()
    setIsInviting(true)
  }

  if (isInviting) {
    return (
      <InviteHelpModal
        isShow
        inviteCode={inviteCode ?? ''}
        isSpecial={Boolean(specialImg)}
        specialImg={specialImg}
        backDropFn={onClose}
      />
    )
  }
  return (
    <>
      <ActivateModal
        isShow
        {...rights}
        backDropFn={onClose}
        changeFn={() => setShowsRules(true)}
        inviteFn={inviteCode ? invite : undefined}
      />
      {showsRules && <ExchangeRightsRuleModal isShow backDropFn={() => setShowsRules(false)} />}
    </>
  )
}
