import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { Colors } from '../../theme/Colors'

/** Gives the options the same width as in a sheet, without the margins of the item's details. */
export function EmbeddedOptions({ children }: { children: ReactNode }) {
  const { width } = useWindowDimensions()
  return <View style={[styles.choices, { width: width - 10 }]}>{children}</View>
}

const styles = StyleSheet.create({ choices: { alignSelf: 'center', backgroundColor: Colors.homeBg } })
