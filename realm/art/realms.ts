/** Maps of the whole world: cities, mines, roads. */
export const REALMS = {}
