import { View } from 'react-native'
import { PreloadPlaceholder } from '@/components/PreloadPlaceholder'
import { StatusPlaceholder } from '@/components/StatusPlaceholder'

export const Status = () => (
  <View>
    <StatusPlaceholder type="networkD" text="网络开小差了" />
    <PreloadPlaceholder />
  </View>
)
