/*
 * Shows an invitation poster with two ways to send it to WeChat: a captured picture of the poster,
 * or a text with the download page and the invite code. Both buttons start their work through the
 * same `run` and share `isBusy`, so they are disabled together. The picture is captured through
 * the `poster` ref, and a special poster must have reported its picture as loaded before that.
 */
import picture from '@lobehub/fluent-emoji-3d/assets/1f5bc-fe0f.webp'
import link from '@lobehub/fluent-emoji-3d/assets/1f517.webp'
import { Image } from 'expo-image'
import { useRef, useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { downloadPage } from '@/core/navigation/storeLinks'
import { ToastCustom } from '@/core/ports/toast'
import { displayName, selectUserInfo, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { textOf } from '@/core/utils/safe'
import { shareImageToWechat, shareTextToWechat } from '@/core/weChat'
import { captureView } from '@/platform/captureView'
import { InvitePoster } from './InvitePoster'

type Props = {
  isShow: boolean
  backDropFn: () => void
  inviteCode: string
  /** The poster shows one good, `specialImg`, in place of the general prizes. */
  isSpecial?: boolean
  specialImg?: string
}

/**
 * Sets the parts of the shared text apart with a line of 16 spaces. Joining three parts inserts it
 * twice, with none at the start or the end.
 */
const PARAGRAPH = `\n${' '.repeat(16)}\n`

/** Asks friends for an assist, by a poster or a text shared to WeChat. */
export function InviteHelpModal({ isShow, backDropFn, inviteCode, isSpecial = false, specialImg }: Props) {
  const user = useAppSelector(selectUserInfo)
  const poster = useRef<View>(null)
  const [hasLoaded, setHasLoaded] = useState(false)
  const [isBusy, run] = useOneAtATime()

  const sharePoster = async () => {
    // A capture holds what is drawn at that moment, so a prize picture still on its way would be
    // missing from the shared image. The general poster doesn't wait, because its prize pictures
    // are bundled with the app.
    if (isSpecial && !hasLoaded) return ToastCustom('请稍等图片加载完成再分享', 1000)
    // `sImage` is empty when the view isn't mounted or the capture fails. Both cases end without a
    // share and without a message.
    const sImage = poster.current && (await captureView(poster.current).catch(() => undefined))
    if (sImage) shareImageToWechat({ sImage })
  }

  const shareLink = () => {
    const plea = `就差一步啦！快来助力${textOf(user.user_nickname)}获得实物换取资格`
    const title = [plea, `APP链接-${downloadPage}`, `好友助力码：${inviteCode}`].join(PARAGRAPH)
    // A rejected share counts as finished here, so no rejection reaches `run`.
    return shareTextToWechat({ title, content: '就差一步啦！快来为我助力' }).catch(() => {})
  }

  return (
    <ModalFrame isVisible={isShow} onBackdropPress={backDropFn}>
      <InvitePoster
        ref={poster}
        name={displayName(user)}
        inviteCode={inviteCode}
        isSpecial={isSpecial}
        specialImg={specialImg}
        onSpecialLoad={() => setHasLoaded(true)}
      />
      <View style={s.buttons}>
        <ShareButton icon={picture} text="分享截图" isBusy={isBusy} onPress={() => run(sharePoster)} />
        <ShareButton icon={link} text="分享链接" isBusy={isBusy} onPress={() => run(shareLink)} />
      </View>
    </ModalFrame>
  )
}

type ButtonProps = { icon: number; text: string; isBusy: boolean; onPress: () => void }

/**
 * Busy buttons stay in place, dimmed and disabled. The arrow around `onPress` keeps the press
 * event from being passed on.
 */
const ShareButton = ({ icon, text, isBusy, onPress }: ButtonProps) => (
  <Pressable
    role="button"
    aria-busy={isBusy}
    disabled={isBusy}
    onPress={() => onPress()}
    style={[s.button, isBusy && s.busy]}
  >
    <View style={s.disc}>
      <Image source={icon} style={s.icon} />
    </View>
    <Text style={s.text}>{text}</Text>
  </Pressable>
)

/**
 * `disc` is a circle: the icon of 64 and 2 × 22 of padding make 108, and the radius of 56 is more
 * than half of that.
 */
const s = sheet({
  buttons: { flexDirection: 'row', gap: 140, marginTop: 36 },
  button: { alignItems: 'center', gap: 12 },
  busy: { opacity: 0.6 },
  disc: { padding: 22, borderRadius: 56, backgroundColor: colors.white },
  icon: { width: 64, height: 64 },
  text: { fontSize: 28, color: colors.white },
})
