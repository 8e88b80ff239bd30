import type { Ref } from 'react'
import { StyleSheet, type TextInput, type TextInputProps, useWindowDimensions, View } from 'react-native'
import { DashedLine } from '../../Components/DashedLine'
import { AppTextInput } from '../../Components/inputs/AppTextInput'
import { FONT_STYLE } from '../../config/brand'
import { Colors } from '../../theme/Colors'

type BillAmountInputProps = Omit<TextInputProps, 'style'> & { ref?: Ref<TextInput> }

export function BillAmountInput(props: BillAmountInputProps) {
  const { width } = useWindowDimensions()
  return (
    <View style={{ width: (width * 2) / 3 }}>
      {/* In larger text, the amount wouldn't fit. */}
      <AppTextInput
        autoFocus
        allowFontScaling={false}
        placeholderTextColor={Colors.text_color_grey}
        {...props}
        style={styles.input}
      />
      <DashedLine dash={2} gap={4} />
    </View>
  )
}

const styles = StyleSheet.create({
  input: {
    minWidth: 0,
    paddingVertical: 6,
    fontSize: 52,
    textAlign: 'center',
    fontFamily: FONT_STYLE.INTER_BOLD,
    color: Colors.black_text,
  },
})
