import { Image } from 'expo-image'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import clouds from '@/pages/assets/changeAvatar/cloud-bg.svg'

/** A backdrop for the top of a white screen. */
export const CloudySky = () => <Image source={clouds} contentFit="fill" style={s.sky} />

const s = sheet({ sky: { width: '100%', height: hd(776, 1300) } })
