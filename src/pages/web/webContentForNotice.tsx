import { useState } from 'react'
import { endTrack, startTrack } from '@/analytics/events'
import { NOWHERE } from '@/bridge/ownHost'
import { quoted } from '@/bridge/startScript'
import { usePage } from '@/bridge/usePage'
import { useVisitor } from '@/bridge/useVisitor'
import { HeaderBar } from '@/components/ui/layout/HeaderBar'
import { useParams } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { IS_HD } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { PageScreen } from './PageScreen'
import { useStay } from './useStay'

const STAY = '停留_反馈页'

/** A notice, a questionnaire: any page by its address, under a title that the page sets. */
export default function WebContentForNoticePage() {
  const { url } = useParams('webContentForNotice')
  const { user, version, phone } = useVisitor()
  const [title, setTitle] = useState('')
  const [label, setLabel] = useState('')
  const redirect = useStay(() => endTrack(STAY, { 来源: label }), [])

  const page = usePage({
    host: 'webContentForNotice',
    address: url || NOWHERE,
    globals: { ...version, __userId__: quoted(user.user_id) },
    personal: phone,
    on: {
      redirect,
      setTitle: (message) => setTitle(quoted(message.title)),
      changeSource: (message) => setLabel(quoted(message.label)),
    },
    onLoad: () => startTrack(STAY),
    // Enables the renewal counter for "刷新", although this URL doesn't include the count.
    onRenewal: () => {},
  })

  return (
    <PageScreen
      page={page}
      background={colors.white}
      areaStyle={IS_HD && s.tablet}
      header={
        <HeaderBar
          text={title}
          isCenter
          textColor={colors.text}
          leftBtnBg={s.back}
          leftBtnColor={colors.text}
          noNeedPadding={IS_HD}
        />
      }
    />
  )
}

const s = sheet({
  tablet: { paddingHorizontal: 140 },
  back: { backgroundColor: 'transparent' },
})
