/** Does nothing: phones report a new size only after they have shown it. */
export const onResize = (_element: Element, _listener: () => void) => () => {}
