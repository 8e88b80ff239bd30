import { useState } from 'react'
import type { StoreData } from '../../../records/outlet'
import type { ServerReply } from '../../../records/readers'
import { GET_SEARCH_LOCALITY_API } from '../../../services/api/ApiUrls'
import { fetchReply } from '../../../services/api/fetchReply'
import { newestOnly } from '../../../services/api/replyGuards'
import { markClosedOutlets } from '../../../services/outlets/openingHours'

/** Shorter texts match too many places. */
const MIN_QUERY_LENGTH = 3

/** Searches the outlets of a locality while its name is typed. */
export function useLocalitySearch() {
  const [text, setText] = useState('')
  const [isLoading, setIsLoading] = useState(false)
  const [hasFailed, setHasFailed] = useState(false)
  const [results, setResults] = useState<StoreData[]>([])
  const [startRequest] = useState(newestOnly)

  async function type(typed: string) {
    setText(typed)
    const isNewest = startRequest()
    const isLongEnough = typed.length >= MIN_QUERY_LENGTH
    setIsLoading(isLongEnough)
    setHasFailed(false)
    if (!isLongEnough) return setResults([])
    const reply = await fetchReply<ServerReply & { localities?: StoreData[] }>(
      GET_SEARCH_LOCALITY_API(encodeURIComponent(typed)),
    )
    if (!isNewest()) return
    setIsLoading(false)
    setHasFailed(!reply)
    if (!reply) return setResults([])
    if (reply.localities) setResults(markClosedOutlets(reply.localities))
  }
  return {
    text,
    setText: (typed: string) => void type(typed),
    isLoading,
    hasFailed,
    load: () => type(text),
    results,
    canSearch: true,
    isNothingFound: false,
  }
}
