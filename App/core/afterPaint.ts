const waiting = new Set<() => void>()

/** Does the work once the present change can be seen; the same work is done only once. */
export function afterPaint(work: () => void) {
  if (waiting.size === 0) requestAnimationFrame(() => setTimeout(workOff))
  waiting.add(work)
}

function workOff() {
  const works = [...waiting]
  waiting.clear()
  for (const work of works) work()
}
