import { StringUtils } from '#base'
import { drawRate } from '#cells/goals'
import { headOf } from '#cells/head-cell'
import { ImgUrlUtil } from '#cells/img-url-util'
import { drawMedal } from '#cells/medal'
import { flames } from '#cells/shine'
import { CAMP_FIRE } from '#features/legion/home/home.pictures'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { GlobalFuc } from '#play'
import { getFighter } from '#play/players'
import { DB, GD, percentText, tip } from '#state'
import {
  type Fighter,
  type Layer,
  LegionJiaoFeiBuffUI,
  LegionJiaoFeiBuyUI,
  LegionJiaoFeiMainViewUI,
  LegionJiaoFeiRankViewUI,
  LegionJiaoFeiSweepUI,
} from './bandits.layout'
import { sendarmedRows } from './bandits.tables'

const db = DB.ins.legionJfDB
const module = ModuleMgr.legionJiaoFeiModule
const HELP = 511_001
const TIRED = '挑战次数不足'
const short = (damage: number) => StringUtils.numberToShortString(damage)

/** The bandits' lair: whoever holds its present layer, and those above and below. */
export class LegionJiaoFeiMainView extends panel(LegionJiaoFeiMainViewUI) {
  static NAME = 'LegionJiaoFeiMainView'
  private shown = -1
  override init() {
    super.init()
    const { ui } = this
    flames(ui.fireBox, CAMP_FIRE, [40, -40, 1.3], [680, -40, 1.3])
    ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.btnRank.setClickHandler(() => mvc.open('LegionJiaoFeiRankView'))
    ui.btnBuff.setClickHandler(() => mvc.open('LegionJiaoFeiBuff'))
    ui.btnAdd.setClickHandler(() => mvc.open('LegionJiaoFeiBuy'))
    ui.btnGo.setClickHandler(() => this.fight())
    ui.btnSweep.setClickHandler(() => (db.legionJfInfo?.bossDamage ? mvc.open('LegionJiaoFeiSweep') : tip('请先进行挑战')))
  }
  override onOpen() {
    this.shown = -1
    super.onOpen()
  }
  private fight() {
    if (!db.legionJfInfo) return
    if (db.getDailyAllCount() <= 0) tip('今日挑战次数已达上限')
    else if (db.getDailyCount() <= 0) mvc.open('LegionJiaoFeiBuy')
    else module.toFight()
  }
  private get layers() {
    const { layer = 0 } = db.legionJfInfo ?? {}
    return sendarmedRows().map(
      ({ id, icon }): Layer => ({
        id,
        icon: ImgUrlUtil.getMiddleItemById(icon),
        state: id < layer ? 'beaten' : id > layer ? 'locked' : 'now',
        tap: () => void (id === layer && this.fight()),
      }),
    )
  }
  override draw() {
    const { ui } = this
    const { legionJfInfo: info } = db
    const at = db.getCurSelectIndex()
    const row = sendarmedRows()[at] ?? sendarmedRows().at(-1) // once all have fallen
    const boss = getFighter(row?.icon ?? 0)
    if (!info || !row || !boss) return
    ui.bossImg.skin = `role/newbig/${boss.rid ?? boss.modelId}.png`
    ui.nameLb.text = `第${row.id}层  ${boss.name}`
    drawRate(ui, info.health, FULL)
    ui.rateLb.text = percentText(info.health / 100)
    ui.list.dataSource = this.layers
    if (this.shown !== at) ui.list.vMoveToIndex(at)
    this.shown = at
    ui.countLb.text = `今日挑战：${Math.max(0, db.getDailyCount())}/${db.getFreeCount() + info.haveBuyTimes}`
    ui.buffLb.text = `全族伤害加成：+${db.getAttrAddition(info.buffAddNum)}`
    ui.awardList.dataSource = row.award
    ui.btnGo.showPoint = db.checkJFRed()
  }
}
const FULL = 10_000

/** A question over a screen of the lair, which stays open after each yes. */
const question = <UI extends InstanceType<typeof LegionJiaoFeiBuyUI | typeof LegionJiaoFeiBuffUI>>(layout: new () => UI) =>
  class extends panel(layout) {
    override layer = MvcConst.TIP_LAYER
    override isClickBlank = true
    protected confirm() {}
    override init() {
      super.init()
      this.ui.btnOK.setClickHandler(() => this.confirm())
    }
  }

export class LegionJiaoFeiBuff extends question(LegionJiaoFeiBuffUI) {
  static NAME = 'LegionJiaoFeiBuff'
  protected override confirm() {
    if ((db.legionJfInfo?.buffAddNum ?? 0) >= db.getBuffMax()) tip('加成已达上限')
    else if (GlobalFuc.showTipsCcy(db.getBuffCost())) module.requestLegionJiaoFeiBuyBuff()
  }
  override draw() {
    this.ui.costImg.skin = ImgUrlUtil.getMiddleItemById(GD.Value_CCY)
    this.ui.costLb.text = `${DB.ins.ccy}/${db.getBuffCost()}`
  }
}
export class LegionJiaoFeiBuy extends question(LegionJiaoFeiBuyUI) {
  static NAME = 'LegionJiaoFeiBuy'
  protected override confirm() {
    if (!db.toBuy) tip('购买次数已经达到上限')
    else if (GlobalFuc.showTipsCcy(db.getPriceByCount())) module.requestLegionJiaoFeiBuyCount()
  }
  override draw() {
    this.ui.tips.text = `是否消耗${db.getPriceByCount()}玉币购买一次挑战次数?`
  }
}
export class LegionJiaoFeiSweep extends question(LegionJiaoFeiSweepUI) {
  static NAME = 'LegionJiaoFeiSweep'
  protected override confirm() {
    if (db.getDailyCount() <= 0 || db.getDailyAllCount() <= 0) tip(TIRED)
    else module.requestLegionJiaoFeiSweep()
  }
  override draw() {
    this.ui.tips.text = `确定按照上次的${db.legionJfInfo?.bossDamage ?? 0}伤害进行扫荡一次？`
  }
}

const PODIUM = [1, 2, 3] as const
export class LegionJiaoFeiRankView extends panel(LegionJiaoFeiRankViewUI) {
  static NAME = 'LegionJiaoFeiRankView'
  override isClickBlank = true
  override onOpen() {
    super.onOpen()
    module.requestLegionJiaoFeiRank()
  }
  private lineOf = (entry: (typeof db.legionJfRank)[number]): Fighter => {
    const mayWorship = entry.playerId !== DB.ins.playerInfo.playerId && !!db.legionJfInfo?.remainWorshipTimes
    const worship = mayWorship ? () => module.requestLegionJiaoFeiWorShip(entry.playerId) : undefined
    return { ...entry, damage: short(entry.damage), worship }
  }
  override draw() {
    const { ui } = this
    const { legionJfRank: all, myRankData: mine } = db
    ui.list.dataSource = all.map(this.lineOf)
    for (const place of PODIUM) {
      const entry = all[place - 1]
      headOf(ui[`headimg${place}`]).setDateByHead(entry?.playerHead, entry?.playerId ?? 0)
      ui[`headLab${place}`].text = entry?.playerName ?? (mine ? '虚位以待' : '')
    }
    const { rank = 0, playerName = '', damage = 0 } = mine ?? {}
    drawMedal(ui.imgRank, ui.rankLb, rank, mine ? undefined : '')
    ui.nameLab.text = playerName
    ui.damageLab.text = mine ? `累计伤害${short(damage)}` : ''
  }
}
