import { StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native'

/** A row that a browser lays out and paints by itself: without that, each new row costs the work of all. */
export const ListCell = ({ style, ...cell }: ViewProps) => <View {...cell} style={[style, styles.cell]} />

const styles = StyleSheet.create({ cell: { contain: 'content' } as ViewStyle })
