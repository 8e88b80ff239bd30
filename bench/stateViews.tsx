// Renders 120 views that each select one value of the app state, and measures how long a change takes.
import { registerRootComponent } from 'expo'
import { Text } from 'react-native'
import { UPDATE_FILTER_ACTIVE_TAG_FILTERS } from '../App/core/AppActionTypes'
import { AppContextProvider, dispatchAction, useAppState } from '../App/core/AppContext'
import type { FilterTag } from '../App/records/menu'

const { flushSync }: { flushSync: (work: () => void) => void } = require('react-dom')

const VIEWS = 120
const CHANGES = 500
let rerenders = 0

function OneValue({ name }: { name: string }) {
  const tag = useAppState(state => state.activeDynamicTagFilters[name])
  rerenders++
  return <Text>{tag?.value ?? '–'}</Text>
}

function StateViews() {
  return (
    <AppContextProvider>
      {Array.from({ length: VIEWS }, (_, index) => (
        <OneValue key={index} name={String(index)} />
      ))}
    </AppContextProvider>
  )
}

/** Changes one view's value repeatedly. Returns the time for one change, and how many views it re-rendered. */
function measureChange() {
  const times: number[] = []
  let tags: Record<string, FilterTag> = {}
  rerenders = 0
  for (let change = 0; change < CHANGES; change++) {
    const tag = { field: 'f', fieldType: 'string', value: String(change), name: 'n' }
    tags = { ...tags, [String(change % VIEWS)]: tag }
    const start = performance.now()
    flushSync(() =>
      dispatchAction({
        type: UPDATE_FILTER_ACTIVE_TAG_FILTERS,
        activeDynamicTagFilters: tags,
      }),
    )
    times.push(performance.now() - start)
  }
  return { time: times.reduce((sum, time) => sum + time, 0) / CHANGES, rerenders: rerenders / CHANGES }
}

Object.assign(globalThis, { measureChange })
registerRootComponent(StateViews)
