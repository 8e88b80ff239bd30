import { type ReactNode, useEffect, useMemo } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { MenuSearchRow } from '../../Components/menu/MenuSearchRow'
import { ScreenStateOverlay } from '../../Components/ScreenStateOverlay'
import { Toolbar } from '../../Components/Toolbar'
import { FONT_STYLE } from '../../config/brand'
import { feedBannerShowOntheTop } from '../../config/flags'
import { useAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import type { MenuSectionEntry } from '../../records/menu'
import { type Loose, sameId } from '../../records/readers'
import { SCREEN_CATEGORIES_SCRN } from '../../services/analytics/analyticsConstants'
import { trackOutletScreen } from '../../services/analytics/firebaseEvents'
import { Colors } from '../../theme/Colors'
import { CategoryItems, SectionBanner } from './CategoryItems'
import { MenuFloats } from './MenuFloats'
import { MenuLayoutSwitch } from './MenuLayoutSwitch'
import { OtherSections } from './OtherSections'
import { useMenuCategory, useSectionList } from './useMenuCategory'
import { useMenuLayout } from './useMenuLayout'

/** One section on a screen of its own */
export function MenuCategoryList({ route }: ScreenProps<'MenuCategoryList'>) {
  const { slug, sectionId, sectionName } = route.params ?? {}
  const { list } = useSectionList()
  const summaries = useAppState(state => state.menuSectionList)
  const others = useMemo(
    () => (summaries.length > 1 ? summaries.filter(section => !sameId(section.sectionId, sectionId)) : []),
    [summaries, sectionId],
  )
  return (
    <View style={styles.screen}>
      <CategorySection
        name={slug ?? sectionId}
        heading={title => (
          <View style={styles.header}>
            <Toolbar
              type="explore menu"
              hideSearch
              toolbarTitle={title ?? sectionName}
              onBackPress={NavigationService.goBack}
            />
            <MenuSearchRow onBrand parameters={{ sectionName, sectionId: String(sectionId ?? '') }} />
          </View>
        )}
        footer={<OtherSections sections={others} />}
      />
      {list && list.length > 0 && <MenuFloats displayType="grid" sections={list} />}
    </View>
  )
}

type CategorySectionProps = {
  /** Id or slug */
  name: Loose
  selected?: MenuSectionEntry
  heading?: (title?: string) => ReactNode
  footer?: ReactNode
}

/** A section's dishes with their layouts; also under the strip of all sections. */
export function CategorySection({ name, selected, heading, footer }: CategorySectionProps) {
  const { sections, banner, isLoading, failure, isEmpty, load } = useMenuCategory(name)
  const { layout, choose } = useMenuLayout()
  useEffect(() => {
    void trackOutletScreen(SCREEN_CATEGORIES_SCRN)
  }, [])
  return (
    <View style={styles.screen}>
      {heading?.(sections[0]?.sectionName)}
      <View style={styles.screen}>
        {sections.length > 0 && (
          <ScrollView contentContainerStyle={styles.content}>
            <View style={styles.titleRow}>
              <AppText role="heading" style={styles.title}>
                {selected?.sectionName ?? sections[0]?.sectionName}
              </AppText>
              <MenuLayoutSwitch layout={layout} onChoose={choose} />
            </View>
            {feedBannerShowOntheTop && <SectionBanner banner={banner} share={0.3} />}
            {sections.map(section => (
              <CategoryItems key={String(section.sectionId)} section={section} layout={layout} banner={banner} />
            ))}
            {footer}
          </ScrollView>
        )}
        <ScreenStateOverlay
          showLoader={isLoading}
          showErrorView={failure}
          errorViewMessage={failure?.message}
          onErrorViewRetry={load}
          showEmptyFeedView={isEmpty}
          emptyFeedViewMessage="Menu is empty!"
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.homeBg },
  header: {
    paddingBottom: 12,
    backgroundColor: Colors.appColor,
    borderBottomLeftRadius: 20,
    borderBottomRightRadius: 20,
  },
  content: { paddingBottom: 170 },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  title: { flex: 1, fontSize: 17, fontFamily: FONT_STYLE.INTER_BOLD },
})
