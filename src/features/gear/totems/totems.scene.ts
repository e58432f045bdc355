import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { mvc } from '#mvc'
import { attrName } from '#realm/tables/attrName'
import { fighter } from '#realm/tables/fighter'
import { totems, totemsLv, totemsUp } from '#realm/tables/gear/totems'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './totems.module'
import { TotemsDB } from './totems.store'
import * as views from './totems.views'

const { TotemsView, ...windows } = views
mvc.reg(...Object.values(windows))
sampleRows({ attrName, fighter, itemNew, totems, totemsLv, totemsUp })
const roleDB = new RoleDB()
roleDB.addFighter([{ pid: 1, tid: 204, stars: 5, level: 85 } as unknown as HeroRecord])
const totemsDB = new TotemsDB()
totemsDB.change(1, { level: 7, levelNum: 3 })
totemsDB.change(2, { level: 30, breakThrough: 2 })
totemsDB.change(3, { level: 50, breakThrough: 4 })

const show =
  (place: number, isAdvance = false) =>
  () => {
    Object.assign(DB.ins, { roleDB, totemsDB, newRoleDB: new NewRoleDB() })
    const view = new TotemsView()
    view.init()
    view.onTabOpen()
    view.ui.campList.cells[place]?.dataSource.tap()
    if (isAdvance) view.ui.stepTab.tap()
    return view.container!
  }
export const TotemLevel = show(0)
export const TotemStage = show(1, true)
export const TotemTop = show(2)
export const TotemTopStage = show(2, true)
export const TotemHeir = show(3)
