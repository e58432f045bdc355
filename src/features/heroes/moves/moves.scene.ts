import { onScreen } from '#features/heroes/hero/page.fixture'
import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { attrName } from '#realm/tables/attrName'
import { skillNew } from '#realm/tables/battle/skillNew'
import { fighter } from '#realm/tables/fighter'
import { moves, movesAttr, movesH, movesLv, movesSuit, movesWake } from '#realm/tables/heroes/moves'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB } from '#state'
import '#features/heroes/roster/cultivation.module'
import * as won from './combine.views'
import './moves.module'
import type { NewMovesComSelectViewUI } from './combine.layout'
import { NewRoleMovesView as Page } from './moves.page'
import { MovesDB } from './moves.store'
import * as views from './moves.views'
import * as more from './strengthen.views'

mvc.reg(...Object.values(views), ...Object.values(more), ...Object.values(won))
sampleRows({ attrName, fighter, itemNew, moves, movesAttr, movesH, movesLv, movesSuit, movesWake, skillNew })
server.answer = () => undefined
const GUANYU = 1
const ZHAOYUN = 2
const drawn = (key: number, value = 1, valueStr = '') => ({ key, value, valueStr })
const move = (id: number, tableId: number, exp = 0, wearGeneralPid = 0) => {
  const { star, attrM, build1 } = moves[tableId]!
  const arrList = [3, 8, 6].slice(0, Math.min(3, star - 2)).map((entry, i) => drawn(build1, entry, i ? '' : '1_1_1_1'))
  const awake = star === 6
  return {
    id,
    tableId,
    initialTableId: tableId - (awake ? 100 : 0),
    exp,
    isLock: 0,
    wearGeneralPid,
    wakeStage: awake ? 2 : 0,
    fighterValue: id,
    mainArr: drawn(attrM),
    arrList,
    jueXingArr: awake ? drawn(200) : drawn(0, 0),
  }
}
const worn = [move(1, 860611, 17_100, GUANYU), move(2, 860512, 12_000, GUANYU), move(3, 860523, 600, GUANYU), move(4, 860524, 0, GUANYU)]
const spare = Array.from({ length: 30 }, (_, i) =>
  move(10 + i, 860_300 + 100 * (i % 4) + 10 * (1 + (i % 6)) + (1 + (i % 4)), 300 * (i % 5)),
)
const movesDB = new MovesDB()
movesDB.setInfo({ moves: [...worn, ...spare, move(50, 860551, 900, ZHAOYUN)], removed: [] })
const roleDB = new RoleDB()
const record = (pid: number, tid: number, ids: number[]) =>
  ({ pid, tid, stars: 9, level: 85, moves: ids.map((value, i) => ({ key: i + 1, value, valueStr: '' })) }) as unknown as HeroRecord
roleDB.addFighter([record(GUANYU, 201, [1, 2, 3, 4]), record(ZHAOYUN, 203, [50])])
const stores = (pid = GUANYU) => {
  Object.assign(DB.ins, { roleDB, movesDB, newRoleDB: new NewRoleDB() })
  roleDB.fighterPid = pid
  for (const [i, itemId] of [806002, 806003, 806004, 806005, 806006, 806007].entries()) DB.ins.bagDB.updateItem({ itemId, num: 999 - i })
  return movesDB
}
const page = (pid: number) => () => {
  stores(pid)
  return onScreen(new Page())
}
export const MovesPage = page(GUANYU)
export const MovesPageEmpty = page(ZHAOYUN)
const show =
  <N extends keyof Views & `New${string}`>(name: N, param: () => Views[N]) =>
  () => {
    stores()
    mvc.open(name as 'NewRoleMovesJuexView', param() as number)
    return mvc.getView(name)!.container!
  }
const own = (id: number) => movesDB.movesListInfo.get(id)!
export const MovesInfo = show('NewRoleMovesInfoView', () => [own(1), true, true])
export const MovesInfoBook = show('NewRoleMovesInfoView', () => [movesDB.getIllustraData(860311), false, false])
export const MovesSelect = show('NewRoleMovesSelectView', () => [2, 1])
export const MovesCompare = show('NewMovesCheckInfoView', () => [own(14), own(1)])
export const MovesStrengthen = show('NewRoleMovesStrongView', () => own(3))
export const MovesBooks = show('NewMovesSelectItemView', () => ({ id: 806005, most: 99, choose: () => {} }))
export const MovesWake = show('NewRoleMovesJuexView', () => 2)
export const MovesAwake = show('NewRoleMovesWakeSuccess', () => 1)
export const MovesCombine = () => {
  const ui = show('NewMovesComSelectView', () => undefined)() as InstanceType<typeof NewMovesComSelectViewUI>
  for (const i of [0, 2]) ui.list.cells[i]!.tap()
  return ui
}
export const MovesWon = show('NewRoleMovesGetNewView', () => 2)
export const MovesCatalogue = show('NewMovesIllustraView', () => undefined)
export const MovesAttributes = show('NewMovesCheckAttrView', () => undefined)
export const MovesLibrary = show('NewMovesCheckAttrView1', () => [own(2), 1])
