/** Phones lay out the rows of a list one by one as it is. */
export const ListCell = undefined
