/** Towers to climb and lands to cross. */
export const JOURNEY = {}
