/** Factors: what a blessing costs, and how far a wish has to come. */
export const BLESSING = 32_100
export const WHOLE = 32_240
/** In which whoever blesses others is thanked. */
export const THANKS = 22
