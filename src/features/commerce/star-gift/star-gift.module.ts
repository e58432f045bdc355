import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { spots } from '#play'
import { DB, PC } from '#state'
import './star-gift.messages'
import './star-gift.store'

declare module '#names' {
  interface Modules {
    starGiftModule: StarGiftModule
  }
  interface Views {
    /** With the gift to begin with, from 1. */
    StarGiftMainView: number | undefined
    /** By the function of the gift for which a hero is chosen. */
    StarGiftRoleWin: number
    StarGiftSelectWin: number
  }
}
mvc.later(() => import('./star-gift.views'), 'StarGiftMainView', 'StarGiftRoleWin', 'StarGiftSelectWin')

const db = DB.ins.starGiftDB
/** By the number of their tab. */
export const GIFTS: Readonly<Record<number, number>> = { 1: PC.STARGIFT_1, 2: PC.STARGIFT_2, 3: PC.STARGIFT_3 }
for (const [tab, func] of Object.entries(GIFTS))
  spots.add(`star-gift/${tab}`, {
    func,
    shown: () => db.isRunning(func) && !db.isOver(func),
    red: () => db.checkStarGiftPoint(func),
    page: async () => (await import('./star-gift.page')).StarGiftView,
  })
spots.add('icon/561', {
  shown: () => spots.row('star-gift').length > 0,
  red: () => spots.red('star-gift'),
  open: () => mvc.open('StarGiftMainView'),
})

export class StarGiftModule extends Module {
  /** What a step gives for nothing. */
  claim = (func: number, step: number) =>
    MsgFun.starGift_StarGiftReward(func, step, () => ModuleMgr.activityNewModule.getStarGiftInfo(func))
}
ModuleMgr.starGiftModule = new StarGiftModule()
