/*
 * Lets the student pick one of the part's question sets and start it. The selection belongs to the
 * page: a tile reports its type through `onSelect` and comes back as `selected`. The start button
 * first asks `dropsProgress`; if another set would be lost, the warning opens, otherwise `onStart`
 * runs at once. Confirming the warning leads to the same `onStart`.
 */
import target from '@lobehub/fluent-emoji-3d/assets/1f3af.webp'
import notes from '@lobehub/fluent-emoji-3d/assets/1f4dd.webp'
import magnifier from '@lobehub/fluent-emoji-3d/assets/1f50d.webp'
import star from '@lobehub/fluent-emoji-3d/assets/2b50.webp'
import mountain from '@lobehub/fluent-emoji-3d/assets/26f0-fe0f.webp'
import { Image } from 'expo-image'
import Check from 'lucide-react-native/icons/check'
import ChevronsRight from 'lucide-react-native/icons/chevrons-right'
import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import type { ImprovementSet } from '@/core/api'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { INDIGO, INK } from '../palette'
import { PracticeProgressWarningModal } from './PracticeProgressWarningModal'
import { dropsProgress, type Part, setNames, startTexts } from './rules'

/**
 * Keyed by `do_type`. `Partial` makes a lookup possibly undefined, so a type without an entry
 * falls back to the notes picture.
 */
const PICTURES: Partial<Record<number, number>> = { 1101: target, 1102: magnifier, 1103: mountain }

type Props = {
  part: Part
  selected: ImprovementSet
  onSelect: (doType: number) => void
  onStart: (doType: number) => void
}

export function QuestionSets({ part, selected, onSelect, onStart }: Props) {
  // The type whose start awaits confirmation; undefined means the warning is closed, so one state
  // holds both facts.
  const [warnedType, setWarnedType] = useState<number>()
  // For a fresh part whose selected set has 1.25 points to gain, this yields "1.3分" and "开始提高".
  const { gain, label } = startTexts(part, selected)

  const start = () => {
    // With 1102 in progress, starting 1101 warns, while starting 1102 itself goes straight on.
    if (dropsProgress(part, selected)) setWarnedType(selected.do_type)
    else onStart(selected.do_type)
  }

  const restart = () => {
    // Closes the dialog for the next render. The `warnedType` read below is still the value of
    // this render, so clearing it first loses nothing.
    setWarnedType(undefined)
    if (warnedType !== undefined) onStart(warnedType)
  }

  // The dialog gets `part.lastType`, the set that would be lost, and not `warnedType`, the set
  // about to start; swapping them would name the wrong practice.
  return (
    <>
      <View role="radiogroup" style={s.tiles}>
        {part.sets.map(({ do_type, q_num }) => {
          const isSelected = do_type === selected.do_type
          return (
            <Pressable
              key={do_type}
              role="radio"
              aria-checked={isSelected}
              onPress={() => onSelect(do_type)}
              style={[s.tile, isSelected && s.selectedTile]}
            >
              <Image source={PICTURES[do_type] ?? notes} style={s.picture} />
              <Text style={[s.name, isSelected && s.selectedText]}>{setNames(do_type).name}</Text>
              <Text style={[s.size, isSelected && s.selectedText]}>每组{q_num}题</Text>
              {isSelected && (
                <View style={s.tick}>
                  <LineIcon of={Check} size={24} strokeWidth={4} color={colors.white} />
                </View>
              )}
            </Pressable>
          )
        })}
      </View>
      <Pressable role="button" onPress={start} style={[s.start, gradient('90deg, #6d8cff, #4F5BE8')]}>
        <Text style={s.gain}>可提分:{gain}</Text>
        <LineIcon of={ChevronsRight} size={36} color={colors.white} />
        <Text style={s.label}>{label}</Text>
        <Image source={star} style={s.star} />
      </Pressable>
      <PracticeProgressWarningModal
        isShow={warnedType !== undefined}
        do_type={part.lastType}
        onRestart={restart}
        onClose={() => setWarnedType(undefined)}
      />
    </>
  )
}

/**
 * Tiles have a border in their own background colour even when unselected, so selecting one
 * changes the colour without shifting its content. `overflow: 'hidden'` fits the corner tick to
 * the tile's rounded edge.
 */
const s = sheet({
  tiles: { flexDirection: 'row', gap: 14 },
  tile: {
    flex: 1,
    alignItems: 'center',
    overflow: 'hidden',
    paddingVertical: 20,
    borderWidth: 3,
    borderColor: colors.greyPale,
    borderRadius: 24,
    backgroundColor: colors.greyPale,
  },
  selectedTile: { borderColor: INDIGO, backgroundColor: '#e3edff' },
  picture: { width: 72, height: 72, marginBottom: 8 },
  name: { fontSize: 28, fontWeight: 'bold', color: colors.textSecondary },
  size: { fontSize: 24, color: colors.textSecondary },
  selectedText: { color: INK },
  tick: { position: 'absolute', top: 0, right: 0, padding: 6, borderBottomLeftRadius: 16, backgroundColor: INDIGO },
  start: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    height: 100,
    borderRadius: 50,
  },
  gain: { fontSize: 28, color: colors.white },
  label: { fontSize: 34, fontWeight: 'bold', color: colors.white },
  star: { width: 44, height: 44 },
})
