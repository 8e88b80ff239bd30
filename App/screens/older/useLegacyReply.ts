import { useCallback, useEffect, useRef, useState } from 'react'
import { API_CALL_TYPE } from '../../services/api/ApiUrls'
import { makeApiCall } from '../../services/api/makeApiCall'

/** What a page of the older product shows comes in one answer. Without an address there is nothing to ask for. */
export function useLegacyReply<Reply>(address: string | undefined) {
  const [reply, setReply] = useState<Reply>()
  const [failure, setFailure] = useState<Error>()
  const [isLoading, setIsLoading] = useState(address !== undefined)
  const newest = useRef('')

  const load = useCallback(
    (isQuiet = false) => {
      if (!address) return setIsLoading(false)
      newest.current = address
      setIsLoading(!isQuiet)
      const settle = (answer?: Reply, error?: Error) => {
        if (newest.current !== address) return
        setReply(answer)
        setFailure(error)
        setIsLoading(false)
      }
      void makeApiCall<Reply>(API_CALL_TYPE.GET_CALL, address, settle, error => settle(undefined, error))
    },
    [address],
  )
  useEffect(() => load(), [load])
  return { reply, failure, isLoading, load }
}
