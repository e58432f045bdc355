/** Feasts and their calendars. */
export const FESTIVAL = {}
