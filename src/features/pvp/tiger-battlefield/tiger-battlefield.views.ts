import { StringUtils, TimeUtils } from '#base'
import { picturesOf } from '#battle/battle.tables'
import { showFigure } from '#battle/scene/panel-figure'
import { drawItem } from '#cells/draw-item'
import { drift } from '#cells/drift'
import { film } from '#cells/films'
import { PASS } from '#features/commerce/battle-pass/kinds'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { countdown, tellItem } from '#play'
import { Setup } from '#res'
import { DB, GD, PC } from '#state'
import { HIGHEST, LOOKED, SHOP } from './rules'
import { type Best, drawBest, TigerBattleViewUI } from './tiger-battlefield.layout'
import { getTigerBattle, type Place } from './tiger-battlefield.store'

const db = DB.ins.tigerBattleDB
const module = ModuleMgr.tigerBattleModule
const HELP = 115_001
const TRACK = 500
const SEATS = 20
const PODIUM = 3
/** Screens with so little above and below the design. */
const SHORT = 50
const green = (words: string) => `<font color="#71d4a0">${words}</font>`
const bestOf = (place: Place | undefined, rank: number): Best =>
  place
    ? {
        rank: place.rank,
        head: place.head,
        name: place.playerName,
        server: place.serverName,
        rises: db.getGradeStateByRank(place.rank) > 0,
      }
    : { rank, name: db.top23List ? '虚位以待' : '', server: '', rises: false }

/** The pass, its keeper, and those who hurt him most. */
export class TigerBattleView extends panel(TigerBattleViewUI) {
  static NAME = 'TigerBattleView'
  static ID = PC.TIGER_BATTLE
  override lv = MvcConst.VIEW_LV
  override init() {
    super.init()
    const { ui } = this
    drift(ui.emberBox, { skin: 'arena_json.ember', count: 22, pace: [0.3, -8], sway: 18, size: [0.6, 1.2], area: [-60, 0, 780, 900] })
    for (const [i, item] of this.podium.entries()) item.blockBox.skin = `rank_json.rank_step${(i + 1) as 1 | 2 | 3}`
    ui.btnGo.setClickHandler(module.sendChallenge)
    ui.btnRank.setClickHandler(() => mvc.open('TigerBattleCommonRankView'))
    ui.btnReward.setClickHandler(() => mvc.open('TigerBattleRankRangeView'))
    ui.btnRecord.setClickHandler(() => mvc.open('TigerBattleRecordView'))
    ui.btnPass.setClickHandler(() => mvc.open('BattlePassView', PASS.tiger))
    ui.btnShop.setClickHandler(() => mvc.open('ShopMainView', SHOP))
    ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.btnAddTips.setClickHandler(() => mvc.open('IncomeTipsView'))
    ui.rewardBox.setClickHandler(() => this.takeDaily())
  }
  private get podium() {
    const { item_1, item_2, item_3 } = this.ui
    return [item_1, item_2, item_3]
  }
  override onOpen() {
    super.onOpen()
    mvc.on('TIGER_BATTLE_CHANGE_GRADE', this.tellGrade, this)
    module.sendSelfInfo()
  }
  private tellGrade(direction: number) {
    if (!DB.ins.isInBattleScene) mvc.open('TigerBattleRankResultView', direction) // it is told again after the fight
  }
  private takeDaily() {
    if (db.canGetDailyReward()) module.sendDailyReward()
    else if (db.finishGetDailyReward() && !db.isActPrivilege()) {
      ModuleMgr.settingModule.saveClient(LOOKED, 1)
      mvc.open('TigerBattlePrivilegeView')
    } else if (!db.finishGetDailyReward()) {
      const [prize] = db.gradeRow()?.reward4 ?? []
      if (prize) tellItem(prize)
    }
  }
  private drawDaily() {
    const { ui } = this
    const offers = db.finishGetDailyReward() && !db.isActPrivilege()
    const isOpen = db.canGetDailyReward()
    ui.cCount.text = `${db.challengeRewardProgress}/${db.daily + Number(offers)}`
    ui.dailyRewardBg.skin = db.finishGetBaseDailyReward() ? 'tigerBattle_json.battle_day_reward2' : 'tigerBattle_json.battle_day_reward'
    film(ui.effBox, 'ready', isOpen ? 'UI1089_1' : '', { scale: 1.4 })
    ui.dailyRed.visible = isOpen || (offers && !Number(ModuleMgr.settingModule.getValue(LOOKED)))
  }
  override draw() {
    const { ui } = this
    const { info, top23List = [] } = db
    const row = db.gradeRow()
    countdown(
      ui.timeLabel,
      info?.endTime ?? 0,
      (left) => `本轮剩余时间：<font color="#8DF0B7">${TimeUtils.format5(left)}</font>`,
      info ? '本轮已结束' : '',
    )
    for (const [i, item] of this.podium.entries()) drawBest(item, bestOf(top23List[i], i + 1))
    const rest = top23List.slice(PODIUM)
    ui.list.dataSource = Array.from({ length: Math.max(SEATS, rest.length) }, (_, i) => bestOf(rest[i], i + PODIUM + 1))
    ui.btnReward.redDot.visible = db.showRewardRp()
    ui.btnPass.visible = db.hasPass()
    ui.btnPass.redDot.visible = db.showBattlePassRp()
    ui.myRank.text = info ? String(info.rank || '未上榜') : ''
    ui.damageValue.text = StringUtils.numberToShortString(info?.damage ?? 0)
    ui.proBar.width = Math.max(1, (TRACK * (db.grade - 1)) / (HIGHEST - 1))
    const marks = [ui.grade1, ui.grade2, ui.grade3, ui.grade4, ui.grade5, ui.grade6, ui.grade7]
    for (const [i, mark] of marks.entries()) mark.gray = i >= db.grade
    if (!row) return
    const [from = 0, to = 0] = getTigerBattle(info!.battlefieldId)?.level ?? []
    ui.levelLabel.text = `等级范围：${green(`${from}-${to}级`)}`
    ui.battleLabel.text = row.name
    const [first, last = first] = row.range1
    ui.raiseLabel.text = first ? `第${first}名~第${last}名 轮末晋升` : '已至最高段位'
    ui.goodeRate.text = `+${db.bonusText(db.grade)}`
    ui.nextGoodeRate.text = db.gradeRow(db.grade + 1) ? `+${db.bonusText(db.grade + 1)}` : '已达到最高'
    showFigure(ui.boneBox, picturesOf(row.boss).figure, {
      dir: GD.SW,
      size: Setup.hpx < SHORT ? 1.28 : 1.5, // else the bars would hide his head
    })
    drawItem(ui.itemCell, row.reward4[0])
    this.drawDaily()
  }
}
