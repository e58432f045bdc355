import { DB, defineTable, getMainIns, type Item } from '#state'

/** `mainId`: the stage that must be reached; `value`: the fight value that it takes. */
const { getLevelTest } = defineTable<{ id: number; mainId: number; value: number; show: Item[] }>()('levelTest')

/** A single fight that the story offers now and then. Each victory raises idle income for good. */
export class MainPassTrialDB {
  /** 0: none is offered. */
  fubenId = 0
  /** Of all kinds of income, in ten thousandths. */
  bonus = 0

  getHookbuff = (_id: number) => this.bonus
  get tab() {
    return this.fubenId > 0 ? getLevelTest(this.fubenId) : undefined
  }
  /** Where the player is in the story, as against where the trial waits. */
  get progress() {
    const { chapter = 0, nextMainInsId = 0 } = DB.ins.taskDB.taskInfo.data ?? {}
    const [now, need] = [getMainIns(chapter || nextMainInsId), getMainIns(this.tab?.mainId ?? 0)]
    return now && need && { now: Math.min(now.insNum, need.insNum), need: need.insNum, isReached: now.insId >= need.insId }
  }
  checkRedpoint = () => !!this.progress?.isReached
}
