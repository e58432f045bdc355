import { BattleType } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { addChore, isSold, keepFresh, spots } from '#play'
import { ask, DB, GD, type Item, PC } from '#state'
import '#main/campaign/campaign.store'
import '#main/tasks/tasks.module'
import '#windows/popitem.module'
import { IncomeDB } from './idle.store'
import './idle.messages'

declare module '#names' {
  interface Notices {
    /** The server has counted anew. `isClaimed`: the income has been paid out. */
    INCOME_UPDATE: [isClaimed?: boolean]
    GETOFFREWARD_FINISH: []
    /** Income can be claimed, or no longer. */
    MAINBAOXIANG_RED: []
    FIGHT_INFO_UPDATE: []
    /** What a quick battle has brought. */
    FIGHT_QUICK_UPDATE: [rewards: Item[]]
    /** Another feature leads to the next stage. */
    ATTACK_CHECKPOINT: []
    MAIN_MENU_WAIT_GUIDE: []
  }
  interface Modules {
    incomeModule: IncomeModule
  }
  interface Stores {
    incomeDB: IncomeDB
  }
  interface Views {
    IncomeAlert: undefined
    IncomeTipsView: undefined
    IncomeUpWin: undefined
    HookRewardTip: undefined
    MainHangUpProfitTip: undefined
    /** 1: offers the first recharge once it closes. */
    QuickChangeAlert: number | undefined
  }
}
mvc.later(() => import('./idle.views'), 'IncomeAlert', 'IncomeTipsView', 'IncomeUpWin', 'HookRewardTip', 'MainHangUpProfitTip')
mvc.later(() => import('./quick.views'), 'QuickChangeAlert', PC.QUICK_CHALLENGE)

const db = new IncomeDB()
DB.ins.incomeDB = db
const isFundRed = () => isSold() && !!DB.ins.battlePassDB?.checkFightFundRed?.()
spots.add('menu/idle', { page: async () => (await import('./hang-up.page')).MainHangUP, red: db.isWorthClaiming })
spots.add('quick-battle/1', { red: () => (!!db.quickFightTimes && db.freeLeft > 0) || isFundRed() })

/** Travel tokens beyond the limit are lost, so the player is asked first. */
export const askIfFull = (question: string, button: string, yes: () => void) =>
  DB.ins.adventureDB?.isMaxLimit ? ask(question, { yes, button }) : yes()
export const askToClaim = (yes: () => void) => askIfFull('当前游历值已达累积上限，将无法继续获得，是否继续领取？', '领取', yes)

/** What the heroes earn while the player rests. The server counts and pays it. */
export class IncomeModule extends Module {
  /** The next rewards float up, whatever they came for. */
  flyReward = false
  override init() {
    mvc.on('BATTLE_END', (entry) => {
      const { type, result, endType, isRePlay } = entry as BattleCacheData
      const isWon = type === BattleType.MAIN_INS_FIGHT && !isRePlay && result === 1
      if (isWon && endType === 1 && !DB.ins.otherDB.cityOpen) mvc.open('IncomeUpWin')
    })
  }
  override takeServer = keepFresh({ ask: () => this.askAll(), on: ['RECHARGE', 'CHAPTER_INSID'] })
  private askAll() {
    this.askOfflineInfo()
    this.rapidCombatInfo()
  }
  askOfflineInfo = () =>
    MsgFun.income_IncomeInfo((info) => {
      db.setIncome(info)
      const isClaimed = this.isClaiming && !db.canClaim()
      if (isClaimed) this.isClaiming = false
      mvc.send('INCOME_UPDATE', isClaimed)
    })
  /** If the answer is lost, the next count shows whether the chest has been emptied. */
  private isClaiming = false
  receive() {
    const end = () => {
      this.isClaiming = false
    }
    const take = ({ time }: Reply<'INCOME_RECEIVE'>) => {
      end()
      db.setIncome({ time, rewards: [] })
      mvc.send('INCOME_UPDATE', true)
      mvc.send('GETOFFREWARD_FINISH')
    }
    this.isClaiming = true
    MsgFun.income_IncomeReceive(take, this, end)
  }
  rapidCombatInfo = () =>
    MsgFun.income_RapidCombatInfo((info) => {
      db.quickFightTimes = info
      mvc.send('FIGHT_INFO_UPDATE')
    })
  getQuickFight = () => {
    const isLast = db.freeLeft === 1
    MsgFun.income_RapidCombat(({ rewards }) => {
      db.isShow = isLast
      mvc.send('FIGHT_QUICK_UPDATE', rewards) // first, or the window would praise the card beneath them
      db.countQuickFight() // whoever fights again before the server has told wouldn't know what it costs
      this.rapidCombatInfo()
    })
  }
  /** For the steward, who shows what it brings. */
  getQuickOneKey = () =>
    MsgFun.income_RapidCombatOneKey(({ times, rewards }) => {
      DB.ins.otherDB.gather(MsgConst.S_RAPID_COMBAT_ONE_KEY, rewards, times)
      this.rapidCombatInfo()
    })
}
ModuleMgr.incomeModule = new IncomeModule()

const STEWARD_MODES = [1, 2]
addChore(PC.QUICK_CHALLENGE, {
  times: () => [Math.max(0, db.freeLeft), GD.Value_CCY, 0, Number(db.freeLeft <= 0)],
  reply: (_sid, mode) => (STEWARD_MODES.includes(mode) ? MsgConst.S_RAPID_COMBAT_ONE_KEY : undefined),
  send: (_sid, _mode, runs) => {
    ModuleMgr.incomeModule.getQuickOneKey()
    return [runs]
  },
})
