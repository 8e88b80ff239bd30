import { useSyncExternalStore } from 'react'
import { afterPaint } from './afterPaint'

/**
 * A small state outside React, for example of one open screen. Requests and timers can change it at any time, and views
 * re-render only for what they select.
 */
export type Store<State> = {
  state: State
  set(changes: Partial<State>): void
  subscribe(listener: () => void): () => void
}

export function createStore<State extends object>(state: State): Store<State> {
  const listeners = new Set<() => void>()
  return {
    state,
    set(changes) {
      this.state = { ...this.state, ...changes }
      for (const listener of listeners) listener()
    },
    subscribe(listener) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}

/** Re-renders if the selected value changes. The selector must not create lists or records. */
export function useStore<State, Value>(store: Store<State>, select: (state: State) => Value): Value {
  const read = () => select(store.state)
  return useSyncExternalStore(store.subscribe, read, read)
}

/** Like `useStore`, but re-renders after the next paint, so that the pressed view renders first. */
export function useDeferredStore<State, Value>(store: Store<State>, select: (state: State) => Value): Value {
  const read = () => select(store.state)
  return useSyncExternalStore(render => store.subscribe(() => afterPaint(render)), read, read)
}
