import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { AccordionItem } from '../../Components/AccordionItem'
import { Toolbar } from '../../Components/toolbar/Toolbar'
import { NavigationService } from '../../core/NavigationService'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { faqEntries } from './faqEntries'

/** Shows questions about payments and refunds. Only one answer is open at a time. */
export function FaqScreen() {
  const [openId, setOpenId] = useState(0)
  return (
    <View style={styles.screen}>
      <View style={[Helpers.elevatedCard, styles.header]}>
        <Toolbar type="normal" toolbarTitle="FAQs" onBackPress={NavigationService.goBack} />
      </View>
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.card}>
          {faqEntries.map(({ id, ques, ans }, index) => (
            <AccordionItem
              key={id}
              question={ques}
              answer={ans}
              isFirst={index === 0}
              isOpen={id === openId}
              onPress={() => setOpenId(id === openId ? 0 : id)}
            />
          ))}
        </View>
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.home_bg_v2 },
  header: Helpers.pageHeader,
  page: { padding: 15, paddingBottom: 150 },
  card: { paddingHorizontal: 15, borderRadius: 10, backgroundColor: Colors.white },
})
