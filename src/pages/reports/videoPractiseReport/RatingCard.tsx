import Star from 'lucide-react-native/icons/star'
import { Pressable, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { ServerImage } from '@/components/ui/ServerImage'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { Card, CardHead, remotePicture } from '../Card'

/** 1 to 5 stars, 0 where the child has given none. */
export type Ratings = { question_score: number; explain_score: number; video_score: number }

const ROWS = [
  { field: 'question_score', name: '题目' },
  { field: 'explain_score', name: '解析' },
  { field: 'video_score', name: '讲解视频' },
] as const

/** The resource host's pictures only decorate the stars. */
const LIT = { color: colors.reward, picture: 'video_star.png' }
const UNLIT = { color: '#CBD5E6', picture: 'video_star2.png' }

type Props = { ratings: Ratings; hasVideo: boolean; onChange: (ratings: Ratings) => void }

export const RatingCard = ({ ratings, hasVideo, onChange }: Props) => (
  <Card>
    <CardHead icon={remotePicture('video_301.png')} title="请给本次练习打个分吧！" />
    {ROWS.slice(0, hasVideo ? 3 : 2).map(({ field, name }) => (
      <View key={field} role="radiogroup" style={s.row}>
        <Text style={s.name}>{name}：</Text>
        {[1, 2, 3, 4, 5].map((stars) => {
          const look = ratings[field] >= stars ? LIT : UNLIT
          return (
            <Pressable
              key={stars}
              role="radio"
              aria-label={`${name}${stars}星`}
              aria-checked={ratings[field] === stars}
              onPress={() => onChange({ ...ratings, [field]: stars })}
              style={s.target}
            >
              <LineIcon of={Star} size={48} color={look.color} fill={look.color} />
              <ServerImage source={remotePicture(look.picture)} style={s.picture} />
            </Pressable>
          )
        })}
      </View>
    ))}
  </Card>
)

const s = sheet({
  row: { flexDirection: 'row', alignItems: 'center', marginTop: 12 },
  name: { width: 176, fontSize: 30, color: colors.text },
  target: { padding: 16 },
  picture: { position: 'absolute', top: 16, left: 16, width: 48, height: 48 },
})
