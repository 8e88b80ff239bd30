import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { MenuItemCard } from '../../Components/menu/MenuItemCard'
import type { MenuItem } from '../../records/menu'
import { Colors } from '../../theme/Colors'
import { layOutMosaic } from './searchRun'

const MARGIN = 10
const PADDING = 8
const BORDER = 1

export function PopularSearchesGrid({ data = [] }: { data?: MenuItem[] }) {
  const { width } = useWindowDimensions()
  if (data.length === 0) return null
  return (
    <View style={styles.card}>
      {layOutMosaic(data, width - 2 * (MARGIN + PADDING + BORDER)).map((columns, row) => (
        <View key={row} style={styles.row}>
          {columns.map((tiles, column) => (
            <View key={column} style={styles.column}>
              {tiles.map(({ item, ...size }) => (
                <View key={String(item.id)} style={size}>
                  <MenuItemCard data={item} menuItemViewType="popularSearchItem" {...size} />
                </View>
              ))}
            </View>
          ))}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    gap: 8,
    marginHorizontal: MARGIN,
    padding: PADDING,
    borderWidth: BORDER,
    borderRadius: 10,
    borderColor: Colors.separator_color,
    backgroundColor: Colors.white,
  },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  column: { gap: 8 },
})
