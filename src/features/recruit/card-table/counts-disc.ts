import type { SideDisc } from '#cells/side-discs'
import { mvc } from '#mvc'
import { spots } from '#play'
import './card-table.pictures'

/** Leads to what the number of recruits brings, while that is on. */
export const countsDisc = (): SideDisc[] => {
  if (!spots.row('packages').includes(5)) return []
  const tap = () => mvc.open('TimePackageMainView', { type: 5 })
  return [{ icon: 'draw_json.counts', name: spots.note('packages/5'), red: spots.red('packages/5'), tap }]
}
