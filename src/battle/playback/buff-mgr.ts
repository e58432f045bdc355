/*
 * Applies a list of battle events at once, handing each by its type to the figure it concerns, to
 * the playback, or to both. BattleNewMgr calls it for effects that come from a buff or have no row
 * of their own, and again with all events of an action that never ended. The set of shown events
 * in the Play keeps these calls from applying one event twice.
 */
import { getBuffNew } from '#battle/battle.tables'
import { BattleAttrType, type BattleEvent, BuffEvent, Hit } from '#battle/events'
import { ModuleMgr } from '#mvc'
import type { Play } from './play'
import type { Playback } from './playback'

/** Shows events that have no motion of their own all at once. */
export class BattleBuffMgr {
  static readonly ADDBUFF = BuffEvent.ADDBUFF
  static readonly REMOVEBUFF = BuffEvent.REMOVEBUFF
  static readonly UPDATE_BUFF_TIME = BuffEvent.UPDATE_BUFF_TIME
  static readonly UPDATE_BUFF_STACK = BuffEvent.UPDATE_BUFF_STACK
  static readonly ABSORB_DAMAGE = BuffEvent.ABSORB_DAMAGE
  static readonly REMOVEBUFF_UNNORMAL = BuffEvent.REMOVEBUFF_UNNORMAL
  static readonly RESIST_BUFF = BuffEvent.RESIST_BUFF
  private static readonly one = new BattleBuffMgr()
  static getIns() {
    return BattleBuffMgr.one
  }

  deal(events: readonly BattleEvent[], { shown }: Play, playback: Playback) {
    /** Of a blow that a shield bore whole, only what it bore shows. */
    const isBorne = ({ type, value, extra, unitId }: BattleEvent) =>
      type === BattleAttrType.HP &&
      !value &&
      extra !== Hit.besideAbsorb &&
      events.some((one) => one.type === BuffEvent.ABSORB_DAMAGE && one.unitId === unitId)
    for (const event of events) {
      // Giving up on an action deals its whole list again; without this check, life already taken
      // would be taken twice.
      if (shown.has(event)) continue
      const figure = ModuleMgr.battleNewModule.getEntity(event.unitId)
      // Skipped before it is marked, so an event whose figure isn't there yet can still show in a
      // later call.
      if (!figure || event.type === BuffEvent.UPDATE_BUFF_TIME) continue
      shown.add(event)
      const { type, unitId, value, extra } = event
      // Already marked as shown, so a later call with a shorter list, lacking the shield's event,
      // can't bring up the empty blow.
      if (isBorne(event)) continue
      if (type === BattleAttrType.HP) playback.doHpChangeAction(event, figure)
      else if (type === BattleAttrType.HP_MAX) playback.doHpMaxChangeAction(event, figure)
      else if (type === BuffEvent.ABSORB_DAMAGE) playback.doAbsorbChangeAction(figure, value)
      else if (type === BuffEvent.RESIST_BUFF) playback.showMark(figure, 'resisted')
      else if (type === BuffEvent.ADDBUFF || type === BuffEvent.UPDATE_BUFF_STACK) {
        playback.showBuffText(figure, value)
        if (type === BuffEvent.ADDBUFF) {
          figure.addBuff(value)
          playback.showState(unitId, value)
        } else figure.updateBuffNum(value, extra)
      } else if (type === BuffEvent.REMOVEBUFF || type === BuffEvent.REMOVEBUFF_UNNORMAL) {
        figure.removeBuff(value)
        if (type === BuffEvent.REMOVEBUFF_UNNORMAL && getBuffNew(value)?.efxpos) playback.showMark(figure, 'removed')
        playback.removeBuffEffect(unitId, value)
      }
    }
    // Runs once after the loop, since the clips belong to the effect as a whole and not to one
    // event.
    if (playback.effectData?.buffEffectRidInfoList.length) playback.startPlayBuffEffect(false)
  }
}
