import { useState } from 'react'
import { FlatList, StyleSheet, useWindowDimensions } from 'react-native'
import { useAppState } from '../../core/AppContext'
import type { MenuSectionEntry, MenuSectionSummary, SubSection } from '../../records/menu'
import { openMenuSection } from '../../services/menu/openMenuSection'
import { Colors } from '../../theme/Colors'
import { MenuSectionTile } from './MenuSectionTile'

type Section = MenuSectionSummary & MenuSectionEntry

type MenuSectionListProps = {
  /** "listview": a line for each section with its count; "grid": cards, three beside one another. */
  displayType: 'listview' | 'grid'
  list: Section[]
  /** Called before the section opens, so that whatever holds the list can close. */
  onItemPress?: (section: Section) => void
}

/** All sections of the menu, to go straight to one. */
export function MenuSectionList({ displayType, list, onItemPress }: MenuSectionListProps) {
  const { height } = useWindowDimensions()
  const rowElements = useAppState(state => state.menuSectionRowElements)
  const [expanded, setExpanded] = useState<number | null>(null)
  const isList = displayType === 'listview'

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
      numColumns={isList ? 1 : 3}
      keyExtractor={({ id, sectionId }) => String(id ?? sectionId)}
      renderItem={({ item, index }) => (
        <MenuSectionTile
          item={item}
          isMenuSection
          displayType={displayType}
          rowElement={isList ? rowElements || '2' : '3'}
          isExpanded={expanded === index}
          onExpand={() => setExpanded(index)}
          onCollapse={() => setExpanded(null)}
          onItemClick={(section, _position, subSection) => open(section, subSection)}
        />
      )}
      extraData={expanded}
      style={[styles.list, { maxHeight: isList ? height / 1.8 : height / 1.3 }]}
      contentContainerStyle={isList && styles.lines}
    />
  )
}

const styles = StyleSheet.create({
  list: { flexGrow: 0, backgroundColor: Colors.white },
  lines: { paddingHorizontal: 18 },
})
