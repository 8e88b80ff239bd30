const resets: (() => void)[] = []

/**
 * State that lasts until the next reset, which makes it anew.
 * The object stays the same, so whoever imports it sees the new content.
 */
export function resettable<State extends object>(make: () => State): State {
  const state = make()
  resets.push(() => {
    for (const key of Object.keys(state)) delete state[key as keyof State]
    Object.assign(state, make())
  })
  return state
}

export const resetAll = () => resets.forEach(reset => reset())
