import { useEffect, useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { RewardsList } from '../../Components/loyalty/RewardsList'
import { Loader } from '../../Components/states/Loader'
import { LoadFailure } from '../../Components/states/LoadFailure'
import { PageHeader } from '../../Components/toolbar/PageHeader'
import { UnderlinedTabs } from '../../Components/UnderlinedTabs'
import { BusinessData, FONT_STYLE } from '../../config/brand'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { onBackPress } from '../../platform/backButton'
import { Image } from '../../platform/Image'
import { isOn, type Loose } from '../../records/readers'
import type { RewardListReply, RewardRecord } from '../../records/reward'
import { GET_EXPIRED_REDEEMED_REWARDS_API } from '../../services/api/ApiUrls'
import { fetchReply } from '../../services/api/fetchReply'
import { newestOnly } from '../../services/api/replyGuards'
import { walletUrl } from '../../services/loyalty/walletUrl'
import { getUserData } from '../../services/storage/storageHelpers'
import { useReloadOnReturn } from '../../services/timing/useReloadOnReturn'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { isPastKind, type PastTab, rewardsTitle, rewardsToShow } from './rewardLists'

const pastTabs: { key: PastTab; label: string }[] = [
  { key: 'redeemed', label: 'Redeemed' },
  { key: 'expired', label: 'Expired' },
]

export function AllRewardsScreen({ route }: ScreenProps<'AllRewardsScreen'>) {
  const { type, isScratchable, refreshRewardsCallback } = route.params
  const isPast = isPastKind(type)
  const [tab, setTab] = useState<PastTab>('redeemed')
  const { rewards, isLoading, emptyText, retry, refresh } = useRewards(type, tab)
  const shown = rewardsToShow(rewards, type, isScratchable, tab)
  const onLeave = useRef(refreshRewardsCallback)
  useEffect(() => {
    if (isPast) return
    return onBackPress(() => {
      onLeave.current?.()
      return false
    })
  }, [isPast])

  function goBack() {
    if (!isPast) refreshRewardsCallback?.()
    NavigationService.goBack()
  }
  return (
    <View style={styles.screen}>
      <PageHeader title={rewardsTitle(type, isScratchable)} onBack={goBack}>
        {isPast && <UnderlinedTabs tabs={pastTabs} selected={tab} onSelect={setTab} />}
      </PageHeader>
      {!isLoading && shown.length === 0 && !emptyText && <LoadFailure onRetry={retry} />}
      {!isLoading && shown.length === 0 && emptyText && (
        <View style={styles.centred}>
          <Image source={Images.no_rewards_ic} contentFit="contain" style={styles.image} />
          <AppText style={styles.title}>{emptyText}</AppText>
        </View>
      )}
      {!isLoading && shown.length > 0 && (
        <ScrollView contentContainerStyle={styles.list}>
          <RewardsList
            source="all_rewards"
            data={shown}
            type={type}
            isScratchable={isScratchable}
            refreshRewardsCallback={() => {
              refresh()
              // The customer may have left this page: reload the wallet as well.
              refreshRewardsCallback?.()
            }}
          />
        </ScrollView>
      )}
      <Loader show={isLoading} />
    </View>
  )
}

async function fetchRewards(type: Loose): Promise<RewardListReply | undefined> {
  if (isPastKind(type)) {
    const { phone: mobileNo, contactMappingId } = (await getUserData()) ?? {}
    const body = JSON.stringify({ parentBusinessId: BusinessData.PARENT_ID, mobileNo, contactMappingId })
    return fetchReply(GET_EXPIRED_REDEEMED_REWARDS_API(), body)
  }
  const url = await walletUrl()
  return fetchReply(`${url}&reward_type=${type}&viewAllFlag=1`)
}

/** Only the reply to the latest request counts. */
function useRewards(type: Loose, tab: PastTab) {
  const [rewards, setRewards] = useState<RewardRecord[]>([])
  const [isLoading, setIsLoading] = useState(true)
  /** Undefined if the load has failed */
  const [emptyText, setEmptyText] = useState<string>()
  const [startLoad] = useState(newestOnly)

  async function load() {
    const isNewest = startLoad()
    const reply = await fetchRewards(type)
    if (!isNewest()) return
    setIsLoading(false)
    // The server leaves an empty list out, or refuses with a message such as "No rewards found".
    const found = Array.isArray(reply?.rewards) ? reply.rewards : isOn(reply?.status) ? [] : undefined
    // After a failure or refusal, the rewards on the screen stay.
    if (found) setRewards(found)
    setEmptyText(found ? 'No Rewards Found' : reply?.msg)
    return found !== undefined
  }
  useReloadOnReturn(load)
  function loadWithSpinner() {
    setIsLoading(true)
    void load()
  }
  useEffect(() => {
    loadWithSpinner()
    return () => void startLoad()
    // eslint-disable-next-line react-hooks/exhaustive-deps -- when the page opens, and when the tab changes
  }, [tab])
  return { rewards, isLoading, emptyText, retry: loadWithSpinner, refresh: () => void load() }
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.homeBg },
  list: { paddingTop: 15, paddingBottom: 100 },
  centred: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', gap: 12 },
  image: { width: 150, height: 150 },
  title: { fontSize: 16, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
})
