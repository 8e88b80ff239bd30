import { type ReactNode, useLayoutEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useAppState } from '../../core/AppContext'
import { createStore, useStore } from '../../core/store'
import { RowArrows } from '../RowArrows'
import { Guard } from '../states/Guard'
import { Loader } from '../states/Loader'
import { DialogHost } from './DialogHost'
import { ToastHost } from './ToastHost'

type Layer = { key: number; content: ReactNode; onFailure?: () => void }

const overlays = createStore<{ layers: Layer[] }>({ layers: [] })
let lastKey = 0

function publish(next: Layer) {
  const { layers } = overlays.state
  const isDrawn = layers.some(layer => layer.key === next.key)
  overlays.set({ layers: isDrawn ? layers.map(layer => (layer.key === next.key ? next : layer)) : [...layers, next] })
}
const remove = (key: number) => overlays.set({ layers: overlays.state.layers.filter(layer => layer.key !== key) })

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
  useLayoutEffect(() => publish({ key, content: children, onFailure }))
  useLayoutEffect(() => () => remove(key), [key])
  return null
}

/** Tells one sheet from another; undefined while none is open. */
export const topLayer = (): number | undefined => overlays.state.layers.at(-1)?.key

/** All that lies over the screens, in its order: sheets, the app's loader, dialogs, toasts. */
export function OverlayHost() {
  const { bottom } = useSafeAreaInsets()
  const shown = useStore(overlays, ({ layers }) => layers)
  const showLoader = useAppState(state => state.showLoader)
  return (
    <View style={[styles.layer, { bottom }]}>
      {shown.map(({ key, content, onFailure }) => (
        <Guard key={key} place="Sheet" onFailure={onFailure}>
          <View style={styles.layer}>{content}</View>
        </Guard>
      ))}
      <RowArrows />
      <Loader show={showLoader} />
      <DialogHost />
      <ToastHost isOverSheet={shown.length > 0} />
    </View>
  )
}

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' } })
