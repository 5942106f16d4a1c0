import { Image } from 'expo-image'
import { Pressable, View } from 'react-native'
import { LoopCarousel } from '@/components/ui/paging/LoopCarousel'
import type { VipBanner } from '@/core/api'
import { navigate, untyped } from '@/core/navigation'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { goWXMiniProgram } from '@/core/weChat'

function open({ type, to }: VipBanner) {
  if (type === 'web') navigate('webContent', { type: 'activity', activityUrl: to })
  else if (type === 'miniPro') goWXMiniProgram(to).catch(() => {})
  else if (type === 'app') untyped.navigate(to, {})
}

export const Banners = ({ banners }: { banners: VipBanner[] }) => (
  <View style={s.row}>
    {banners.length > 0 && (
      <LoopCarousel
        pageWidth={scaleSize(670)}
        autoScrolling
        notDot={banners.length < 2}
        indicatorPosition={scaleSize(130)}
        indicatorWidth={scaleSize(10)}
        indicatorHeight={scaleSize(10)}
        indicatorMargin={scaleSize(4)}
        scrollStyle={s.frame}
      >
        {banners.map((banner) => (
          <Pressable
            key={`${banner.img} ${banner.to}`}
            role="button"
            aria-label="会员活动"
            onPress={() => open(banner)}
          >
            <Image source={banner.img} style={s.banner} />
          </Pressable>
        ))}
      </LoopCarousel>
    )}
  </View>
)

const s = sheet({
  row: { alignItems: 'center', paddingBottom: 50 },
  frame: { borderRadius: 32 },
  banner: { width: 670, height: 128 },
})
