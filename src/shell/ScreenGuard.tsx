import { Component, type ReactNode, Suspense } from 'react'
import { StatusPlaceholder } from '@/components/ui/layout/StatusPlaceholder'
import { sendSentryWithScope } from '@/core/crashReports'

/**
 * What each screen and tab lies in. It stays empty while their code loads. If they fail while they are drawn, that is
 * reported like any uncaught error, and the others go on: React Native asks no handler then, and would close the app.
 */
export class ScreenGuard extends Component<{ children: ReactNode }> {
  state = { hasFailed: false }

  static getDerivedStateFromError() {
    return { hasFailed: true }
  }

  componentDidCatch(error: Error) {
    sendSentryWithScope(error, (scope) => scope.setLevel('fatal'))
  }

  render() {
    if (this.state.hasFailed) return <StatusPlaceholder type="networkD" text="出了一点问题" />
    return <Suspense fallback={null}>{this.props.children}</Suspense>
  }
}
