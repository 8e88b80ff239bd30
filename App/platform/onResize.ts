/** Phones can't tell before the next frame. */
export const onResize = (_element: Element, _listener: () => void) => () => {}
