import { useEffect, useState } from 'react'
import { cityBasedOutletSelectionFlow } from '../../config/flags'
import type { StoreData } from '../../records/outlet'
import { loadAllOutlets } from '../../services/outlets/allOutlets'
import { markClosedOutlets } from '../../services/outlets/openingHours'
import { searchStores } from '../../services/texts/fuzzySearch'

/** Searches all outlets, or in brands with the plain list the one that the selector has loaded already. */
export function useOutletSearch(storesList?: StoreData[]) {
  const given = cityBasedOutletSelectionFlow ? undefined : storesList
  const [outlets, setOutlets] = useState(given ?? [])
  const [isLoading, setIsLoading] = useState(!given)
  const [text, setText] = useState('')

  useEffect(() => {
    if (given) return
    const end = (found: StoreData[]) => {
      setOutlets(markClosedOutlets(found))
      setIsLoading(false)
    }
    void loadAllOutlets(end, error => {
      console.warn('The outlets could not be loaded:', error.message)
      end([])
    })
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the screen opens
  }, [])

  const isAsked = text.trim() !== ''
  const results = isAsked || given ? searchStores(outlets, text) : []
  return {
    text,
    setText,
    isLoading,
    results,
    canSearch: Boolean(given) || outlets.length > 0,
    isNothingFound: !isLoading && results.length === 0 && (isAsked || Boolean(given)),
  }
}
