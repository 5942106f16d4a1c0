/*
 * Shows a unit's outline as a scrolling panel of cards, each with a name tab over a box of testing
 * points. The cards come ready from outlineOf. The wanted card reports its place when laid out,
 * that place goes into state, and an effect then scrolls the list to it.
 */
import sparkles from '@lobehub/fluent-emoji-3d/assets/2728.webp'
import { Image } from 'expo-image'
import Bookmark from 'lucide-react-native/icons/bookmark'
import { useEffect, useRef, useState } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import type { SyncId } from '@/core/api'
import { colors } from '@/core/style/colors'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { PointRow } from '../PointRow'
import { SCENE_HEIGHT } from './OutlineBackdrop'
import type { Outline } from './rules'

/** The unit's cards. It scrolls to the card of `partId` once that has been laid out; the first one needs no scrolling. */
export function OutlinePanel({ outline: { title, cards }, partId }: { outline: Outline; partId?: SyncId }) {
  const list = useRef<ScrollView>(null)
  // The y of the wanted card. It stays 0, which means no scrolling, if partId is absent or its
  // part got no card.
  const [target, setTarget] = useState(0)
  // The effect depends on the y alone: a repeated layout at the same y leaves the reader's
  // position as it is, while a new y scrolls again.
  useEffect(() => {
    if (target > 0) list.current?.scrollTo({ y: target, animated: true })
  }, [target])

  // Each card is a direct child of the scroll content, so its layout y can serve as the scroll
  // offset unchanged. Points are plain texts that may repeat, hence the index as their key.
  return (
    <View style={s.panel}>
      <ScrollView ref={list} showsVerticalScrollIndicator={false} contentContainerStyle={s.content}>
        <View style={s.titleRow}>
          <Image source={sparkles} style={s.sparkles} />
          <Text role="heading" style={s.title}>
            {title}
          </Text>
          <Image source={sparkles} style={s.sparkles} />
        </View>
        {cards.map(({ id, name, points }, index) => (
          <View
            key={id}
            onLayout={({ nativeEvent }) => id === partId && index > 0 && setTarget(nativeEvent.layout.y)}
            style={s.card}
          >
            <View style={s.tab}>
              <LineIcon of={Bookmark} size={30} color={colors.reward} fill={colors.reward} />
              <Text role="heading" numberOfLines={1} style={s.name}>
                {name}
              </Text>
            </View>
            <View style={s.box}>
              {points.map((point, at) => (
                <PointRow key={at} text={point} />
              ))}
            </View>
          </View>
        ))}
      </ScrollView>
    </View>
  )
}

/**
 * The box rises 30 into the 60 high tab, and zIndex keeps the tab on top. With its border of 2 and
 * top padding of 50, the points begin at 30 + 2 + 50 = 82, which is 22 below the tab.
 */
const s = sheet({
  panel: {
    flex: 1,
    overflow: 'hidden',
    marginTop: SCENE_HEIGHT,
    marginHorizontal: SIDE_SPACE,
    marginBottom: 32,
    borderWidth: 8,
    borderColor: '#D6EFFF',
    borderRadius: 40,
    backgroundColor: colors.card,
  },
  content: { padding: 28 },
  titleRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12 },
  sparkles: { width: 40, height: 40 },
  title: { flexShrink: 1, fontSize: 32, fontWeight: 'bold', color: colors.text, textAlign: 'center' },
  card: { paddingTop: 40 },
  tab: {
    zIndex: 1,
    flexDirection: 'row',
    alignSelf: 'flex-start',
    alignItems: 'center',
    gap: 8,
    maxWidth: '92%',
    height: 60,
    paddingLeft: 20,
    paddingRight: 32,
    borderTopLeftRadius: 24,
    borderTopRightRadius: 30,
    borderBottomRightRadius: 30,
    backgroundColor: '#0B7AD6',
  },
  name: { flexShrink: 1, fontSize: 28, fontWeight: 'bold', color: colors.white },
  box: {
    gap: 12,
    marginTop: -30,
    padding: 28,
    paddingTop: 50,
    borderWidth: 2,
    borderColor: '#B5E1FF',
    borderRadius: 24,
    backgroundColor: colors.bluePale,
  },
})
