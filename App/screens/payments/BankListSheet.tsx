import { FlatList, StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { TitledBottomSheet } from '../../Components/sheets/TitledBottomSheet'
import { Config } from '../../config/serviceUrls'
import { Image } from '../../platform/Image'
import type { PaymentCategory } from '../../records/payment'
import { BankRow } from './PaymentOptionRows'
import { payWithBank } from './paymentChoices'
import { type Payment, PaymentContext } from './paymentState'

type BankListSheetProps = { payment: Payment; category: PaymentCategory; onClose: () => void }

export function BankListSheet({ payment, category, onClose }: BankListSheetProps) {
  const banks = category.options ?? []
  return (
    <TitledBottomSheet showSheet showBackPress title="Select a Bank" onBottomSheetClose={onClose}>
      {/* Sheets are rendered outside the screen, where this context is missing. */}
      <PaymentContext value={payment}>
        <FlatList
          style={styles.list}
          data={banks}
          keyExtractor={bank => String(bank.value_id)}
          contentContainerStyle={styles.content}
          ListHeaderComponent={
            <View style={styles.topBanks}>
              {banks.slice(0, 5).map(bank => (
                <PressableOpacity
                  key={String(bank.value_id)}
                  accessibilityLabel={`Pay with ${bank.name}`}
                  style={styles.bank}
                  onPress={() => payWithBank(payment, category, bank)}
                >
                  <Image source={{ uri: `${Config.BASE_PAYMENTS_URL}${bank.logo}` }} style={styles.logo} />
                  <AppText numberOfLines={1} style={styles.name}>
                    {bank.name}
                  </AppText>
                </PressableOpacity>
              ))}
            </View>
          }
          ListEmptyComponent={<AppText style={styles.empty}>No Banks found!</AppText>}
          renderItem={({ item }) => <BankRow category={category} option={item} />}
        />
      </PaymentContext>
    </TitledBottomSheet>
  )
}

const styles = StyleSheet.create({
  list: { height: 560 },
  content: { paddingHorizontal: 18, paddingBottom: 40 },
  topBanks: { flexDirection: 'row', justifyContent: 'space-between', gap: 6, paddingVertical: 16 },
  bank: { flex: 1, alignItems: 'center', gap: 6 },
  logo: { width: 48, height: 48, borderRadius: 24 },
  name: { fontSize: 11 },
  empty: { padding: 40, textAlign: 'center' },
})
