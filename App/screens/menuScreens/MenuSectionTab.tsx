import { useCallback, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { MenuSectionIndex } from '../../Components/menu/MenuSectionIndex'
import { MenuSectionList } from '../../Components/menu/MenuSectionList'
import { ScreenStateOverlay } from '../../Components/ScreenStateOverlay'
import { Toolbar } from '../../Components/Toolbar'
import { ViewCartBar } from '../../Components/ViewCartBar'
import { Screens } from '../../config/Screens'
import { useAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { MenuSectionEntry } from '../../records/menu'
import { sameId } from '../../records/readers'
import { openCart } from '../../services/cart/openCart'
import { Colors } from '../../theme/Colors'
import { CategorySection } from './MenuCategoryList'
import { MenuSectionCard } from './MenuSectionCard'
import { useSectionList } from './useMenuCategory'

/** The menu of an outlet that opens category by category: a strip of all sections over the dishes of one. */
export function MenuSectionTab() {
  const { list, isLoading, failure, load } = useSectionList()
  const [picked, setPicked] = useState<MenuSectionEntry>()
  const hasLines = useAppState(state => state.addedMenuItems.length > 0)
  const selected = picked ?? list?.[0]
  return (
    <View style={styles.screen}>
      {list && selected && (
        <CategorySection
          name={selected.id ?? selected.sectionId}
          selected={selected}
          heading={() => <SectionStrip list={list} selected={selected} onPick={setPicked} />}
        />
      )}
      {list?.length === 0 && <AppText style={styles.nothing}>No Items Found!</AppText>}
      {hasLines && (
        <View style={styles.cart}>
          <ViewCartBar goToCart={() => void openCart({ showHome: false, showCart: true })} />
        </View>
      )}
      <ScreenStateOverlay
        showLoader={isLoading}
        showErrorView={failure}
        errorViewMessage={failure?.message}
        onErrorViewRetry={load}
      />
    </View>
  )
}

type SectionStripProps = {
  list: MenuSectionEntry[]
  selected: MenuSectionEntry
  onPick: (section: MenuSectionEntry) => void
}

function SectionStrip({ list, selected, onPick }: SectionStripProps) {
  const [showsAll, setShowsAll] = useState(false)
  const close = useCallback(() => setShowsAll(false), [])
  const { id, sectionName } = selected
  const search = () =>
    NavigationService.navigate(Screens.Search, { source: 'home', sectionName, sectionId: String(id) })
  return (
    <View style={styles.header}>
      <Toolbar
        type="menu_section"
        toolbarTitle="Explore items"
        onBackPress={NavigationService.goBack}
        onAllCategoryPress={() => setShowsAll(true)}
        onSearchPress={search}
      />
      <ScrollView horizontal role="tablist" showsHorizontalScrollIndicator={false}>
        {list.map(section => (
          <MenuSectionCard
            key={String(section.id)}
            item={section}
            isSelected={sameId(section.id, id)}
            onItemClick={() => onPick(section)}
          />
        ))}
      </ScrollView>
      {showsAll && (
        <MenuSectionIndex title="Categories" onClose={close}>
          <MenuSectionList displayType="grid" list={list} onItemPress={close} />
        </MenuSectionIndex>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.homeBg },
  header: { backgroundColor: Colors.white },
  nothing: { marginTop: 200, fontSize: 17, textAlign: 'center', color: Colors.grey2 },
  cart: { position: 'absolute', left: 0, right: 0, bottom: 20 },
})
