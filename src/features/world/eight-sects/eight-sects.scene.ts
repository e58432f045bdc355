import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { battle } from '#realm/tables/battle/battle'
import { monsterNew } from '#realm/tables/battle/monsterNew'
import { fighter } from '#realm/tables/fighter'
import { itemNew } from '#realm/tables/itemNew'
import { eightSects } from '#realm/tables/world/eightSects'
import { player, sampleRows } from '#samples'
import { set } from '#set'
import { DB } from '#state'
import { FactionChallengeBox } from './box.page'
import './eight-sects.module'
import * as views from './eight-sects.views'

mvc.reg(...Object.values(views))
sampleRows({ battle, eightSects, fighter, itemNew, monsterNew })
const db = DB.ins.factionChallengeDB
const info = (id: number) => ({
  id,
  sId: 3,
  status: 0,
  level_s_1: 60,
  level_s_2: 60,
  fv_s_1: 99_999_999,
  fv_s_2: 99_999_999,
  battle_s_1: 1,
  battle_s_2: 2,
  pid_s_1: 1,
  pid_s_2: 2,
  name_s_1: player,
  name_s_2: player,
  head_s_1: 'caocao',
  head_s_2: 'zhaoyun',
})
const show = (name: keyof Views & `Faction${string}`, sect: number, param?: unknown) => () => {
  const told = { info: [info(sect)], endTime: DB.ins.serverTimeDB.nowServerSecond + 600_000 }
  server.answer = () => told
  db.setInfo(told)
  mvc.open(name as 'FactionChallengeMainView', param as undefined)
  return mvc.getView(name)!.container!
}
export const SectDay = show('FactionChallengeMainView', 1)
export const SectNight = show('FactionChallengeMainView', 4)
export const SectOpens = show('FactionChallengeOpenView', 7)
export const SectLineup = show('FactionChallengeDetailView', 3, 5)
export const SectFilms = show('FactionChallengeVideoView', 3, info(3))
export const SectOneFilm = show('FactionChallengeVideoView', 3, { ...info(3), pid_s_2: 0, battle_s_2: 0 })
export const SectOnTheField = () => {
  db.setInfo({ info: [info(1)], endTime: DB.ins.serverTimeDB.nowServerSecond + 600_000 })
  const part = new FactionChallengeBox()
  part.init()
  part.onTabOpen()
  return set(part.container!, { width: 720, height: 1280 })
}
