/** Calls the listener when an element has a new size, before the browser paints it. Returns a function that stops this. */
export function onResize(element: Element, listener: () => void) {
  const observer = new ResizeObserver(listener)
  observer.observe(element)
  return () => observer.disconnect()
}
