import { HERE } from './replies'

/** The address of a dish, a banner or a story, by the name under which `artwork/` draws it. */
export const picture = (name: string) => `${HERE}/uploads/5/${name}.webp`
