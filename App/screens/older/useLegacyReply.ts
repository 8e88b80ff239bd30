import { useCallback, useEffect, useRef, useState } from 'react'
import { API_CALL_TYPE } from '../../services/api/ApiUrls'
import { makeApiCall } from '../../services/api/makeApiCall'

/** Loads a page of the older product, which comes in a single reply. Without a URL, nothing is requested. */
export function useLegacyReply<Reply>(url: string | undefined) {
  const [reply, setReply] = useState<Reply>()
  const [failure, setFailure] = useState<Error>()
  const [isLoading, setIsLoading] = useState(url !== undefined)
  const latestUrl = useRef('')

  const load = useCallback(
    (isQuiet = false) => {
      if (!url) return setIsLoading(false)
      latestUrl.current = url
      setIsLoading(!isQuiet)
      const settle = (newReply?: Reply, error?: Error) => {
        if (latestUrl.current !== url) return
        setReply(newReply)
        setFailure(error)
        setIsLoading(false)
      }
      const onReply = (newReply: Reply) => (newReply ? settle(newReply) : settle(undefined, new Error('Empty reply')))
      void makeApiCall<Reply>(API_CALL_TYPE.GET_CALL, url, onReply, error => settle(undefined, error))
    },
    [url],
  )
  useEffect(() => load(), [load])
  return { reply, failure, isLoading, load }
}
