type ScrollTo = (x: number) => void

const PAUSE = 1000
const FAR_ENOUGH = 100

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
        moveTo(FAR_ENOUGH)
        timer = setTimeout(moveTo, PAUSE, 0)
      }, PAUSE)
    },
    end: () => clearTimeout(timer),
  }
}
