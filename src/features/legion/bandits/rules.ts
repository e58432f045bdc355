/** Factors: how many blessings of the drum the legion can have, their price and what each adds; challenges a day, those that are free, prices of more. */
export const FACTOR = { mostBuffs: 19_007, buffPrice: 19_008, mostFights: 19_009, freeFights: 19_011, buff: 19_012, prices: 19_016 }
/** Of a VIP level: how many challenges may be bought a day. */
export const MAY_BUY = 19
