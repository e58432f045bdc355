import { ImgUrlUtil } from '#cells/img-url-util'
import { counts } from '#features/heroes/roster/red-points'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, request } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, oneByOne, spots } from '#play'
import { DB, PC, tip } from '#state'
import './battle-flags.messages'
import './battle-flags.store'

declare module '#names' {
  interface Notices {
    /** Flags have come, changed or gone. */
    UPDATE_FLAG_INFO: []
    /** What a wash has brought is kept: nothing is locked any more. */
    UPDATE_FLAG_CLEAR_LOCK_ATT: []
    /** The slot that was locked or unlocked. */
    UPDATE_FLAG_LOCK_ATT: [key: number]
  }
  interface Modules {
    battleFlagModule: BattleFlagModule
  }
  interface Views {
    /** `isBag`: it isn't looked at on its hero, so he keeps it. */
    BattleFlagOperateView: { fid: number; isBag: boolean }
    /** The hero who shall carry one. */
    BattleFlagSelectView: number
    // By flag.
    BattleFlagInfoView: number
    BattleFlagLvUpView: number
    BattleFlagGradeUpView: number
    BattleFlagWashView: number
    /** What its random attributes can be. */
    BattleFlagAttPreView: string
  }
}
mvc.later(
  () => import('./battle-flags.views'),
  'BattleFlagOperateView',
  'BattleFlagSelectView',
  'BattleFlagInfoView',
  'BattleFlagLvUpView',
  'BattleFlagGradeUpView',
  'BattleFlagWashView',
  'BattleFlagAttPreView',
)
const db = () => DB.ins.battleFlagDB
spots.add('hero/slot/flag', {
  func: PC.BATTLE_FLAG,
  shown: ({ vo }) => !vo.failureTime,
  worn(hero) {
    const flag = db().flagOf(hero)
    if (!flag) return { lock: db().lockOf(hero) }
    return { icon: ImgUrlUtil.getItemIcon(flag.icon), q: flag.itemQuality / 10, mark: `${flag.vo.level}级` }
  },
  red(hero) {
    const flag = db().flagOf(hero)
    return counts(hero) && (flag ? db().checkFlagRed(flag) : !db().lockOf(hero) && db().checkHasEmptyFlag())
  },
  open(hero) {
    const { flagId = 0, pid } = hero.vo
    const lock = db().lockOf(hero)
    if (db().getFlagVo(flagId)) mvc.open('BattleFlagOperateView', { fid: flagId, isBag: false })
    else if (lock) tip(lock)
    else mvc.open('BattleFlagSelectView', pid)
  },
})

export const ON = 0
export const OFF = 1
/** Of the server's news: these flags have gone. */
const GONE = 3
/** What changes comes before the answer. */
export class BattleFlagModule extends Module {
  private readonly step = oneByOne()
  override init() {
    Net.cmds.on(
      MsgConst.S_FLAG_SYS_DATA,
      ({ type, flagData }) => {
        if (type === GONE) db().deleteFlag(flagData)
        else db().addFlag(flagData)
        mvc.send('UPDATE_FLAG_INFO')
      },
      this,
    )
  }
  reqFlagInfo = () =>
    MsgFun.flag_FlagInfo(({ flagData }) => {
      db().setFlags(flagData)
      mvc.send('UPDATE_FLAG_INFO')
    })
  override takeServer = keepFresh({ func: PC.BATTLE_FLAG, ask: this.reqFlagInfo })
  /** `ON` also when another hero carries it. */
  reqFlagWear = (flagId: number, pid: number, type: number) => MsgFun.flag_FlagWear(flagId, pid, type)
  reqFlagUpLevel = (flagId: number, done?: () => void) =>
    this.step(request(MsgFun.flag_FlagUpLevel, flagId), () => {
      tip('升级成功')
      done?.()
    })
  reqFlagUpStart = (flagId: number) => this.step(request(MsgFun.flag_FlagUpStart, flagId), () => tip('升品成功'))
  reqFlagSmelt = (flagId: number, locked: number[]) => this.step(request(MsgFun.flag_FlagSmelt, flagId, locked))
  reqFlagSmeltSave = (flagId: number) =>
    this.step(request(MsgFun.flag_FlagSmeltSave, flagId), () => {
      mvc.send('UPDATE_FLAG_CLEAR_LOCK_ATT')
      tip('保存成功')
    })
  /** Drops what the last wash has brought. */
  reqFlagReset = (flagId: number) => this.step(request(MsgFun.flag_FlagReset, flagId, 0))
}
ModuleMgr.battleFlagModule = new BattleFlagModule()
