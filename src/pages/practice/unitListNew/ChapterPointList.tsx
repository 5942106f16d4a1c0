/*
 * Lists a chapter's points and folds them down to the first one. All rows stay mounted; folding
 * only shrinks the clipped container, whose height comes from the same rules as the scroll
 * offsets. The fold state lives in the component for rendering and in the memory module so that it
 * survives a remount.
 */
import { Image } from 'expo-image'
import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { outOfReach } from '@/components/ui/paging/paging'
import type { ZsdVideoChapter, ZsdVideoUnit } from '@/core/api'
import type { KnowledgePoint } from '@/core/store'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import arrowDown from '@/pages/assets/unitlist/arrowdown.svg'
import arrowUp from '@/pages/assets/unitlist/arrowon.svg'
import { AfterClassPointRow } from './AfterClassPointRow'
import { isExpanded, keepExpanded } from './memory'
import { heights, rowsHeight } from './rules'

type Props = {
  unit: ZsdVideoUnit
  chapter: ZsdVideoChapter
  isLocked: boolean
  lastName: string
  onPress: (point: KnowledgePoint) => void
}

/** A chapter's rows; only the first shows while collapsed. */
export function ChapterPointList({ unit, chapter, isLocked, lastName, onPress }: Props) {
  const { zsds } = chapter
  // Memory is read only on mount. A later change to it from elsewhere shows only after the list is
  // mounted again.
  const [isOpen, setIsOpen] = useState(() => isExpanded(unit, chapter))

  const toggle = () => {
    // Memory and state get the same value, so a remount and the offset calculation agree with what
    // is on screen.
    keepExpanded(unit, chapter, !isOpen)
    setIsOpen(!isOpen)
  }

  return (
    <>
      <Animated.View style={[s.rows, unfolding, { height: scaleSize(rowsHeight(zsds.length, isOpen)) }]}>
        {zsds.map((point, index) => (
          <View key={point.name} {...(isOpen || index === 0 ? undefined : outOfReach)}>
            <AfterClassPointRow
              point={point}
              isLocked={isLocked}
              isLast={point.name === lastName}
              onPress={() => onPress(point)}
            />
          </View>
        ))}
      </Animated.View>
      {zsds.length > 1 && (
        <Pressable
          role="button"
          aria-expanded={isOpen}
          onPress={toggle}
          style={({ pressed }) => [s.toggle, pressed && s.pressed]}
        >
          <Text style={s.toggleText}>{isOpen ? '收起' : '展开'}</Text>
          <Image source={isOpen ? arrowUp : arrowDown} style={s.arrow} />
        </Pressable>
      )}
    </>
  )
}

/**
 * Only the height is animated: three points grow from 200 to 200 + 2 * 206 = 612 design units.
 */
const unfolding = { transitionProperty: 'height', transitionDuration: 300 } as const

/**
 * The clipping is what hides the folded rows. The second row starts at 10 + 178 + 26 = 214, below
 * the collapsed height of 200.
 */
const s = sheet({
  rows: { paddingTop: 10, overflow: 'hidden' },
  toggle: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4, height: heights.toggle },
  pressed: { opacity: 0.7 },
  toggleText: { fontSize: 26, color: colors.primary },
  arrow: { width: 32, height: 32 },
})
