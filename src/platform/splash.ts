import { hostModule } from './hostModule'

/** Hides the splash screen that the app host shows at launch. */
export const hideSplash = () => hostModule<{ hide: () => void }>('SplashScreen')?.hide?.()
