/** Only browsers need this setup. */
export {}
