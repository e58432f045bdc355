import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply, request } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, oneByOne, spots } from '#play'
import { DB, PC, tip, valueAt } from '#state'
import type { ChangeEquipInfo } from '#state/item-info'
import type { AttrChoice } from './custom.views'
import './pendants.messages'
import './pendants.store'
import type { PendantChoice } from './pick.views'
import type { SkillChoice } from './skill-pick.views'

declare module '#names' {
  interface Notices {
    /** A hero has put it on or taken it off. */
    PRECIOUS_WEAR_CHANGE: [pendant: number]
    /** The gems beside a hero's pendants have changed. */
    ROLE_GEM_CHANGE: []
    /** The workshop has done something with a pendant. */
    UPDATE_PRECIOUS_REFINE: []
  }
  interface Modules {
    preciousModule: PreciousModule
  }
  interface Views {
    PreciousInfoView: ChangeEquipInfo
    PreciousChangeView: ChangeEquipInfo
    PreciousAttrPreView: number
    PreciousSkillPreView: undefined
    PreciousSkillView: number
    /** One place for gems of a hero. */
    RoleStoneInfoView: GemPlace
    PreciousStoneEmbedView: GemPlace
    PreciousStoneUpView: { pid: number; stoneid: number; pos?: number }
    PreciousWishView: SkillChoice
    PreciousCustomSkillView: SkillChoice
    PreciousCustomAttrView: AttrChoice
    PreciousAdvanceSkillView: readonly number[]
    PreciousCombineLuckView: undefined
    PreciousSelView: PendantChoice
  }
}
export interface GemPlace {
  pid: number
  part: number
}
const views = ['PreciousInfoView', 'PreciousChangeView', 'PreciousAttrPreView', 'PreciousSkillPreView', 'PreciousSkillView'] as const
mvc.later(() => import('./pendants.views'), ...views)
mvc.later(() => import('./gems.views'), 'RoleStoneInfoView', 'PreciousStoneEmbedView', 'PreciousStoneUpView')

mvc.later(() => import('./combine.views'), 'PreciousCombineLuckView')
mvc.later(() => import('./pick.views'), 'PreciousSelView')
mvc.later(() => import('./recast.views'), 'PreciousAdvanceSkillView')
mvc.later(() => import('./custom.views'), 'PreciousCustomAttrView')
mvc.later(() => import('./skill-pick.views'), 'PreciousWishView', 'PreciousCustomSkillView')

/** The pages of the forge. */
export const FORGE = { combine: 10, recast: 11, refine: 12, custom: 13 }
/** Functions that open late. */
export const CUSTOM = 8010
export const REFINE = 8011
spots.add(`forge/${FORGE.combine}`, {
  page: async () => (await import('./combine.views')).PreciousSubPage1,
  red: () => DB.ins.preciousDB.checkPreciousRed() || DB.ins.preciousDB.isBlessed(),
})
spots.add(`forge/${FORGE.recast}`, { page: async () => (await import('./recast.views')).PreciousSubPage2 })
spots.add(`forge/${FORGE.refine}`, { func: REFINE, page: async () => (await import('./refine.views')).PreciousSubPage3 })
spots.add(`forge/${FORGE.custom}`, { func: CUSTOM, page: async () => (await import('./custom.views')).PreciousSubPage4 })

const ON = 0
const OFF = 1
const INLAY = 1
const REMOVE = 2
const close = (...names: string[]) => {
  for (const name of names) mvc.getView(name)?.close()
}

export class PreciousModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_TREASURE_UP_OR_DOWN, this.wearChanged, this)
  }
  /** What has changed comes before the answer. */
  private readonly step = oneByOne()
  /** `wearChanged` hears the answer. What lay in that place makes way. */
  private hand(id: number, pid: number, place: number, kind: number) {
    const former = DB.ins.bagDB.getPreciousByMid(valueAt(DB.ins.roleDB.getFighterInfo(pid)?.vo.treasure, place))
    this.step(request(MsgFun.treasure_TreasureUpOrDown, id, pid, place, kind), () => {
      if (former?.vo) former.vo.wear = 0
    })
  }
  /** Into the first or second place. */
  preciousUp = (id: number, pid: number, place: number) => this.hand(id, pid, place, ON)
  preciousDown = (id: number, pid: number) => this.hand(id, pid, 0, OFF)
  private wearChanged({ id, type, partnerId }: Reply<'TREASURE_UP_OR_DOWN'>) {
    const pendant = DB.ins.bagDB.getPreciousByMid(id)
    if (pendant?.vo) pendant.vo.wear = type === OFF ? 0 : partnerId
    mvc.send('PRECIOUS_WEAR_CHANGE', id)
    close('PreciousInfoView')
    if (type === ON) close('PreciousChangeView')
  }

  preciousGemChange = (pid: number, gem: number, isIn: boolean, place: number) =>
    this.step(request(MsgFun.partnergeneral_PartnerGeneralGem, pid, isIn ? INLAY : REMOVE, gem, place), () => {
      close('PreciousStoneEmbedView', 'RoleStoneInfoView')
      mvc.send('ROLE_GEM_CHANGE')
    })
  /** Hero and place 0: a gem of the bag. */
  preciousGemUp = (pid: number, gem: number, place: number) =>
    this.step(request(MsgFun.partnergeneral_PartnerGeneralGemUp, pid, place, gem), ({ partnerId }) => {
      close('PreciousStoneUpView', 'RoleStoneInfoView')
      mvc.send('ROLE_GEM_CHANGE')
      if (partnerId) tip('升品成功')
    })

  // The workshop.
  private done = (text = '') => {
    mvc.send('UPDATE_PRECIOUS_REFINE')
    if (text) tip(text)
  }
  private takeBlessing = ({ luck }: { luck: number }) => {
    DB.ins.preciousDB.pcsLuckVal = luck
    this.done()
  }
  override takeServer = keepFresh({
    func: PC.FORGE_ID,
    ask: () => {
      MsgFun.treasure_TreasureLuck(false, this.takeBlessing)
      for (const id of DB.ins.preciousDB.luck.keys()) this.getPreciousRefineInfo(id) // an answer that told of it may be lost
    },
  })
  getCombineLuckReward = () =>
    this.step(request(MsgFun.treasure_TreasureLuck, true), (reply) => {
      close('PreciousCombineLuckView')
      this.takeBlessing(reply)
    })
  /** `kept`: the one whose skills stay; 0: none. */
  combine(ids: number[], kept: number) {
    this.step(request(MsgFun.treasure_TreasureCombine, ids, kept), ({ mids, luck }) => {
      for (const id of mids) DB.ins.bagDB.preciousMap.remove(id)
      this.takeBlessing({ luck })
    })
  }
  private takeLuck =
    (id: number) =>
    ({ luck }: { luck: number }) => {
      DB.ins.preciousDB.luck.set(id, luck)
      this.done()
    }
  getPreciousRefineInfo = (id: number) => MsgFun.treasure_TreasureRecastInfo(id, this.takeLuck(id))
  preciousRefine(id: number, attrs: number[], skills: number[], wished: number[]) {
    const send = MsgFun.treasure_TreasureRecast
    this.step(
      (back, refused) =>
        send(id, attrs.join('_'), skills.join('_'), wished, back, this, () => {
          refused()
          this.getPreciousRefineInfo(id) // its luck may have been full, and the answer that said so lost
        }),
      this.takeLuck(id),
    )
  }
  preciousRefineSave(id: number) {
    this.step(request(MsgFun.treasure_TreasureRecastSave, id), this.takeLuck(id))
  }
  refine(id: number) {
    this.step(request(MsgFun.treasure_TreasureRefine, id), () => this.done('精炼成功'))
  }
  preciousCustom(
    id: number,
    { attrs, builds, skills }: { attrs: Map<number, number>; builds: number[]; skills: Map<number, number> },
    then: () => void,
  ) {
    const lists = [[...attrs.keys()], [...attrs.values()], builds, [...skills.keys()], [...skills.values()]] as const
    this.step(request(MsgFun.treasure_TreasureCustom, id, ...lists), () => {
      then()
      this.done('定制成功')
    })
  }

  /** Opens the workshop, with a pendant on the bench if there is one. */
  openForge(page: number, id = 0) {
    DB.ins.preciousDB.jumpInfo = id
    mvc.open('NewForgeView', page)
  }
}
ModuleMgr.preciousModule = new PreciousModule()
