import type { ComponentType } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { Animations } from './Animations'
import { Carousel } from './Carousel'
import { Chart } from './Chart'
import { Choices } from './Choices'
import { Header } from './Header'
import { LoadMoreList } from './LoadMoreList'
import { LoginPrompt } from './LoginPrompt'
import { Notifications } from './Notifications'
import { OlderSyncClass } from './OlderSyncClass'
import { Picker } from './Picker'
import { PracticePrompts } from './PracticePrompts'
import { Praise } from './Praise'
import { RestartReport } from './RestartReport'
import { Small } from './Small'
import { SmsCode } from './SmsCode'
import { StartDialogs } from './StartDialogs'
import { Status } from './Status'
import { SwipePager } from './SwipePager'

/** Every shared control in its states. Only tests and developers open this page. */
const sections: Record<string, ComponentType> = {
  启动时的弹窗: StartDialogs,
  标题栏: Header,
  登录提示: LoginPrompt,
  重做或看报告: RestartReport,
  练习中的弹窗: PracticePrompts,
  学完的表扬: Praise,
  轮播: Carousel,
  滑动翻页: SwipePager,
  加载更多: LoadMoreList,
  选择器: Picker,
  选项: Choices,
  验证码: SmsCode,
  图表: Chart,
  动画: Animations,
  小控件: Small,
  占位: Status,
  通知: Notifications,
  旧版同步课堂: OlderSyncClass,
}

export default function GalleryPage() {
  return (
    <ScrollView contentContainerStyle={s.page}>
      {Object.entries(sections).map(([name, Section]) => (
        <View key={name} role="region" aria-label={name} style={s.section}>
          <Text role="heading" style={s.title}>
            {name}
          </Text>
          <Section />
        </View>
      ))}
    </ScrollView>
  )
}

const s = sheet({
  page: { paddingVertical: 40, gap: 48 },
  section: { gap: 24 },
  title: { paddingHorizontal: 32, fontSize: 32, fontWeight: '600', color: colors.text },
})
