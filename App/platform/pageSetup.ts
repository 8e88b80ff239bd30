/** Browsers want a few things set before the first drawing; phones don't. */
export {}
