import { useState } from 'react'
import { FlatList, StyleSheet, useWindowDimensions } from 'react-native'
import { useAppState } from '../../core/AppContext'
import type { MenuSectionEntry, MenuSectionSummary, SubSection } from '../../records/menu'
import { sameId } from '../../records/readers'
import { openMenuSection } from '../../services/menu/openMenuSection'
import { Colors } from '../../theme/Colors'
import { MenuSectionTile } from './MenuSectionTile'

type Section = MenuSectionSummary & MenuSectionEntry

type MenuSectionListProps = {
  /** "listview" shows lines with item counts, "grid" three cards in a row, and otherwise the cards are large. */
  displayType?: 'listview' | 'grid'
  list: Section[]
  /** Called before the section opens, so that the parent can close */
  onItemPress?: (section: Section) => void
}

export function MenuSectionList({ displayType, list, onItemPress }: MenuSectionListProps) {
  const { height } = useWindowDimensions()
  const rowElements = useAppState(state => state.menuSectionRowElements) || '2'
  const [expanded, setExpanded] = useState<number | null>(null)
  const isList = displayType === 'listview'
  const rowElement = displayType === 'grid' ? '3' : rowElements

  function open(section: Section, subSection?: SubSection) {
    onItemPress?.(section)
    const { id, sectionId, sectionName, viewType } = section
    openMenuSection({
      sectionId: id ?? sectionId,
      sectionName,
      viewType,
      subSection: subSection ?? section.subSection ?? null,
    })
  }

  return (
    <FlatList
      key={displayType}
      data={list}
      numColumns={isList ? 1 : sameId(rowElement, 3) ? 3 : 2}
      keyExtractor={({ id, sectionId }) => String(id ?? sectionId)}
      renderItem={({ item, index }) => (
        <MenuSectionTile
          item={item}
          isMenuSection
          displayType={displayType}
          rowElement={rowElement}
          isExpanded={expanded === index}
          onExpand={() => setExpanded(index)}
          onCollapse={() => setExpanded(null)}
          onItemClick={(section, _position, subSection) => open(section, subSection)}
        />
      )}
      extraData={expanded}
      style={displayType && [styles.panel, { maxHeight: isList ? height / 1.8 : height / 1.3 }]}
      columnWrapperStyle={!displayType && styles.gap}
      contentContainerStyle={[isList ? styles.lines : styles.cards, !displayType && styles.page]}
    />
  )
}

const styles = StyleSheet.create({
  panel: { flexGrow: 0, backgroundColor: Colors.white },
  lines: { paddingHorizontal: 18 },
  // Aligns the cards of an incomplete last row with those above it.
  cards: { alignSelf: 'center', paddingTop: 8 },
  gap: { gap: 18 },
  page: { paddingTop: 18, paddingBottom: 100 },
})
