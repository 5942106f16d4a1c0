/*
 * Shows the promotional banners in a carousel and opens the target of the one pressed.
 */
import { Pressable, View } from 'react-native'
import { BannerCarousel } from '@/components/ui/paging/BannerCarousel'
import { ServerImage } from '@/components/ui/ServerImage'
import type { VipBanner } from '@/core/api'
import { navigate, untyped } from '@/core/navigation'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { goWXMiniProgram } from '@/core/weChat'

/**
 * The banner's type decides how its target is read: a web address, a mini program path or a route
 * name. Route names come from data, hence the untyped navigation. Other types do nothing.
 */
function open({ type, to }: VipBanner) {
  if (type === 'web') navigate('webContent', { type: 'activity', activityUrl: to })
  else if (type === 'miniPro') goWXMiniProgram(to).catch(() => {})
  else if (type === 'app') untyped.navigate(to, {})
}

/**
 * The row is rendered even without banners, which keeps the tab bar at child index 2 of the page's
 * scroll view, where its sticky header is expected.
 */
export const Banners = ({ banners }: { banners: VipBanner[] }) => (
  <View style={s.row}>
    {banners.length > 0 && (
      <BannerCarousel width={scaleSize(670)} dotsTop={130}>
        {banners.map((banner) => (
          <Pressable
            key={`${banner.img} ${banner.to}`}
            role="button"
            aria-label="会员活动"
            onPress={() => open(banner)}
          >
            <ServerImage source={banner.img} style={s.banner} />
          </Pressable>
        ))}
      </BannerCarousel>
    )}
  </View>
)

const s = sheet({
  row: { alignItems: 'center', paddingBottom: 50 },
  banner: { width: 670, height: 128 },
})
