import { StringUtils } from '#base'
import { favouredBy } from '#features/world/activity-boss/activity-boss.store'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, inOrder, offer } from '#play'
import { DB, getItemNew, type Item, PC, rowsOf, tip, valueAt } from '#state'
import {
  getSevenCelebration,
  getSevenCelebrationBoss,
  getSevenCelebrationBossAdd,
  getSevenCelebrationBossRank,
  getSevenCelebrationChallenge,
  getSevenCelebrationChapterTier,
  getSevenCelebrationExchange,
  getSevenCelebrationFighter,
  getSevenCelebrationLogin,
  getSevenCelebrationTask,
  getSevenCelebrationWish,
} from './celebration.tables'

export const LOGIN = 1
export const TASKS = 2
export const SHOP = 3
export const STAGES = 4
export const BOSS = 5
export const WISHES = 6
export const WHOLE = 1
export const DAILY = 2
/** Each page is a function of its own. */
const FUNCTIONS: Record<number, number> = {
  [LOGIN]: PC.SEVEN_DAYS_CELE1,
  [TASKS]: PC.SEVEN_DAYS_CELE2,
  [SHOP]: PC.SEVEN_DAYS_CELE3,
  [STAGES]: PC.SEVEN_DAYS_CELE5,
  [BOSS]: PC.SEVEN_DAYS_CELE6,
  [WISHES]: PC.SEVEN_DAYS_CELE4,
}
const module = () => ModuleMgr.sevenDaysCeleModule

/** Seven days of feasting: what each day brings, tasks and what they buy, stages, a beast, and wishes. */
export class SevenDaysCeleDB {
  /** Its row. */
  id = 0
  info?: Reply<'SEVEN_CELEBRATION_GET_INFO'>
  taskInfo?: Reply<'SEVEN_CELEBRATION_GET_TASK_LIST'>
  wishInfo?: Reply<'SEVEN_CELEBRATION_GET_WISH_INFO'>
  bossInfo?: Reply<'SEVEN_CELEBRATION_GET_BOSS_INFO'>
  /** The shop's dot shows until the player has looked in. */
  shopRed = false

  /** Takes what is new of it. */
  know(news: Partial<Pick<SevenDaysCeleDB, 'info' | 'taskInfo' | 'wishInfo' | 'bossInfo'>>) {
    Object.assign(this, news)
    mvc.send('SEVENDAYSCELE_INFO')
  }
  drop = () => {
    this.taskInfo = this.wishInfo = this.bossInfo = undefined
    this.shopRed = false
  }
  get tab() {
    return getSevenCelebration(this.id)
  }
  private roundOf = (page: number) => this.tab?.page[page]?.roundId ?? 0
  nameOf = (page: number) => this.tab?.page[page]?.name ?? ''
  checkFunc = (page: number) => FUNCTIONS[page]!

  getDays = () =>
    rowsOf(getSevenCelebrationLogin(this.roundOf(LOGIN))?.days).map(({ id: day, showAward }) => {
      const { loginDays = 0, loginRewardStates = [] } = this.info ?? {}
      return {
        day,
        ...goal({
          items: showAward.slice(0, 1),
          value: loginDays,
          target: day,
          claimed: loginRewardStates[day - 1] === 1,
          claim: () => module().getLoginReward(day),
          labels: { shut: '时辰未到' },
        }),
      }
    })

  /** Of a chain of tasks only the one that is next shows; the last one stays. */
  getTasks = (type: number) => {
    const rows = rowsOf(getSevenCelebrationTask(this.roundOf(TASKS))?.id)
    const isClaimed = (id: number) => !!this.taskInfo?.preList.includes(id)
    const isNext = (id: number) => rows.every((row) => row.condition !== id || isClaimed(row.id))
    const shown = this.taskInfo ? rows.filter((row) => row.type === type && !(isClaimed(row.id) && row.condition) && isNext(row.id)) : []
    const tasks = shown.map(({ id, taskType, need, award: items }) => {
      const { str: des, isDone, value, target, cfg } = DB.ins.taskDB.getTaskState(taskType, valueAt(this.taskInfo?.taskList, id), need)
      const claim = () => module().getTaskReward(id)
      const lead = () => {
        mvc.closeView('SevenDaysTaskWin')
        ModuleMgr.noticeModule.jumpView(cfg?.system?.[0]?.system ?? 0)
      }
      const row = goal({ items, value: Number(isDone), target: 1, claimed: isClaimed(id), claim, lead })
      return { des, ...row, value: Math.min(value, target), target }
    })
    return inOrder(tasks)
  }

  /** What is paid with there. */
  get coin() {
    return rowsOf(getSevenCelebrationExchange(this.roundOf(SHOP))?.id)[0]?.price[0]?.id
  }
  getGoods = () =>
    rowsOf(getSevenCelebrationExchange(this.roundOf(SHOP))?.id).map(({ id, price, award: items, only }) => {
      const left = Math.max(0, only - valueAt(this.info?.exchangeTimes, id))
      const short = (missing: Item) => {
        mvc.open('ItemWayWin', missing.id)
        tip(`${getItemNew(missing.id)?.name}不足，无法兑换！`)
      }
      return { limit: `剩余次数：${left}`, price: price[0]!, ...offer({ items, left, price, short, take: () => module().exchange(id) }) }
    })

  // ---- Stages

  private get challenge() {
    return getSevenCelebrationChallenge(this.roundOf(STAGES))
  }
  getStage = (stage: number) => getSevenCelebrationChapterTier(this.challenge?.difficulty ?? 0, stage)
  /** What waits for whoever has cleared them all. */
  getChest = (stages: number) =>
    goal({
      items: this.challenge?.reward ?? [],
      value: this.info?.checkpoint ?? 0,
      target: stages,
      claimed: !!this.info?.chapterReceiveState,
      claim: () => module().getChapterReward(),
    })
  /** The heroes who are lent, and how they stood last. */
  getLineup() {
    const { fighterId = {} } = getSevenCelebrationFighter(this.challenge?.fighterRound ?? 0) ?? {}
    const heroes = rowsOf(fighterId).map(({ id: tid, fighterLv: level, fighterStar: stars, fightValue }) =>
      DB.ins.roleDB.lend({ tid, level, stars, fightValue }),
    )
    const [camp, cells = '', artifacts = ''] = (this.info?.lineupConfig ?? '').split('|')
    const pids = cells.split('_').map((tid) => -tid || 0)
    const leader = -(this.tab?.showRoleId ?? 0)
    const [first = 1] = (DB.ins.arrayingDB.getCampRankTab()[0]?.position ?? '').split(';').map(Number)
    const alone = Array.from({ length: 9 }, (_, i) => (i + 1 === first ? leader : 0))
    return {
      heroes,
      leader,
      artifacts: [0, 1, 2].map((i) => Number(artifacts.split('_')[i]) || 0),
      standing: { campId: Number(camp) || 1, pids: pids.includes(leader) ? pids : alone },
    }
  }

  // ---- The beast

  get boss() {
    return getSevenCelebrationBoss(this.roundOf(BOSS))
  }
  get favoured() {
    return favouredBy(getSevenCelebrationBossAdd(this.boss?.add ?? 0))
  }
  get bossDamage() {
    return this.bossInfo?.bossDamage ?? 0
  }
  getPlaces = () => rowsOf(getSevenCelebrationBossRank(this.boss?.rank ?? 0)?.id)
  tellDamage = () => `我的伤害：${StringUtils.numberToShortString(this.bossDamage)}`

  // ---- Wishes

  getWishes = () =>
    rowsOf(getSevenCelebrationWish(this.roundOf(WISHES))?.id).map(({ id: place, select }) => {
      const chosen = valueAt(this.wishInfo?.selectList, place)
      return { place, select, thing: select.find(({ id }) => id === chosen) }
    })
  /** Whether something is wished for in each place. */
  checkCanWish() {
    const isWhole = this.getWishes().every(({ thing }) => thing)
    if (!isWhole) tip('请选择祈愿道具！')
    return isWhole
  }

  // ---- Red dots

  private readonly reds: Record<number, () => boolean> = {
    [LOGIN]: () => anyToTake(this.getDays()),
    [TASKS]: () => anyToTake([...this.getTasks(WHOLE), ...this.getTasks(DAILY)]),
    [SHOP]: () =>
      !this.shopRed && this.getGoods().some(({ state, price }) => state === 'open' && DB.ins.bagDB.getItemNumById(price.id) >= price.num),
    [STAGES]: () => this.getChest(6).state === 'take',
    [WISHES]: () => (this.wishInfo?.wishNum ?? 0) > 0,
  }
  checkTypeRedPoint = (page: number) => !!this.info && DB.ins.isOpenFunc(this.checkFunc(page)) && !!this.reds[page]?.()
  /** A wish that is left shows in the celebration alone. */
  checkAllRedPoint = () => [LOGIN, TASKS, SHOP, STAGES].some(this.checkTypeRedPoint)
}
