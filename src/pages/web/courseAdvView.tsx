import { useEffect } from 'react'
import { NOWHERE } from '@/bridge/ownHost'
import { assignment, bare, quoted } from '@/bridge/startScript'
import { TitledPage } from '@/bridge/TitledPage'
import { usePage } from '@/bridge/usePage'
import { useVisitor } from '@/bridge/useVisitor'
import { useParams } from '@/core/navigation'

/** A page about a course or an activity, which may take a sign-up and its payment. */
export default function CourseAdvViewPage() {
  const { webUrl, 来源: from, injectedJavaScript } = useParams('courseAdvView')
  const { user, isLogin, version } = useVisitor()
  const login = { __isLogin__: String(isLogin) }
  const page = usePage({
    host: 'courseAdvView',
    address: webUrl || NOWHERE,
    globals: { ...login, __fromWhere__: quoted(from), __studentId__: bare(user.user_id), ...version },
    after: injectedJavaScript,
  })

  // Also runs when loading ends, since the user may have logged in during the load.
  useEffect(() => page.view.current?.run(assignment(login)), [isLogin, page.isCovered])

  return <TitledPage title="Tavrin" onBack={page.goBack} page={page} />
}
