import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { Colors } from '../../theme/Colors'

/** The choices within an item's detail: as wide as they are in a sheet, whatever margins the detail has. */
export function EmbeddedOptions({ children }: { children: ReactNode }) {
  const { width } = useWindowDimensions()
  return <View style={[styles.choices, { width: width - 10 }]}>{children}</View>
}

const styles = StyleSheet.create({ choices: { alignSelf: 'center', backgroundColor: Colors.homeBg } })
