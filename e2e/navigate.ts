import type { Phone } from './phone'

type Move = { by: 'push' | 'popToTop'; route?: string; parameters?: object }

/** Navigates without a press: `push` opens a page above the current one, `popToTop` returns to the first. */
export const navigate = (phone: Phone, move: Move) =>
  phone.page.evaluate(to => {
    type Navigator = { push?: (route?: string, parameters?: object) => void; popToTop?: () => void }
    type Fiber = { return: Fiber | null; memoizedProps?: { navigation?: Navigator } }
    const views = Array.from(document.querySelectorAll('#root div')) as unknown as Record<string, Fiber>[]
    // Find the navigator in the props of any screen: look upwards from each element.
    const hasMoved = views.some(view => {
      const key = Object.keys(view).find(entry => entry.startsWith('__reactFiber$'))
      let fiber: Fiber | null = key ? view[key] : null
      while (fiber && !fiber.memoizedProps?.navigation?.[to.by]) fiber = fiber.return
      fiber?.memoizedProps?.navigation?.[to.by]?.(to.route, to.parameters)
      return fiber !== null
    })
    if (!hasMoved) throw new Error('The page has no navigator')
  }, move)
