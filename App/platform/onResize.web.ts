/** Calls the listener when the element has a new size, before it is painted. Returns a function that stops this. */
export function onResize(element: Element, listener: () => void) {
  const observer = new ResizeObserver(listener)
  observer.observe(element)
  return () => observer.disconnect()
}
