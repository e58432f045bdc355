/*
 * Opens the duties' screens on sample data, with no real server behind them. Loading it registers
 * the views and puts sample rows into the tables; calling a scene then sets the store, opens one
 * view and returns its container. The tests start from these scenes too, so a change to the
 * numbers here changes what they expect.
 */
import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { npcNew } from '#realm/tables/battle/npcNew'
import { charge } from '#realm/tables/charge'
import { privilegeGift } from '#realm/tables/commerce/privileges'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { itemNew } from '#realm/tables/itemNew'
import { affairBook, affairEvent, affairEventPlot, affairFight, affairLevy } from '#realm/tables/world/affairs'
import { items, sampleRows } from '#samples'
import { DB } from '#state'
import './affairs.module'
import * as views from './affairs.views'
import * as book from './book.views'
import * as event from './event.views'
import * as levy from './levy.views'

mvc.reg(...Object.values(views), ...Object.values(book), ...Object.values(event), ...Object.values(levy))
sampleRows({ affairBook, affairEvent, affairEventPlot, affairFight, affairLevy, charge, factors, fighter, itemNew, npcNew, privilegeGift })
const db = DB.ins.affairDB
/**
 * Gives back a function, so nothing opens until a scene is called, and each call starts from a
 * newly made `info`.
 */
const show = (name: keyof Views & `Affair${string}`, param?: unknown) => () => {
  const info = {
    bookId: 1,
    bookTimes: 1,
    eventId: 1,
    eventStageId: 0,
    eventTimes: 0,
    eventDamage: 0,
    fightId: 1,
    fightTimes: 3,
    levyOccupyId: [1, 2, 3],
    levyIds: [1],
  }
  server.answer = (sender) => (sender.startsWith('affair_') ? info : undefined)
  // The store is filled directly as well, so a view finds its data while it opens.
  db.msgInfo = info
  db.selectLevyId = 4
  mvc.open(name as 'AffairMainView', param as undefined)
  return mvc.getView(name)!.container!
}
export const AffairMain = show('AffairMainView')
export const AffairPrivilege = show('AffairPrivilegePopView')
/** Two of three places are filled. */
export const AffairBook = () => {
  // Opening the view empties the places of the verse, so the words can only be put in afterwards.
  const ui = show('AffairBookView')()
  for (const choice of [1, 3]) db.turnBook({ id: choice, word: affairBook[1]![`select${choice as 1}`] })
  // turnBook changes the store without sending a message, so the scene sends the one that the
  // view's own tap handler would.
  mvc.send('AFFAIR_BOOK_SELECTED')
  return ui
}
export const AffairBookDone = show('AffairBookSuccView', items.slice(0, 3))
export const AffairEventTip = show('AffairEventTipView')
export const AffairEvent = show('AffairEventView')
export const AffairEventDone = show('AffairEventSuccView', { rewards: items.slice(0, 4), star: 2 })
export const AffairFight = show('AffairFightView')
export const AffairLevy = show('AffairLevyView')
export const AffairLevyWon = show('AffairLevyFightSuccView')
