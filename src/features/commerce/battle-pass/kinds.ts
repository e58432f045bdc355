/** Passes by the number under which the server keeps them. */
export const PASS = { honour: 1, trial: 3, campaign: 4, relic: 5, tiger: 6, records: 7, fund: 8, landWar: 9, career: 10, royal: 11 }
