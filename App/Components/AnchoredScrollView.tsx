import { NavigationContext } from '@react-navigation/native'
import { createContext, type Ref, useContext, useEffect, useImperativeHandle, useRef, useState } from 'react'
import { ScrollView, type ScrollViewProps } from 'react-native'
import { registerList } from '../services/timing/quietChange'
import { keepRowsInPlace } from './keepRowsInPlace'

type AnchoredList = {
  getScrollTop: () => number
  scrollBy: (distance: number) => void
}

/** The list around a row. Null if the list doesn't use `renderAnchoredScrollView`. */
export const AnchoredListContext = createContext<AnchoredList | null>(null)

/** Lets its rows stay under the finger while content above them changes its height. */
function AnchoredScrollView({ ref, ...props }: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  const scroll = useRef<ScrollView>(null)
  useImperativeHandle(ref, () => scroll.current!)
  const [list] = useState<AnchoredList>(() => {
    const getScrollTop = () => scroll.current?.getNativeScrollRef()?.scrollTop ?? 0
    return {
      getScrollTop,
      scrollBy: distance => scroll.current?.scrollTo({ y: getScrollTop() + distance, animated: false }),
    }
  })
  const navigation = useContext(NavigationContext)
  useEffect(() => {
    let endPrevious: (() => void) | undefined
    return registerList(() => {
      endPrevious?.()
      endPrevious = keepRowsInPlace(scroll.current, navigation?.isFocused() === false)
    })
  }, [navigation])
  return (
    <AnchoredListContext.Provider value={list}>
      <ScrollView ref={scroll} {...props} />
    </AnchoredListContext.Provider>
  )
}

export const renderAnchoredScrollView = (props: ScrollViewProps) => <AnchoredScrollView {...props} />
