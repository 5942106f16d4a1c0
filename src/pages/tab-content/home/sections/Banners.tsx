import { Pressable, View } from 'react-native'
import { sensorsTrack } from '@/analytics/sensors'
import { BannerCarousel } from '@/components/ui/paging/BannerCarousel'
import type { HomeBanner } from '@/core/api'
import { getPageChName, navigate } from '@/core/navigation'
import { jumpTo } from '@/core/navigation/jumpTarget'
import { hd, IS_HD, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { numberOf } from '@/core/utils/safe'
import { useArrival } from '../arrivals'
import { reportHomeClick } from '../click'
import { homeData, useHome, useHomeData } from '../data'
import { useIsInSight } from '../exposure'
import { builtInBanner, CODE, CONTENT_WIDTH, wantsAttention } from '../rules'
import { CardSection, type SectionProps } from './Section'
import { ServerPicture } from './ServerPicture'

const HEIGHT = IS_HD ? (CONTENT_WIDTH * 236) / 690 : scaleSize(236)

/** Before the first response. */
const COMING: Partial<HomeBanner> = {}

const nameOf = ({ title, content }: Partial<HomeBanner>) => title || content || '会员中心'

function open(banner: Partial<HomeBanner>) {
  const { title, h5_url, applet_url, page_url, param } = banner
  const target = h5_url || applet_url || page_url
  reportHomeClick('banner', `banner_${title ?? ''}`, target ? getPageChName(target) : '会员中心页')
  if (param?.includes('doubleTwelve')) sensorsTrack('homepage_dbactivity_CLICK', { source: 'banner' })

  const from = { 来源: '首页banner' }
  const landing_url = homeData('trialCourse')?.course.landing_url
  const hasTarget = jumpTo(banner, { web: from, entry: { ...from, 入口类型: 'banner', landing_url } })
  if (!hasTarget) navigate('payCenter', from)
}

export function Banners({ exposure }: SectionProps) {
  const isInSight = useIsInSight(exposure, CODE.banners)
  const isAwaited = useArrival('banners') === 'awaited'
  const banners = useHomeData('banners') ?? [isAwaited ? COMING : builtInBanner]
  const hasOffer = wantsAttention(numberOf(useHomeData('bannerActivity')?.status), useHome('hasSeenOffer'))
  return (
    <CardSection>
      <BannerCarousel
        width={CONTENT_WIDTH}
        dotsTop={hd(206, 390)}
        interval={isInSight ? (banners[0]?.times ?? 0) * 1000 : 0}
      >
        {banners.map((banner) => (
          <Pressable
            key={banner.banner_id ?? 'coming'}
            role="button"
            aria-label={nameOf(banner)}
            onPress={() => open(banner)}
            style={({ pressed }) => pressed && s.pressed}
          >
            <ServerPicture
              contentFit="fill"
              source={banner.image_url}
              label={nameOf(banner)}
              style={{ width: CONTENT_WIDTH, height: HEIGHT }}
            />
            {hasOffer && banner.page_url === 'ActivityPopInfo' && <View style={s.dot} />}
          </Pressable>
        ))}
      </BannerCarousel>
    </CardSection>
  )
}

const s = sheet({
  pressed: { opacity: 0.8 },
  dot: {
    position: 'absolute',
    top: 12,
    right: 12,
    width: 18,
    height: 18,
    borderRadius: 9,
    backgroundColor: '#FF5252',
  },
})
