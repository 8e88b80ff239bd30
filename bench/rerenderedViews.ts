type View = {
  tag: number
  flags: number
  memoizedProps: unknown
  alternate: View | null
  child: View | null
  sibling: View | null
}

/**
 * Runs in the page before the app. React reports each change of the page to this hook, which is meant for the developer
 * tools. It collects the views that re-rendered because of their own state, without their children.
 */
export function trackRerenders() {
  const watch = globalThis as unknown as { rerenderedViews: Set<View>; __REACT_DEVTOOLS_GLOBAL_HOOK__: object }
  watch.rerenderedViews = new Set()
  const isComponent = ({ tag }: View) => [0, 1, 11, 14, 15].includes(tag)

  function visit(view: View) {
    const before = view.alternate
    if (!before) return
    // A view that re-renders with its parent gets new props.
    if (isComponent(view) && view.flags & 1 && view.memoizedProps === before.memoizedProps)
      watch.rerenderedViews.add(watch.rerenderedViews.has(before) ? before : view)
    // React skips children that are the same objects as before.
    if (view.child !== before.child) for (let child = view.child; child; child = child.sibling) visit(child)
  }
  watch.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot: (_id: number, root: { current: View }) => visit(root.current),
    onCommitFiberUnmount() {},
    onPostCommitFiberRoot() {},
    checkDCE() {},
  }
}
