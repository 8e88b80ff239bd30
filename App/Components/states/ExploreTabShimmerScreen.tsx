import type { ReactNode } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { ShimmerBlock } from './ShimmerBlock'

export function ExploreTabShimmerScreen({ show, children }: { show?: unknown; children?: ReactNode }) {
  if (!show) return null
  return (
    <ScrollView role="progressbar" aria-label="Loading">
      <ShimmerBlock style={[styles.title, styles.firstTitle]} />
      <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.cards}>
        <ShimmerBlock style={[styles.card, styles.firstCard]} />
        <ShimmerBlock style={styles.card} />
      </ScrollView>
      <ShimmerBlock style={[styles.title, styles.secondTitle]} />
      <ShimmerBlock style={styles.wide} />
      <ShimmerBlock style={styles.title} />
      <ShimmerBlock style={styles.wide} />
      {children}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  title: { width: 150, height: 20, borderRadius: 7, marginLeft: 10, marginBottom: 20 },
  firstTitle: { marginTop: 10 },
  secondTitle: { marginTop: 20 },
  cards: { flexGrow: 0 },
  card: { width: 300, height: 180, borderRadius: 12 },
  firstCard: { marginLeft: 10, marginRight: 20 },
  wide: { height: 200, borderRadius: 7, marginHorizontal: 10, marginBottom: 20 },
})
