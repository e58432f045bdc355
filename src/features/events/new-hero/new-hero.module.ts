import '#features/events/activity-control/activity-control.module'
import { StringUtils } from '#base'
import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply, request } from '#net/messages'
import { keepEvent, prepareFight } from '#play'
import { getFighter } from '#play/players'
import { DB, PC, packsOf, tasksOf } from '#state'
import './new-hero.messages'
import { NewFighterActDB } from './new-hero.store'
import { TRIAL } from './trial'

declare module '#names' {
  interface Notices {
    // Something is new about the event, and with it about its ranking and its packs.
    NEWFIGHTERACT_INFO_UPDATE: []
    NEWFIGHTERACT_RANKINFO_UPDATE: []
    NEWFIGHTERACT_GIFTINFO_UPDATE: []
    NEWFIGHTERACT_TASKINFO_UPDATE: []
    /** A dot of the event may have changed. */
    NEWFIGHTERACT_TASK_DOT: []
    /** Which present was won. */
    NEWFIGHTERACT_SERVERINFO_UPDATE: [id: number]
  }
  interface Modules {
    newFighterActModule: NewFighterActModule
  }
  interface Stores {
    newFighterActDB: NewFighterActDB
  }
  interface Views extends Record<(typeof windows)[number], NewFighterActDB> {
    NewFighterActMainView: undefined
    /** The page to begin with: places, or what they bring. */
    NewFighterActRankWin: { trial: NewFighterActDB; page?: number }
  }
}
const windows = ['NewFighterActServerView', 'NewFighterActGiftView', 'NewFighterActTaskView', 'NewFighterActRewardView'] as const
/** All that a trial opens, whosever it is. */
export const trialWindows = ['NewFighterActRankWin', ...windows] as const
const views = ['NewFighterActMainView', ...trialWindows] as const
mvc.later(() => import('./new-hero.views'), PC.NEWFIGHTER_ACT, ...views)

const { NEWFIGHTER_BAttle: NEW_HERO, FIGHTERACTSTAR_AKT: HERO_EVENT } = BattleType
const db = new NewFighterActDB(TRIAL.newHero)
DB.ins.newFighterActDB = db

/** What fights of one trial tell: the level that the damage reaches, and how far it is to the next. */
export const tellTrial = (kind: number, func: number, trial: NewFighterActDB, home: () => void) =>
  fights.add(kind, {
    title: '武将试炼',
    func,
    home,
    best: () => trial.maxDamage,
    enemy: () => getFighter(trial.hero)?.name,
    status(_, damage) {
      const { level, at } = trial.reachedBy(damage)
      return { text: `${level}级　${StringUtils.numberToShortString(damage)}/${StringUtils.numberToShortString(at)}`, share: damage / at }
    },
    news({ param, best = 0 }) {
      const damage = Number(param.split(',')[1] ?? 0)
      const { level, at, next } = trial.reachedBy(damage)
      const rise = next ? [`伤害达到${StringUtils.numberToShortString(at)}即可升级至${next}级`] : []
      return {
        lines: [`造成伤害：${StringUtils.numberToShortString(damage)}`, `伤害等级：${level}`, ...rise],
        isRecord: damage > best,
        progress: [Math.min(damage, at), at],
      }
    },
  })
tellTrial(NEW_HERO, PC.NEWFIGHTER_ACT, db, () => mvc.open('NewFighterActMainView'))
const KINDS: Record<number, number> = { [TRIAL.newHero]: NEW_HERO, [TRIAL.heroEvent]: HERO_EVENT }

/** The event of a new hero. Other events with such a trial use its requests and windows. */
export class NewFighterActModule extends Module {
  override takeServer = keepEvent(PC.NEWFIGHTER_ACT, db, {
    at: {
      'icon/1120': { red: () => db.checkRed() || db.checkTaskRed(), end: () => db.info?.endTime },
      [`route/${packsOf(1120)}`]: { open: () => mvc.open('NewFighterActGiftView', db) },
      [`route/${tasksOf(1120)}`]: { open: () => mvc.open('NewFighterActTaskView', db) },
    },
    ask: () => this.getMainInfo(db),
    views,
    on: ['TASK_INFO_UPDATE'],
    fights: [NEW_HERO],
  })
  getMainInfo(trial: NewFighterActDB) {
    MsgFun.newFighterActivity_NewFighterActivityGetInfo(trial.functionType, (info) => trial.setInfo(info))
    this.getTaskInfo(trial)
  }
  getTaskInfo = (trial: NewFighterActDB) =>
    MsgFun.newFighterActivity_NewFighterActivityGetTaskList(trial.functionType, ({ task }) => trial.setTasks(task))
  getTaskReward = (trial: NewFighterActDB, task: number) =>
    MsgFun.newFighterActivity_NewFighterActivityTaskReward(trial.functionType, task, ({ taskId }) => trial.take(taskId))
  drawInfo = ({ functionType, opened }: NewFighterActDB) =>
    opened.ask(request(MsgFun.newFighterActivity_NewFighterActivityDraw, functionType))
  getRankList(trial: NewFighterActDB, show: (list: Reply<'NEW_FIGHTER_ACTIVITY_GET_RANK'>['rank']) => void) {
    const back = ({ rank }: Reply<'NEW_FIGHTER_ACTIVITY_GET_RANK'>) => show(rank)
    if (trial.functionType === TRIAL.newHero) MsgFun.newFighterActivity_NewFighterActivityGetRank(back)
    else MsgFun.fighteractivity_FighterActivityTrialGetRank(back)
  }
  toFight = ({ functionType }: NewFighterActDB) => prepareFight(KINDS[functionType]!)
}
ModuleMgr.newFighterActModule = new NewFighterActModule()
