/*
 * Makes the terrace's windows and its five pages known by name, with their code behind one dynamic
 * import, and carries their requests to the server. Stars and exchanges each go through a `Draw`,
 * which takes the request and later shows the result. Previews and returns go straight out, and
 * their replies are passed on as notices. For a star the reply first changes the heroes and then
 * reaches the `Draw`. Importing the code is enough to set everything up, the module instance
 * included.
 */
import { type FighterInfo, isSpirit } from '#features/heroes/roster/fighter-info'
import { Module, ModuleMgr, mvc, type TabWin } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { Draw, GlobalFuc, spots } from '#play'
import { BagConst, DB, PC, tip } from '#state'
import '#features/heroes/roster/cultivation.module'
import '#features/heroes/star-up/star-up.module'
import './hub.store'
import type { Exchange } from './hub.store'

/** What is done with heroes that gives something back: the server's kinds. */
export const RETURN = { dismissal: 1, rebirth: 2, rollBack: 3 } as const
export interface Giving {
  kind: (typeof RETURN)[keyof typeof RETURN]
  heroes: FighterInfo[]
}
export type Preview = Reply<'PARTNER_GENERAL_RETURNS'>
declare module '#names' {
  interface Notices {
    TONGQUETAI_COMPOUND_FINISH: []
    TONGQUETAI_DISPLACE_FINISH: []
    /** What would come back for these heroes. */
    TONGQUETAI_GETREWARD: [preview: Preview, pids: readonly number[]]
    /** Heroes are gone or have gone back to their beginnings. */
    TONGQUETAI_RELIVE_FINISH: []
  }
  interface Modules {
    tongquetaiModule: TongquetaiModule
  }
  interface Views {
    TongquetaiMainView: { type?: number } | number | undefined
    /** A camp, or 0 for all. */
    TongquetaiOneKeyView: number
    /** What comes back, before heroes are let go. */
    TongquetaiAlert: Giving
    TongquetaiBackAlert: Giving
    TongquetaiSelectView: Views['HeroPickWin']
    TongquetaiDisplaceSelecteView: Exchange
  }
}

const views = () => import('./hub.views')
mvc.later(
  views,
  PC.TONG_QUE,
  'TongquetaiMainView',
  'TongquetaiOneKeyView',
  'TongquetaiAlert',
  'TongquetaiBackAlert',
  'TongquetaiSelectView',
  'TongquetaiDisplaceSelecteView',
)
spots.add('city/tongquetai', { func: PC.TONG_QUE, red: () => DB.ins.tongquetaiDB.tongquetaiRed() })
type Pages = Awaited<ReturnType<typeof views>>
/**
 * Keeps the names of those exports that are built without arguments and give a `TabWin`, so `tab`
 * cannot be handed a mere window.
 */
type Page = { [Name in keyof Pages]: Pages[Name] extends new () => TabWin ? Name : never }[keyof Pages]
const tab = (type: number, name: Page, red?: () => boolean) => spots.add(`hub/${type}`, { red, page: async () => (await views())[name] })
tab(1, 'TongquetaiStarView', () => DB.ins.tongquetaiDB.tongquetaiRed())
tab(2, 'TongquetaiXianJiView')
tab(3, 'TongquetaiReliveView')
tab(4, 'TongquetaiBackView')
tab(5, 'TongquetaiDisplaceView')

/**
 * `extra` carries the stars of the hero shown.
 */
const asReward = (id: number, extra: number) => ({ type: BagConst.ItemType_Hero, id, num: 1, extra })
export type Risen = Reply<'PARTNER_GENERAL_COMPOUND'>
export class TongquetaiModule extends Module {
  /** One at a time: a second tap would ask for the same star again. */
  readonly rise = new Draw<Risen>(() => ModuleMgr.newRoleModule.celebrations.tell())
  /** Who has come in another's place. */
  private readonly exchange = new Draw<{ tid: number; stars: number }>(({ tid, stars }) => {
    mvc.send('TONGQUETAI_DISPLACE_FINISH')
    GlobalFuc.showReward2([asReward(tid, stars)])
  })

  /** A text for each hero to be raised, as `StarUp` writes it. */
  compound(params: string[]) {
    // `parseInt` stops at the first underscore, so "1_5_[2]_[3]" gives pid 1. A pid that is not in
    // the roster drops out of the celebration, though its text is still sent.
    const heroes = params.flatMap((text) => DB.ins.roleDB.getFighterInfo(Number.parseInt(text, 10)) ?? [])
    const [first] = heroes
    if (!first) return
    const celebrate = () => {
      mvc.send('TONGQUETAI_COMPOUND_FINISH')
      if (heroes.length === 1) mvc.open('NewRoleStarTipsView', first)
      else GlobalFuc.showReward2(heroes.map(({ vo }) => asReward(vo.tid, vo.stars)))
    }
    // The first argument goes unused because the reply comes back by way of `risen`, which hands
    // it to `rise` itself.
    this.rise.ask((_, refused) => {
      // Kept before the request goes out, while the hero still has the attributes of his old
      // stars.
      DB.ins.newRoleDB.lastStarAttr = first.attr
      // The first hero stands for the whole batch: his stars set off the one celebration for all.
      ModuleMgr.newRoleModule.celebrations.expect(first.vo.pid, ({ stars }) => stars, celebrate)
      MsgFun.partnergeneral_PartnerGeneralCompound(params, this.risen, this, refused)
    })
  }
  /**
   * Taking out `pid` and `star` leaves the spent heroes by kind. The roster is brought up to date
   * before `rise` is told, so what it shows finds the new stars.
   */
  private readonly risen = (reply: Risen) => {
    for (const { pid, star, ...spent } of reply.list) ModuleMgr.newRoleModule.responseGneeralStar(pid, { stars: star }, spent)
    this.rise.reply(reply)
  }
  requestDisplace = (materials: number[], tid: number, pid: number) =>
    this.exchange.ask((back, refused) => {
      // Read before the request, since the reply is not asked for it. The newcomer is shown with
      // the stars of the one he replaces: a hero of ten stars gives one of ten.
      const stars = DB.ins.roleDB.getFighterInfo(pid)?.vo.stars ?? 0
      const done = () => back({ tid, stars })
      MsgFun.partnergeneral_PartnerGeneralDisplace(materials, tid, pid, done, this, refused)
    })
  /** Tells what would come back. */
  requestGetReward = (pids: number[], kind: number) =>
    MsgFun.partnergeneral_PartnerGeneralReturns(pids, kind, (preview) => mvc.send('TONGQUETAI_GETREWARD', preview, pids))
  operation = (pids: number[], kind: number) =>
    MsgFun.partnergeneral_PartnerGeneralReturn(pids, kind, ({ freeNum }) => {
      // Stored before the notice, so that whoever listens reads the new number.
      DB.ins.playerInfo.partnerResetFreeNum = freeNum
      mvc.send('TONGQUETAI_RELIVE_FINISH')
    })
  /** Asks whether a hero shall begin anew. */
  openReliveAlert(hero: FighterInfo) {
    // Level 1 without a breach leaves nothing to undo. In the second case `mayReturn` gives the
    // reason itself, so a refusal needs no text here.
    if (!DB.ins.tongquetaiDB.isGrown(hero)) tip('该武将无需重生')
    else if (DB.ins.tongquetaiDB.mayReturn(hero, true)) mvc.open('TongquetaiBackAlert', { kind: RETURN.rebirth, heroes: [hero] })
  }
}
ModuleMgr.tongquetaiModule = new TongquetaiModule()
spots.add('hero/tool/rebirth', {
  shown: (hero) => !isSpirit(hero),
  open: (hero) => ModuleMgr.tongquetaiModule.openReliveAlert(hero),
})
