import type { getMapWorld } from '#main/campaign/campaign.tables'
import { numbered, table } from '../rows'

/** The thirteen provinces of the Han, and how many counties of each the map of the world names. */
const PROVINCES = [
  ['司隶', 7],
  ['豫州', 6],
  ['冀州', 9],
  ['兖州', 8],
  ['徐州', 5],
  ['青州', 6],
  ['荆州', 7],
  ['扬州', 6],
  ['益州', 9],
  ['凉州', 8],
  ['并州', 9],
  ['幽州', 8],
  ['交州', 7],
] as const
export const mapWorld = table<typeof getMapWorld, 'name'>()(
  Object.fromEntries(
    PROVINCES.map(([name, counties], i) => {
      const subId = numbered(Array.from({ length: counties }, (_, k) => ({ countyId: 100 * (i + 1) + k + 1 })))
      return [i + 1, { name, subId }]
    }),
  ),
)
