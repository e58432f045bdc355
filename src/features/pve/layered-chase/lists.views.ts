/*
 * Holds the windows that list things by camp: first prizes, the ranking, what its places bring,
 * and whose turn is next. The first three are built by `ofCamp`, which keeps the chosen camp,
 * draws the row of camps and calls `turned` after opening and after a change of camp. A subclass
 * draws its own list from `this.camp`, or asks the server for it in `turned` and shows it when the
 * event arrives.
 */
import { TimeUtils } from '#base'
import { panel } from '#framework/live'
import { turn } from '#kit'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { countdown } from '#play'
import { DB, placesText, rowsOf } from '#state'
import { CommonRank } from '#windows/rank'
import { ChaseDeerFirstRewardViewUI, ChaseDeerNextPreViewUI, ChaseDeerRankRewardViewUI, ChaseDeerRankViewUI } from './layered-chase.layout'
import { getLszl, getLszlRank } from './layered-chase.store'
import { scoreWords } from './rules'

const db = DB.ins.chaseDeerDB
type Camps = Pick<InstanceType<typeof ChaseDeerFirstRewardViewUI>, 'listCamp'>

/** A window about one camp at a time: first about the one whose turn it is, or that it is told. */
const ofCamp = <UI extends InstanceType<typeof ChaseDeerFirstRewardViewUI | typeof ChaseDeerRankViewUI | typeof ChaseDeerRankRewardViewUI>>(
  Layout: new () => UI,
  isRed = (_camp: number) => false,
) =>
  class extends panel(Layout)<number | undefined> {
    override layer = MvcConst.TIP_LAYER
    protected camp = 0
    override onOpen(camp?: number) {
      // Set before the base class opens the window, so that whatever is drawn or asked for
      // meanwhile already finds the right camp. `??` falls back to the current camp if none is
      // given.
      this.camp = camp ?? db.camp
      super.onOpen(camp)
      this.turned()
    }
    /** What has to be asked for. */
    protected turned() {}
    override draw() {
      // All three layouts have a `listCamp`, but the compiler can't follow that through the
      // generic parameter, hence the cast.
      const { listCamp } = this.ui as Camps
      listCamp.dataSource = db.getCampList().map((camp) => ({
        camp,
        isShown: camp === this.camp,
        red: isRed(camp),
        tap: () => {
          if (camp === this.camp) return
          this.camp = camp
          turn(listCamp, () => this.turned())
        },
      }))
    }
  }

/**
 * `isCampRed` can be handed over bare because it is an arrow function kept in a field; an ordinary
 * method would lose its `this`.
 */
export class ChaseDeerFirstRewardView extends ofCamp(ChaseDeerFirstRewardViewUI, db.isCampRed) {
  static NAME = 'ChaseDeerFirstRewardView'
  override draw() {
    super.draw()
    this.ui.listReward.dataSource = db.getFirstRewardList(this.camp)
  }
}

export class ChaseDeerRankView extends ofCamp(ChaseDeerRankViewUI) {
  static NAME = 'ChaseDeerRankView'
  private rank!: CommonRank
  override init() {
    super.init()
    this.rank = new CommonRank(this.ui.rank)
    this.ui.btnReward.setClickHandler(() => mvc.open('ChaseDeerRankRewardView', this.camp))
  }
  override onOpen(camp?: number) {
    // Must come before the base's `onOpen`, which calls `turned` and so sends the request whose
    // answer is awaited here.
    mvc.on('CHASEDEER_RANK', this.show, this)
    super.onOpen(camp)
  }
  /**
   * Runs at opening and at each change of camp: the list goes back to its top and the ranking of
   * the new camp is asked for.
   */
  override turned() {
    this.ui.rank.list.scrollTo()
    ModuleMgr.chaseDeerModule.requestRankList(this.camp)
  }
  private show(list: Reply<'LSZL_GET_RANK_LIST'>['list'], camp: number) {
    if (camp !== this.camp) return // the player has gone on to another
    // Places are counted from the order of the list and replace a rank that an entry may bring
    // along, so the list has to arrive sorted.
    this.rank.setData({ list: list.map((one, i) => ({ ...one, rank: i + 1, words: scoreWords(one.score) })) })
    this.rank.showView()
  }
  override onDestroy() {
    // The window may be destroyed before `init` has made the ranking.
    this.rank?.destroy()
  }
}

export class ChaseDeerRankRewardView extends ofCamp(ChaseDeerRankRewardViewUI) {
  static NAME = 'ChaseDeerRankRewardView'
  override draw() {
    super.draw()
    const places = rowsOf(getLszlRank(getLszl(this.camp)?.rankId ?? 0)?.places)
    // A row's `rank` holds the first and last place it covers; with a single number, `last` is
    // undefined.
    this.ui.listReward.dataSource = places.map(({ rank: [first = 0, last], reward }) => ({ rank: placesText(first, last), items: reward }))
  }
}

/** Whose turn comes next, and when. */
export class ChaseDeerNextPreView extends panel(ChaseDeerNextPreViewUI) {
  static NAME = 'ChaseDeerNextPreView'
  override layer = MvcConst.TIP_LAYER
  override draw() {
    const { ui } = this
    const { nextCamp = 0 } = db.info ?? {}
    // The same camp cells as elsewhere, but just to look at: the next camp is marked and a tap
    // does nothing.
    ui.listCamp.dataSource = db.getCampList().map((camp) => ({ camp, isShown: camp === nextCamp, red: false, tap: () => {} }))
    ui.campIcon.skin = nextCamp > 0 ? `common_json.camp_${nextCamp}` : ''
    // Without a next camp, or a name for it, the line says that more is to come.
    ui.txtCamp.text = `下期轮转：${DB.ins.newRoleDB.nameDic[nextCamp] ?? '敬请期待'}`
    countdown(ui.txtTime, db.end, (left) => `剩余时间：${TimeUtils.format4(left)}`)
  }
}
