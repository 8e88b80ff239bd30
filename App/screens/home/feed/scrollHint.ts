type ScrollTo = (x: number) => void

const HINT_DELAY_MS = 1000
const HINT_DISTANCE = 100

/**
 * Scrolls one strip a little and back, once, to show that strips scroll sideways. It starts a moment after the first
 * strip was laid out, and moves the one that was laid out last. Call `stop` when the feed closes.
 */
export function createScrollHint() {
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
