import '#features/commerce/privilege-cards/privilege-cards.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply, request } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, oneByOne, openRewards, spots } from '#play'
import { set } from '#set'
import { DB, ItemInfo, PC } from '#state'
import './holy-beast.messages'
import './holy-beast.store'
import type { HolyBeastLingVo } from './holy-beast.store'
import { HolyBeastRedPoint } from './red-points'

declare module '#names' {
  interface Notices {
    UPDATE_HOLY_BEAST_INFO: []
    /** Spirits were taken apart. */
    UPDATE_HOLY_BEAST_LING: []
    /** The beast has reached a new stage. */
    SHOW_HB_BREAK_EFF: []
    /** Spirits of some grades were chosen at once. */
    HOLY_BEAST_COLOR_SET: []
  }
  interface Views {
    /** Of its pages: 0 eggs, 1 the beast, 2 its passive spirits. */
    HolyBeastMainView: number | undefined
    /** For a place among the eggs. */
    HolyBeastHatchSelView: number
    HolyBeastPrivilegeView: undefined
    HolyBeastUpView: undefined
    HolyBeastStarUpView: HolyBeastLingVo
    HolyBeastSkillTipsView: undefined
    HolyBeastSkillUpView: undefined
    HolyBeastSkillChangeView: undefined
    HolyBeastSkinView: undefined
    HolyBeastSkinAttrView: undefined
    /** For a place; without one it goes to the first free one. */
    HolyBeastBagView: number | undefined
    HolyBeastBagSelView: undefined
    HolyBeastBreakRewardView: undefined
    HolyBeastIllustratedView: undefined
    /** `pid`: the spirit itself; without it only its kind. `show` false: only to be looked at. */
    HolyBeastTipsView: { itemid: number; pid?: number; show?: boolean }
  }
  interface Modules {
    holyBeastModule: HolyBeastModule
  }
}
const beast = () => import('./holy-beast.views')
const hatching = () => import('./hatching.views')
mvc.later(beast, PC.HOLY_BEAST, 'HolyBeastMainView', 'HolyBeastUpView')
mvc.later(hatching, 'HolyBeastHatchSelView', 'HolyBeastPrivilegeView')
mvc.later(
  () => import('./spirits.views'),
  'HolyBeastBagView',
  'HolyBeastBagSelView',
  'HolyBeastBreakRewardView',
  'HolyBeastIllustratedView',
  'HolyBeastTipsView',
  'HolyBeastStarUpView',
)
mvc.later(() => import('./skills.views'), 'HolyBeastSkillTipsView', 'HolyBeastSkillUpView', 'HolyBeastSkillChangeView')
mvc.later(() => import('./skins.views'), 'HolyBeastSkinView', 'HolyBeastSkinAttrView')
const { checkEntryRedPoint, checkHatchPoint, checkBeastPoint, checkPactLingStarUp } = HolyBeastRedPoint
spots.add('mansion/holy-beast', { func: PC.HOLY_BEAST, red: checkEntryRedPoint, open: () => mvc.open('HolyBeastMainView') })
spots.add('beast/0', { red: checkHatchPoint, page: async () => (await hatching()).HolyBeastHatchTab })
spots.add('beast/1', { red: checkBeastPoint, page: async () => (await beast()).HolyBeastShowTab1 })
spots.add('beast/2', { red: checkPactLingStarUp, page: async () => (await beast()).HolyBeastShowTab2 })

export class HolyBeastModule extends Module {
  private readonly steps: Record<string, ReturnType<typeof oneByOne>> = {}
  override init() {
    Net.cmds.on(MsgConst.S_GOD_BEAST_GET_INFO, this.told, this)
  }
  getInfo = () => MsgFun.godBeast_GodBeastGetInfo()
  override takeServer = keepFresh({ func: PC.HOLY_BEAST, ask: this.getInfo, due: () => DB.ins.holyBeastDB.nextHatch() })
  private told(info: Reply<'GOD_BEAST_GET_INFO'>) {
    const breaks = DB.ins.holyBeastDB.take(info)
    mvc.send('UPDATE_HOLY_BEAST_INFO')
    if (breaks) mvc.send('SHOW_HB_BREAK_EFF')
    const { risen } = this
    this.risen = undefined
    risen?.()
  }
  /** Sends what changes the beast, of each kind one at a time, and asks how it is then. */
  private change = <R>(
    kind: string,
    send: (back: (reply: R) => void, refused: () => void) => void,
    take: (reply: R) => void = () => {},
  ) => {
    this.steps[kind] ??= oneByOne()
    this.steps[kind](send, (reply: R) => {
      take(reply)
      this.getInfo()
    })
  }
  private show = ({ configId, lingId }: Reply<'GOD_BEASTE_END_HATCH'>) =>
    openRewards({ rewardList: [set(new ItemInfo(configId), { extra: lingId })] })

  private readonly rise = oneByOne()
  /** Ends a step: not before the server has told how the beast is then, or the next one would be taken at the old price. */
  private risen?: () => void
  holyBeastLevelUp = (done?: () => void) =>
    this.rise<void>((back, refused) => {
      const ask = () => {
        this.risen = back
        this.getInfo()
      }
      MsgFun.godBeast_GodBeastUpLevel(ask, this, refused)
    }, done)
  /** `done`: they have been used. */
  holyBeastUp = (uses: number, done?: () => void) => {
    if (uses > 0) this.change('elixir', request(MsgFun.godBeast_GodBeastUseDan, uses), done)
  }
  holyBeastSkillUp = () => this.change('talent', request(MsgFun.godBeast_GodBeastSkillStarUp))
  holyBeastStarUp = (lingId: number) =>
    this.change('star', request(MsgFun.godBeast_GodBeastLingStarUp, lingId), (reply) => {
      mvc.closeView('HolyBeastTipsView')
      this.show(reply)
    })
  /** Into a place, from which another spirit goes; 0: back into the bag. */
  holyBeastUpOrDown = (lingId: number, place: number) => this.change('place', request(MsgFun.godBeast_GodBeastUpOrDownLing, lingId, place))
  /** Two active places change their spirits. */
  holyBeastSkillChange = (from: number, to: number) => this.change('place', request(MsgFun.godBeast_GodBeastUpLingExchange, from, to))
  holyBeastBreak = (ids: readonly number[]) =>
    this.change('decompose', request(MsgFun.godBeast_GodBeastLingDecompose, ids), () => mvc.send('UPDATE_HOLY_BEAST_LING'))
  holyBeastHatch = (place: number, egg: number) => {
    if (place) this.change(`lay ${place}`, request(MsgFun.godBeast_GodBeastStartHatch, place, egg))
  }
  holyBeastHatchSpeed = (place: number) => this.change(`hurry ${place}`, request(MsgFun.godBeast_GodBeastSpeedUp, place))
  holyBeastHatchEnd = (place: number) => this.change(`take ${place}`, request(MsgFun.godBeast_GodBeasteEndHatch, place), this.show)
  holyBeastDressUnlock = (skin: number) => this.change('skin', request(MsgFun.godBeast_GodBeastUnlockDress, skin))
  holyBeastDressChange = (skin: number) => this.change('skin', request(MsgFun.godBeast_GodBeastSwitchDress, skin))
}
ModuleMgr.holyBeastModule = new HolyBeastModule()
