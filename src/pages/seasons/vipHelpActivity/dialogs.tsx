/*
 * Fits the shared rules and season-end dialogs with fixed texts and one accent colour, and leaves
 * visibility and closing to the caller.
 */
import { RulesDialog, type RulesDialogProps } from '../RulesDialog'
import { SeasonEndDialog } from '../SeasonEndDialog'

const PURPLE = '#7070FF'

const rules = [
  '用户可以通过助力和被助力的方式积累助力次数。',
  '根据累计助力次数可以领取阶段奖励。',
  '只有在活动期间购买过年卡VIP的用户可以领取专属奖励。',
  '活动结束后，用户可以继续助力解锁实物兑换资格，但无法再领取奖励。',
]

/**
 * The spread comes first, so the fixed title, color and lines win over the same keys in `props`.
 */
export const VipHelpRuleModal = (props: RulesDialogProps) => (
  <RulesDialog {...props} title="助力通行证介绍" color={PURPLE} lines={rules} />
)

export const ActivityEndModal = ({ isShow, confirm }: { isShow: boolean; confirm: () => void }) => (
  <SeasonEndDialog isShow={isShow} color={PURPLE} note="您仍可助力，但无法再领取旧活动奖励" onConfirm={confirm} />
)
