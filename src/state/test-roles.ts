/** Limits by which payments of minors are tried out, for roles of these names. No player can take one: the name check refuses them. */
const BANDS = [
  { minAge: 0, maxAge: 8, roleId: 1, singleNum: 0, monthNum: 0, num: 0 },
  { minAge: 8, maxAge: 16, roleId: 2, singleNum: 50, monthNum: 200, num: 200 },
  { minAge: 16, maxAge: 18, roleId: 3, singleNum: 100, monthNum: 400, num: 400 },
]
export const TEST_ROLES = BANDS.flatMap((band) => [1, 2, 3, 4, 5, 6].map((n) => ({ ...band, roleName: `防沉迷#${band.maxAge}#${n}` })))
