/** Not needed: browsers speak what appears in an element with the role "alert". */
export const announce = (_message: string) => {}
