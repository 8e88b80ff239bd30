import { ORIGIN_PLACEHOLDER } from './replies'

/** The URL of an image by its name in `artwork/`. */
export const imageUrl = (name: string) => `${ORIGIN_PLACEHOLDER}/uploads/5/${name}.webp`
