import { useState } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { AboveKeyboard } from '../../../Components/inputs/AboveKeyboard'
import { BoxedField } from '../../../Components/inputs/BoxedField'
import { StarRating } from '../../../Components/StarRating'
import { APP_NAME, FONT_STYLE } from '../../../config/brand'
import { Colors } from '../../../theme/Colors'

/** Shows what the rating of an order looks like, with an invented order. Nothing is sent or stored. */
export function RatingData() {
  const [rating, setRating] = useState(0)
  const { height } = useWindowDimensions()
  return (
    <AboveKeyboard style={styles.screen}>
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.panel} contentContainerStyle={styles.content}>
        <AppText style={styles.title}>Feedback for your last order</AppText>
        <View style={styles.rule} />
        <AppText>Order : #456789</AppText>
        <AppText>{APP_NAME}</AppText>
        <AppText>Banyan Park, Pune</AppText>
        <View style={styles.rule} />
        <AppText>How was your experience ?</AppText>
        <StarRating size={34} label="How was your experience ?" rating={rating} onRate={setRating} />
        <BoxedField multiline label="Tell us more about it" style={{ minHeight: height * 0.36 }} />
      </ScrollView>
    </AboveKeyboard>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.black },
  panel: { marginHorizontal: 20, marginVertical: 40, backgroundColor: Colors.white },
  content: { gap: 12, padding: 18 },
  title: { fontSize: 17, fontFamily: FONT_STYLE.INTER_BOLD },
  rule: { height: 1, backgroundColor: Colors.separator_color },
})
