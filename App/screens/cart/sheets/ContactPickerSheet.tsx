import { useMemo, useState } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { TextInputBox } from '../../../Components/inputs/TextInputBox'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { BottomSheetWrapper } from '../../../Components/sheets/BottomSheetWrapper'
import { FONT_STYLE } from '../../../config/brand'
import type { Contact } from '../../../platform/contacts.types'
import { searchContacts } from '../../../services/texts/fuzzySearch'
import { Colors } from '../../../theme/Colors'
import { cartStyles } from '../cartStyles'
import { contactName, usableContacts } from './giftDetails'

const PAGE = 20

type ContactPickerSheetProps = { contacts: Contact[]; onChoose: (contact: Contact) => void; onClose: () => void }

export function ContactPickerSheet({ contacts, onChoose, onClose }: ContactPickerSheetProps) {
  const usable = useMemo(() => usableContacts(contacts), [contacts])
  const [search, setSearch] = useState('')
  const [count, setCount] = useState(PAGE)
  const text = search.trimStart()
  const shown = text ? searchContacts(usable, text) : usable.slice(0, count)
  return (
    <BottomSheetWrapper showSheet isItemWidget onClose={onClose}>
      <View style={styles.sheet}>
        <TextInputBox showSearchIcon placeholder="Search Contacts" value={search} onChangeText={setSearch} />
        <FlatList
          data={shown}
          keyExtractor={({ recordID }) => recordID}
          keyboardShouldPersistTaps="handled"
          onEndReachedThreshold={0.5}
          onEndReached={() => text || setCount(count + PAGE)}
          ListEmptyComponent={<AppText style={styles.nothing}>No Contacts found!</AppText>}
          renderItem={({ item }) => (
            <PressableOpacity
              style={[cartStyles.row, styles.row]}
              onPress={() => {
                onChoose(item)
                onClose()
              }}
            >
              <View style={styles.badge}>
                <AppText style={cartStyles.title}>{(contactName(item) || 'U')[0].toUpperCase()}</AppText>
              </View>
              <AppText style={styles.name}>{contactName(item) || 'Unknown'}</AppText>
            </PressableOpacity>
          )}
        />
      </View>
    </BottomSheetWrapper>
  )
}

const styles = StyleSheet.create({
  sheet: {
    flexShrink: 1,
    height: 500,
    gap: 10,
    padding: 18,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: Colors.white,
  },
  row: { minHeight: 54 },
  badge: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: Colors.appColorFade,
  },
  name: { flex: 1, fontSize: 15, fontFamily: FONT_STYLE.INTER_MEDIUM },
  nothing: { padding: 30, textAlign: 'center', color: Colors.grey2 },
})
