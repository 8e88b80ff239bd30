import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { BoxedField } from '../../../Components/inputs/BoxedField'
import { StarRating } from '../../../Components/StarRating'
import { APP_NAME, FONT_STYLE } from '../../../config/brand'
import { Colors } from '../../../theme/Colors'

/** Shows what the rating of an order looks like, with an invented order. Nothing is sent or stored. */
export function RatingData() {
  const [rating, setRating] = useState(0)
  const { height } = useWindowDimensions()
  return (
    <View style={styles.screen}>
      <View style={styles.panel}>
        <AppText style={styles.title}>Feedback for your last order</AppText>
        <View style={styles.rule} />
        <AppText>Order : #456789</AppText>
        <AppText>{APP_NAME}</AppText>
        <AppText>Banyan Park, Pune</AppText>
        <View style={styles.rule} />
        <AppText>How was your experience ?</AppText>
        <StarRating size={34} label="How was your experience ?" rating={rating} onRate={setRating} />
        <BoxedField multiline label="Tell us more about it" style={{ height: height * 0.36 }} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.black },
  panel: { flex: 1, gap: 12, marginHorizontal: 20, marginVertical: 40, padding: 18, backgroundColor: Colors.white },
  title: { fontSize: 17, fontFamily: FONT_STYLE.INTER_BOLD },
  rule: { height: 1, backgroundColor: Colors.separator_color },
})
