import { type ReactNode, useLayoutEffect, useState } from 'react'
import { StyleSheet, View, type ViewProps } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useAppState } from '../../core/AppContext'
import { createStore, useStore } from '../../core/store'
import { ScrollArrows } from '../ScrollArrows'
import { ErrorBoundary } from '../states/ErrorBoundary'
import { Loader } from '../states/Loader'
import { DialogHost } from './DialogHost'
import { ToastHost } from './ToastHost'

type Layer = { key: number; content: ReactNode; onFailure?: () => void }

const overlays = createStore<{ layers: Layer[]; blocksPresses?: boolean }>({ layers: [] })
let lastKey = 0
let unblockTimer: ReturnType<typeof setTimeout> | undefined

function showLayer(next: Layer) {
  const { layers } = overlays.state
  const exists = layers.some(layer => layer.key === next.key)
  overlays.set({ layers: exists ? layers.map(layer => (layer.key === next.key ? next : layer)) : [...layers, next] })
}
const removeLayer = (key: number) => overlays.set({ layers: overlays.state.layers.filter(layer => layer.key !== key) })

type PortalProps = {
  children: ReactNode
  /** What can't be drawn goes. Its owner hears of it, so that it can be opened again. */
  onFailure?: () => void
}

/**
 * Draws its children above all screens, the latest on top. They stand outside the screen that asks for them:
 * navigation hooks don't work in them, and they stay when another screen opens.
 */
export function Portal({ children, onFailure }: PortalProps) {
  const [key] = useState(() => ++lastKey)
  // After each drawing, so that the overlay shows what its owner knows now.
  useLayoutEffect(() => showLayer({ key, content: children, onFailure }))
  useLayoutEffect(() => () => removeLayer(key), [key])
  return null
}

/** Tells one sheet from another; undefined while none is open. */
export const topLayerKey = (): number | undefined => overlays.state.layers.at(-1)?.key

const useLayers = () => useStore(overlays, ({ layers }) => layers)

/**
 * Keeps the screen readers of phones away from what is covered; those of browsers know it from the sheet itself. The
 * view always exists for the phone, which would put everything in it in another place otherwise.
 */
const Coverable = ({ isCovered, ...props }: ViewProps & { isCovered: boolean }) => (
  <View
    collapsable={false}
    accessibilityElementsHidden={isCovered}
    importantForAccessibility={isCovered ? 'no-hide-descendants' : 'auto'}
    {...props}
  />
)

/** Holds the screens, over which the overlays lie. */
export const BelowOverlays = ({ children }: { children: ReactNode }) => (
  <Coverable isCovered={useLayers().length > 0} style={styles.screens}>
    {children}
  </Coverable>
)

/** For a sheet that closes: the second half of a double press must not reach what comes to light below it. */
export function blockPresses() {
  clearTimeout(unblockTimer)
  overlays.set({ blocksPresses: true })
  unblockTimer = setTimeout(() => overlays.set({ blocksPresses: false }), 500)
}

function PressBlocker() {
  const blocksPresses = useStore(overlays, state => state.blocksPresses)
  // Phones leave out a view that shows nothing, unless they are told to keep it.
  return blocksPresses ? <View collapsable={false} style={StyleSheet.absoluteFill} /> : null
}

/** All that lies over the screens, in its order: sheets, the app's loader, dialogs, toasts. */
export function OverlayHost() {
  const { bottom } = useSafeAreaInsets()
  const layers = useLayers()
  const showLoader = useAppState(state => state.showLoader)
  return (
    <View style={[styles.layer, { bottom }]}>
      <PressBlocker />
      {layers.map(({ key, content, onFailure }) => (
        <ErrorBoundary key={key} place="Sheet" onFailure={onFailure}>
          <Coverable isCovered={key !== topLayerKey()} style={styles.layer}>
            {content}
          </Coverable>
        </ErrorBoundary>
      ))}
      <ScrollArrows />
      <Loader show={showLoader} />
      <DialogHost />
      <ToastHost isOverSheet={layers.length > 0} />
    </View>
  )
}

const styles = StyleSheet.create({
  screens: { flex: 1 },
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
})
