type ScrollTo = (x: number) => void

const HINT_DELAY_MS = 1000
const HINT_DISTANCE = 100

/**
 * Lets a strip stir once, to show that it scrolls sideways: a moment after the first strip was laid out, and on the
 * one that was laid out last. `end` stops it when the feed goes.
 */
export function scrollHint() {
  let strip: ScrollTo | undefined
  let timer: ReturnType<typeof setTimeout> | undefined
  const moveTo = (x: number) => strip?.(x)
  return {
    play(scrollTo: ScrollTo) {
      strip = scrollTo
      timer ??= setTimeout(() => {
        moveTo(HINT_DISTANCE)
        timer = setTimeout(moveTo, HINT_DELAY_MS, 0)
      }, HINT_DELAY_MS)
    },
    stop: () => clearTimeout(timer),
  }
}
