import { type BattleAction, type EffectResult, eventsOfAction } from '#battle/events'

/** What the events of an effect set off: blows in return, mostly. */
export class BattlePassiveDataMgr {
  private static readonly one = new BattlePassiveDataMgr()
  static getIns() {
    return BattlePassiveDataMgr.one
  }
  getPassiveActionData = ({ events }: EffectResult): BattleAction[] => events.flatMap(({ actionDataList }) => actionDataList)
  /** Their events, to the last, in order. They show after the damage. */
  getEventLastList = (result: EffectResult) =>
    this.getPassiveActionData(result).flatMap((action) => [...eventsOfAction(action)].map(({ event }) => event))
}
