import { useEffect, useRef, useState } from 'react'
import { sensorsTrack } from '@/analytics/sensors'
import { FullPage } from '@/bridge/FullPage'
import { TaskTemplateId, taskApi } from '@/core/api'
import { webFrontBaseURLList } from '@/core/api/http'
import { __isDev__ } from '@/core/devServer'
import { BUILD_ENV } from '@/core/settings'

const front = webFrontBaseURLList[BUILD_ENV === 'product' && !__isDev__() ? 'product' : 'test']

export default function PayCenterPage() {
  const [openedAt] = useState(Date.now)
  const isFirstLoad = useRef(true)

  useEffect(() => {
    taskApi
      .updateTaskStatusByTemplateId({ template_id: TaskTemplateId.membershipViewed, tasking_status: 100 })
      .catch(() => {})
  }, [])

  const reportLoad = () => {
    if (!isFirstLoad.current) return
    isFirstLoad.current = false
    sensorsTrack('pay_membership_loaded', { times: ((Date.now() - openedAt) / 1000).toFixed(2) })
  }

  return (
    <FullPage
      uri={`${front}payCenter`}
      loadedFn={reportLoad}
      loadFailFn={() => sensorsTrack('pay_membership_loadfail')}
    />
  )
}
