import { counts } from '#features/heroes/roster/red-points'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply, request } from '#net/messages'
import { Draw, GlobalFuc, oneByOne, spots } from '#play'
import { DB } from '#state'
import type { ChangeEquipInfo } from '#state/item-info'
import './gem.store'
import './star-stones.messages'
import { checkRed, stoneAt } from './star-stones.store'

declare module '#names' {
  interface Notices {
    /** A hero's level with stones has changed. */
    UPDATE_GEM_MAIN_INFO: []
    /** A stone has been put on or taken off. */
    GEM_WEAR_CHANGE: []
    UPDATE_GEM_FORGE: []
  }
  interface Modules {
    gemModule: GemModule
  }
  interface Views {
    GemMainView: number
    GemChangeView: { pid: number; place: number }
    GemInfoView: ChangeEquipInfo
    GemSkillDetailView: { id: number; star: number }
    GemCatalogueView: undefined
    /** A pair of stones has made it, with so many stars. */
    GemSkillActiveView: { skill: number; star: number }
  }
}
/** Both open them. */
const STONES = 890
const views = ['GemMainView', 'GemChangeView', 'GemInfoView', 'GemSkillDetailView', 'GemCatalogueView', 'GemSkillActiveView'] as const
mvc.later(() => import('./star-stones.views'), ...views)
spots.add('hero/growth/stones', {
  func: STONES,
  red: (hero) => counts(hero) && checkRed(hero),
  open: ({ vo }) => mvc.open('GemMainView', vo.pid),
})
/** Pages of the forge. */
export const FORGE = { compound: 20, convert: 21 }
spots.add(`forge/${FORGE.compound}`, { func: STONES, page: async () => (await import('./workshop.views')).GemSubPage1 })
spots.add(`forge/${FORGE.convert}`, { func: STONES, page: async () => (await import('./workshop.views')).GemSubPage2 })

export const PUT_ON = 1
export const TAKE_OFF = 2
export class GemModule extends Module {
  private readonly step = oneByOne()
  gemUp(pid: number) {
    this.step(request(MsgFun.partnergeneral_PartnerGeneralStoneLvUp, pid), ({ stoneLv, stones }) => {
      const hero = DB.ins.roleDB.getFighterInfo(pid)
      if (hero) Object.assign(hero.vo, { stoneLv, stones })
      mvc.send('UPDATE_GEM_MAIN_INFO')
      DB.ins.gemDB.checkGemRed()
    })
  }
  /** Heroes have changed before the answer, which says who has the stone now. */
  changeGem(kind: typeof PUT_ON | typeof TAKE_OFF, pid: number, id: number, place: number) {
    const hero = DB.ins.roleDB.getFighterInfo(pid)
    const before = kind === PUT_ON && hero ? stoneAt(hero, place) : undefined
    this.step(request(MsgFun.partnergeneral_PartnerGeneralStoneUpOrDown, kind, pid, id, place), () => {
      if (before) before.vo!.wear = 0
      const stone = DB.ins.bagDB.getGemByMid(id)
      if (stone) stone.vo!.wear = kind === PUT_ON ? pid : 0
      for (const name of ['GemChangeView', 'GemInfoView']) mvc.getView(name)?.close()
      mvc.send('GEM_WEAR_CHANGE')
      DB.ins.gemDB.checkGemRed()
    })
  }
  /** What the fire makes of stones, shown once its animation is through. */
  readonly joining = new Draw<Reply<'STONE_COMPOUND_OR_CONVERT'>>(({ addMid }) => {
    const made = DB.ins.bagDB.getGemByMid(addMid)
    if (made) GlobalFuc.showReward([{ type: made.itemCfg?.itemType, id: made.itemId, num: 1, extra: addMid }])
    mvc.send('UPDATE_GEM_FORGE')
  })
  /** 1: five become one of the next star, 2: two become another of the same. */
  gemCombineOrChange(kind: number, mids: number[]) {
    this.joining.ask((back, refused) => {
      const take = (reply: Reply<'STONE_COMPOUND_OR_CONVERT'>) => {
        for (const id of reply.mids) DB.ins.bagDB.gemMap.remove(id)
        back(reply)
      }
      MsgFun.stone_StoneCompoundOrConvert(kind, mids, take, this, refused)
    })
  }
}
ModuleMgr.gemModule = new GemModule()
