import { useState } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { useAppState } from '../../core/AppContext'
import type { PackRecord, PacksConfiguration } from '../../records/pack'
import { isOn } from '../../records/readers'
import { isValidNumber } from '../../services/texts/commonUtils'
import { PageDots } from '../PageDots'
import { ErrorBoundary } from '../states/ErrorBoundary'
import { PackCard } from './PackCard'
import { PackDetailSheet } from './PackDetailSheet'

type PackListProps = {
  /** "packs_tab" is a vertical list; "feed" shows the customer's own packs side by side. */
  source: 'packs_tab' | 'feed'
  packsData: PackRecord[]
  /** "1": packs on offer; "2": the customer's own */
  selectedTab?: '1' | '2'
  headerData?: PacksConfiguration
  /** Adds space around the packs between the items of the menu. */
  isMenu?: boolean
}

/** Shows packs, each with its own sheet. */
export function PackList({ source, packsData, selectedTab, headerData, isMenu }: PackListProps) {
  const [open, setOpen] = useState<PackRecord>()
  const isFeed = source === 'feed'
  const isOwn = (pack: PackRecord) => isFeed || selectedTab === '2' || isValidNumber(pack.mapId)
  const cards = packsData.map((pack, index) => (
    <ErrorBoundary key={keyOf(pack, isFeed || selectedTab === '2') ?? `pack ${index}`} place="Pack">
      {isFeed ? (
        <FeedPack pack={pack} handleItemPress={setOpen} />
      ) : (
        <PackCard data={pack} purchased={isOwn(pack)} handleItemPress={setOpen} />
      )}
    </ErrorBoundary>
  ))
  return (
    <>
      {isFeed ? <Pager isMenu={isMenu}>{cards}</Pager> : cards}
      {open && (
        <PackDetailSheet
          data={open}
          purchased={isOwn(open)}
          lockerId={headerData?.id}
          onClose={() => setOpen(undefined)}
        />
      )}
    </>
  )
}

/** A pack can be bought several times: use the purchase's id as key. */
const keyOf = ({ id, mapId }: PackRecord, isOwn: boolean) =>
  [isOwn ? mapId : null, id].filter(isValidNumber).map(String)[0]

type FeedPackProps = { pack: PackRecord; handleItemPress: (pack: PackRecord) => void }

function FeedPack({ pack, handleItemPress }: FeedPackProps) {
  const { width } = useWindowDimensions()
  const isClosed = useAppState(({ currentStoreData: outlet }) => isOn((outlet || {}).outlet_closed))
  const canBeUsed = !isClosed && isValidNumber(pack.itemId)
  return (
    <View style={{ width }}>
      <PackCard
        data={pack}
        purchased
        isHomeFeedWidget={canBeUsed || isOn(pack.isRedeem) || isOn(pack.isExpired)}
        handleItemPress={handleItemPress}
      />
    </View>
  )
}

function Pager({ children, isMenu }: { children: React.ReactNode[]; isMenu?: boolean }) {
  const { width } = useWindowDimensions()
  const [page, setPage] = useState(0)
  return (
    <View style={isMenu && styles.roomy}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        bounces={false}
        overScrollMode="never"
        scrollEventThrottle={32}
        onScroll={({ nativeEvent }) => setPage(Math.round(nativeEvent.contentOffset.x / width))}
      >
        {children}
      </ScrollView>
      {children.length > 1 && (
        <View style={styles.dots}>
          <PageDots count={children.length} page={page} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({ roomy: { paddingVertical: 10 }, dots: { marginTop: 8 } })
