import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { FONT_STYLE } from '../../config/brand'
import type { WalletTxnRecord } from '../../records/reward'
import { Colors } from '../../theme/Colors'
import {
  canRemove,
  isPending,
  leadsToOrder,
  transactionAmount,
  transactionColor,
  transactionDate,
  transactionReference,
} from './walletTransaction'

type WalletTxnCardProps = {
  transaction: WalletTxnRecord
  onRemove: (transaction: WalletTxnRecord) => void
  onOpen: (transaction: WalletTxnRecord) => void
}

export const WalletTxnCard = memo(function WalletTxnCard({ transaction, onRemove, onOpen }: WalletTxnCardProps) {
  const color = transactionColor(transaction)
  const accent = isPending(transaction) ? Colors.orange : color
  const { txn_name, remarks } = transaction
  const reference = transactionReference(transaction)
  return (
    <View style={[styles.card, { borderLeftColor: accent }]}>
      <View style={styles.row}>
        <View style={styles.fill}>
          {reference !== '' && <AppText style={styles.reference}>{reference}</AppText>}
          {Boolean(txn_name) && <AppText style={[styles.name, { color: accent }]}>{txn_name}</AppText>}
        </View>
        <AppText style={[styles.amount, { color }]}>{transactionAmount(transaction)}</AppText>
      </View>
      {Boolean(remarks) && <AppText style={styles.remarks}>{remarks}</AppText>}
      <View style={styles.row}>
        <AppText style={[styles.fill, styles.date]}>{transactionDate(transaction)}</AppText>
        {canRemove(transaction) ? (
          <PressableOpacity onPress={() => onRemove(transaction)} style={styles.remove}>
            <AppText style={styles.removeText}>Remove from Cart</AppText>
          </PressableOpacity>
        ) : (
          leadsToOrder(transaction) && (
            <PressableOpacity
              accessibilityLabel={`View Details: ${reference}`}
              hitSlop={8}
              onPress={() => onOpen(transaction)}
            >
              <AppText style={styles.link}>View Details</AppText>
            </PressableOpacity>
          )
        )}
      </View>
    </View>
  )
})

const styles = StyleSheet.create({
  card: {
    gap: 8,
    marginHorizontal: 15,
    marginBottom: 12,
    padding: 14,
    borderLeftWidth: 4,
    borderRadius: 14,
    backgroundColor: Colors.white,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  fill: { flex: 1, gap: 2 },
  reference: { fontSize: 14.5, fontFamily: FONT_STYLE.INTER_BOLD },
  name: { fontSize: 13, fontFamily: FONT_STYLE.INTER_MEDIUM },
  amount: { fontSize: 20, fontFamily: FONT_STYLE.INTER_BOLD },
  remarks: {
    padding: 8,
    borderRadius: 8,
    overflow: 'hidden',
    fontSize: 12.5,
    lineHeight: 17,
    backgroundColor: Colors.light_gray,
  },
  date: { fontSize: 12, color: Colors.gray_text },
  remove: { paddingVertical: 7, paddingHorizontal: 12, borderRadius: 10, backgroundColor: Colors.appColor },
  removeText: { fontSize: 12.5, fontFamily: FONT_STYLE.INTER_SEMIBOLD, color: Colors.white },
  link: {
    fontSize: 12.5,
    textDecorationLine: 'underline',
    fontFamily: FONT_STYLE.INTER_MEDIUM,
    color: Colors.appColor,
  },
})
