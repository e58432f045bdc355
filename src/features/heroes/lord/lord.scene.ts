/*
 * Shows the lord's windows with sample data, one exported function per scene. Each call unlocks
 * the functions, puts a made-up state into the store, opens the view and returns its container.
 * The views are registered here at once, since getView is read right after open.
 */
import { mvc } from '#mvc'
import type { Views } from '#names'
import { server } from '#net/fake'
import { attrName } from '#realm/tables/attrName'
import { roleInfo } from '#realm/tables/heroes/roleInfo'
import { roleOfficial } from '#realm/tables/heroes/roleOfficial'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB, PC } from '#state'
import './lord.module'
import * as views from './lord.views'

mvc.reg(...Object.values(views))
sampleRows({ attrName, itemNew, roleInfo, roleOfficial })
const show =
  <N extends keyof Views & `Lead${string}`>(name: N, official: number, param?: Views[N]) =>
  () => {
    DB.ins.functionIds.push(PC.LEADMAIN, PC.LEADFASHION)
    const fashions = [1, 3, 4].map((key) => ({ key, value: key === 4 ? 259_000 : 0 }))
    const info = { official, dailyRewardState: 0, fashions, equipId: 1, title: 0, wearHeadFrame: 0, wearInfo: 0, dressUps: [] }
    // Any request gets the same state as its answer, so asking again doesn't change the scene.
    server.answer = () => info
    // Goes straight to the store and past the module's told, so no notices or windows for won
    // things come up.
    DB.ins.leadDB.setInfo(info)
    // The signature already ties param to name; the casts settle on one view because the compiler
    // can't follow that tie here.
    mvc.open(name as 'LeadFashionUpView', param as { fashionId: number })
    return mvc.getView(name)!.container!
  }
export const Office = show('LeadMainView', 4)
export const HighestOffice = show('LeadMainView', 10)
export const Dresses = show('LeadFashionView', 9)
export const Salary = show('LeadRewardView', 9)
export const NewOffice = show('LeadOfficialUpView', 10)
export const NewDress = show('LeadFashionUpView', 5, { fashionId: 4 })
