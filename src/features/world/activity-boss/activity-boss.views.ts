import { StringUtils } from '#base'
import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { fill } from '#cells/feast'
import { panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { DB, PC, tip } from '#state'
import { drawTimeLeft, prizeWin, TaskLine } from '#windows/prize-win'
import { damageRankWin, MAILED } from '#windows/rank'
import { ActBossAddWinUI, ActBossMainViewUI } from './activity-boss.layout'

const HELP = 860_001
const db = DB.ins.actBossDB
const module = ModuleMgr.actBossModule

export class ActBossMainView extends panel(ActBossMainViewUI) {
  static NAME = 'ActBossMainView'
  static ID = PC.ACT_BOSS
  override init() {
    super.init()
    fill(this.ui.airBox, 'spark')
    this.ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    this.ui.btnFight.setClickHandler(module.toFight)
  }
  override onOpen() {
    super.onOpen()
    module.getInfo()
    this.every(1000, () => this.leave())
  }
  /** The server alone says when he goes: it may be before the calendar does. */
  private leave() {
    if (!db.info || db.actBossOpen()) return
    this.close()
    tip('活动已结束')
  }
  override draw() {
    const { ui } = this
    const { funCfg, info, maxDamage } = db
    if (!funCfg || !info) return
    ui.bossImg.skin = `zhaomu/${funCfg.rid}.png`
    ui.nameLb.text = funCfg.name
    drawTimeLeft(ui.txtTime, info.endTime)
    ui.topList.dataSource = [1, 2, 3].map((rank) => ({
      rank,
      name: info.topThreeList.find((one) => one.rank === rank)?.name ?? '虚位以待',
    }))
    ui.txtBest.text = `本期最高伤害：${StringUtils.numberToShortString(maxDamage)}`
    const toBonus = () => mvc.open('ActBossAddWin', BattleType.ACT_BOSS)
    ui.roleList.dataSource = db.favoured.heroes.map((tid) => ({ tid, tap: toBonus }))
    ui.sides.dataSource = [
      { icon: 'actBoss_json.heroes', name: '加成', tap: toBonus },
      { icon: 'actBoss_json.rank', name: '伤害榜', tap: () => mvc.open('ActBossRankWin') },
      { icon: 'actBoss_json.reward', name: '奖励', tap: () => mvc.open('ActRankRewardWin', { tip: MAILED, list: db.getRewards() }) },
      { icon: 'actBoss_json.task', name: '任务', red: db.actBossTaskRed(), tap: () => mvc.open('ActBossTaskWin') },
    ]
  }
}

export class ActBossAddWin extends panel(ActBossAddWinUI)<number> {
  static NAME = 'ActBossAddWin'
  override isClickBlank = true
  override draw() {
    const { heroes = [], addAttr = [] } = fights.of(this.param).editor?.().favoured ?? {}
    this.ui.roleList.dataSource = heroes.map((tid) => ({ tid }))
    this.ui.attrList.dataSource = addAttr
  }
}

export class ActBossTaskWin extends prizeWin(TaskLine, {
  title: '挑战任务',
  end: () => db.info?.endTime,
  lines: db.getTaskList,
}) {
  static NAME = 'ActBossTaskWin'
}

export class ActBossRankWin extends damageRankWin({
  title: '伤害榜',
  ask: module.getRankList,
  best: () => db.maxDamage,
  places: db.getPlaces,
}) {
  static override NAME = 'ActBossRankWin'
}
