/*
 * Joins the celebration's server messages, its store and its two kinds of fight. Replies mostly
 * enter the shared `db` through `know`, which assigns the news and sends a notice naming the part
 * that changed; the pages draw from that store and call the module when tapped. Two claims write
 * into the store in place and then send a notice. The store must be published and the module built
 * before the views load, because the views read both as soon as they are evaluated.
 */
import '#features/events/activity-control/activity-control.module'
import { BattleType } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { fights } from '#battle/kinds'
import { damageNews, toldOf } from '#features/world/activity-boss/activity-boss.store'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { Draw, GlobalFuc, keepEvent, prepareFight } from '#play'
import { countUp, DB, PC } from '#state'
import './celebration.messages'
import { FUNCTIONS, LOGIN, SevenDaysCeleDB, SHOP, STAGES } from './celebration.store'
import { SevenDaysCeleRedPoint } from './red-points'

declare module '#names' {
  interface Notices {
    /** Anything has changed; the others tell of one page. */
    SEVENDAYSCELE_INFO: []
    SEVENDAYSCELE_TASK: []
    SEVENDAYSCELE_SHOP: []
    SEVENDAYSCELE_BOSS: []
    /** A page has something to take, or no longer. */
    SEVENDAYSCELE_RED: [page: number]
    /** A stage has been won. */
    SEVENDAYSCELE_PASS: []
  }
  interface Modules {
    sevenDaysCeleModule: SevenDaysCeleModule
  }
  interface Stores {
    sevenDaysCeleDB: SevenDaysCeleDB
  }
  interface Views extends Record<(typeof views)[number], undefined> {
    /** The stage. */
    SevenDaysPassWin: number
    SevenDaysBossRankWin: undefined
  }
}
/** The main one, then those to which its lanterns lead. */
export const views = [
  'SevenDaysCeleMainView',
  'SevenDaysLoginWin',
  'SevenDaysTaskWin',
  'SevenDaysShopWin',
  'SevenDaysPassView',
  'SevenDaysBossView',
  'SevenDaysWishView',
] as const
/**
 * Kept apart from `views`, because the main view picks a page by its position there: page 3 is the
 * entry at index 3, 'SevenDaysShopWin'. A name put in the middle of that list would shift the
 * pages behind it.
 */
const windows = ['SevenDaysPassWin', 'SevenDaysBossRankWin'] as const
// The dynamic import lets the views import `views` from here and still find the store and the
// module set when they run.
mvc.later(() => import('./celebration.views'), PC.SEVEN_DAYS_CELE, ...Object.values(FUNCTIONS), ...views, ...windows)

const db = new SevenDaysCeleDB()
// The views keep a reference to this very object, so news must be assigned into it; a new store
// put here later would not reach them.
DB.ins.sevenDaysCeleDB = db
const { SEVEN_DAYS_CELE_PASS: STAGE, SEVEN_DAYS_CELE_BOSS: BEAST } = BattleType

// The function is looked up by page because the numbers do not run alike: page 4 is
// SEVEN_DAYS_CELE5, while page 6 is SEVEN_DAYS_CELE4.
fights.add(STAGE, {
  title: '七日庆典关卡战',
  func: db.checkFunc(STAGES),
  keepsLent: true,
  advice: '换一换上阵武将或站位，再来一战',
  home: () => mvc.open('SevenDaysPassView'),
})
// Registered before a reply has come, so what depends on the beast is wrapped in functions that
// read `db` when they are called.
fights.add(BEAST, {
  title: '七日庆典BOSS战',
  func: PC.SEVEN_DAYS_CELE6,
  editor: () => ({ favoured: { ...db.favoured, tell: () => mvc.open('ActBossAddWin', BEAST) } }),
  enemy: () => db.boss?.name,
  status: (_, damage) => ({ text: toldOf(damage) }),
  best: () => db.bossInfo?.bossDamage,
  // A fight that reports no damage counts as 0.
  news: ({ extraInfo, best }) => damageNews(extraInfo?.damage ?? 0, best),
  result: (entry) => mvc.open('ActBossSuccess', entry),
  home: () => mvc.open('SevenDaysBossView'),
})

/** Seconds in which the calendar says whether it is over: whoever asks after that is refused, and told so again and again. */
const PATIENCE = 3

export class SevenDaysCeleModule extends Module {
  /** The open screen lets a light wander over the wishes first. */
  readonly wish = new Draw<Reply<'SEVEN_CELEBRATION_WISH'>>(({ rewards }) => {
    GlobalFuc.showReward2(rewards)
    this.getWishInfo()
  })
  override init() {
    mvc.on('BATTLE_END', (ended) => {
      const { type, result, isRePlay, extraInfo } = ended as BattleCacheData
      // Replays are left out, so watching a victory again does not touch the progress.
      if (type === STAGE && result === 1 && !isRePlay) this.winStage(extraInfo?.challengerFinalScore)
    })
  }
  override takeServer = keepEvent(PC.SEVEN_DAYS_CELE, db, {
    at: { 'icon/900': { red: SevenDaysCeleRedPoint.checkAllTypeRedPoint, end: () => db.info?.endTime } },
    ask: () => this.getSevenDaysCeleInfo(),
    views: [...views, ...windows],
    on: ['TASK_INFO_UPDATE'],
    fights: [STAGE, BEAST],
    // With an end time of 1000 this gives 1003; while `info` is unknown it gives 3.
    due: () => (db.info?.endTime ?? 0) + PATIENCE, // it may have been prolonged
  })
  /**
   * The four requests do not wait for one another, and each reply fills a field of its own, so no
   * handler may count on another's data being there.
   */
  getSevenDaysCeleInfo() {
    MsgFun.sevencelebration_SevenCelebrationGetInfo((info) => db.know({ info }))
    this.getSevenDaysCeleTaskInfo()
    this.getSevenDaysCeleBossInfo()
    this.getWishInfo()
  }
  getLoginReward = (day: number) =>
    MsgFun.sevencelebration_SevenCelebrationReceiveLoginReward(day, ({ day: taken }) => {
      // Days count from 1 and the states from index 0, so taking day 3 sets
      // `loginRewardStates[2]`. The day comes from the reply, not from the request.
      if (db.info) db.info.loginRewardStates[taken - 1] = 1
      mvc.send('SEVENDAYSCELE_RED', LOGIN)
    })
  getSevenDaysCeleTaskInfo = () =>
    MsgFun.sevencelebration_SevenCelebrationGetTaskList((taskInfo) => db.know({ taskInfo }, 'SEVENDAYSCELE_TASK'))
  getSevenDaysCeleTaskReward = (task: number) =>
    MsgFun.sevencelebration_SevenCelebrationReceiveTaskReward(task, ({ taskId }) => {
      db.taskInfo?.preList.push(taskId)
      // The list was changed in place, so there is nothing to assign; the empty news just sends
      // the notice.
      db.know({}, 'SEVENDAYSCELE_TASK')
      this.getWishInfo() // tasks bring wishes
    })
  getSevenDayCeleExchange = (good: number) =>
    MsgFun.sevencelebration_SevenCelebrationExchange(good, ({ shopId }) => {
      if (!db.info) return
      // `countUp` works out the new tally for this good, and the other fields of `info` are
      // carried over. Without a known `info` the reply is dropped above.
      db.know({ info: { ...db.info, exchangeTimes: countUp(db.info.exchangeTimes, shopId) } }, 'SEVENDAYSCELE_SHOP')
    })
  seeShop() {
    // Once the flag is set no further notice goes out, until `drop` clears it.
    if (db.shopRed) return
    db.shopRed = true
    mvc.send('SEVENDAYSCELE_RED', SHOP)
  }

  /** Its fight tells how many are cleared now. */
  private winStage(checkpoint = db.passNum) {
    // The score of the fight is the new count of cleared stages: 5 makes `checkpoint` 5. A fight
    // without a score writes the known count back.
    if (db.info) db.info.checkpoint = checkpoint
    // Asked after the new count is in, since the sixth victory is what makes the chest ready.
    if (SevenDaysCeleRedPoint.checkCelePassRedPoint()) mvc.send('SEVENDAYSCELE_RED', STAGES)
    mvc.send('SEVENDAYSCELE_PASS')
  }
  getChapterReward = () =>
    MsgFun.sevencelebration_SevenCelebrationReceiveChapterReward((state) => {
      // The reply's fields are laid over the known ones; a `chapterReceiveState` above 0 is what
      // `getChest` reads as claimed.
      if (db.info) db.know({ info: { ...db.info, ...state } })
    })
  /** With the heroes whom the celebration lends; its leader is always among them. */
  toStage(stage: number) {
    // `fixedId` and the `pids` of `standing` share the numbering of lent heroes: leader 203 goes
    // as -203 in both.
    prepareFight(STAGE, stage, {
      fighterInfoList: db.updatePasslist(),
      fixedId: db.leader,
      standing: db.getPassOnLineData(),
      artifacts: db.getLineConfig().artList,
      btnFightFun: ModuleMgr.arrayingModule.becomeBattle,
    })
  }

  getSevenDaysCeleBossInfo = () =>
    MsgFun.sevencelebration_SevenCelebrationGetBossInfo((bossInfo) => db.know({ bossInfo }, 'SEVENDAYSCELE_BOSS'))
  toBeast = () => prepareFight(BEAST, db.boss?.monsterId)
  /**
   * The list goes straight to whoever asked and is not kept in the store.
   */
  getBossRankList = (show: (list: Reply<'SEVEN_CELEBRATION_GET_BOSS_RANK_LIST'>['list']) => void) =>
    MsgFun.sevencelebration_SevenCelebrationGetBossRankList(({ list }) => show(list))

  getWishInfo = () => MsgFun.sevencelebration_SevenCelebrationGetWishInfo((wishInfo) => db.know({ wishInfo }))
  chooseWish = (place: number, item: number) =>
    MsgFun.sevencelebration_SevenCelebrationSelectWish(place, item, (wishInfo) => db.know({ wishInfo }))
  makeWish = () =>
    this.wish.ask((back, refused) =>
      MsgFun.sevencelebration_SevenCelebrationWish(
        (won) => {
          // The new count is stored before `back` hands over the prize, so the page shows the wish
          // as spent while the light is still wandering.
          if (db.wishInfo) db.know({ wishInfo: { ...db.wishInfo, wishNum: won.wishNum } })
          back(won)
        },
        undefined,
        refused,
      ),
    )
}
ModuleMgr.sevenDaysCeleModule = new SevenDaysCeleModule()
