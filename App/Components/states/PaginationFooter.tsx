import { StyleSheet, View } from 'react-native'
import { Colors } from '../../theme/Colors'
import { CtaButton } from '../buttons/CtaButton'
import { Spinner } from './Spinner'

type PaginationFooterProps = { list: { rows: unknown[]; isLoadingMore: boolean; hasFailed: boolean; load: () => void } }

/** Shows that the next page is loading, or "Try Again" if it failed. */
export const PaginationFooter = ({ list: { rows, isLoadingMore, hasFailed, load } }: PaginationFooterProps) => (
  <View style={styles.footer}>
    {isLoadingMore && <Spinner size={28} width={3} color={Colors.appColor} />}
    {hasFailed && rows.length > 0 && (
      <View style={styles.button}>
        <CtaButton text="Try Again" onClick={load} />
      </View>
    )}
  </View>
)

const styles = StyleSheet.create({
  footer: { alignItems: 'center', padding: 10 },
  button: { width: 180 },
})
