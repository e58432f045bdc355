/*
 * Feeds the legion war's report panels. Chests, achievements and keep records are drawn from the
 * shared battle store, while logs, pairings and ranks are requested from the server, again
 * whenever LEGION_BATTLE_INFO is sent. Replies for logs and pairings are kept on the view and
 * drawn if it is still open, so their draw methods must also cope with having no answer yet.
 * Drawing turns the raw data into the finished strings and callbacks that the cells expect.
 */
import { StringUtils, TimeUtils } from '#base'
import { tellNone } from '#cells/places'
import { CommonRankCell, type RankRow } from '#cells/rank-cell'
import { panel } from '#framework/live'
import { Image } from '#kit'
import { ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { countdown, goal, inOrder } from '#play'
import { set } from '#set'
import { DB, placesText, plain, tip } from '#state'
import { CommonRewardRankWin } from '#windows/rank'
import { getLegionHegemonyBox, legionHegemonyRankRows } from './legion-battle.tables'
import * as layouts from './reports.layout'
import { PERSONAL, TOGETHER, VICTORY } from './rules'

const db = DB.ins.legionBattleDB
const module = ModuleMgr.legionBattleModule
const colored = StringUtils.getColorHtmlString
/**
 * Hex colours without the leading #, as getColorHtmlString is given them. THEIRS also colours a
 * failed assault.
 */
const OURS = '4483a8'
const THEIRS = 'b64747'
const GOOD = '4c8b72'
const REPLAYS = 5
const timeText = (time: number) => TimeUtils.dateFormat('yyyy-MM-dd hh:mm:ss', time)

/** Chests that a war has left to the legion. */
export class LegionBattleRewardView extends panel(layouts.legionBattleRewardViewUI) {
  static NAME = 'LegionBattleRewardView'
  override onOpen() {
    super.onOpen()
    mvc.on('LEGION_BATTLE_BOX', this.leave, this)
  }
  /** The next war has begun. */
  private leave() {
    // The event alone is no reason to close: while boxInfo still holds chests, the view stays.
    if (!db.boxInfo.length) this.close()
  }
  /**
   * boxRed tells whether the player may still take a chest. Without it no request is sent and a
   * tip is shown instead.
   */
  private take(key: number) {
    if (db.boxRed) module.getBoxReward(key)
    else tip('已经领取过')
  }
  override draw() {
    const { ui } = this
    ui.title.text = db.boxFlag === VICTORY ? '胜利宝箱' : '失败宝箱'
    countdown(ui.timeLb, db.due, (left) => `领取宝箱剩余时间：${colored(TimeUtils.format5(left), GOOD)}`)
    // The war's outcome picks the table row, and a chest's value is an index into that row's `id`
    // list. Only chests with a player's name get a prize, so the content of an untaken one isn't
    // given away.
    const prizes = getLegionHegemonyBox(db.boxFlag)?.id
    ui.list.dataSource = db.boxInfo.map(({ key, value, valueStr: playerName }) => ({
      prize: playerName ? prizes?.[value]?.reward[0] : undefined,
      playerName,
      // A name means that the chest is taken, so tapping it does nothing. Otherwise its key is
      // claimed.
      tap: () => void (playerName || this.take(key)),
    }))
  }
}

/**
 * Must stand in the order of the layout's tabs, 个人 then 军团, because the selected index is looked
 * up here.
 */
const TYPES = [PERSONAL, TOGETHER]
export class LegionBattleAchieveView extends panel(layouts.legionBattleAchieveUI) {
  static NAME = 'LegionBattleAchieveView'
  override init() {
    super.init()
    this.ui.tab.selectHandler = () => this.ui.list.scrollTo(0)
  }
  override onOpen() {
    super.onOpen()
    module.getAchieveInfo()
  }
  override draw() {
    const { tab, list } = this.ui
    // Marks both tabs, not just the selected one, so a reward waiting under the other is noticed.
    for (const [i, type] of TYPES.entries()) tab.items[i]!.showPoint = db.checkAchieve(type)
    // The fallback covers an index outside the list, such as -1 when no tab is selected.
    const type = TYPES[tab.selectedIndex] ?? PERSONAL
    // One count per type is held against each row's own target.
    const value = db.countOf(type)
    // goal() is spread last and adds the fields that depend on progress. claim keeps the row's own
    // kind and id, so it still fits after inOrder has moved the rows.
    const rows = db.achievements(type).map(({ id, num: target, award: items, sce, claimed, type: kind }) => ({
      des: StringUtils.formate(sce, null, target),
      value,
      target,
      ...goal({ items, value, target, claimed, claim: () => module.getAchieve(kind, id) }),
    }))
    list.dataSource = inOrder(rows)
  }
}

type Log = Reply<'GROUP_HEGEMONY_FIGHT_LOGS'>['data'][number]
/** Blue is the player's own legion, red the other one. */
const sentence = ({ groupId, playerName, defPlayerName, isWin, addStar, groupName, allStar, merit }: Log) => {
  // groupId is the attacker's legion. If it is the player's, the sentence says 我方 and the attacker
  // is blue, the defender red; for an enemy's attack the word and both colours swap.
  const isOwn = groupId === DB.ins.armyDB.legionId
  const [side, own, other] = isOwn ? ['我方', OURS, THEIRS] : ['敌方', THEIRS, OURS]
  return [
    `${side}军团成员${colored(plain(playerName), own)}挑战${colored(plain(defPlayerName), other)}据点${isWin ? '失败' : '成功'}`,
    `获得${addStar}颗星星和挑战战绩${merit}点`,
    `${side}军团${colored(plain(groupName), own)}当前星数为${allStar}`,
  ].join('，')
}
const OWN_LOGS = 1
export class LegionBattleLogView extends panel(layouts.legionBattleLogUI) {
  static NAME = 'LegionBattleLogView'
  /**
   * Undefined until the first reply. draw tells this apart from a reply without entries, so the
   * empty notice doesn't flash while waiting.
   */
  private logs?: Reply<'GROUP_HEGEMONY_FIGHT_LOGS'>
  override init() {
    super.init()
    this.ui.tabs.selectHandler = () => this.ui.list.scrollTo(0)
  }
  override onOpen() {
    // Cleared before super.onOpen, so that opening again doesn't start with the logs of last time.
    this.logs = undefined
    mvc.on('LEGION_BATTLE_INFO', this.ask, this) // somebody has fought meanwhile
    super.onOpen()
    this.ask()
  }
  private ask() {
    MsgFun.group_GroupHegemonyFightLogs((logs) => {
      this.logs = logs
      // The reply may arrive after the view was closed; then it is stored but not drawn.
      if (this.isOpen) this.draw()
    })
  }
  override draw() {
    const { tabs, list, noneBox } = this.ui
    const { data = [], myData = [] } = this.logs ?? {}
    const logs = tabs.selectedIndex === OWN_LOGS ? myData : data
    tellNone(noneBox, this.logs && !logs.length ? '暂无军团争霸日志' : '')
    // Turns the server's order round. reverse() works in place, here on the new array that map
    // returned; on the stored reply it would flip the order with every draw.
    list.dataSource = logs.map((log) => ({ text: sentence(log), time: timeText(log.fightTime) })).reverse()
  }
}

/** Who holds a keep, and who has tried to take it. */
export class LegionBattleRecordView extends panel(layouts.legionBattleRecordViewUI)<string> {
  static NAME = 'LegionBattleRecordView'
  override draw() {
    const { ui } = this
    // The view's param says which keep is meant. If the store has none for it, the defaults give
    // an empty line-up, a power of 0 and the notice that nobody has attacked.
    const { playerName: holder = '', lineup = [], skins = [], fightValue = 0, record = [] } = db.keepOf(this.param) ?? {}
    ui.powerLb.text = `战力：${StringUtils.numberToShortString(fightValue)}`
    // Skins come in a list of their own and are matched by the hero's key; a hero without one gets
    // undefined.
    ui.defList.dataSource = lineup.map((hero) => ({ lineupData: hero, skinData: skins.find(({ key }) => key === hero.key) }))
    tellNone(ui.noneBox, record.length ? '' : '暂无挑战记录')
    // An assault without a pkId gets no replay, and the cell then hides its button. The holder's
    // name is captured here because a record names only its attacker.
    ui.list.dataSource = record.map(({ pkId, playerName, fightValue: power, fightTime, isWin, fightPartnerInf }) => ({
      player: `挑战者：${playerName}`,
      power: `战力：${power}`,
      time: timeText(fightTime),
      result: isWin === 1 ? colored('挑战成功', GOOD) : colored('挑战失败', THEIRS),
      heroes: fightPartnerInf.map((lineupData) => ({ lineupData })),
      replay: pkId ? () => ModuleMgr.battleNewModule.requestReplayBattle(REPLAYS, pkId, 1, [playerName, holder]) : undefined,
    }))
  }
}

type Pair = Reply<'GROUP_HEGEMONY_PAIRS'>['pairs'][number]
/**
 * An empty server stays empty instead of turning into "[]", and a rank of 0 or none reads
 * "军团排名：未上榜".
 */
const told = ({ name, server, rank }: Pair['left']) => ({ name, server: server && `[${server}]`, rank: `军团排名：${rank || '未上榜'}` })
const toldPair = ({ left, right }: Pair) => ({ left: told(left), right: told(right) })
/** Who fights whom in this war. */
export class LegionBattlePreView extends panel(layouts.legionBattlePreViewUI) {
  static NAME = 'LegionBattlePreView'
  private pairs?: Pair[]
  override onOpen() {
    mvc.on('LEGION_BATTLE_INFO', this.ask, this) // the next war has begun
    super.onOpen()
    this.ask()
  }
  private ask() {
    MsgFun.group_GroupHegemonyPairs(({ pairs }) => {
      this.pairs = pairs
      if (this.isOpen) this.draw()
    })
  }
  override draw() {
    const { mine, list, noneBox } = this.ui
    const own = DB.ins.armyDB.legionId
    const pair = this.pairs?.find(({ left, right }) => left.id === own || right.id === own)
    mine.visible = !!pair
    // Before the first reply neither the own match nor the notice is shown, since it isn't known
    // yet whether the legion takes part.
    tellNone(noneBox, this.pairs && !pair ? '本军团未参与本次争霸' : '')
    // The player's legion is drawn on the left: if it came as `right`, the sides are swapped in a
    // new object, and the stored pair stays as it was.
    if (pair) layouts.drawPair(mine, toldPair(pair.left.id === own ? pair : { left: pair.right, right: pair.left }))
    // Compares by identity, which leaves out just the own match. Without one, `pair` is undefined
    // and all matches stay.
    list.dataSource = (this.pairs ?? []).filter((one) => one !== pair).map(toldPair)
  }
}

/** One place; a star stands beside its merit. */
class LegionBattleRankCell extends CommonRankCell {
  /**
   * Added once for each cell and afterwards only shown or hidden. The initializer runs after the
   * base constructor, which must have set `ui` by then.
   */
  private readonly star = this.ui.ac(set(new Image('legionBattle_json.lgb_star1'), { x: 422, y: 47, width: 28, height: 28 }))
  protected override showPlayer(row: RankRow) {
    super.showPlayer(row)
    this.star.visible = true
  }
  /**
   * An empty place has no merit, so the star has to go too; showPlayer brings it back when the
   * cell gets a player again.
   */
  protected override showNull(row: RankRow) {
    super.showNull(row)
    this.star.visible = false
  }
}
export class LegionBattleRankWin extends CommonRewardRankWin {
  static override NAME = 'LegionBattleRankWin'
  override setItemRender() {
    this.ui.roleRank.list.itemRender = LegionBattleRankCell
  }
  override onOpen(param?: unknown) {
    mvc.on('LEGION_BATTLE_INFO', this.getInfo, this)
    super.onOpen(param)
  }
  override getInfo() {
    // The board is as long as the reward table reaches: the upper end of the last row's range less
    // one, so 101 gives 100. Without rows it is 0.
    const len = (legionHegemonyRankRows().at(-1)?.rankingRange[1] ?? 1) - 1
    MsgFun.group_GroupHegemonyRankInfo(({ ranks }) => {
      // The reply's `rank` is the merit and is renamed to score. The place is the index plus one,
      // so it rests on the server sending the best first. extend packs three values: fashion 3,
      // sex 1 and server S2 give "3-1-S2".
      const list = ranks.map(({ rank: score, extend1: server, fashionId: fashion, sex, ...one }, i) => ({
        ...one,
        rank: i + 1,
        score,
        fashion,
        sex,
        extend: server && [fashion, sex, server].join('-'),
      }))
      this.rank.setData({ list, len, str: '战绩：' })
      this.rank.showView({ str: '我的排名', id: DB.ins.playerInfo.playerId })
    })
  }
  override setRankData() {
    const { list, tipLb } = this.ui.rewardRank
    tipLb.text = '活动结束后，奖励通过邮件发放'
    list.dataSource = legionHegemonyRankRows().map(({ rankingRange, reward }) => ({ rank: placesText(...rankingRange), items: reward }))
  }
}
