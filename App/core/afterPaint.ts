const pendingWork = new Set<() => void>()

/** Does the work once the present change can be seen; the same work is done only once. */
export function afterPaint(work: () => void) {
  if (pendingWork.size === 0) requestAnimationFrame(() => setTimeout(runPendingWork))
  pendingWork.add(work)
}

function runPendingWork() {
  const works = [...pendingWork]
  pendingWork.clear()
  for (const work of works) work()
}
