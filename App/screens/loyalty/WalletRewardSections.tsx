import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { Icon } from '../../Components/Icon'
import { ListHeader } from '../../Components/ListHeader'
import { RewardsList } from '../../Components/loyalty/RewardsList'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { FONT_STYLE } from '../../config/brand'
import { Screens } from '../../config/Screens'
import { NavigationService } from '../../core/NavigationService'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import type { RewardSection } from './walletReply'

type WalletRewardSectionsProps = { sections: RewardSection[]; refreshRewardsCallback: () => void }

const PREVIEW_COUNT = 2

/** Shows two rewards of each group, and a link to the others. */
export function WalletRewardSections({ sections, refreshRewardsCallback }: WalletRewardSectionsProps) {
  const { debounce } = useDebounce()
  const showAll = (type: string, isScratchable: boolean) =>
    debounce(() =>
      NavigationService.navigate(Screens.AllRewardsScreen, { type, isScratchable, refreshRewardsCallback }),
    )
  return (
    <>
      {sections.map(({ title, type, isScratchable, rewards }) => (
        <View key={title}>
          <ListHeader title={title} uppercaseDisabled />
          <RewardsList
            source="rewards_tab"
            data={rewards.slice(0, PREVIEW_COUNT)}
            type={type}
            isScratchable={isScratchable}
            refreshRewardsCallback={refreshRewardsCallback}
          />
          {rewards.length > PREVIEW_COUNT && (
            <PressableOpacity
              accessibilityLabel={`View All ${title}`}
              onPress={() => showAll(type, isScratchable)}
              style={styles.all}
            >
              <AppText style={styles.allText}>View All</AppText>
              <Icon name="arrow-right" size={15} color={Colors.appColor} />
            </PressableOpacity>
          )}
        </View>
      ))}
      <PressableOpacity onPress={() => showAll('4', false)} style={styles.past}>
        <AppText style={styles.pastText}>Expired/Redeemed Rewards</AppText>
        <Icon name="chevron-right" size={18} />
      </PressableOpacity>
    </>
  )
}

const styles = StyleSheet.create({
  all: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: 6,
    marginTop: 14,
    paddingVertical: 8,
    paddingHorizontal: 18,
    borderRadius: 20,
    backgroundColor: Colors.white,
  },
  allText: { fontSize: 13, fontFamily: FONT_STYLE.INTER_SEMIBOLD, color: Colors.appColor },
  past: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: 24,
    marginHorizontal: 15,
    padding: 15,
    borderRadius: 16,
    backgroundColor: Colors.white,
  },
  pastText: { flex: 1, fontSize: 14.5, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
})
