import { LinearGradient } from 'expo-linear-gradient'
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { FONT_STYLE } from '../config/brand'
import { lightAppColor } from '../config/flags'
import { Image } from '../platform/Image'
import { useDebounce } from '../services/timing/useDebounce'
import { Colors } from '../theme/Colors'
import { Helpers } from '../theme/Helpers'
import { AppText, Heading } from './AppText'
import { PressableOpacity } from './PressableOpacity'

type ListHeaderProps = {
  title?: string
  /** URL of an image */
  icon?: string
  titleColor?: string
  uppercaseDisabled?: boolean
  enableKnowMore?: boolean
  onClick?: () => void
  onViewAllClick?: () => void
  /** Shows plain lines instead of gradients, and never "View all". */
  isNewUi?: boolean
}

/** Shows a title between two lines. With `onViewAllClick` it is at the left, with "View all" beside it. */
export const ListHeader = memo(function ListHeader(props: ListHeaderProps) {
  const { title, icon, titleColor = Colors.black, uppercaseDisabled, enableKnowMore, onClick, isNewUi } = props
  const onViewAllClick = isNewUi ? undefined : props.onViewAllClick
  const { debounce } = useDebounce()
  const ownCase = uppercaseDisabled || isNewUi
  return (
    <View style={[styles.row, isNewUi && styles.newRow]}>
      {!onViewAllClick && <HeaderLine isPlain={isNewUi} />}
      <View style={[styles.heading, onViewAllClick ? styles.leftHeading : styles.middleHeading]}>
        {icon && <Image source={icon} contentFit="contain" style={styles.icon} />}
        <Heading
          style={[
            styles.title,
            !onViewAllClick && Helpers.textCenter,
            ownCase ? styles.ownCase : styles.capitals,
            isNewUi && styles.newTitle,
            { color: titleColor },
          ]}
        >
          {title}
        </Heading>
      </View>
      {!onViewAllClick && <HeaderLine isPlain={isNewUi} isMirrored />}
      {enableKnowMore && (
        <PressableOpacity hitSlop={10} onPress={() => (isNewUi ? onClick?.() : debounce(onClick))}>
          <AppText style={styles.knowMore}>Know More</AppText>
        </PressableOpacity>
      )}
      {onViewAllClick && (
        <PressableOpacity
          accessibilityLabel={`View all: ${title}`}
          hitSlop={10}
          onPress={() => debounce(onViewAllClick)}
        >
          <AppText style={styles.viewAll}>View all</AppText>
        </PressableOpacity>
      )}
    </View>
  )
})

const lineColors = [Colors.lightGrey, Colors.placeholder_gray_text, Colors.grey2, Colors.grey2] as const

function HeaderLine({ isPlain, isMirrored }: { isPlain?: boolean; isMirrored?: boolean }) {
  if (isPlain) return <View style={[styles.line, styles.plainLine]} />
  const [start, end] = isMirrored ? ([1, 0] as const) : ([0, 1] as const)
  return <LinearGradient colors={lineColors} start={[start, 0]} end={[end, 0]} style={styles.line} />
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 20, paddingTop: 20, paddingBottom: 12 },
  newRow: { paddingBottom: 15 },
  heading: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 10 },
  middleHeading: { marginHorizontal: 20 },
  leftHeading: { flex: 1 },
  icon: { width: 25, height: 25 },
  title: { flexShrink: 1, fontFamily: FONT_STYLE.INTER_BOLD },
  capitals: { fontSize: 16, textTransform: 'uppercase' },
  ownCase: { fontSize: 18 },
  newTitle: { fontFamily: FONT_STYLE.INTER_MEDIUM },
  line: { flex: 1, minWidth: 15, height: 1 },
  plainLine: { backgroundColor: Colors.separator_color },
  knowMore: { marginLeft: 10, fontSize: 16, color: Colors.green_material },
  viewAll: {
    marginLeft: 15,
    fontFamily: FONT_STYLE.INTER_MEDIUM,
    fontSize: 14,
    color: lightAppColor ? Colors.blackFade : Colors.appColor,
  },
})
