import { Image } from 'expo-image'
import { StyleSheet } from 'react-native'
import clouds from '@/pages/assets/changeAvatar/cloud-bg.svg'

/** A backdrop for the top of a white screen. */
export const CloudySky = () => <Image source={clouds} style={s.sky} />

const s = StyleSheet.create({ sky: { width: '100%', aspectRatio: 750 / 776 } })
