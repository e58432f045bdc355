import { StringUtils } from '#base'
import { favouredBy } from '#features/world/activity-boss/activity-boss.store'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { goal, inOrder, offer } from '#play'
import { bandAt, counted, DB, getItemNew, type Item, PC, rowsOf, tip, valueAt } from '#state'
import {
  getSevenCelebration,
  getSevenCelebrationBoss,
  getSevenCelebrationBossAdd,
  getSevenCelebrationBossRank,
  getSevenCelebrationChallenge,
  getSevenCelebrationChapterTier,
  getSevenCelebrationExchange,
  getSevenCelebrationFighter,
  getSevenCelebrationFighterFighterId,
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
export const FUNCTIONS: Record<number, number> = {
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

  /** Takes what is new of it, and tells which part of it that is. */
  know(
    news: Partial<Pick<SevenDaysCeleDB, 'info' | 'taskInfo' | 'wishInfo' | 'bossInfo'>>,
    notice: 'SEVENDAYSCELE_INFO' | 'SEVENDAYSCELE_TASK' | 'SEVENDAYSCELE_SHOP' | 'SEVENDAYSCELE_BOSS' = 'SEVENDAYSCELE_INFO',
  ) {
    Object.assign(this, news)
    mvc.send(notice)
  }
  /** Its icon's dot asks anew, as it does after any notice. */
  updateCeleRedPoint = (_force = false) => mvc.send('MAINBTN_RED')
  drop = () => {
    this.taskInfo = this.wishInfo = this.bossInfo = undefined
    this.shopRed = false
  }
  private get row() {
    return getSevenCelebration(this.id)
  }
  /** Its pages: what they are called, and the rows of their own tables. */
  get actMap() {
    return this.row?.page ?? {}
  }
  private roundOf = (page: number) => this.actMap[page]?.roundId ?? 0
  checkFunc = (page: number) => FUNCTIONS[page]!

  getDays = () =>
    rowsOf(getSevenCelebrationLogin(this.roundOf(LOGIN))?.days).map(({ id: day, showAward }) => ({
      day,
      ...goal({
        items: showAward.slice(0, 1),
        value: this.info?.loginDays ?? 0,
        target: day,
        claimed: this.info?.loginRewardStates[day - 1] === 1,
        claim: () => module().getLoginReward(day),
        labels: { shut: '时辰未到' },
      }),
    }))

  /** How far a task has come. */
  checkTask = (id: number) => valueAt(this.taskInfo?.taskList, id)
  /** Of a chain of tasks only the one that is next shows; the last one stays. */
  getTasks = (type: number) => {
    const rows = rowsOf(getSevenCelebrationTask(this.roundOf(TASKS))?.id)
    const isClaimed = (id: number) => !!this.taskInfo?.preList.includes(id)
    const isNext = (id: number) => rows.every((row) => row.condition !== id || isClaimed(row.id))
    const shown = this.taskInfo ? rows.filter((row) => row.type === type && !(isClaimed(row.id) && row.condition) && isNext(row.id)) : []
    const tasks = shown.map(({ id, taskType, need, award: items }) => {
      const { str: des, isDone, value, target, cfg } = DB.ins.taskDB.getTaskState(taskType, this.checkTask(id), need)
      const claim = () => module().getSevenDaysCeleTaskReward(id)
      const way = cfg?.system?.[0]?.system
      const row = goal({ items, value: Number(isDone), target: 1, claimed: isClaimed(id), claim, way, from: ['SevenDaysTaskWin'] })
      return { des, ...row, value: Math.min(value, target), target }
    })
    return inOrder(tasks)
  }

  /** What is paid with there. */
  get coin() {
    return rowsOf(getSevenCelebrationExchange(this.roundOf(SHOP))?.id)[0]?.price[0]?.id
  }
  /** How often a thing was exchanged. */
  checkShop = (id: number) => valueAt(this.info?.exchangeTimes, id)
  getGoods = () =>
    rowsOf(getSevenCelebrationExchange(this.roundOf(SHOP))?.id).map(({ id, price, award: items, only }) => {
      const left = Math.max(0, only - this.checkShop(id))
      const short = (missing: Item) => {
        mvc.open('ItemWayWin', missing.id)
        tip(`${getItemNew(missing.id)?.name}不足，无法兑换！`)
      }
      return {
        limit: `剩余次数：${left}`,
        price: price[0]!,
        ...offer({
          items,
          left,
          price,
          short,
          ask: `是否消耗${counted(price)}兑换${counted(items)}？`,
          once: 'celebrationShop',
          take: () => module().getSevenDayCeleExchange(id),
        }),
      }
    })

  // ---- Stages

  /** How many are cleared. */
  get passNum() {
    return this.info?.checkpoint ?? 0
  }
  /** 0 while the chest for all of them is closed. */
  get passState() {
    return this.info?.chapterReceiveState ?? 0
  }
  private get challenge() {
    return getSevenCelebrationChallenge(this.roundOf(STAGES))
  }
  getStage = (stage: number) => getSevenCelebrationChapterTier(this.challenge?.difficulty ?? 0, stage)
  /** What waits for whoever has cleared them all. */
  getChest = (stages: number) =>
    goal({
      items: this.challenge?.reward ?? [],
      value: this.passNum,
      target: stages,
      claimed: this.passState > 0,
      claim: () => module().getChapterReward(),
    })
  /** How the player's heroes stood last there: the formation, who stands on each of its places, and the artifacts. */
  getLineConfig() {
    const [camp, cells, artifacts] = (this.info?.lineupConfig ?? '').split('|')
    const numbers = (text = '') => text.split('_').map((part) => Number(part) || 0)
    const [first = 0, second = 0, third = 0] = numbers(artifacts)
    return { campId: Number(camp) || 1, list: cells ? numbers(cells) : [], artList: [first, second, third] }
  }
  /** A hero whom the celebration lends. */
  getPassFighterInfo = (round: number, tid: number) => {
    const { fighterLv = 1, fighterStar = 1, fightValue = 0 } = getSevenCelebrationFighterFighterId(round, tid) ?? {}
    return DB.ins.roleDB.lend({ tid, level: fighterLv, stars: fighterStar, fightValue })
  }
  updatePasslist() {
    const { fighterRound = 0 } = this.challenge ?? {}
    return rowsOf(getSevenCelebrationFighter(fighterRound)?.fighterId).map(({ id }) => this.getPassFighterInfo(fighterRound, id))
  }
  /** Their leader, whom nobody may leave out; like all who are lent, he goes by a number below 0. */
  get leader() {
    return -(this.row?.showRoleId ?? 0)
  }
  /** Who stands where when the player prepares a fight: as last time, or their leader alone. */
  getPassOnLineData() {
    const { campId, list } = this.getLineConfig()
    if (list.includes(-this.leader)) return { campId, pids: list.map((tid) => -tid || 0) }
    const [row] = DB.ins.arrayingDB.getCampRankTab()
    const [first = 1] = (row?.position ?? '').split(';').map(Number)
    return { campId: row?.id ?? 1, pids: Array.from({ length: 9 }, (_, i) => (i + 1 === first ? this.leader : 0)) }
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
  /** What the player's place brings. */
  checkRankReward = () => bandAt(this.getPlaces(), this.bossInfo?.bossRank ?? 0)?.rankingReward ?? []
  getPlaces = () => rowsOf(getSevenCelebrationBossRank(this.boss?.rank ?? 0)?.id)
  getRewards = () => this.getPlaces().map(({ rank, rankingReward: reward }) => ({ rank, reward }))
  tellDamage = () => `我的伤害：${StringUtils.numberToShortString(this.bossDamage)}`

  // ---- Wishes

  /** What is wished for in a place. */
  checkSelectWish = (place: number) => valueAt(this.wishInfo?.selectList, place)
  getWishes = () =>
    rowsOf(getSevenCelebrationWish(this.roundOf(WISHES))?.id).flatMap(({ id: place, select }) =>
      select ? [{ place, select, thing: select.find(({ id }) => id === this.checkSelectWish(place)) }] : [],
    )
  /** Whether something is wished for in each place. */
  checkCanWish() {
    const isWhole = this.getWishes().every(({ thing }) => thing)
    if (!isWhole) tip('请选择祈愿道具！')
    return isWhole
  }
}
