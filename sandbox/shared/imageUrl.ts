import { ORIGIN_PLACEHOLDER } from './replies'

/** The address of a dish, a banner or a story, by the name under which `artwork/` draws it. */
export const imageUrl = (name: string) => `${ORIGIN_PLACEHOLDER}/uploads/5/${name}.webp`
