type Work = (isLate: boolean) => unknown
type Task = { timer?: NodeJS.Timeout }

/** Runs React's tasks. An unfinished task returns the function that continues it. */
export const scheduler = (defer: (run: () => void) => NodeJS.Timeout) => ({
  unstable_scheduleCallback(_priority: number, work: Work): Task {
    const task: Task = {}
    const start = (piece: Work) => {
      task.timer = defer(() => {
        const rest = piece(false)
        if (typeof rest === 'function') start(rest as Work)
      })
    }
    start(work)
    return task
  },
  unstable_cancelCallback: (task: Task) => clearTimeout(task.timer),
  unstable_shouldYield: () => false,
  unstable_requestPaint() {},
  unstable_now: () => performance.now(),
  unstable_getCurrentPriorityLevel: () => 3,
})
