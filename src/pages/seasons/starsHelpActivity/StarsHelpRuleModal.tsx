/*
 * Shows the star pass rules by handing a fixed title, colour and text to the shared dialog.
 */
import { RulesDialog, type RulesDialogProps } from '../RulesDialog'
import { BLUE } from './looks'

const rules = [
  '用户可以在活动期间内完成对应任务获得经验值',
  '根据用户的通行证等级领取不同阶段奖励。',
  '用户可以在15级的奖励阶段获得一次任选实物机会。',
  '只有在活动期间内办理月卡VIP或更长时间VIP的用户可以领取专属高级奖励。',
  '活动结束后，用户无法领取活动奖励。',
]

/**
 * The caller's props are spread first, so they can't replace the title, colour or lines set here.
 */
export const StarsHelpRuleModal = (props: RulesDialogProps) => (
  <RulesDialog {...props} title="星光通行证介绍" color={BLUE} lines={rules} />
)
