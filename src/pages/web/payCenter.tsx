/*
 * Shows the hosted pay centre in a page that follows the membership. Opening it completes a user
 * task once, the first load reports its duration, and load failures are tracked as they come.
 */
import { useEffect, useRef, useState } from 'react'
import { sensorsTrack } from '@/analytics/sensors'
import { FullPage } from '@/bridge/FullPage'
import { webFrontBaseURLList } from '@/core/api/http'
import { useParams } from '@/core/navigation'
import { BUILD_ENV } from '@/core/settings'
import { completeTask } from '@/core/user/completeTask'
import { __isDev__ } from '@/platform/devServer'

/**
 * A product build that runs from the dev server gets the test site too.
 */
const front = webFrontBaseURLList[BUILD_ENV === 'product' && !__isDev__() ? 'product' : 'test']

export default function PayCenterPage() {
  const { injectedJavaScript } = useParams('payCenter')
  // React calls the initialiser on the first render only, so later renders keep the opening time.
  const [openedAt] = useState(Date.now)
  const isFirstLoad = useRef(true)

  useEffect(() => {
    completeTask('membershipViewed')
  }, [])

  const reportLoad = () => {
    // A later load would be measured from the opening as well and give a far too long time.
    if (!isFirstLoad.current) return
    isFirstLoad.current = false
    sensorsTrack('pay_membership_loaded', { times: ((Date.now() - openedAt) / 1000).toFixed(2) })
  }

  return (
    <FullPage
      uri={`${front}payCenter`}
      injectedJavaScript={injectedJavaScript}
      followsMembership
      loadedFn={reportLoad}
      loadFailFn={() => sensorsTrack('pay_membership_loadfail')}
    />
  )
}
