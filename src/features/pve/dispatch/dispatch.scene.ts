import { mvc, type Views } from '#mvc'
import { privilegeGift, privilegeNew } from '#realm/tables/commerce/privileges'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { itemNew } from '#realm/tables/itemNew'
import { adventure } from '#realm/tables/pve/adventure'
import { ownHeroes, sampleRows, standIn } from '#samples'
import { DB } from '#state'
import '#features/commerce/privilege-cards/privilege-cards.module'
import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import './dispatch.module'
import { getAdventure } from './dispatch.store'
import * as views from './dispatch.views'

mvc.reg(...Object.values(views))
sampleRows({ adventure, factors, fighter, itemNew, privilegeGift, privilegeNew })
const db = DB.ins.adventureDB
const roster = ownHeroes()
const HOUR = 3600
const setUp = () => {
  const now = 10 * HOUR
  standIn('serverTimeDB', { nowServerSecond: now, nowServerTime: 1000 * now })
  const newRoleDB = new NewRoleDB()
  newRoleDB.getCardsByCamp = (camp) => roster.filter((hero) => !camp || hero.camp === camp)
  standIn('roleDB', { getFighterInfo: (pid: number) => roster[pid - 1] })
  standIn('newvipDB', { getPrivilegeValue: () => 999 })
  Object.assign(DB.ins, { newRoleDB })
  const entry = (onlyId: number, endTime = 0, ...pids: number[]) => ({ onlyId, id: onlyId, endTime, pids })
  db.dispatchInfo = {
    dispatchList: [entry(7, now + 4 * HOUR - 1, 1, 2, 3), entry(5, now - 1, 4, 5), entry(9), entry(10), entry(8), entry(1)],
    refreshNum: 1,
    allTaskPids: [1, 2, 3, 4, 5],
  }
}
const shown = (name: keyof Views & `Adventure${string}`) => mvc.getView(name)!.container!
export const AdventureMainView = () => {
  setUp()
  mvc.open('AdventureMainView')
  return shown('AdventureMainView')
}
export const AdventureMainInfoView = () => {
  setUp()
  mvc.open('AdventureMainInfoView', { tab: getAdventure(9)!, info: db.dispatchInfo!.dispatchList[2]! })
  const { ui } = mvc.getView('AdventureMainInfoView') as unknown as views.AdventureMainInfoView
  ui.oneUpBtn.tap()
  return shown('AdventureMainInfoView')
}
export const AdventureTipsView = () => {
  setUp()
  mvc.open('AdventureTipsView', 1)
  return shown('AdventureTipsView')
}
