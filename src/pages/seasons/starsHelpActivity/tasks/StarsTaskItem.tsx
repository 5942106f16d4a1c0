/*
 * Draws one task as a row with its description, time left, progress, first prize and a single
 * button. `stateOf` decides how the button looks and whether a press claims the reward or leads to
 * the task. A claim runs through `useClaim`, which is given the request and `successFn` as its
 * reload. Claims are noted with `noteClaim`, so that a quick further tap isn't taken as a wish to
 * leave the page.
 */
import { ActivityIndicator, Pressable, Text, View } from 'react-native'
import { sensorsTrack } from '@/analytics/sensors'
import { RewardDot } from '@/components/rewards/RewardDot'
import { ProgressBar } from '@/components/ui/ProgressBar'
import { TaskStatus, taskApi } from '@/core/api'
import { ToastCustom } from '@/core/ports/toast'
import { isTappingOnAfterClaim, noteClaim } from '@/core/rewards/claimTaps'
import { colors } from '@/core/style/colors'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { exactNumberOf, fractionOf } from '@/core/utils/safe'
import { useClaim } from '../../useClaim'
import { BLUE, REACHED, SLATE, units } from '../looks'
import { trackPress } from '../trackPress'
import { type ActivityTask, stateOf } from './rules'
import { StarsTaskPrize } from './StarsTaskPrize'
import { TimeLimit } from './TimeLimit'

type Props = {
  item: ActivityTask
  /** Reloads the tasks and the season after a claim. */
  successFn: () => Promise<boolean>
  /** Its time limit has passed. */
  refreshFn: () => void
  /**
   * Called only for a task whose count is still below its target.
   */
  goFn: (task: ActivityTask) => void
}

/**
 * Keyed by the task's type; other types fall back to `REACHED`.
 */
const tagColors: Partial<Record<number, string>> = { 4: '#FF9F0F', 2: '#20CF46' }

/**
 * The keys are the results of `stateOf`, so a new state there needs an entry here.
 */
const buttons = {
  claimed: { label: '已领取', backgroundColor: 'transparent', color: '#595959' },
  open: { label: '前往完成', backgroundColor: '#FFA724', color: colors.white },
  done: { label: '领取', backgroundColor: BLUE, color: colors.white },
}

export function StarsTaskItem({ item, successFn, refreshFn, goFn }: Props) {
  const { complete_times, times } = item
  const state = stateOf(item)
  const { label, backgroundColor, color } = buttons[state]
  // Only the first award is shown. Without awards the prize tile is left out.
  const [prize] = item.awards

  const requestReward = () => {
    trackPress('领取按钮')
    return taskApi.getTaskAwardNew(item.id)
  }
  const { run, isBusy } = useClaim(requestReward, {
    name: `taskReward ${item.id}`,
    reload: successFn,
    // Analytics gets the template's id, whereas the request above uses the task's own.
    onGranted: () => sensorsTrack('starshelp_task_success', { task_id: item.template_id }),
    // `press` has already noted the tap. Noting it again when the claim is done covers a slow
    // request, since claimed tasks move to the end of the list and another row may slide under the
    // finger.
    onDone: () => {
      noteClaim()
      ToastCustom('领取成功', 1500)
    },
  })

  // A claimed task at 3 of 3 fails `3 < 3`, so pressing its button does nothing.
  const press = () => {
    if (state === 'done') {
      noteClaim()
      run()
    } else if (complete_times < times && !isTappingOnAfterClaim()) goFn(item)
  }

  // The fraction is capped at 1, so 4 of 3 draws a full bar and not 133 percent. A deadline is
  // passed on only if `item.end` is set; without one the row never reports itself as expired. The
  // button is disabled while a claim runs, which keeps a second tap from sending another. The dot
  // needs the status as well as the count, so a task that is finished by count alone has the claim
  // button without a dot.
  return (
    <View role="listitem" style={s.card}>
      <View style={s.header}>
        <Text style={s.description}>
          <Text style={{ color: tagColors[item.type] ?? REACHED }}>【{item.type_name}】</Text>
          {item.description}
        </Text>
        <TimeLimit deadline={item.end ? exactNumberOf(item.end_timestamp) : undefined} onExpired={refreshFn} />
      </View>
      <View style={s.body}>
        <View style={s.progress}>
          <Text style={s.label}>
            完成度：
            <Text style={s.numbers}>
              {complete_times}/{times}
            </Text>
          </Text>
          <ProgressBar percent={Math.min(1, fractionOf(complete_times, times)) * 100} color={REACHED} style={s.track} />
        </View>
        {prize && <StarsTaskPrize prize={prize} />}
        <Pressable
          role="button"
          aria-label={label}
          aria-busy={isBusy}
          disabled={isBusy}
          hitSlop={scaleSize(20)}
          onPress={press}
          style={[s.button, { backgroundColor }]}
        >
          {isBusy ? <ActivityIndicator color={color} /> : <Text style={[s.buttonText, { color }]}>{label}</Text>}
          {state === 'done' && item.status === TaskStatus.done && <RewardDot />}
        </Pressable>
      </View>
    </View>
  )
}

/**
 * The header's corners of 21 are the card's 24 less its border of 3.
 */
const s = sheet({
  card: { borderWidth: 3, borderRadius: 24, borderColor: colors.skyLight },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 14,
    borderTopLeftRadius: 21,
    borderTopRightRadius: 21,
    backgroundColor: colors.bluePale,
  },
  description: { flex: 1, fontSize: hd(26, 30), fontWeight: 'bold', color: colors.text },
  body: { flexDirection: 'row', alignItems: 'center', gap: hd(16, 40), padding: hd(16, 28) },
  progress: { flex: 1, gap: 12 },
  label: { fontSize: 26, color: SLATE },
  numbers: { fontWeight: 'bold', color: BLUE },
  track: { width: units(312), height: 16, borderRadius: 8, backgroundColor: '#E1EFF7' },
  button: { alignItems: 'center', justifyContent: 'center', width: units(128), height: units(56), borderRadius: 32 },
  buttonText: { fontSize: 26, fontWeight: 'bold' },
})
