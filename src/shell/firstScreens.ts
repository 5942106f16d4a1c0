import { store } from '@/core/store'
import { lazyScreen } from './lazyScreen'
import { HomePage } from './tabs/HomePage'

export const RootTabs = lazyScreen(() => import('./tabs'))

/**
 * For a start with a stored login, while its account is requested: loads the code of the tabs and of the home, and
 * sends the home's requests as soon as the account is there.
 */
export function prepareHome() {
  RootTabs.preload()
  HomePage.preload()
  const stop = store.subscribe(() => {
    if (!store.getState().user.isLogin) return
    stop()
    import('@/pages/tab-content/home/requests').then(
      ({ loadHomeEarly }) => loadHomeEarly(),
      () => {},
    )
  })
}
