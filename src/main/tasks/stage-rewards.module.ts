/*
 * Fetches and claims the rewards for cleared stages. Info and claim replies end in the same
 * handler, which stores the ids and then notifies listeners. The views are loaded when first
 * needed.
 */
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { oneByOne, spots } from '#play'
import { DB } from '#state'
import './tasks.module'
import './tasks.messages'

declare module '#names' {
  interface Notices {
    PASS_REWARD_UPDATE: []
  }
  interface Modules {
    mainMenuModule: MainMenuModule
  }
  interface Views {
    ChallangeProcessView: undefined
    ChallengePrimeView: undefined
  }
}
mvc.later(() => import('./stage-rewards.views'), 'ChallangeProcessView', 'ChallengePrimeView')
spots.add('stage-rewards/1', { red: () => DB.ins.taskDB.getStageRewards().some(({ state }) => state === 'take') })

/** Rewards for clearing stages of the story. */
export class MainMenuModule extends Module {
  override takeServer() {
    this.getPassRewadInfo()
  }
  getPassRewadInfo = () => MsgFun.task_PassRewardInfo(this.take)
  private readonly claim = oneByOne()
  /** Were one of them claimed already, the server would refuse them all. */
  getPassReward = (ids: number[]) =>
    this.claim<{ ids: number[] }>((back, refused) => {
      // After a refusal the claim is released first, then the claimed ids are asked for again, so
      // that the rows match the server's state.
      const renew = () => {
        refused()
        this.getPassRewadInfo()
      }
      MsgFun.task_PassRewardReceive(ids, back, this, renew)
    }, this.take)
  /**
   * The ids replace the stored list instead of joining it, so a claim's reply has to name the
   * rewards claimed earlier too.
   */
  private take = ({ ids }: { ids: number[] }) => {
    DB.ins.taskDB.passRewardInfo = ids
    for (const notice of ['PASS_REWARD_UPDATE', 'CHALLENGE_REWARD_UPDATE'] as const) mvc.send(notice)
  }
}
ModuleMgr.mainMenuModule = new MainMenuModule()
