import { useSyncExternalStore } from 'react'
import { afterPaint } from './afterPaint'

/**
 * Small state that lives outside React, of one opened screen for example: answers and timers read and change it whenever
 * they come, and views draw again only for what they select.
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

/** One value of the state; lists and records as they stand there, never made anew in the selector. */
export function useStore<State, Value>(store: Store<State>, select: (state: State) => Value): Value {
  const read = () => select(store.state)
  return useSyncExternalStore(store.subscribe, read, read)
}

/** The same for what may follow a moment later: whatever the customer has pressed draws itself first. */
export function useDeferredStore<State, Value>(store: Store<State>, select: (state: State) => Value): Value {
  const read = () => select(store.state)
  return useSyncExternalStore(render => store.subscribe(() => afterPaint(render)), read, read)
}
