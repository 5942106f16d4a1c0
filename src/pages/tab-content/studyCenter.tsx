import books from '@lobehub/fluent-emoji-3d/assets/1f4da.webp'
import type { TabKey } from '@/core/navigation'
import { TabScene } from './TabScene'

type Props = { activePageKey: TabKey }

export default function StudyCenterPage(_: Props) {
  return <TabScene picture={books} title="学习中心" text="每天学一点，本领大一点" />
}
