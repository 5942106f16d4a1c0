import { hostModule } from './hostModule'

/** The launch picture that the app host shows until the first screen stands. */
export const hideSplash = () => hostModule<{ hide: () => void }>('SplashScreen')?.hide?.()
