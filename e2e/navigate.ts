import type { Phone } from './phone'

type Move = { by: 'push' | 'popToTop'; route?: string; parameters?: object }

/** Moves as a link or a stored message would: `push` opens a page over the present one, `popToTop` leads back. */
export const navigate = (phone: Phone, move: Move) =>
  phone.page.evaluate(to => {
    type Navigator = { push?: (route?: string, parameters?: object) => void; popToTop?: () => void }
    type Fiber = { return: Fiber | null; memoizedProps?: { navigation?: Navigator } }
    const views = Array.from(document.querySelectorAll('#root div')) as unknown as Record<string, Fiber>[]
    // Every screen holds the navigator: the views below it lead there.
    const hasMoved = views.some(view => {
      const key = Object.keys(view).find(entry => entry.startsWith('__reactFiber$'))
      let fiber: Fiber | null = key ? view[key] : null
      while (fiber && !fiber.memoizedProps?.navigation?.[to.by]) fiber = fiber.return
      fiber?.memoizedProps?.navigation?.[to.by]?.(to.route, to.parameters)
      return fiber !== null
    })
    if (!hasMoved) throw new Error('No navigator')
  }, move)
