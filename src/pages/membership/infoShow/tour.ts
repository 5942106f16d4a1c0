/*
 * Holds the content of the feature tour as plain constant data, one entry per tab, with the
 * colours and pictures its cards need. The page reads the entries in order: the first is the one
 * open at the start, and the rest follow in the tab bar. An entry's name is its label, its React
 * key and the value sent to analytics, so it must be unique and renaming it changes the reported
 * value too. Feature titles serve as keys within a tab and must not repeat there. A ground holds
 * the colour stops without an angle, because the page puts '120deg, ' in front.
 */
import clapper from '@lobehub/fluent-emoji-3d/assets/1f3ac.webp'
import target from '@lobehub/fluent-emoji-3d/assets/1f3af.webp'
import medal from '@lobehub/fluent-emoji-3d/assets/1f3c5.webp'
import trophy from '@lobehub/fluent-emoji-3d/assets/1f3c6.webp'
import bulb from '@lobehub/fluent-emoji-3d/assets/1f4a1.webp'
import calendar from '@lobehub/fluent-emoji-3d/assets/1f4c6.webp'
import chart from '@lobehub/fluent-emoji-3d/assets/1f4ca.webp'
import clipboard from '@lobehub/fluent-emoji-3d/assets/1f4cb.webp'
import notebook from '@lobehub/fluent-emoji-3d/assets/1f4d5.webp'
import book from '@lobehub/fluent-emoji-3d/assets/1f4d6.webp'
import memo from '@lobehub/fluent-emoji-3d/assets/1f4dd.webp'
import brain from '@lobehub/fluent-emoji-3d/assets/1f9e0.webp'
import puzzle from '@lobehub/fluent-emoji-3d/assets/1f9e9.webp'
import magnifier from '@lobehub/fluent-emoji-3d/assets/1f50d.webp'
import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import rocket from '@lobehub/fluent-emoji-3d/assets/1f680.webp'
import star from '@lobehub/fluent-emoji-3d/assets/2b50.webp'
import { colors } from '@/core/style/colors'

/** The tabs of the feature introduction. `ground` is a gradient, `pale` the colour of its cards. */
export const tour = [
  {
    name: '星光体系',
    headline: '越学越有星光',
    icon: star,
    ground: '#FFE27A, #FFB930',
    pale: colors.cream,
    features: [
      { icon: memo, title: '做练习，得星光', text: '练习和视频都有星光奖励' },
      { icon: calendar, title: '每天来打卡', text: '签到、打卡、做任务，星光越攒越多' },
      { icon: gift, title: '星光换好礼', text: '到星光商城挑一件喜欢的礼物' },
    ],
  },
  {
    name: '课前',
    headline: '先看一看，上课更轻松',
    icon: book,
    ground: '#B5E4FF, #6CC4FF',
    pale: colors.primaryPale,
    features: [
      { icon: clapper, title: '知识点视频', text: '几分钟讲清一个知识点' },
      { icon: book, title: '跟着课本走', text: '按自己的教材和单元来学' },
      { icon: bulb, title: '考点先知道', text: '这一课要学会什么，一眼看明白' },
    ],
  },
  {
    name: '课后',
    headline: '当天学的，当天练会',
    icon: memo,
    ground: '#BDF2CF, #6FDCA0',
    pale: '#E7F9EE',
    features: [
      { icon: clipboard, title: '课后检测', text: '做完马上知道对错，每题都有解析' },
      { icon: notebook, title: '错题本', text: '错题自动收好，随时再练一遍' },
      { icon: chart, title: '练习报告', text: '哪里会了，哪里还不熟，清清楚楚' },
    ],
  },
  {
    name: '拔高',
    headline: '再想深一步',
    icon: rocket,
    ground: '#DDD0FF, #B69CFF',
    pale: colors.lilacPale,
    features: [
      { icon: brain, title: '思维进阶', text: '每个单元都有值得动脑的附加题' },
      { icon: puzzle, title: '专题课', text: '巧算、图形、推理，一个专题学透' },
      { icon: medal, title: '挑战勋章', text: '一级一级向上闯，进步看得见' },
    ],
  },
  {
    name: '备考',
    headline: '考试之前，心里有底',
    icon: trophy,
    ground: '#FFD3C2, #FF9F85',
    pale: colors.rosePale,
    features: [
      { icon: target, title: '单元测试', text: '学完一个单元，就测一个单元' },
      { icon: trophy, title: '期中期末模拟', text: '像真的考试一样做一整张卷子' },
      { icon: magnifier, title: '期末冲刺', text: '找出薄弱的知识点，集中来补' },
    ],
  },
] as const

/**
 * Derived from the data, so a new tab needs no change here. With as const the type is a union of
 * the exact readonly entries, and a tab is one of these rather than any object of similar shape.
 */
export type TourTab = (typeof tour)[number]
