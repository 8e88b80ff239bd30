import { ScrollView, StyleSheet } from 'react-native'
import { ListHeader } from '../../Components/ListHeader'
import { MenuSectionTile } from '../../Components/menu/MenuSectionTile'
import { isTwoForOne, type MenuSectionSummary } from '../../records/menu'
import { openMenuSection, openSectionBogoWizard } from '../../services/menu/openMenuSection'

type OtherSectionsProps = { title?: string; sections: MenuSectionSummary[] }

/** Links to the other sections, at the end of a list. */
export const OtherSections = ({ title = 'Explore More Categories', sections }: OtherSectionsProps) =>
  sections.length > 0 && (
    <>
      <ListHeader title={title} />
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
        {sections.map(section => (
          <MenuSectionTile
            key={String(section.sectionId)}
            item={section}
            isCarouselView
            disableSubSectionFlow
            onItemClick={() => open(section)}
          />
        ))}
      </ScrollView>
    </>
  )

const open = (section: MenuSectionSummary) =>
  isTwoForOne(section) ? openSectionBogoWizard(section.sectionId) : openMenuSection(section)

const styles = StyleSheet.create({ strip: { gap: 10, paddingHorizontal: 12 } })
