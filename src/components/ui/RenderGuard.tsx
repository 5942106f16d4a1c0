import { Component, type ReactNode } from 'react'
import { sendSentryWithScope } from '@/core/crashReports'

type Props = {
  /** Shown instead of the failed children; nothing by default. */
  fallback?: (retry: () => void) => ReactNode
  /** How often the children are mounted anew before the fallback stays. */
  restarts?: number
  onFail?: () => void
  children: ReactNode
}

/** An error boundary that reports what it catches. Without one, React Native closes the app on a render error. */
export class RenderGuard extends Component<Props> {
  state = { hasFailed: false }
  private failures = 0

  static getDerivedStateFromError() {
    return { hasFailed: true }
  }

  componentDidCatch(error: Error) {
    const { onFail, restarts = 0 } = this.props
    sendSentryWithScope(error, (scope) => scope.setLevel('fatal'))
    onFail?.()
    if (++this.failures <= restarts) this.retry()
  }

  private retry = () => this.setState({ hasFailed: false })

  render() {
    return this.state.hasFailed ? this.props.fallback?.(this.retry) : this.props.children
  }
}
