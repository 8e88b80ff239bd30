import { useState } from 'react'
import { cityBasedOutletSelectionFlow } from '../../config/flags'
import type { StoreData } from '../../records/outlet'
import { useAsyncData } from '../../services/api/useAsyncData'
import { loadAllOutlets } from '../../services/outlets/allOutlets'
import { markClosedOutlets } from '../../services/outlets/openingHours'
import { searchStores } from '../../services/texts/fuzzySearch'

/** Searches all outlets, or in brands with the plain list the one that the selector has loaded already. */
export function useOutletSearch(storesList?: StoreData[]) {
  const given = cityBasedOutletSelectionFlow ? undefined : storesList
  const { content: outlets = given ?? [], isLoading, ...arrival } = useAsyncData(async () => given ?? readOutlets())
  const [text, setText] = useState('')
  const isAsked = text.trim() !== ''
  const results = isAsked || given ? searchStores(outlets, text) : []
  return {
    ...arrival,
    text,
    setText,
    isLoading: isLoading && !given,
    results,
    canSearch: Boolean(given) || outlets.length > 0,
    isNothingFound: isAsked || Boolean(given),
  }
}

async function readOutlets() {
  const found = await loadAllOutlets()
  return found && markClosedOutlets(found)
}
