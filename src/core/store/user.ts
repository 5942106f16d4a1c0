import { BUILD_ENV, type Environment } from '@/core/settings'
import { fields, perAccount } from './fields'

/** The account record. A child's display name is `displayName` of it. */
export type UserInfo = {
  user_id: string
  user_nickname: string
  user_avatar: string
  wx_nickname: string
  wx_avatar: string
  qq_nickname: string
  phone_num: string
  /** 1 to 12: two half-years for each grade. */
  term: number
  /** Textbook edition: 1, 2, or 255 to 259. */
  publisher: number
  /** 1 parent, any other value student. */
  role: number
  tvc?: number
  /** The picture of the frame that was last saved in this run. */
  avatar_frame?: string
}

const noUser: UserInfo = {
  user_id: '',
  user_nickname: '',
  user_avatar: '',
  wx_nickname: '',
  wx_avatar: '',
  qq_nickname: '',
  phone_num: '',
  term: 1,
  publisher: 1,
  role: 0,
}

/** The user's name; empty if the account has none or the server sent null. */
export const displayName = (user: UserInfo) => user.user_nickname || user.wx_nickname || ''

/** Where a banner, a pop-up or a shortcut leads: a web page, a mini program or a screen, in this order. */
export type JumpTarget = { title?: string; h5_url?: string; applet_url?: string; page_url?: string; param?: string }

export type AvatarFrame = {
  f_id: string
  url: string
  f_name?: string
  /** 1 usable, 0 locked. */
  use_status?: number
  /** 0 needs no membership. */
  open_level?: number
  /** For frames that need no membership; 0 means permanent. */
  time_limit?: number | string
  /** Describes how to unlock the frame. */
  desc?: string
}

type PaidCourse = { course_id?: number; course_name: string; student_id: string | number; price: number }

const atStart = {
  /** Empty after a tester has turned the environment's switch off. */
  env: BUILD_ENV as Environment | '',
  appState: 'background',
  isLogin: false,
  tvcNum: 0,
  isVip: false,
  /** The server has told whether this account is a member. */
  isVipKnown: false,
  vipName: '',
  /** Remaining membership in ms. */
  vipTime: 0,
  course_pack_num: 0,
  firstOpenStatus: false,
  firstOpenStarCenter: false,
  firstUseGuideStatus: false,
  forceLogin: false,
  showSkip: true,
  hasTaskReward: false,
  hasTaskReward1: false,
  noticeNum: 0,
  checkedVersion: false,
  notNewVersion: false,
  nextUpdateVersion: false,
  openPaged: false,
  userInfo: noUser,
  unitInfo: { unit_index: -1, chapter_index: -1, part_index: -1 },
  processInfo: { name: '', process: 0, finishNum: 0, nextNum: 0, allNum: 0, nowRequired: 0 },
  lastStudyInfo: { unitid: 0, knowledgeName: '', semester: 0 },
  userStars: 0,
  isVipDb: false,
  isEyecare: false,
  activies: { isAfterLogin: false },
  /** The label of this build's script, for analytics. */
  updateVersion: '7.8.1.1',
  isShowAvatarQiPao: false,
  avatarCacheUrl: '',
  firstOpenPindo: '',
  themeType: 'lightTheme' as 'lightTheme' | 'darkTheme',
  /** `price` in cents. */
  pyCourseInfo: { course_name: '', student_id: '', price: 0 } as PaidCourse,
  gameBaseUrl: '',
  isFinishGrade: false,
  openInfo: {} as JumpTarget & { image_url?: string; isActive?: boolean },
  /** -1 until one is known. */
  userAvatarFrameId: -1 as AvatarFrame['f_id'] | -1,
  userFrameList: [] as AvatarFrame[],
  userDeleteAccount: false,
  pindoRedDot: false,
  deviceId: '',
  bindNum: 0,
  isDeviceIdLogin: false,
  userPageRed: false,
  updateInstallVersion: '',
  iosFlag: false,

  // These are kept up to date, but nothing reads them.
  firstLogin: false,
  clockInToday: false,
  /** The seven-day reward of the clock-in is waiting. */
  clockInReward: false,
  /** True on first use, until the user has logged in or skipped the login. */
  firstEntryLoginStatus: false,
  isEntryLogined: false,
}
export type UserState = typeof atStart

const userSlice = fields('user', atStart, {
  setLogin: () => ({ isLogin: true }),
  setLogout: () => ({ isLogin: false, vipName: '', isVip: false, isVipDb: false, vipTime: 0 }),
  setFirstlogin: () => ({ firstLogin: true }),
  resetUserInfo: () => ({ userInfo: noUser }),
  setUserAvatar: (state: UserState, url: string) => ({ userInfo: { ...state.userInfo, user_avatar: url } }),
  setUserAvatarFrame: (state: UserState, url: string) => ({ userInfo: { ...state.userInfo, avatar_frame: url } }),
  setIsAfterLogin: (_: UserState, isAfterLogin: boolean) => ({ activies: { isAfterLogin } }),
})

/** The fields that are not listed belong to the device or to this run. The login flows set `isLogin` themselves. */
export const userReducer = perAccount(userSlice.reducer, [
  ...(['userInfo', 'firstLogin', 'bindNum', 'isDeviceIdLogin', 'userDeleteAccount'] as const),
  ...(['isVip', 'isVipDb', 'vipName', 'vipTime', 'tvcNum', 'userStars', 'course_pack_num', 'pyCourseInfo'] as const),
  'isVipKnown',
  ...(['avatarCacheUrl', 'userAvatarFrameId', 'userFrameList'] as const),
  ...([
    'hasTaskReward',
    'hasTaskReward1',
    'clockInToday',
    'clockInReward',
    'noticeNum',
    'pindoRedDot',
    'userPageRed',
  ] as const),
  ...(['unitInfo', 'processInfo', 'lastStudyInfo', 'gameBaseUrl'] as const),
])

export const {
  setEnv,
  setAppState,
  setLogin,
  setLogout,
  setTvcNum,
  setIsVip,
  setIsVipKnown,
  setVipName,
  setVipTime,
  setCourse_pack_num: setCoursePackNum,
  setFirstlogin,
  setFirstOpenStatus,
  setFirstOpenStarCenter,
  setFirstUseGuideStatus,
  setForceLogin,
  setShowSkip,
  setHasTaskReward,
  setHasTaskReward1,
  setClockInToday,
  setClockInReward,
  setNoticeNum,
  setCheckedVersion,
  setNotNewVersion,
  setNextUpdateVersion,
  setOpenPaged,
  setUserInfo,
  resetUserInfo,
  setUserAvatar,
  setUserAvatarFrame,
  setUnitInfo,
  setProcessInfo,
  setLastStudyInfo,
  setUserStars: setUserStarsAll,
  setIsVipDb,
  setIsEyecare,
  setIsAfterLogin,
  setIsShowAvatarQiPao: setShowAvatarQiPao,
  setAvatarCacheUrl,
  setFirstOpenPindo,
  setThemeType,
  setPyCourseInfo,
  setGameBaseUrl,
  setIsFinishGrade: setIsFinshGrade,
  setOpenInfo,
  setUserAvatarFrameId: setAvatarFrameId,
  setUserFrameList: setAvatarFrameList,
  setUserDeleteAccount,
  setPindoRedDot,
  setDeviceId,
  setBindNum,
  setIsDeviceIdLogin,
  setFirstEntryLoginStatus,
  setIsEntryLogined,
  setUserPageRed,
  setUpdateInstallVersion,
  setIosFlag,
} = userSlice.actions

export const {
  selectEnv,
  selectAppState,
  selectIsLogin,
  selectTvcNum,
  selectIsVip,
  selectIsVipKnown,
  selectVipName,
  selectVipTime,
  selectFirstLogin,
  selectFirstOpenStatus,
  selectFirstOpenStarCenter,
  selectFirstUseGuideStatus,
  selectForceLogin,
  selectShowSkip: selectshowSkip,
  selectHasTaskReward,
  selectHasTaskReward1,
  selectNoticeNum,
  selectCheckedVersion,
  selectNotNewVersion,
  selectNextUpdateVersion,
  selectOpenPaged,
  selectUserInfo,
  selectUnitInfo,
  selectProcessInfo,
  selectLastStudyInfo,
  selectUserStars,
  selectIsVipDb,
  selectIsEyecare,
  selectIsShowAvatarQiPao: selectShowAvatarQiPao,
  selectAvatarCacheUrl,
  selectFirstOpenPindo,
  selectThemeType,
  selectPyCourseInfo,
  selectGameBaseUrl,
  selectIsFinishGrade,
  selectOpenInfo,
  selectUserAvatarFrameId: selectAvatarFrameId,
  selectUserFrameList: selectAvatarFrameList,
  selectUserDeleteAccount,
  selectPindoRedDot,
  selectDeviceId,
  selectBindNum,
  selectIsDeviceIdLogin,
  selectUserPageRed,
  selectUpdateInstallVersion,
  selectIosFlag,
} = userSlice.selectors

/** The environment whose sites the hosted pages come from. */
export const selectSiteEnv = (root: { user: UserState }) => root.user.env || BUILD_ENV
export const selectIsAfterLogin = (root: { user: UserState }) => root.user.activies.isAfterLogin

/** The picture of the user's avatar frame; undefined for the default frame. */
export const selectWornFrame = ({ user: { userAvatarFrameId, userFrameList } }: { user: UserState }) =>
  userFrameList?.find(({ f_id }) => f_id === userAvatarFrameId)?.url || undefined
