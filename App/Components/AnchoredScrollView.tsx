import { createContext, type Ref, useImperativeHandle, useRef, useState } from 'react'
import { ScrollView, type ScrollViewProps } from 'react-native'

type AnchoredList = {
  /** How far the list can still be scrolled back */
  getScrollTop: () => number
  scrollBy: (distance: number) => void
}

/** The list that a row stands in, where it has a body of this kind */
export const AnchoredListContext = createContext<AnchoredList | null>(null)

/** The body of a list whose rows can stay under the finger while something goes above them. */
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
  return (
    <AnchoredListContext.Provider value={list}>
      <ScrollView ref={scroll} {...props} />
    </AnchoredListContext.Provider>
  )
}

/** For the `renderScrollComponent` of a list */
export const renderAnchoredScrollView = (props: ScrollViewProps) => <AnchoredScrollView {...props} />
