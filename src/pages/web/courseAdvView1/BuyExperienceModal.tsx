import books from '@lobehub/fluent-emoji-3d/assets/1f4da.webp'
import { Image } from 'expo-image'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { useZhugeActivityEnter } from '@/analytics/pageHooks'
import { PillButton } from '@/components/ui/controls/PillButton'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { Mascot } from '@/components/ui/Mascot'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import closeIcon from '@/pages/assets/advanceClass/close.svg'
import background from '@/pages/assets/advanceClass/experience-bg.svg'
import ribbon from '@/pages/assets/advanceClass/modal-title.svg'
import { gradient } from '@/platform/gradient'

type Props = { show: boolean; course_pack_id: number; close?: () => void; confirm?: () => void }

/** Offers the trial course to a parent for whom the whole course is too much. */
export function BuyExperienceModal({ show, course_pack_id, close, confirm }: Props) {
  const where = { 活动名称: `正式课${course_pack_id}`, '子页面&弹窗名称': '正式课落地页-购买体验课弹窗' }
  useZhugeActivityEnter('活动_进入子页面&弹窗', show, where)

  const press = (name: string, action?: () => void) => () => {
    track('活动_功能点击', { 按钮名称: name, ...where })
    action?.()
  }

  return (
    <ModalFrame isVisible={show} backgroundOpacity={0.8} onFail={close}>
      <View style={s.title}>
        <Image source={ribbon} style={StyleSheet.absoluteFill} />
        <Text role="heading" style={s.titleText}>
          先上体验课
        </Text>
      </View>
      <View style={s.card}>
        <View style={s.picture}>
          <Image source={background} style={StyleSheet.absoluteFill} />
          <Image source={books} style={s.books} />
          <Mascot size={220} style={s.fox} />
          <Text style={s.words}>{'看看孩子喜不喜欢，\n再决定要不要学下去'}</Text>
        </View>
        <PillButton
          text="立即报名"
          color="#FE5A5A"
          onPress={press('立即报名', confirm)}
          style={[s.button, gradient('90deg, #FF9A7A, #FE5A5A')]}
        />
      </View>
      <Pressable role="button" aria-label="关闭" onPress={press('关闭', close)}>
        <Image source={closeIcon} style={s.close} />
      </Pressable>
    </ModalFrame>
  )
}

const s = sheet({
  title: { width: 400, height: 86, marginBottom: 32 },
  titleText: { lineHeight: 72, fontSize: 36, fontWeight: 'bold', textAlign: 'center', color: colors.white },
  card: { width: 628, alignItems: 'center', borderRadius: 32, overflow: 'hidden', backgroundColor: colors.white },
  picture: { width: 628, height: 336 },
  fox: { position: 'absolute', right: 33, bottom: 24 },
  books: { position: 'absolute', right: 210, bottom: 12, width: 110, height: 110 },
  words: { margin: 40, fontSize: 32, lineHeight: 50, fontWeight: '600', color: '#8A4B12' },
  button: { width: 462, marginVertical: 40 },
  close: { width: 64, height: 64, marginTop: 48 },
})
