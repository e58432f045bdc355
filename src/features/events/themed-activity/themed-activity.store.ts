import { ImgUrlUtil } from '#cells/img-url-util'
import { CookieUtils } from '#media'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, inOrder, offer, runningEvent, shortOf, yuanOf } from '#play'
import { DB, type Item, PC, rowsOf, valueAt } from '#state'
import * as tables from './themed-activity.tables'

type Info = Reply<'SUBJECT_ACTIVITY_INFO'>
const DAY = 86_400
/** What lies in a box: of type 2 is what the player has chosen. */
export const CHOSEN = 2
const SEEN = 'subjectAct_onceRed'
/** The stages of a chapter. */
const tiersOf = (chapter: number) => rowsOf(tables.getSubjectActivityAssistC(chapter)?.tier).map(({ id }) => id)
const module = () => ModuleMgr.subjectActModule

/** A feast under a theme of its own, tab by tab. */
export class SubjectActDB {
  id = 0
  info?: Info
  /** The road wasn't looked at today. */
  onceRed = false

  /** Takes what is new of it. */
  know(news: Partial<Info>) {
    this.info = { ...this.info, ...news } as Info
    mvc.send('SUBJECT_ACT_INFO')
  }
  /** The theme that runs, with the rows of its tabs. */
  getCurTab = () => tables.getSubjectActivity(this.id)

  /** How long it still lasts, in seconds. */
  getActResTime = () => Math.max(0, DB.ins.activityNewDB.endOf(PC.SUBJECT_ACT) - DB.ins.serverTimeDB.nowServerSecond)

  // ---- Lucky bags

  private get bags() {
    return tables.getSubjectActivityFD(this.getCurTab()?.subId1 ?? 0)
  }
  getKinds = () => rowsOf(this.bags?.type).map(({ id: kind, ...row }) => ({ kind, ...row }))
  getPrizes = (kind: number) => rowsOf(tables.getSubjectActivityFDLib(this.bags?.type[kind]?.lib ?? 0)?.subId)
  checkFDRed = () => this.getKinds().some(({ cost }) => !shortOf(cost.slice(0, 1)))
  /** What was in them, the latest first. */
  getBagRecords = () =>
    (this.info?.luckyBagRecord ?? [])
      .map((text) => text.split('_').map(Number) as [kind: number, id: number, time: number])
      .sort((a, b) => b[2] - a[2])
      .map(([kind, id, time]) => ({ item: this.getPrizes(kind).find((one) => one.id === id)?.reward[0], time }))

  // ---- Boxes

  get boxes() {
    const { boxId = 0, cost = [] } = tables.getSubjectActivityBox(this.getCurTab()?.subId2 ?? 0) ?? {}
    const { select = [], subId = {} } = tables.getSubjectActivityBoxLib(boxId) ?? {}
    return { cost: cost.slice(0, 1), select, subId }
  }
  get chosen(): Item | undefined {
    return this.boxes.select.find(({ select }) => select === this.info?.boxSelectId)
  }
  getBoxLocationInfo = (location: number) => this.info?.boxLocationValue.find(({ key }) => key === location)
  private inBox(id: number): Item | undefined {
    const { type, reward = [] } = this.boxes.subId[id] ?? {}
    return type === CHOSEN ? this.chosen : reward[0]
  }
  /** On the shelf the great prize stands for itself, however many of it there were. */
  private onShelf(id: number): Item | undefined {
    const item = this.inBox(id)
    return item && this.boxes.subId[id]?.type === CHOSEN ? { id: item.id, num: 1 } : item
  }
  /** One for each place; nothing: it is still closed. */
  getBoxes = () =>
    rowsOf(this.boxes.subId).map(({ id: place }) => {
      const found = this.getBoxLocationInfo(place)
      return { place, item: found && this.onShelf(found.value), isOpen: !!found }
    })
  /** What was chosen has come out of its box: it can't be changed any more. */
  checkGetedSelectReward = () =>
    !!this.chosen && !!this.info?.boxLocationValue.some(({ value }) => this.boxes.subId[value]?.type === CHOSEN)
  checkBoxRed = () => !shortOf(this.boxes.cost) && this.getBoxes().some(({ isOpen }) => !isOpen)
  getBoxRecords = () =>
    (this.info?.boxRecord ?? [])
      .map((text) => text.split('_').map(Number) as [id: number, time: number])
      .sort((a, b) => b[1] - a[1])
      .map(([id, time]) => ({ item: this.inBox(id), time }))

  // ---- A road of fights

  get road() {
    return tables.getSubjectActivityAssist(this.getCurTab()?.subId3 ?? 0)?.chapter ?? []
  }
  getInitTierId = (chapterId: number) => tiersOf(chapterId)[0] ?? 0
  /** The stage that is to be fought next; of chapter 0: the road is cleared. */
  getCurAssistChapterInfo() {
    const { road } = this
    const { key: chapter = 0, value: tier = 0 } = this.info?.assistChapterThrough ?? {}
    const beginOf = (chapterId = 0) => ({ chapterId, tier: this.getInitTierId(chapterId) })
    if (chapter <= 0) return beginOf(road[0])
    if (tiersOf(chapter).includes(tier + 1)) return { chapterId: chapter, tier: tier + 1 }
    return beginOf(road.includes(chapter + 1) ? chapter + 1 : 0)
  }
  isCleared(chapterId: number) {
    const next = this.getCurAssistChapterInfo().chapterId
    return !!this.info && (!next || next > chapterId)
  }
  /** What whole chapters bring. */
  getChapters = (lead = () => {}) =>
    this.road.map((chapterId) => {
      const { name = '', chapterAward = [] } = tables.getSubjectActivityAssistC(chapterId) ?? {}
      const claimed = !!this.info?.assistChapterReward.includes(chapterId)
      const claim = () => module().requestReceiveChpaterReward(chapterId)
      return {
        chapterId,
        name,
        ...goal({ items: chapterAward, value: Number(this.isCleared(chapterId)), target: 1, claimed, claim, lead }),
      }
    })
  checkChapterReward = (chapterId: number) => anyToTake(this.getChapters().filter((one) => one.chapterId === chapterId))
  checkChapterRewardAll = () => anyToTake(this.getChapters())
  checkChapterRed = () => this.onceRed && !!this.getCurAssistChapterInfo().chapterId
  /** `seen`: the player has just looked at the road. */
  updateOnceRed(seen: boolean) {
    const { serverTimeDB, playerInfo } = DB.ins
    const name = `${SEEN}${playerInfo.playerId}`
    const midnight = serverTimeDB.getOpenServerTimeEnd(serverTimeDB.getNowDayTime() - 1)
    if (seen) CookieUtils.SetCookie(name, SEEN, 1000 * (midnight - serverTimeDB.nowServerSecond))
    this.onceRed = !seen && !CookieUtils.getCookie(name)
  }

  // ---- Tasks: of group 2 are those of each day

  /** How far a task has come. */
  getTaskInfo = (id: number) => this.info?.taskSchedule.find(({ key }) => key === id)
  getTaskTabs = (group: number) => {
    const tasks = rowsOf(tables.getSubjectActivityTask(this.getCurTab()?.subId4 ?? 0)?.subId).filter((one) => one.group === group)
    const rows = tasks.map(({ id, taskType, need, award }) => {
      const value = this.getTaskInfo(id)?.value ?? 0
      const { str: name, cfg } = DB.ins.taskDB.getTaskState(taskType, value, need)
      const claimed = !!this.info?.taskReward.includes(id)
      const claim = () => module().requestReceiveTaskReward(id)
      return {
        name,
        rate: `${value}/${need}`,
        ...goal({ items: award, value, target: need, claimed, claim, way: cfg?.system?.[0]?.system }),
      }
    })
    return inOrder(rows)
  }
  checkTaskRewardAllByType = (group: number) => anyToTake(this.getTaskTabs(group))
  checkTaskRewardAll = () => [1, 2].some(this.checkTaskRewardAllByType)

  // ---- Packs

  private get packs() {
    return tables.getSubjectActivityGift(this.getCurTab()?.subId5 ?? 0)?.subId
  }
  /** How often a pack can still be bought. */
  getShopResBuyTimes = (id: number) => Math.max(0, (this.packs?.[id]?.times ?? 0) - valueAt(this.info?.buyGiftTimes, id))
  getShopTabs = () => {
    const rows = rowsOf(this.packs).map(({ id, reward, chargeId, currency: [price], type, times }) => {
      const left = this.getShopResBuyTimes(id)
      const row = offer({
        items: reward,
        left: type ? left : undefined,
        price: chargeId || (price ? [price] : 0),
        take: () => module().requestGiftBuy(id),
        labels: { take: '免费', ...(chargeId && { open: `${yuanOf(chargeId)}元` }) },
      })
      const limit = type ? `${type === 2 ? '每日' : '总'}限购${left}/${times}次` : ''
      return { limit, coin: !chargeId && price ? ImgUrlUtil.getMiddleItemById(price.id) : undefined, ...row }
    })
    return inOrder(rows)
  }
  checkFreeGift = () => anyToTake(this.getShopTabs())

  // ---- Seven days

  /** The first one of the feast is 1. */
  getLoginDay() {
    const { openType, openTime } = runningEvent(PC.SUBJECT_ACT) ?? {}
    const { activityNewDB, serverTimeDB } = DB.ins
    return 1 + Math.floor((serverTimeDB.nowServerSecond - activityNewDB.getOpenTime(openType, openTime)) / DAY)
  }
  getDays = () =>
    rowsOf(tables.getSubjectActivityLogin(this.getCurTab()?.subId6 ?? 0)?.days).map(({ id: day, award }) => {
      const claimed = !!this.info?.loginRewards.includes(day)
      const claim = () => module().requestLoginReward(day)
      return { day, ...goal({ items: award.slice(0, 1), value: this.getLoginDay(), target: day, claimed, claim }) }
    })
  checkLoginRewardAll = () => anyToTake(this.getDays())
}
