import { useRoute } from '@react-navigation/native'
import type { ParamsOf } from './params'
import type { RouteName } from './routes'

const NONE = {}

/** The screen's route params. All are optional here: a push or a hosted page can open any route without them. */
export const useParams = <Name extends RouteName>(_route: Name) =>
  (useRoute().params ?? NONE) as Partial<ParamsOf<Name>>
