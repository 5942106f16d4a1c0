import type { ImageStyle, StatusBarStyle, ViewStyle } from 'react-native'
import iconDark from '@/pages/assets/changeAvatar/change-avatar-title-icon.svg'
import iconLight from '@/pages/assets/changeAvatar/change-avatar-title-icon1.svg'
import cloudBg from '@/pages/assets/changeAvatar/cloud-bg.svg'
import discover from '@/pages/assets/discover.svg'
import payCardDark from '@/pages/assets/qrcodepaybg.svg'
import payCardLight from '@/pages/assets/qrcodepaybg1.svg'
import starRuleBg from '@/pages/assets/star-rule-bg.svg'
import testReport from '@/pages/assets/testReport.svg'
import { scaleSize } from './scaling'

/** A screen's background: a style for its container, or a full-screen picture. */
export type ThemeBackground = { type: 'style'; style: ViewStyle } | { type: 'img'; url: number; bgStyle?: ImageStyle }

const plain = (backgroundColor: string): ThemeBackground => ({ type: 'style', style: { backgroundColor } })
const picture = (url: number, bgStyle?: ImageStyle): ThemeBackground => ({ type: 'img', url, bgStyle })

const lightTheme = {
  styleBgColor1: { backgroundColor: '#f5f7fa' },
  styleBgColor2: { backgroundColor: '#ffffff' },
  styleBgColor3: { backgroundColor: '#FF994E' },
  styleBgColor4: { backgroundColor: 'rgba(0,0,0,0)' },
  styleBgColor5: { backgroundColor: '#ffffff' },
  styleBgColor6: { backgroundColor: '#BDC4E6' },
  styleColor1: { color: '#333333' },
  styleColor2: { color: '#FF994E' },
  styleColor3: { color: '#FF994E' },
  styleColor4: { color: '#666666' },
  styleBorderColor1: { borderColor: '#FF9547' },
  styleUnitList: {
    boxBg1: '#FFFFFF',
    itemBg1: { backgroundColor: '#FFFFFF', borderColor: '#E6E6E6', borderWidth: scaleSize(1) },
  },
  styleTabBar: { activeColor: '#333333', inactiveColor: 'rgba(51, 51, 51, 0.3)' },
  valueBar1: 'light-content' as StatusBarStyle,
  valueBarBgColor1: 'rgba(0,0,0,0)',
  valueColor1: '#333333',
  valueUnitBg1: plain('#FFFFFF'),
  valueLoginBg1: plain('#FFFFFF'),
  valueLoginTxt: { title1: '#333333', title2: '#5C6488', title3: '#3D396A' },
  valueChangeAvatar: { txt1: '#3D396A', bgColors: ['#FFFFFF', '#FFFFFF'], borderColor: 'rgba(255,185,20,0.32)' },
  valueNoticeBg1: plain('#FFFFFF'),
  valueNoticeBg2: '#f7f7f9',
  valueNoticeBg3: '#FFFFFF',
  valueNoticeTxt: { txt1: 'rgba(51, 51, 51, 0.6)', txt2: '#333333', txt3: 'rgb(51, 51, 51)' },
  valueWrongBg1: plain('#FFFFFF'),
  valueWrongBg2: '#F5F7FA',
  valueWrongBg3: '#FFFFFF',
  valueWrongTxt: {
    txt1: 'rgba(51, 51, 51, 0.5)',
    txt2: '#FFFFFF',
    txt3: '#333333',
    txt4: '#00E0B4',
    txt5: '#FFD609',
  },
  valueExchangeBg1: plain('#FFFFFF'),
  valueExchangeTxt: { txt1: '#333333', txt2: '#A2A2A2', txt3: '#333333' },
  valueExchangeBg2: '#f7f7f9',
  valueStarOrderBg1: '#FFFFFF',
  valueStarOrderBg2: ['#FFFFFF', '#FFFFFF'],
  valueStarOrderBg3: '#FFFFFF',
  valueStarRuleBg1: plain('#FFFFFF'),
  valueStarRuleBg2: '#f7f7f9',
  valueBindBg1: plain('#FFFFFF'),
  valueBindBg2: '#f7f7f9',
  valueQrcodeBg: picture(cloudBg, { height: scaleSize(776) }),
  // An empty string means no picture, or no colour.
  valueOnpass: {
    backIcon: 'back_icon_1',
    sloganColor: '#999999',
    numberColor: '#333333',
    pageImgPath: '',
    statusBarColor: '#FFFFFF',
  },
  valueGradePicker: {
    bg1: 'rgba(0,0,0,0)',
    bg2: '',
    bg3: '#FFFFFF',
    color1: '#1b183b',
    txt1: '#333333',
    txt2: '#777777',
    txt3: '#333333',
  },
  valueCouponBg1: plain('#FFFFFF'),
  srcChangeAvatar: { bg: cloudBg, bgStyle: { height: scaleSize(776) } as ImageStyle, icon1: iconLight },
  srcQrcodeImg: { img1: payCardLight },
}

export type ThemeTokens = typeof lightTheme

/** Nothing turns it on: the app always shows the light theme. Some tokens of both are unread. */
const darkTheme: ThemeTokens = {
  styleBgColor1: { backgroundColor: '#1d1a3b' },
  styleBgColor2: { backgroundColor: '#1b183b' },
  styleBgColor3: { backgroundColor: '#3D396A' },
  styleBgColor4: { backgroundColor: '#3D396A' },
  styleBgColor5: { backgroundColor: '#3D396A' },
  styleBgColor6: { backgroundColor: '#3D396A' },
  styleColor1: { color: '#ffffff' },
  styleColor2: { color: '#F9DF5B' },
  styleColor3: { color: '#F9DF5B' },
  styleColor4: { color: '#ffffff' },
  styleBorderColor1: { borderColor: '#3c3957' },
  styleUnitList: {
    boxBg1: '#1b183b',
    itemBg1: { backgroundColor: '#3D396A', borderColor: '#3c3957', borderWidth: scaleSize(1) },
  },
  styleTabBar: { activeColor: '#ffffff', inactiveColor: 'rgba(255, 255, 255, 0.3)' },
  valueBar1: 'dark-content',
  valueBarBgColor1: '#1d1a3b',
  valueColor1: '#ffffff',
  valueUnitBg1: picture(discover),
  valueLoginBg1: picture(discover),
  valueLoginTxt: { title1: '#ffffff', title2: 'rgba(255, 255, 255, 0.6)', title3: '#ffffff' },
  valueChangeAvatar: { txt1: '#ffffff', bgColors: ['#3D396A', '#1d1a3b'], borderColor: '#3c3957' },
  valueNoticeBg1: picture(discover),
  valueNoticeBg2: '',
  valueNoticeBg3: '#1b183b',
  valueNoticeTxt: { txt1: '#dbdef2', txt2: '#FFFFFF', txt3: '#bdc4e6' },
  valueWrongBg1: picture(testReport),
  valueWrongBg2: '#1b183b',
  valueWrongBg3: '#3D396A',
  valueWrongTxt: {
    txt1: 'rgba(255, 255, 255, 0.5)',
    txt2: '#ffffff',
    txt3: '#ffffff',
    txt4: '#00E0B4',
    txt5: '#FFD609',
  },
  valueExchangeBg1: picture(discover),
  valueExchangeTxt: { txt1: '#ffffff', txt2: 'rgba(255, 255, 255, 0.6)', txt3: '#ffffff' },
  valueExchangeBg2: 'rgba(0,0,0,0)',
  valueStarOrderBg1: '#3D396A',
  valueStarOrderBg2: ['#3D396A', '#1d1a3b'],
  valueStarOrderBg3: '#1b183b',
  valueStarRuleBg1: picture(starRuleBg, { height: scaleSize(2978) }),
  valueStarRuleBg2: 'rgba(0,0,0,0)',
  valueBindBg1: picture(discover),
  valueBindBg2: '',
  valueQrcodeBg: picture(testReport),
  valueOnpass: {
    backIcon: 'back_icon',
    sloganColor: '#999999',
    numberColor: '#f5f5f5',
    pageImgPath: 'loginbg',
    statusBarColor: '#262344',
  },
  valueGradePicker: {
    bg1: '#1b183b',
    bg2: '#1B183B',
    bg3: '#3d396a',
    color1: '#ffffff',
    txt1: '#e7ebfd',
    txt2: '#bdc4e6',
    txt3: '#FFFFFF',
  },
  valueCouponBg1: picture(discover),
  srcChangeAvatar: { bg: discover, bgStyle: { height: '100%' }, icon1: iconDark },
  srcQrcodeImg: { img1: payCardDark },
}

/** @public */
export const themeList = { lightTheme, darkTheme }
