import { lazyScreen } from '../lazyScreen'

export const HomePage = lazyScreen(() => import('@/pages/tab-content/home'))
