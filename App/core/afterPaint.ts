const pendingWork = new Set<() => void>()

/** Runs the work after the next paint. Work that is already waiting runs only once. */
export function afterPaint(work: () => void) {
  if (pendingWork.size === 0) requestAnimationFrame(() => setTimeout(runPendingWork))
  pendingWork.add(work)
}

function runPendingWork() {
  const works = [...pendingWork]
  pendingWork.clear()
  for (const work of works) work()
}
