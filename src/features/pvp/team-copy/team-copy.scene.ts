import { drift } from '#cells/drift'
import type { Box } from '#kit'
import '#battle/formation/arraying.module'
import { FormationGround } from '#battle/formation/ground'
import { showFigure } from '#battle/scene/panel-figure'
import { fighter } from '#realm/tables/fighter'
import { campRanks } from '#realm/tables/pvp/campRanks'
import { items, ownHeroes, player, sampleRows } from '#samples'
import { set } from '#set'
import { GD } from '#state/constants'
import { DB } from '#state/db'
import * as screens from './team-copy.layout'

sampleRows({ campRanks, fighter })
set(DB.ins.fighterSkinDB!, { getSkinName: (tid: number) => fighter[tid]!.name })
const tap = () => {}
const FOES = ['yecha', 'zhangjiao', 'luocha', 'zuoci', 'juling']
const wisps = (host: Box) =>
  drift(host, { skin: 'newTeam_json.wisp', count: 14, pace: [0.3, -6], sway: 18, size: [0.6, 1.2], area: [-60, 110, 780, 790] })
export const NewTeamView = () => {
  const ui = new screens.NewTeamViewUI()
  wisps(ui.lifeBox)
  ui.copyList.dataSource = FOES.map((_, i) => ({
    name: `${100 + i * 50}级试炼副本`,
    figure: FOES[i]!,
    isOpen: i < 2,
    items: items.slice(i + 2, i + 5),
    isPassed: !i,
    tap,
  }))
  ui.copyList.selectedIndex = 1
  ui.goodsList.dataSource = items.slice(2, 10)
  return ui
}
export const NewTeamRoomView = () => {
  const ui = new screens.NewTeamRoomViewUI()
  wisps(ui.lifeBox)
  showFigure(ui.modelBox, 'luocha', { dir: GD.SW, size: 4 })
  ui.nameLabel.text = '999级试炼副本'
  const member = { name: player, level: '999', power: '99999.99亿' }
  ui.teamList.dataSource = [
    { ...member, head: 'liubei', isLeader: true, isAway: false },
    { ...member, head: 'guanyu', isLeader: false, isAway: true, remove: tap },
    { wait: 3 },
  ]
  return ui
}
export const NewTeamArrayingView = () => {
  const ui = new screens.NewTeamArrayingViewUI()
  const lent = ownHeroes()
  const formation = Object.values(campRanks)[0]
  new FormationGround(ui.formation, ui.imgBg, { move: tap, down: tap }, ({ vo }) => ((vo.pid - 1) % 3) + 1).show(
    [lent[0], null, lent[2], null, lent[4], lent[1], lent[3]],
    formation as never,
  )
  ui.imgArraying.skin = `arraying/${formation!.icon}.png`
  ui.txtCampName.text = formation!.name
  ui.txtFightValue1.value = 128650000
  ui.cellList.dataSource = lent.map((info, i) => ({ info, state: 0, mark: `newTeam_json.p${((i % 3) + 1) as 1}` as const, tap }))
  return ui
}
