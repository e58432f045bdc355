export const RELICS = 422
/** The power that each way asks for: "1:0,2:200000,…" */
export const POWERS = 1623
/** How many heroes of friends may come along. */
export const GUESTS = 3
/** Every fourth halt is a chest. */
export const BOX = 1
/** The passes are counted without the chests between them. */
export const passOf = (tier: number) => 3 * Math.floor(tier / 4) + (tier % 4)
