import { StyleSheet, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import icons from '../Assets/icons.json'
import { Colors } from '../theme/Colors'
import { Icon } from './Icon'
import { PressableOpacity } from './PressableOpacity'

const starNumbers = [1, 2, 3, 4, 5]

type StarRatingProps = {
  /** From 0 to 5. A fraction fills a part of a star. */
  rating: number
  size?: number
  color?: string
  /** If set, the customer can choose a rating. */
  onRate?: (rating: number) => void
  /** For screen readers: what is rated */
  label?: string
}

export function StarRating(props: StarRatingProps) {
  const { rating, size = 14, color = Colors.star_yellow, onRate, label } = props
  if (onRate)
    return (
      <View accessibilityRole="radiogroup" accessibilityLabel={label} style={styles.row}>
        {starNumbers.map(star => (
          <PressableOpacity
            key={star}
            accessibilityRole="radio"
            accessibilityLabel={star === 1 ? '1 star' : `${star} stars`}
            aria-checked={star === rating}
            onPress={() => onRate(star)}
          >
            <Icon name="star" size={size} color={star <= rating ? color : Colors.otpBorder} />
          </PressableOpacity>
        ))}
      </View>
    )
  const filled = Math.min(Math.max(rating || 0, 0), 5)
  return (
    <View accessible accessibilityRole="image" accessibilityLabel={`${filled} of 5 stars`} style={styles.row}>
      <Stars size={size} color={Colors.otpBorder} />
      <View style={[styles.filled, { width: filled * size }]}>
        <Stars size={size} color={color} />
      </View>
    </View>
  )
}

/** Draws all five stars as one path, because lists show hundreds of ratings. */
const Stars = ({ size, color }: { size: number; color: string }) => (
  <Svg width={5 * size} height={size} viewBox="0 0 1280 256" style={styles.stars}>
    <Path d={fiveStars} fill={color} />
  </Svg>
)
const fiveStars = starNumbers.map(star => shiftRight(icons.star, (star - 1) * 256)).join('')

/** Only uppercase commands have absolute coordinates. An arc (A) has seven numbers; the last two are its end point. */
function shiftRight(outline: string, distance: number): string {
  return outline.replace(/([MLA])([\d.,]+)/g, (_, command: string, numbers: string) => {
    const isAcross = (index: number) => (command === 'A' ? index % 7 === 5 : index % 2 === 0)
    const moved = numbers.split(',').map((number, index) => (isAcross(index) ? Number(number) + distance : number))
    return command + moved.join(',')
  })
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  stars: { flexShrink: 0 },
  filled: { position: 'absolute', top: 0, left: 0, bottom: 0, flexDirection: 'row', overflow: 'hidden' },
})
