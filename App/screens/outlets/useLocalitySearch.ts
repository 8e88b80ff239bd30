import { useState } from 'react'
import type { StoreData } from '../../records/outlet'
import type { PlatformReply } from '../../records/readers'
import { API_CALL_TYPE, GET_SEARCH_LOCALITY_API } from '../../services/api/ApiUrls'
import { makeApiCall } from '../../services/api/makeApiCall'
import { newestOnly } from '../../services/api/replyGuards'
import { markClosedOutlets } from '../../services/outlets/openingHours'

/** Fewer letters than these fit too many places. */
const ENOUGH = 3

/** The outlets of a locality, asked for as its name is typed. */
export function useLocalitySearch() {
  const [text, setText] = useState('')
  const [isLoading, setIsLoading] = useState(false)
  const [results, setResults] = useState<StoreData[]>([])
  const [startRequest] = useState(newestOnly)

  async function type(typed: string) {
    setText(typed)
    const isNewest = startRequest()
    const isAsked = typed.length >= ENOUGH
    setIsLoading(isAsked)
    if (!isAsked) return setResults([])
    await makeApiCall<PlatformReply & { localities?: StoreData[] }>(
      API_CALL_TYPE.GET_CALL,
      GET_SEARCH_LOCALITY_API(encodeURIComponent(typed)),
      ({ localities }) => isNewest() && localities && setResults(markClosedOutlets(localities)),
    )
    if (isNewest()) setIsLoading(false)
  }
  return {
    text,
    setText: (typed: string) => void type(typed),
    isLoading,
    results,
    canSearch: true,
    isNothingFound: false,
  }
}
