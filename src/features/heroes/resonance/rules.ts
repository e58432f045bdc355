/** The right by which nobles have more places. */
export const MORE_PLACES = 4
