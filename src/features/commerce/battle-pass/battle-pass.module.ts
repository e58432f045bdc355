import { Module, ModuleMgr, mvc, type Notice } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, spots } from '#play'
import { DB, PC } from '#state'
import './battle-pass.messages'
import { PASSES, SHOWN } from './battle-pass.store'
import { PASS } from './kinds'

declare module '#names' {
  interface Notices {
    /** The kind whose state came. */
    UPDATE_BATTLE_PASS_INFO: [kind: number]
    /** What was claimed: rewards of levels, or what others' purchases bring. */
    UPDATE_BATTLE_PASS_REWARD: [kind: number]
    UPDATE_BATTLE_PASS_GP_REWARD: [kind: number]
    BATTLE_PASS_MAIN_RED: []
    FIGHT_FUND_RED: []
  }
  interface Modules {
    battlePassModule: BattlePassModule
  }
  interface Views {
    /** The kind to begin with. */
    BattlePassView: number | undefined
    /** The kind for sale. */
    BattlePassBuyView: number
    FighterBattlePassBuyView: number
    FighterPassPageBuyView: number
    RelicBattlePassView: undefined
    /** The tier for sale, 1 or 2. */
    RelicBattlePassBuyView: number
    LandWarPassBuyView: number
    TowerWarJointView: number
    ThreeKBattlePassView: undefined
    ThreeBattlePassBuyView: undefined
  }
}
mvc.later(
  () => import('./battle-pass.views'),
  'BattlePassView',
  'BattlePassBuyView',
  'FighterBattlePassBuyView',
  'FighterPassPageBuyView',
  'TowerWarJointView',
  'ThreeKBattlePassView',
  'ThreeBattlePassBuyView',
  'RelicBattlePassView',
  'RelicBattlePassBuyView',
  'LandWarPassBuyView',
)

const db = DB.ins.battlePassDB
/** Passes that come and go with their events. */
const EVENTS: number[] = [PC.FIGHTER_TOKEN, PC.FIGHTERACT_STAR]
/** What tells that the player has come further in a pass, if not his tasks. */
const STEPS: Record<number, Notice> = {
  [PASS.trial]: 'TOWER_INFO_UPDATE',
  [PASS.career]: 'TARGETLOAD_INFO',
  [PASS.royal]: 'TARGETLOAD_INFO',
}
for (const kind of SHOWN)
  spots.add(`pass/${kind}`, {
    shown: () => DB.ins.showActivity() && db.checkFuncIsOpen(kind),
    red: () => db.checkBattlePassRed(kind),
    page: async () => (await import('./pass.page')).pageOf(kind),
  })
spots.add(`icon/${PC.FIGHTER_TOKEN}`, {
  func: PC.FIGHTER_TOKEN,
  shown: () => DB.ins.showActivity() && db.checkFuncIsOpen(PC.FIGHTER_TOKEN),
  red: () => db.checkBattlePassRed(PC.FIGHTER_TOKEN),
  open: () => mvc.open('BattlePassView', PC.FIGHTER_TOKEN),
})
spots.add('icon/542', {
  shown: () => DB.ins.showActivity() && db.hasOpenBattlePass(),
  red: () => spots.red('pass'),
  open: () => mvc.open('BattlePassView'),
})

/** Keeps the passes as the server has them, and sends the player's claims. A purchase shows when a new state comes. */
export class BattlePassModule extends Module {
  override init() {
    const take =
      (notice: 'UPDATE_BATTLE_PASS_INFO' | 'UPDATE_BATTLE_PASS_REWARD' | 'UPDATE_BATTLE_PASS_GP_REWARD') =>
      ({ data }: Reply<'BATTLE_PASS_INFO'>) => {
        db.infoMap.set(data.type, data)
        db.updateRed(data.type)
        mvc.send(notice, data.type)
      }
    Net.cmds.on(MsgConst.S_BATTLE_PASS_INFO, take('UPDATE_BATTLE_PASS_INFO'))
    Net.cmds.on(MsgConst.S_BATTLE_PASS_REWARD, take('UPDATE_BATTLE_PASS_REWARD'))
    Net.cmds.on(MsgConst.S_BATTLE_PASS_GB_REWARD, take('UPDATE_BATTLE_PASS_GP_REWARD'))
  }
  override takeServer = keepFresh(
    ...PASSES.map(({ kind, func }) => ({
      func,
      ask: () => this.getBattlePassInfo(kind),
      drop: () => void db.infoMap.delete(kind),
      owner: () => DB.ins.showActivity() && (!EVENTS.includes(kind) || DB.ins.activityConfigDB.getSerialId(func)),
      on: ['RECHARGE' as const, STEPS[kind] ?? 'TASK_INFO_UPDATE'],
    })),
  )
  getBattlePassInfo = (kind: number) => MsgFun.battlePass_BattlePassInfo(kind)
  requestInfo = this.getBattlePassInfo
  /** Whatever a level offers now; 0: all that can be claimed. */
  getBattlePassReward = (kind: number, id = 0) => MsgFun.battlePass_BattlePassReward(kind, id)
  getBattlePassGPReward = (kind: number, id: number) => MsgFun.battlePass_BattlePassGbReward(kind, id)
}
ModuleMgr.battlePassModule = new BattlePassModule()
