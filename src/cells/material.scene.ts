import { box, layout, list } from '#layout'
import { heroes } from '#samples'
import type { FighterInfo } from '#state/hero'
import { type Material, NewRoleStarCostItem } from './material.layout'

const chosen = heroes.map(({ tid, camp }, pid): FighterInfo => ({ camp, tab: { id: tid, camp }, vo: { pid, stars: 9 } }))
const tap = () => {}
const demands: Material[] = [
  { num: 2, star: 9, tid: 201, heroes: chosen.slice(0, 2), tap },
  { num: 1, star: 5, tid: 101, tap },
  { num: 4, star: 14, camp: 5, heroes: chosen.slice(3, 4), tap },
  { num: 1, star: 10, camp: 2, tap },
  { num: 99999, item: 1013, tap },
]
const row = () => list(NewRoleStarCostItem, { w: 720, h: 150, across: true, gap: 7 })
export const Materials = () => {
  const ui = new (layout([
    box({ y: 300, w: 720, h: 200, skin: 'common/bg/common_bg23.png', rim: 0 }, { paper: row() }),
    box({ y: 600, w: 720, h: 200, skin: 'common_json.bottomBar', rim: 0 }, { lacquer: row() }),
  ]))()
  ui.paper.dataSource = demands
  ui.lacquer.dataSource = demands.slice(1, 5)
  return ui
}
