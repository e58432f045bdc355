import { StringUtils, TimeUtils } from '#base'
import { showFigure } from '#battle/scene/panel-figure'
import { drift } from '#cells/drift'
import { tellNone } from '#cells/places'
import { panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { GlobalFuc, getFighter } from '#play'
import { DB, GD, getDressUp, PC, tip } from '#state'
import { type Challenge, WarTempleFightViewUI, WarTempleMainViewUI, WarTempleRecordViewUI } from './war-temple.layout'
import { SEATS } from './war-temple.store'

const HELP = 980_001
const db = DB.ins.warTempleDB
const module = ModuleMgr.warTempleModule
const titleOf = (id = 0) => `title/${getDressUp(id)?.showRes}.png`

export class WarTempleMainView extends panel(WarTempleMainViewUI) {
  static NAME = 'WarTempleMainView'
  static ID = PC.WARTEMPLE
  override init() {
    super.init()
    const { ui } = this
    drift(
      ui.airBox,
      { skin: 'weather_json.cloud', count: 5, pace: [1.4, 0], size: [0.8, 1.6], alpha: 0.5, area: [-260, 60, 1240, 460] },
      { skin: 'weather_json.spark', count: 14, pace: [0.4, -2], sway: 18, size: [0.5, 1.1] },
    )
    ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    for (const seat of SEATS) ui[`roleItem${seat}`].boxTouch.setClickHandler(() => mvc.open('WarTempleFightView', seat))
  }
  override onOpen() {
    super.onOpen()
    module.requestInfo()
  }
  override draw() {
    const { ui } = this
    for (const seat of SEATS) {
      const { roleBox, imgTitle, nameBox, txtName } = ui[`roleItem${seat}`]
      const { showFighter = 0, dressUpId } = db.getNumWarTempleByIdx(seat) ?? {}
      const { wearPlayerId, wearPlayerName = '' } = db.getPlayerInfo(...db.getIdAndNum(seat)) ?? {}
      showFigure(roleBox, getFighter(showFighter)?.modelId, { dir: GD.ES, size: 1.5 })
      imgTitle.skin = titleOf(dressUpId)
      nameBox.visible = !!wearPlayerId
      txtName.text = wearPlayerName
    }
    ui.list.dataSource = db.getConditionList()
    ui.txtTimes.text = db.info ? `今日挑战次数：${db.info.times}` : ''
  }
}

export class WarTempleFightView extends panel(WarTempleFightViewUI)<number> {
  static NAME = 'WarTempleFightView'
  override isClickBlank = true
  override init() {
    super.init()
    const { tabTimes, btnRecord, btnFight } = this.ui
    tabTimes.selectHandler = (index) => {
      db.selectTimes = index + 1
    }
    btnRecord.setClickHandler(() => {
      const [id, num] = db.getIdAndNum(this.param)
      mvc.open('WarTempleRecordView', { id, num })
    })
    btnFight.setClickHandler(() => this.fight())
  }
  override onOpen(seat: number) {
    db.curTab = db.getNumWarTempleByIdx(seat)
    super.onOpen(seat)
    this.ui.tabTimes.selectedIndex = db.selectTimes - 1
  }
  private fight() {
    const [id, num] = db.getIdAndNum(this.param)
    if (!db.canEnter(id)) return tip('尚未达成挑战条件')
    if ((db.info?.times ?? 0) < db.fights) return tip('挑战次数不足')
    this.close()
    module.toFight(id, num)
  }
  override draw() {
    const { ui } = this
    const { showFighter = 0, dressUpId, reward = [], key = [0, 0] } = db.curTab ?? {}
    const { evolved = 0, best = 0, wearPlayerId, wearPlayerName } = db.getPlayerInfo(...key) ?? {}
    const guard = getFighter(showFighter)
    ui.titleLabel.text = guard?.name ?? ''
    showFigure(ui.roleBox, guard?.modelId, { dir: GD.SW, size: 1.7 })
    ui.imgTitle.skin = titleOf(dressUpId)
    ui.txtEvolved.text = `已进化${evolved}次`
    ui.txtHolder.text = wearPlayerId ? `殿主：${wearPlayerName}，进化${best}次` : '虚位以待：率先取胜者即为殿主'
    ui.list.dataSource = GlobalFuc.showReward2(reward, false)
    ui.txtTimes.text = `连续挑战，直至落败；今日剩余${db.info?.times ?? 0}次`
    ui.btnFight.gray = !db.canEnter(key[0])
  }
}

export class WarTempleRecordView extends panel(WarTempleRecordViewUI)<{ id: number; num: number }> {
  static NAME = 'WarTempleRecordView'
  override isClickBlank = true
  private records?: Reply<'WAR_TEMPLE_HISTORY_FIGHT'>['data']
  override onOpen(seat: { id: number; num: number }) {
    this.records = undefined
    super.onOpen(seat)
    module.requestRecord(seat.id, seat.num, (records) => {
      this.records = records
      if (this.isOpen) this.draw()
    })
  }
  override draw() {
    const { records = [] } = this
    const { showFighter = 0 } = db.curTab ?? {}
    const guard = getFighter(showFighter)?.name ?? ''
    tellNone(this.ui.none, this.records && !records.length ? '暂时没有挑战记录' : '')
    this.ui.list.dataSource = [...records]
      .sort((a, b) => b.fightTime - a.fightTime)
      .map(
        ({ playerName, fightValue, evolutions, fightTime, pkId, fightPartnerInfo }): Challenge => ({
          name: `挑战者：${playerName}`,
          power: `战力：${StringUtils.numberToShortString(fightValue)}`,
          date: TimeUtils.dateFormat('yyyy-MM-dd', fightTime),
          times: `挑战进化成功${StringUtils.getColorHtmlString(evolutions, '4c8b72')}次`,
          heroes: fightPartnerInfo.map((one) => ({
            lineupData: { ...one, valueStr: Number(one.valueStr) ? one.valueStr : String(getFighter(one.key)?.initialStar ?? 0) },
          })),
          play: () => ModuleMgr.battleNewModule.requestReplayBattle(3, pkId, 1, [playerName, guard], String(showFighter)),
        }),
      )
  }
}
