import { createContext, type Ref, useImperativeHandle, useRef, useState } from 'react'
import { ScrollView, type ScrollViewProps } from 'react-native'

type AnchoredList = {
  /** How far the list can still be scrolled back */
  room: () => number
  scrollBy: (distance: number) => void
}

/** The list that a row stands in, where it has a body of this kind */
export const AnchoredListContext = createContext<AnchoredList | null>(null)

/** The body of a list whose rows can stay under the finger while something goes above them. */
function AnchoredScrollView({ ref, ...props }: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  const scroll = useRef<ScrollView>(null)
  useImperativeHandle(ref, () => scroll.current!)
  const [list] = useState<AnchoredList>(() => {
    const room = () => scroll.current?.getNativeScrollRef()?.scrollTop ?? 0
    return { room, scrollBy: distance => scroll.current?.scrollTo({ y: room() + distance, animated: false }) }
  })
  return (
    <AnchoredListContext.Provider value={list}>
      <ScrollView ref={scroll} {...props} />
    </AnchoredListContext.Provider>
  )
}

/** For the `renderScrollComponent` of a list */
export const renderAnchoredScrollView = (props: ScrollViewProps) => <AnchoredScrollView {...props} />
