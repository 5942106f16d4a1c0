/*
 * Presents a static explanation of the eye-care reminder: a card with a heading, one paragraph and
 * a small drawn landscape, on a dark screen with a night picture behind it. It reads no store and
 * has no handlers. The landscape is built from plain views and images placed absolutely inside the
 * scene, so their order in the JSX decides what covers what.
 */
import sun from '@lobehub/fluent-emoji-3d/assets/1f31e.webp'
import tree from '@lobehub/fluent-emoji-3d/assets/1f333.webp'
import { Image } from 'expo-image'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { Screen } from '@/components/ui/layout/Screen'
import { Mascot } from '@/components/ui/Mascot'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import night from '@/pages/assets/testReport.svg'
import { gradient } from '@/platform/gradient'

/**
 * The two em spaces at the start indent the first line, since React Native's Text has no style for
 * that.
 */
const EXPLANATION =
  '\u2003\u2003 基于对学生用眼过度的预防和保护，Tavrin上线了护眼功能。同学们使用Tavrin时长每达到30分钟，就会收到APP弹出的护眼提醒，提示同学们要站起身放松一下，避免长时间盯着屏幕对视力造成伤害。保护同学们在舒适、健康的环境，取得良好的成绩。'

export default function EyecareExplainPage() {
  return (
    <Screen
      tone="dark"
      header={{}}
      backdrop={<Image source={night} contentPosition="top" style={StyleSheet.absoluteFill} />}
    >
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={s.content}>
        <View style={s.card}>
          <Text role="heading" style={s.title}>
            护眼功能提醒介绍
          </Text>
          <Text style={s.text}>{EXPLANATION}</Text>
          <View style={[s.scene, gradient('#FFFFFF, #D9F1FF')]}>
            <Image source={sun} style={s.sun} />
            <View style={s.hill} />
            <Image source={tree} style={s.tree} />
            <Mascot size={hd(250, 380)} style={s.fox} />
          </View>
        </View>
      </ScrollView>
    </Screen>
  )
}

/**
 * The hill is an ellipse 420 high pushed 300 below the scene, so its top 120 show. At -20% on both
 * sides it is 140% of the scene's width, which flattens the curve. The card's hidden overflow cuts
 * off the rest and also rounds the scene's lower corners.
 */
const s = sheet({
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingTop: 24, paddingBottom: 80 },
  card: { width: hd(686, 1040), overflow: 'hidden', borderRadius: 48, backgroundColor: colors.card },
  title: { marginTop: 64, fontSize: hd(40, 52), fontWeight: 'bold', color: '#3D396A', textAlign: 'center' },
  text: { margin: hd(48, 72), fontSize: hd(30, 36), lineHeight: hd(52, 64), color: '#6F6C94' },
  scene: { height: hd(394, 580) },
  sun: { position: 'absolute', top: 0, left: '42%', width: hd(110, 160), height: hd(110, 160) },
  hill: {
    position: 'absolute',
    left: '-20%',
    right: '-20%',
    bottom: -300,
    height: 420,
    borderRadius: '50%',
    backgroundColor: '#9BE08A',
  },
  tree: { position: 'absolute', left: '7%', bottom: 70, width: hd(220, 340), height: hd(220, 340) },
  fox: { position: 'absolute', right: '9%', bottom: 40 },
})
