/*
 * Lists stories that grow page by page, with a made-up delay and one made-up failure, to show
 * loading, retrying and reaching the end. The scroll view asks for more through `loadMore`, learns
 * from `allLoaded` when to stop, and reports through `outFirst` whether the link back to the top
 * is needed.
 */
import sunflower from '@lobehub/fluent-emoji-3d/assets/1f33b.webp'
import bee from '@lobehub/fluent-emoji-3d/assets/1f41d.webp'
import octopus from '@lobehub/fluent-emoji-3d/assets/1f419.webp'
import turtle from '@lobehub/fluent-emoji-3d/assets/1f422.webp'
import { Image } from 'expo-image'
import { useRef, useState } from 'react'
import { Pressable, type ScrollView, Text, View } from 'react-native'
import { LoadMoreScrollView } from '@/components/ui/paging/LoadMoreScrollView'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

const stories = [
  { title: '蜜蜂为什么爱六边形', picture: bee },
  { title: '向日葵里藏着一串数', picture: sunflower },
  { title: '乌龟和兔子谁的平均速度快', picture: turtle },
  { title: '章鱼一家有几只脚', picture: octopus },
]
const PAGE = 6
/**
 * Three pages make 18 stories: the first is there at once, and two successful loads add the
 * others.
 */
const LAST = 3 * PAGE

export function LoadMoreList() {
  const list = useRef<ScrollView>(null)
  const [count, setCount] = useState(PAGE)
  // Counts attempts, so the failed one is included.
  const [asked, setAsked] = useState(0)
  const [isAway, setIsAway] = useState(false)

  // The second load simulates a network failure.
  const loadMore = async () => {
    // The function keeps the `asked` of its own render: 0 in the first load and 1 in the second,
    // even after this update.
    setAsked(asked + 1)
    await new Promise((done) => setTimeout(done, 800))
    // Throws before the count changes, so 12 stories remain and the next attempt brings 18.
    if (asked === 1) throw new Error('offline')
    setCount(count + PAGE)
  }

  return (
    <View style={s.section}>
      <View style={s.state}>
        <Text style={s.note}>
          {count}个故事，加载了{asked}次
        </Text>
        {isAway && (
          <Pressable role="button" onPress={() => list.current?.scrollTo({ y: 0 })}>
            <Text style={s.back}>回到顶部</Text>
          </Pressable>
        )}
      </View>
      <View role="group" aria-label="数学故事" style={s.box}>
        <LoadMoreScrollView scrollRef={list} onLoading={loadMore} allLoaded={count === LAST} outFirst={setIsAway}>
          {Array.from({ length: count }, (_, index) => {
            // Starts the four stories over, so index 4 shows the first again.
            const story = stories[index % stories.length]
            // Titles repeat, so the index is the key; that works because stories are only added at
            // the end.
            return (
              <View key={index} style={s.story}>
                <Image source={story?.picture} style={s.picture} />
                <Text style={s.title}>
                  {index + 1}. {story?.title}
                </Text>
              </View>
            )
          })}
        </LoadMoreScrollView>
      </View>
    </View>
  )
}

/**
 * The fixed height of `box` makes the list scroll from the start: six stories of 128 plus a margin
 * of 20 take 888, more than 640.
 */
const s = sheet({
  section: { gap: 16, paddingHorizontal: 32 },
  state: { flexDirection: 'row', justifyContent: 'space-between', height: 40 },
  note: { fontSize: 24, color: colors.textSecondary },
  back: { fontSize: 24, color: colors.primary },
  box: { height: 640, borderRadius: 32, overflow: 'hidden', backgroundColor: colors.page },
  story: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 20,
    height: 128,
    marginTop: 20,
    marginHorizontal: 20,
    paddingHorizontal: 24,
    borderRadius: 24,
    backgroundColor: colors.white,
  },
  picture: { width: 88, height: 88 },
  title: { flex: 1, fontSize: 28, color: colors.text },
})
