import { useEffect, useState } from 'react'
import { homeApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { textOf } from '@/core/utils/safe'

export type VideoTryInfo = { toast_text: string; content: string; btn_content: string }

const FALLBACK = {
  toast_text: '可免费试看30秒，成为会员解锁299节同步视频',
  content: '课前预习看一看，课堂学习效果更好~',
  btn_content: '升级更多权益',
  toastTime: 3000,
}

const loadTexts = () =>
  homeApi
    .getTryVideo()
    .then(({ toast_text, content, btn_content }) => ({
      toast_text: textOf(toast_text),
      content: textOf(content),
      btn_content: textOf(btn_content),
      toastTime: 2100,
    }))
    .catch(() => FALLBACK)

/** The texts of the member offer, and the toast that announces the trial for a moment. */
export function useTrialTexts(isTrial: boolean) {
  const { data } = useRequest([homeApi.getTryVideo], loadTexts, { enabled: isTrial, staleTime: 'static' })
  const [toast, setToast] = useState('')
  useEffect(() => {
    if (!data) return
    setToast(data.toast_text)
    const timer = setTimeout(() => setToast(''), data.toastTime)
    return () => clearTimeout(timer)
  }, [data])
  return { tryInfo: data ?? FALLBACK, toast }
}
