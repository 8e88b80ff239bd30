import { useContext, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { DashedLine } from '../../../Components/DashedLine'
import { Icon } from '../../../Components/Icon'
import { AppTextInput } from '../../../Components/inputs/AppTextInput'
import { PressableOpacity, PressesDisabled } from '../../../Components/PressableOpacity'
import { FONT_STYLE } from '../../../config/brand'
import { Image, type ImageSource } from '../../../platform/Image'
import { isValidVal } from '../../../services/texts/commonUtils'
import { useDebounce } from '../../../services/timing/useDebounce'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'
import { useCart, useCartState } from '../cartState'
import { chooseInstructions, MAX_INSTRUCTIONS_LENGTH, writeInstructions } from '../order/instructions'

/** Shows the instructions for the kitchen and the button back to the menu. */
export function SpecialInstructions({ goToMenu }: { goToMenu: () => void }) {
  const comments = useCartState(state => state.comments)
  const [isOpen, setIsOpen] = useState(() => isValidVal(comments))
  const [wasPressed, setWasPressed] = useState(false)
  const { debounce } = useDebounce()
  function toggle() {
    setWasPressed(true)
    // Instructions that will be sent stay visible.
    setIsOpen(!isOpen || isValidVal(comments))
  }
  return (
    <View style={styles.foot}>
      <DashedLine />
      <View style={styles.buttons}>
        <FooterButton image={Images.cart_instructions} text="Special Instructions" onPress={toggle} />
        <FooterButton image={Images.add_more_items_ic} text="Add More Items" onPress={() => debounce(goToMenu)} />
      </View>
      {isOpen && <InstructionsPanel comments={comments} autoFocus={wasPressed} />}
    </View>
  )
}

const FooterButton = ({ image, text, onPress }: { image: ImageSource; text: string; onPress: () => void }) => (
  <PressableOpacity accessibilityLabel={text} style={styles.button} onPress={onPress}>
    <Image source={image} contentFit="contain" style={styles.icon} />
    <AppText style={styles.buttonText}>{text}</AppText>
  </PressableOpacity>
)

function InstructionsPanel({ comments, autoFocus }: { comments: string; autoFocus: boolean }) {
  const cart = useCart()
  const isLocked = useContext(PressesDisabled)
  const earlier = useCartState(state => state.earlierInstructions)
  const offered = earlier.filter(({ suggestion }) => suggestion !== comments)
  return (
    <View style={styles.panel}>
      {(!cart.route.isReadOnly || isValidVal(comments)) && (
        <View style={styles.field}>
          <Image source={Images.comments_icon} contentFit="contain" style={[styles.icon, styles.fieldIcon]} />
          <AppTextInput
            accessibilityLabel="Special instructions"
            autoFocus={autoFocus}
            multiline
            maxLength={MAX_INSTRUCTIONS_LENGTH}
            placeholder="Mention your special instructions here..."
            placeholderTextColor={Colors.gray_text}
            editable={!cart.route.isReadOnly && !isLocked}
            value={comments}
            onChangeText={text => writeInstructions(cart, text)}
            style={styles.input}
          />
        </View>
      )}
      {offered.length > 0 && (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.chips}>
          {offered.map(({ suggestion = '' }) => (
            <PressableOpacity key={suggestion} style={styles.chip} onPress={() => chooseInstructions(cart, suggestion)}>
              <Icon name="clock" size={14} color={Colors.grey2} />
              <AppText style={styles.chipText}>{suggestion}</AppText>
            </PressableOpacity>
          ))}
        </ScrollView>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  foot: { gap: 12, paddingBottom: 14 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  // Two equal halves, or two lines if very large text doesn't fit
  button: {
    flexGrow: 1,
    minWidth: '48%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    minHeight: 42,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: Colors.separator_color,
  },
  buttonText: { fontSize: 12.5, fontFamily: FONT_STYLE.INTER_MEDIUM },
  icon: { width: 18, height: 18 },
  fieldIcon: { marginTop: 13 },
  panel: { gap: 10 },
  field: {
    flexDirection: 'row',
    gap: 8,
    paddingHorizontal: 12,
    borderRadius: 10,
    backgroundColor: Colors.light_gray,
  },
  input: {
    flex: 1,
    minWidth: 0,
    minHeight: 68,
    paddingVertical: 12,
    fontSize: 16,
    textAlignVertical: 'top',
    fontFamily: FONT_STYLE.INTER_REGULAR,
    color: Colors.black_text,
  },
  chips: { gap: 8 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: Colors.separator_color,
  },
  chipText: { fontSize: 13 },
})
