/*
 * Presents three blocks of text about the exercises: what they offer, what the child gains and how
 * to learn with them. `Block` gives each the same heading and box, and the first one also holds
 * the row of pictures from `MERITS`. The dialog is controlled from outside by `show`, and `close`
 * is called without the press event.
 */
import target from '@lobehub/fluent-emoji-3d/assets/1f3af.webp'
import book from '@lobehub/fluent-emoji-3d/assets/1f4d6.webp'
import rocket from '@lobehub/fluent-emoji-3d/assets/1f680.webp'
import { Image } from 'expo-image'
import CircleX from 'lucide-react-native/icons/circle-x'
import type { ReactNode } from 'react'
import { Pressable, Text, View } from 'react-native'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

/**
 * Shown in this order. `text` labels the picture and is the React key as well, so it must be
 * unique.
 */
const MERITS = [
  { icon: book, text: '教材同步' },
  { icon: target, text: '难点突击' },
  { icon: rocket, text: '单元提升' },
]

/** Explains the thinking-advance exercises. Only its button closes it. */
export const ExtendExciseDescModal = ({ show, close }: { show: boolean; close: () => void }) => (
  <DialogCard
    isVisible={show}
    title="学习说明"
    titleStyle={s.title}
    style={[s.panel, gradient('#7B61FF, #4F8BFF')]}
    footer={
      <Pressable role="button" aria-label="关闭" onPress={() => close()} style={s.close}>
        <LineIcon of={CircleX} size={80} color={colors.white} strokeWidth={1.5} />
      </Pressable>
    }
  >
    <Block
      heading="老师来帮你"
      text="《思维进阶附加题》以教材为基础，从每个知识点挑选出重难点题型，帮助你克服考试最后一道附加题。"
    >
      <View style={s.merits}>
        {MERITS.map(({ icon, text }) => (
          <View key={text} style={s.merit}>
            <Image source={icon} style={s.icon} />
            <Text style={s.meritText}>{text}</Text>
          </View>
        ))}
      </View>
    </Block>
    <Block heading="孩子将收获" text="巩固和加深对知识点的理解，拓展数学思维。" />
    <Block heading="如何学习" text="只需跟着单元走，努力做对所有题目，拿下每个单元的满星评价。" />
  </DialogCard>
)

/**
 * The two bars mirror each other: both gradients run from a fully transparent yellow to the opaque
 * one, at 90deg on the left and 270deg on the right, so each is brightest next to the heading. The
 * transparent end has the same hue, so the fade changes only in opacity. `children` are optional
 * and land in the box below the text.
 */
const Block = ({ heading, text, children }: { heading: string; text: string; children?: ReactNode }) => (
  <View style={s.block}>
    <View style={s.head}>
      <View style={[s.bar, gradient('90deg, #FFE17A00, #FFE17A')]} />
      <Text role="heading" style={s.heading}>
        {heading}
      </Text>
      <View style={[s.bar, gradient('270deg, #FFE17A00, #FFE17A')]} />
    </View>
    <View style={s.box}>
      <Text style={s.text}>{text}</Text>
      {children}
    </View>
  </View>
)

/**
 * `minHeight` with `space-between` spreads the blocks over the panel, yet lets it grow if the text
 * needs more room. `backgroundColor` is a plain colour close to the gradient's two ends and lies
 * beneath it.
 */
const s = sheet({
  panel: { justifyContent: 'space-between', width: 656, minHeight: 1018, padding: 32, backgroundColor: '#6B66FF' },
  title: { fontSize: 48, color: colors.white },
  block: { alignSelf: 'stretch', gap: 14 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 16 },
  bar: { width: 88, height: 8, borderRadius: 4 },
  heading: { fontSize: 32, fontWeight: 'bold', color: '#FFF1B8' },
  box: { padding: 24, borderRadius: 28, backgroundColor: colors.card },
  text: { fontSize: 28, lineHeight: 42, color: colors.text },
  merits: { flexDirection: 'row', justifyContent: 'space-around', marginTop: 16 },
  merit: { alignItems: 'center', gap: 4 },
  icon: { width: 80, height: 80 },
  meritText: { fontSize: 24, fontWeight: 'bold', color: '#5A48C8' },
  close: { marginTop: 28 },
})
