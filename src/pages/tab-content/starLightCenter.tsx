import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import type { TabKey } from '@/core/navigation'
import { TabScene } from './TabScene'

type Props = { activePageKey: TabKey }

export default function StarLightCenterPage(_: Props) {
  return <TabScene color="#FFF6DC" picture={gift} title="星光中心" text="每一颗星星，都是努力的礼物" />
}
