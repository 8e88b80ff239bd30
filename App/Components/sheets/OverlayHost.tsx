import { type ReactNode, useLayoutEffect, useState, useSyncExternalStore } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useAppState } from '../../core/AppContext'
import { RowArrows } from '../RowArrows'
import { Guard } from '../states/Guard'
import { Loader } from '../states/Loader'
import { DialogHost } from './DialogHost'
import { ToastHost } from './ToastHost'

type Layer = { key: number; content: ReactNode; onFailure?: () => void }

let layers: Layer[] = []
let lastKey = 0
const listeners = new Set<() => void>()

function change(next: Layer[]) {
  layers = next
  for (const listener of listeners) listener()
}

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

function publish(next: Layer) {
  const isDrawn = layers.some(layer => layer.key === next.key)
  change(isDrawn ? layers.map(layer => (layer.key === next.key ? next : layer)) : [...layers, next])
}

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
  useLayoutEffect(() => () => change(layers.filter(layer => layer.key !== key)), [key])
  return null
}

/** Tells one sheet from another; undefined while none is open. */
export const topLayer = (): number | undefined => layers.at(-1)?.key

/** All that lies over the screens, in its order: sheets, the app's loader, dialogs, toasts. */
export function OverlayHost() {
  const { bottom } = useSafeAreaInsets()
  const shown = useSyncExternalStore(
    subscribe,
    () => layers,
    () => layers,
  )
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
