import { View } from 'react-native'
import { PreloadPlaceholder } from '@/components/ui/layout/PreloadPlaceholder'
import { StatusPlaceholder } from '@/components/ui/layout/StatusPlaceholder'

export const Status = () => (
  <View>
    <StatusPlaceholder type="networkD" text="网络开小差了" />
    <PreloadPlaceholder />
  </View>
)
