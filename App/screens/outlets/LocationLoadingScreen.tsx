import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AnnouncedText } from '../../Components/AnnouncedText'
import { CtaButton } from '../../Components/buttons/CtaButton'
import { LocationLoadingOverlay } from '../../Components/outlets/LocationLoadingOverlay'
import { FONT_STYLE } from '../../config/brand'
import { UPDATE_IS_LOGGED_IN } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import type { ScreenProps } from '../../core/routes'
import { onForeground } from '../../platform/appLifecycle'
import { onBackPress } from '../../platform/backButton'
import { Image } from '../../platform/Image'
import { phoneOs } from '../../platform/phoneOs'
import { newestOnly } from '../../services/api/replyGuards'
import { isLoggedIn } from '../../services/storage/storageHelpers'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { leaveDineIn, type LocatingJob, type LocatingStage, runLocating } from './locateOutletFlow'

/** Locates the customer, to choose the first outlet or to check that they are at the current one. */
export function LocationLoadingScreen({ route }: ScreenProps<'LocationLoadingScreen'>) {
  const job = route.params ?? {}
  const stage = useLocating(job)
  return (
    <View style={styles.screen}>
      <LocationLoadingOverlay
        show
        permissionGranted={stage !== 'asking' && stage !== 'inSettings'}
        gpsEnabled={stage === 'searching' || stage === 'elsewhere'}
      />
      {stage === 'elsewhere' && <NotAtOutlet onClose={() => leaveDineIn(job)} />}
    </View>
  )
}

function useLocating(job: LocatingJob): LocatingStage {
  const [stage, setStage] = useState<LocatingStage>('asking')
  const latestStage = useRef(stage)

  useEffect(() => {
    const startRun = newestOnly()
    let timer: ReturnType<typeof setTimeout>
    const whenSeen = new Promise<void>(resolve => (timer = setTimeout(resolve, 500)))
    const locate = () => {
      const onStage = (next: LocatingStage) => {
        latestStage.current = next
        setStage(next)
      }
      void runLocating(job, { isWanted: startRun(), onStage, whenSeen })
    }
    void isLoggedIn().then(signedIn => dispatchAction({ type: UPDATE_IS_LOGGED_IN, isLoggedIn: signedIn }))
    locate()
    // The customer may have changed the settings. On Android the phone's own prompts also put the app into the
    // background:
    // starting again would then repeat them.
    const stopListening = onForeground(active => {
      const isPromptOpen = latestStage.current === 'asking' || latestStage.current === 'switchingOn'
      if (active && (phoneOs() === 'ios' || !isPromptOpen)) locate()
    })
    return () => {
      clearTimeout(timer)
      stopListening()
      startRun() // Makes the running search unwanted.
    }
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the screen opens
  }, [])
  return stage
}

function NotAtOutlet({ onClose }: { onClose: () => void }) {
  useEffect(() =>
    onBackPress(() => {
      onClose()
      return true
    }),
  )
  return (
    <View accessibilityViewIsModal style={styles.backdrop}>
      <View style={styles.card}>
        <Image source={Images.ic_warning2} style={styles.icon} />
        <AnnouncedText style={styles.text}>Dine-In is not available at your location</AnnouncedText>
        <CtaButton text="CLOSE" onPress={onClose} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  backdrop: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'center',
    paddingHorizontal: 25,
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
  },
  card: { gap: 20, padding: 25, borderRadius: 16, backgroundColor: Colors.white },
  icon: { width: 100, height: 100, alignSelf: 'center' },
  text: { fontFamily: FONT_STYLE.INTER_MEDIUM, fontSize: 20, textAlign: 'center' },
})
