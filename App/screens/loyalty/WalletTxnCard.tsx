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
  movement: WalletTxnRecord
  onRemove: (movement: WalletTxnRecord) => void
  onOpen: (movement: WalletTxnRecord) => void
}

/** Coins that have come or gone */
export const WalletTxnCard = memo(function WalletTxnCard({ movement, onRemove, onOpen }: WalletTxnCardProps) {
  const color = transactionColor(movement)
  const accent = isPending(movement) ? Colors.orange : color
  const { txn_name, remarks } = movement
  const subject = transactionReference(movement)
  return (
    <View style={[styles.card, { borderLeftColor: accent }]}>
      <View style={styles.row}>
        <View style={styles.fill}>
          {subject !== '' && <AppText style={styles.subject}>{subject}</AppText>}
          {Boolean(txn_name) && <AppText style={[styles.name, { color: accent }]}>{txn_name}</AppText>}
        </View>
        <AppText style={[styles.amount, { color }]}>{transactionAmount(movement)}</AppText>
      </View>
      {Boolean(remarks) && <AppText style={styles.remarks}>{remarks}</AppText>}
      <View style={styles.row}>
        <AppText style={[styles.fill, styles.date]}>{transactionDate(movement)}</AppText>
        {canRemove(movement) ? (
          <PressableOpacity role="button" onPress={() => onRemove(movement)} style={styles.remove}>
            <AppText style={styles.removeText}>Remove from Cart</AppText>
          </PressableOpacity>
        ) : (
          leadsToOrder(movement) && (
            <PressableOpacity
              role="button"
              accessibilityLabel={`View Details: ${subject}`}
              hitSlop={8}
              onPress={() => onOpen(movement)}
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
  subject: { fontSize: 14.5, fontFamily: FONT_STYLE.INTER_BOLD },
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
