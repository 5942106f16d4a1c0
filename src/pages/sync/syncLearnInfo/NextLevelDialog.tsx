/*
 * Offers the next level in a card with two buttons, showing the reason and, if there is one, the
 * level's name. Visibility belongs to the parent, so both callbacks have to clear `show`
 * themselves for the card to go away.
 */
import { Text, View } from 'react-native'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { Mascot } from '@/components/ui/Mascot'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { TwoChoices } from '../TwoChoices'

/**
 * `close` is the action of the "practise again" button, and the page passes a function that also
 * opens the practice. An empty `nextLevel` removes the whole box with its caption, not just the
 * name.
 */
type Props = { show: boolean; text?: string; nextLevel: string; confirm: () => void; close: () => void }

/** Stays until one of its buttons is pressed. */
export const NextLevelDialog = ({ show, text, nextLevel, confirm, close }: Props) => (
  <DialogCard isVisible={show} backgroundOpacity={0.5}>
    <Mascot mood="cheering" size={180} />
    <Text style={s.text}>{text}</Text>
    {nextLevel !== '' && (
      <View style={s.next}>
        <Text style={s.caption}>下一关</Text>
        <Text style={s.level}>{nextLevel}</Text>
      </View>
    )}
    <TwoChoices
      choices={[
        { text: '立即挑战', onPress: confirm },
        { text: '再次练习', onPress: close, isOutlined: true },
      ]}
    />
  </DialogCard>
)

const s = sheet({
  text: { marginTop: 16, fontSize: 32, lineHeight: 48, fontWeight: 'bold', color: colors.text, textAlign: 'center' },
  next: {
    alignSelf: 'stretch',
    alignItems: 'center',
    gap: 6,
    marginTop: 28,
    padding: 24,
    borderRadius: 24,
    backgroundColor: colors.page,
  },
  caption: { fontSize: 24, color: colors.textSecondary },
  level: { fontSize: 32, fontWeight: 'bold', color: '#0081CC', textAlign: 'center' },
})
