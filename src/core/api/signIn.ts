import { get, post } from './endpoint'

export type SignInDay = {
  id: number
  days: number
  /** 0 nothing claimed, 1 claimed once (a member may claim again), 2 all claimed. */
  receive_type: number
  reward_info: { id: number; icon: string; name: string; count: number }[]
}

export type SignInInfo = {
  /** 1 a newcomer's seven days, the last with a gift to choose; 2 the daily ones. */
  sign_type: number
  /** The day reached today. */
  record_days: number
  reward_list: SignInDay[]
}

export const signInApi = {
  getSignInInfo: get('clocking/sign_in_info')<SignInInfo>,
  /** `reward_type` 2 is a member's second claim; `is_choice` is the position of the chosen gift. */
  postSignInfoReward: post('clocking/receive_sign_info_reward')<
    void,
    { id: number; reward_type: 1 | 2; is_choice?: number }
  >,
}
