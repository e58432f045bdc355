/** The legion's home and its grounds. */
export const LEGION = {}
