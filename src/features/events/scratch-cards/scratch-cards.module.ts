/*
 * Carries the scratch-card requests between server, store and screens. Info and gift replies go
 * straight into the store, which then tells the screens. A bought ticket goes through a Draw
 * instead, so that its outcome is told after the scratching. The views are loaded late, and the
 * event's red dot comes from the store.
 */
import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply, request } from '#net/messages'
import { Draw, GlobalFuc, keepEvent, pay } from '#play'
import { asItems, DB, PC, tip } from '#state'
import './scratch-cards.messages'
import type { ScratchTicketDB } from './scratch-cards.store'
import './scratch-cards.store'

declare module '#names' {
  interface Notices {
    SCRATCH_TICKET_INFO: []
  }
  interface Modules {
    scratchTicketModule: ScratchTicketModule
  }
  interface Stores {
    scratchTicketDB: ScratchTicketDB
  }
  interface Views extends Record<(typeof views)[number], undefined> {
    /** Its number, and what follows once that has been seen. */
    ScratchTicketFlushView: { number: number; end: () => void }
  }
}
/**
 * The flush view is not among these: it needs a number and an end to open with, while these open
 * without data.
 */
const views = ['ScratchTicketMainView', 'ScratchTicketNoticeView', 'ScratchTicketMycardView'] as const
mvc.later(() => import('./scratch-cards.views'), PC.SCRATCH, ...views, 'ScratchTicketFlushView')
const db = DB.ins.scratchTicketDB

export class ScratchTicketModule extends Module {
  /** What a number brings at once is told when its silver has come off. */
  readonly drawn = new Draw<Reply<'SCRATCH_TICKET_BUY'>>(({ ticket, rewards }) => {
    // Stored whether or not it won at once, for tonight's draw still counts it.
    db.addTicket(ticket)
    const won = asItems(rewards)
    if (won.length) GlobalFuc.showReward2(won)
    else tip('已收入我的奖券，今夜开奖')
  })
  override takeServer = keepEvent(PC.SCRATCH, db, {
    at: { 'icon/2250': { red: db.checkRed } },
    ask: () => this.requestInfo(),
    views,
  })
  requestInfo = () => MsgFun.scratchTicket_ScratchTicketInfo((info) => db.setInfo(info))
  requestGift = (id: number) => MsgFun.scratchTicket_ScratchTicketGift(id, ({ giftId }) => db.updateGiftBuyTimes(giftId))
  buy() {
    // Checked before paying, so a sold-out day never gets as far as the price.
    if (!db.left) return tip('今日奖券已售完，明日再来')
    const { drawn } = this
    // Handed to pay rather than run here: the request must not go out before the price is settled.
    const send = () => drawn.ask(request(MsgFun.scratchTicket_ScratchTicketBuy))
    pay(db.cost, send, { ask: `是否花费${db.cost[0]?.num ?? 0}玉币购得一张奖券？`, once: 'scratchTicket' })
  }
}
ModuleMgr.scratchTicketModule = new ScratchTicketModule()
