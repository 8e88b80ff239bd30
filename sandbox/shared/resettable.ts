const resets: (() => void)[] = []

/** Creates state that the next reset creates anew. The object itself stays the same, so modules can import it. */
export function resettable<State extends object>(make: () => State): State {
  const state = make()
  resets.push(() => {
    for (const key of Object.keys(state)) delete state[key as keyof State]
    Object.assign(state, make())
  })
  return state
}

export const resetAll = () => resets.forEach(reset => reset())
