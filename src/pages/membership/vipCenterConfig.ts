import target from '@lobehub/fluent-emoji-3d/assets/1f3af.webp'
import trophy from '@lobehub/fluent-emoji-3d/assets/1f3c6.webp'
import memo from '@lobehub/fluent-emoji-3d/assets/1f4dd.webp'
import star from '@lobehub/fluent-emoji-3d/assets/2b50.webp'
import type { VipCenterConfig } from '@/core/api'
import { listOf } from '@/core/utils/safe'
import placeholder from '@/pages/assets/pay/vloading.svg'

/** A URL, or a picture of the app. */
type Picture = string | number

export type Privilege = { icon: Picture; text: string }

export const defaultTopIcons: Privilege[] = [
  { icon: target, text: '易考题' },
  { icon: trophy, text: '期中期末' },
  { icon: memo, text: '单元测试' },
  { icon: star, text: '星光双倍' },
]

/** The server's configuration with its gaps filled; the defaults while there is none. */
export function completeConfig(config: VipCenterConfig | undefined) {
  const privileges = listOf(config?.top_icons)
  // An empty list gets the placeholder, a missing one shows nothing.
  const picturesOf = (urls?: string[]): Picture[] => (!config || urls?.length === 0 ? [placeholder] : listOf(urls))
  const { desc, lessons, contents } = config?.rights_images ?? {}
  return {
    privileges: privileges.length > 0 ? privileges : defaultTopIcons,
    banners: listOf(config?.banner_top),
    sections: [desc, lessons, contents].map(picturesOf),
  }
}
