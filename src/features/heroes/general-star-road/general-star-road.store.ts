import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { goal } from '#play'
import { factorText, rowsOf } from '#state'
import { fighterTargetLoadRows, getFighterTargetLoad, type MissionRow } from './general-star-road.tables'

/** The icon and the title of those who have no stage behind them. */
const NOBODY = 30924
const nobody = () => factorText(NOBODY).split(',') as [icon: string, title?: string]

export class TargetLoadDB {
  /** The stage that the player is at; 0: not known yet. */
  nowId = 0
  /** Its reward has been taken too, and no other stage follows. */
  isOver = false
  private loadTask: Reply<'LOAD_INFO'>['missionList'] = []

  loadInfoBack({ stage, stageReward, missionList }: Reply<'LOAD_INFO'>) {
    this.nowId = stage
    this.isOver = !!stageReward
    this.loadTask = missionList
    mvc.send('TARGETLOAD_INFO')
  }
  loadRewardBack(id: number) {
    const mission = this.getMission(id)
    if (mission) mission.received = 1
    mvc.send('TARGETLOAD_INFO')
  }
  /** The last stage that was completed, whose title the player bears; 0: none. */
  get overId() {
    if (!this.nowId || this.isOver) return this.nowId
    return fighterTargetLoadRows().find(({ nextId }) => nextId === this.nowId)?.id ?? 0
  }
  getMission = (id: number) => this.loadTask.find(({ missionId }) => missionId === id)
  private get rows() {
    return rowsOf(getFighterTargetLoad(this.nowId)?.subId)
  }
  getTaskOverNum = () => this.loadTask.filter(({ received }) => received).length
  /** Only the stage's own reward is left. */
  canRise = () => !this.isOver && this.rows.length > 0 && this.rows.every(({ id }) => this.getMission(id)?.received)
  checkTaskRed = () =>
    this.rows.some(({ id, num }) => {
      const { received = 1, progress = 0 } = this.getMission(id) ?? {}
      return !received && progress >= num
    })
  checkRed = () => this.checkTaskRed() || this.canRise()

  /** The unclaimed mission that is nearest to its end. */
  getNext() {
    const rateOf = ({ id, num }: { id: number; num: number }) => (this.getMission(id)?.progress ?? 0) / num
    const open = this.rows.filter(({ id }) => !this.getMission(id)?.received)
    return open.reduce<(typeof open)[number] | undefined>((best, row) => (best && rateOf(best) >= rateOf(row) ? best : row), undefined)
  }
  /** What its entrances tell of the stage; nothing once there is nothing more to do. */
  getTold() {
    const next = this.getNext()
    if (!next && !this.canRise()) return
    const done = this.getTaskOverNum()
    if (!next) return { text: '提升官职', value: done, target: done }
    return { text: next.taskDesc, value: this.getMission(next.id)?.progress ?? 0, target: next.param || next.num }
  }
  getMissions(stage: number) {
    const at = this.stageState(stage)
    const isClaimed = (id: number) => at === 'done' || (at === 'now' && !!this.getMission(id)?.received)
    return rowsOf(getFighterTargetLoad(stage)?.subId)
      .sort((a, b) => Number(isClaimed(a.id)) - Number(isClaimed(b.id)))
      .map((row) => this.missionOf(row, isClaimed(row.id), at))
  }
  private missionOf({ id, ...row }: MissionRow & { id: number }, claimed: boolean, at: 'done' | 'now' | 'shut') {
    const target = row.param || row.num
    const value = at === 'done' ? target : (this.getMission(id)?.progress ?? 0)
    return {
      title: row.taskTitle,
      desc: row.taskDesc,
      value,
      target,
      ...goal({
        items: row.taskReward.slice(0, 1),
        value: at === 'shut' ? 0 : value,
        target,
        claimed,
        claim: () => ModuleMgr.targetLoadModule.getTaskReward(id),
        ...(at === 'now' ? { way: row.jumpId } : { tips: { shut: '暂未开启' } }),
      }),
    }
  }
  /** Stages lie behind the player, around him or before him. */
  stageState(stage: number) {
    const ids = fighterTargetLoadRows().map(({ id }) => id)
    const [one, now] = [ids.indexOf(stage), ids.indexOf(this.nowId)]
    return one < now || (one === now && this.isOver) ? 'done' : one === now ? 'now' : 'shut'
  }

  /** As it stands beside players' names. */
  getShowName = (stage: number) => {
    const title = getFighterTargetLoad(stage)?.title[1] ?? nobody()[1]
    return title ? `[${title}]` : ''
  }
  getShowIconById = (stage: number) => getFighterTargetLoad(stage)?.titleShow ?? nobody()[0]
  getShowSelfIcon = () => this.getShowIconById(this.overId)
}
