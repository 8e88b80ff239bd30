import { type ReactNode, useLayoutEffect, useState } from 'react'
import { Keyboard, StyleSheet, View, type ViewProps } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useAppState } from '../../core/AppContext'
import { createStore, useStore } from '../../core/store'
import { useBlockOnOpen } from '../../platform/blockPresses'
import { PressBlocker } from '../../platform/PressBlocker'
import { ScrollArrows } from '../ScrollArrows'
import { ErrorBoundary } from '../states/ErrorBoundary'
import { Loader } from '../states/Loader'
import { DialogHost } from './DialogHost'
import { ToastHost } from './ToastHost'

type Layer = { key: number; content: ReactNode; onFailure?: () => void }

const overlays = createStore<{ layers: Layer[] }>({ layers: [] })
let lastKey = 0

function showLayer(next: Layer) {
  const { layers } = overlays.state
  const exists = layers.some(layer => layer.key === next.key)
  overlays.set({ layers: exists ? layers.map(layer => (layer.key === next.key ? next : layer)) : [...layers, next] })
}
const removeLayer = (key: number) => overlays.set({ layers: overlays.state.layers.filter(layer => layer.key !== key) })

type PortalProps = {
  children: ReactNode
  /** Runs if the content can't be rendered: the layer then closes, and its owner must know that. */
  onFailure?: () => void
}

/**
 * Renders its children above all screens, the latest on top. They are outside the screen that renders the portal, so
 * navigation hooks don't work in them, and they stay when another screen opens.
 */
export function Portal({ children, onFailure }: PortalProps) {
  const [key] = useState(() => ++lastKey)
  useBlockOnOpen()
  // On phones, a keyboard that is already open would cover the content: `AboveKeyboard` doesn't notice it.
  useLayoutEffect(() => void (Keyboard.isVisible() && Keyboard.dismiss()), [])
  // After every render, so that the layer shows the owner's latest state.
  useLayoutEffect(() => showLayer({ key, content: children, onFailure }))
  useLayoutEffect(() => () => removeLayer(key), [key])
  return null
}

/** Identifies the sheet on top. Undefined if none is open. */
export const topLayerKey = (): number | undefined => overlays.state.layers.at(-1)?.key

const useLayers = () => useStore(overlays, ({ layers }) => layers)

/**
 * Hides covered content from the screen readers of phones; browsers use the `aria-modal` of what covers it. Not
 * collapsable: React Native would otherwise remove and recreate the native view, and its content would move.
 */
export const Coverable = ({ isCovered, ...props }: ViewProps & { isCovered: boolean }) => (
  <View
    collapsable={false}
    accessibilityElementsHidden={isCovered}
    importantForAccessibility={isCovered ? 'no-hide-descendants' : 'auto'}
    {...props}
  />
)

export const BelowOverlays = ({ children }: { children: ReactNode }) => (
  <Coverable isCovered={useLayers().length > 0} style={styles.screens}>
    {children}
  </Coverable>
)

/** Shows everything that lies above the screens: sheets, the loader, dialogs and toasts, in this order. */
export function OverlayHost() {
  const { bottom } = useSafeAreaInsets()
  const layers = useLayers()
  const showLoader = useAppState(state => state.showLoader)
  return (
    <View style={[styles.layer, { bottom }]}>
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
      <PressBlocker />
      <ToastHost isOverSheet={layers.length > 0} />
    </View>
  )
}

const styles = StyleSheet.create({
  screens: { flex: 1 },
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
})
