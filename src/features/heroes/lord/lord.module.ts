/*
 * Keeps the lord's state in step with the server and tells the screens what has changed. Each
 * request for a rise, a reward or a dress asks for LEAD_INFO afterwards, and the answer arrives in
 * told, which stores it and compares it with the one before. Only differences become notices, and
 * a higher office or a new dress opens its window. Putting on a head is the exception: its own
 * reply brings the new head.
 */
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply, request } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, oneByOne, spots } from '#play'
import { DB, PC } from '#state'
import './lord.messages'
import { LeadDB } from './lord.store'

declare module '#names' {
  interface Notices {
    LEADOFFICIAL_UPDATE_INFO: []
    LEADFASHION_UPDATE_INFO: []
    /** Heads, titles, frames or cards were won, lost or put on. */
    DRESSUP_INFO: []
    /** The player's head or its frame is another one. */
    HEAD_CHANGE: []
  }
  interface Modules {
    leadModule: LeadModule
  }
  interface Stores {
    leadDB: LeadDB
  }
  interface Views {
    LeadMainView: undefined
    LeadFashionView: undefined
    LeadRewardView: undefined
    LeadOfficialUpView: undefined
    LeadFashionUpView: { fashionId: number }
  }
}
mvc.later(
  () => import('./lord.views'),
  PC.LEADMAIN,
  'LeadMainView',
  'LeadFashionView',
  'LeadRewardView',
  'LeadOfficialUpView',
  'LeadFashionUpView',
)

/**
 * The store is made while this module loads, because the red dots below and the module's nextEnd
 * are taken from it at once. They are passed on without the object, so they must work that way.
 */
const db = new LeadDB()
DB.ins.leadDB = db
/** The red dots of his screens. */
export const LeadRedPoint = {
  checkEntryRedPoint: db.checkEntryRedPoint,
  checkLeadTab1Red: db.checkEntryRedPoint,
  checkLeadOfficialRed: db.checkLeadOfficialRed,
  checkLeadRewardRed: db.checkLeadRewardRed,
  checkLeadFashionRed: db.checkLeadFashionRed,
  checkSingleFashionRed: db.checkSingleFashionRed,
  checkLeadTitleRed: db.checkLeadTitleRed,
  checkLeadFrameRed: db.checkLeadFrameRed,
  checkLeadWearInfoRed: db.checkLeadWearInfoRed,
  checkSingleFrameCanActive: db.checkSingleFrameCanActive,
  checkFrameActived: db.isActiveDressUp,
}
spots.add(`icon/${PC.LEADMAIN}`, { func: PC.LEADMAIN, red: LeadRedPoint.checkEntryRedPoint })

const HERO_LOOK = 3
/**
 * Compares by content, as every answer brings new arrays: equal lists in the same order count as
 * unchanged. Before the first answer the old value is undefined, which differs from any number or
 * list.
 */
const differs = (...pairs: [before: unknown, now: unknown][]) =>
  pairs.some(([before, now]) => JSON.stringify(before) !== JSON.stringify(now))

export class LeadModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_LEAD_INFO, this.told, this)
  }
  requestInfo = () => MsgFun.lead_LeadInfo()
  /**
   * Class fields are set from top to bottom, so requestInfo has to stand above this line.
   */
  override takeServer = keepFresh({ ask: this.requestInfo, due: db.nextEnd })
  private readonly rise = oneByOne()
  requestLeadOfficialUp = () => this.rise(request(MsgFun.lead_LeadOfficialUp), this.requestInfo)
  requestLeadOfficialReward = () => MsgFun.lead_LeadOfficialReward(this.requestInfo)
  requestFashionUnlock = (id: number) => MsgFun.lead_LeadFashionUnlock(id, this.requestInfo)
  requestFashionWear = (id: number) => MsgFun.lead_LeadFashionWear(id, this.requestInfo)
  requestActiveDressUp = (id: number) => MsgFun.lead_DressupActive(id, this.requestInfo)
  requestUseHead = (dressUp: number) =>
    MsgFun.lead_DressupWear(dressUp, ({ head }) => {
      // Titles, frames and cards go through the same message and leave the head as it was; then no
      // notice is sent.
      if (head === DB.ins.playerInfo.head) return
      DB.ins.playerInfo.head = head
      mvc.send('HEAD_CHANGE')
    })

  /** Whatever changes, the server tells all of it: only what is new is passed on. */
  private told(info: Reply<'LEAD_INFO'>) {
    const before = db.setInfo(info)
    if (differs([before?.official, info.official], [before?.dailyRewardState, info.dailyRewardState])) mvc.send('LEADOFFICIAL_UPDATE_INFO')
    if (differs([before?.fashions, info.fashions], [before?.equipId, info.equipId])) mvc.send('LEADFASHION_UPDATE_INFO')
    const worn = ({ dressUps, title, wearHeadFrame, wearInfo }: Partial<typeof info> = {}) => [dressUps, title, wearHeadFrame, wearInfo]
    if (differs([worn(before), worn(info)])) mvc.send('DRESSUP_INFO')
    if (before?.wearHeadFrame !== info.wearHeadFrame) mvc.send('HEAD_CHANGE')
    // The first answer opens no windows, or everything the player has long owned would be
    // announced.
    if (!before) return
    if (info.official > before.official) mvc.open('LeadOfficialUpView')
    // Only a key that wasn't there counts as won. With 1 and 3 before and 1, 3 and 4 now, it is 4;
    // a new end for 3 sends the notice above but opens nothing.
    for (const { key } of info.fashions) if (!before.fashions.some((known) => known.key === key)) this.won(key)
  }
  /** A hero's look only gets a dot: a window would cover the cards on which he is drawn. */
  private won(fashionId: number) {
    // A fashion that getFashion doesn't find isn't a hero's look either, so it gets the window.
    if (db.getFashion(fashionId)?.unLockType === HERO_LOOK) db.newLooks.add(fashionId)
    else mvc.open('LeadFashionUpView', { fashionId })
  }
}
ModuleMgr.leadModule = new LeadModule()
