import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply, request } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, oneByOne, spots } from '#play'
import { DB, PC, tip } from '#state'
import './beauties.messages'
import './beauties.store'
import type { Beauty } from './beauties.store'

declare module '#names' {
  interface Notices {
    BEAUTY_LISTINFO_UPDATE: []
    /** Other ways to raise a beauty may be open now. */
    BEAUTY_INFO_DOT: []
    /** The kind of battle by whose lineup another beauty stands; none: any of them. */
    BEAUTY_BATTLEINFO_UPDATE: [battleType?: number]
    /** The group that is being put together. */
    BEAUTY_MUTUAL_UPDATE: []
  }
  interface Modules {
    beautyModule: BeautyModule
  }
  interface Views {
    BeautyMainView: undefined
    BeautyMainInfoView: Beauty
    BeautyDateView: Beauty
    BeautyGiftView: Beauty
    BeautySkillView: Beauty
    BeautyFavorView: Beauty
    /** For a place of the group. */
    BeautyMutualSelectView: number
  }
}
const windows = ['BeautyDateView', 'BeautyGiftView', 'BeautySkillView', 'BeautyFavorView', 'BeautyMutualSelectView'] as const
mvc.later(() => import('./beauties.views'), PC.BEAUTY_ID, 'BeautyMainView', 'BeautyMainInfoView', ...windows)
const db = DB.ins.beautyDB
const pages = () => import('./beauties.pages')
spots.add('beauty/0', { page: async () => (await pages()).BeautyPage1, red: () => db.owned.some(db.isRed) })
spots.add('beauty/1', { page: async () => (await pages()).BeautyPage2 })
spots.add('beauty/2', { page: async () => (await pages()).BeautyPage3 })
spots.add('beauty/3', { page: async () => (await pages()).BeautyPage4 })
spots.add('mansion/beauty', { func: PC.BEAUTY_ID, open: () => mvc.open('BeautyMainView'), red: () => spots.red('beauty') })

/** The beauty's new record comes before each answer. */
export class BeautyModule extends Module {
  private readonly step = oneByOne()
  override init() {
    Net.cmds.on(MsgConst.S_BEAUTY_DATA_MSG, this.told, this)
  }
  override takeServer = keepFresh({
    func: PC.BEAUTY_ID,
    ask: () =>
      MsgFun.beauty_BeautyInfo((info) => {
        db.take(info.list)
        this.takeLinks(info)
        this.changed()
      }),
  })
  private told({ list }: Reply<'BEAUTY_DATA_MSG'>) {
    const known = db.owned
    db.take(list)
    for (const beauty of db.owned) if (known.length && !known.includes(beauty)) tip(`${beauty.row.name}前来相伴`)
    this.changed()
  }
  private changed() {
    mvc.send('BEAUTY_LISTINFO_UPDATE')
    mvc.send('BEAUTY_INFO_DOT')
  }
  private takeLinks(links: Parameters<typeof db.takeLinks>[0], battleType?: number) {
    db.takeLinks(links)
    mvc.send('BEAUTY_BATTLEINFO_UPDATE', battleType)
  }
  /** By her letter: it is used, or told where to be had. */
  invite(letter: number) {
    if (DB.ins.bagDB.getItemNumById(letter)) this.step(request(MsgFun.bag_BagUseItem, [`${letter}_1`]))
    else mvc.open('ItemWayWin', letter)
  }
  sendDate = (id: number, done?: () => void) => this.step(request(MsgFun.beauty_BeautyDate, id), done)
  sendGift = (id: number, count: number) => this.step(request(MsgFun.beauty_BeautyGift, id, count))
  sendSkillUp = (id: number) => this.step(request(MsgFun.beauty_BeautySkillUp, id))
  sendFavor = (id: number) => this.step(request(MsgFun.beauty_BeautyFavor, id))
  /** `kind` 1: a beauty alone, 2: a group; 0 in place of either clears the place. */
  setBattle = (kind: number, id: number, battleType: number) =>
    MsgFun.beauty_BeautyBattle(battleType, kind, id, (links) => this.takeLinks(links, battleType))
  /** Nobody: the group is dissolved. */
  saveGroup = (group: number, beauties: number[]) =>
    this.step(request(MsgFun.beauty_BeautyGroup, group, beauties), (links) => {
      this.takeLinks(links)
      mvc.send('BEAUTY_MUTUAL_UPDATE')
      tip(beauties.length ? '保存成功' : '已解散')
    })
}
ModuleMgr.beautyModule = new BeautyModule()
