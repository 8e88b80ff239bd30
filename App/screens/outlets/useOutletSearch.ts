import { useState } from 'react'
import { cityBasedOutletSelectionFlow } from '../../config/flags'
import type { StoreData } from '../../records/outlet'
import { useAsyncData } from '../../services/api/useAsyncData'
import { loadAllOutlets } from '../../services/outlets/allOutlets'
import { markClosedOutlets } from '../../services/outlets/openingHours'
import { searchStores } from '../../services/texts/fuzzySearch'

/** Searches all outlets. Brands with the plain list pass the outlets that their selector has already loaded. */
export function useOutletSearch(storesList?: StoreData[]) {
  const passedOutlets = cityBasedOutletSelectionFlow ? undefined : storesList
  const {
    content: outlets = passedOutlets ?? [],
    isLoading,
    ...loadState
  } = useAsyncData(async () => passedOutlets ?? fetchOutlets())
  const [text, setText] = useState('')
  const hasQuery = text.trim() !== ''
  const results = hasQuery || passedOutlets ? searchStores(outlets, text) : []
  return {
    ...loadState,
    text,
    setText,
    isLoading: isLoading && !passedOutlets,
    results,
    canSearch: Boolean(passedOutlets) || outlets.length > 0,
    isNothingFound: hasQuery || Boolean(passedOutlets),
  }
}

async function fetchOutlets() {
  const found = await loadAllOutlets()
  return found && markClosedOutlets(found)
}
