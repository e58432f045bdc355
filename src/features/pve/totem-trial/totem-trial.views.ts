import { StringUtils, TimeUtils } from '#base'
import { drift } from '#cells/drift'
import { flames } from '#cells/shine'
import { dayNames, openToday } from '#features/pve/days'
import { panel } from '#framework/live'
import type { Box } from '#kit'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { countdown, GlobalFuc, pay } from '#play'
import { ask, DB, GD, PC, placesText, tip } from '#state'
import { cardWin } from '#windows/card-win'
import { CommonRewardRankWin } from '#windows/rank'
import { CARD } from './rules'
import { type Layer, TotemFightBuyViewUI, TotemFightEntryViewUI, TotemFightMainViewUI } from './totem-trial.layout'
import { totemRRows } from './totem-trial.tables'

const HELP = 908_001
const db = DB.ins.totemFightDB
const module = ModuleMgr.totemFightModule
const OPEN = '#6dc9a4'
const SHUT = '#f76c6c'
const MARK = '75daac'
const marked = (words: string | number) => StringUtils.getColorHtmlString(words, MARK)

const BOWL = ['totemFight_json.fire1', 'totemFight_json.fire2', 'totemFight_json.fire3'] as const
const sparks = (host: Box) =>
  drift(host, { skin: 'weather_json.spark', count: 26, pace: [0.5, -3], sway: 22, size: [0.5, 1.3], area: [-120, 0, 960, 1300] })
const drawTimes = ({ txtTimes, txtBuyTimes }: Pick<InstanceType<typeof TotemFightEntryViewUI>, 'txtTimes' | 'txtBuyTimes'>) => {
  if (!db.info) return
  txtTimes.text = `挑战次数：${db.getResTimes()}/${db.getFreeTimes()}`
  txtBuyTimes.text = `剩余可购买次数：${StringUtils.getColorHtmlString(db.getResBuyTimes(), '6dc9a4')}`
}

export class TotemFightEntryView extends panel(TotemFightEntryViewUI) {
  static NAME = 'TotemFightEntryView'
  static ID = PC.TOTEMFIGHT
  override init() {
    super.init()
    const { ui } = this
    sparks(ui.airBox)
    flames(ui.fireBox, BOWL, [360, 800, 1.7], [272, 780, 0.7], [448, 780, 0.7])
    ui.btnAdd.setClickHandler(module.showTip)
    ui.btnRank.setClickHandler(() => mvc.open('TotemFightRankView'))
    ui.btnTq.setClickHandler(module.onConfirm)
    ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
  }
  override draw() {
    const { ui } = this
    drawTimes(ui)
    ui.btnTq.parent!.visible = DB.ins.showActivity()
    const midnight = DB.ins.serverTimeDB.getZeroTime() / 1000 + 1
    for (const { camp, day, show } of db.getShowList()) {
      const pillar = ui[`build${camp as 1}`]
      if (!pillar) continue
      const isOpen = openToday(day)
      pillar.imgBuild.skin = `totemFight_json.totemFight_camp${camp as 1}`
      pillar.iconCamp.skin = `totemFight_json.totemFight_campIcon${camp}`
      pillar.txtName.text = `${DB.ins.newRoleDB.nameDic[camp]}・阵营`
      pillar.txtDesc.color = isOpen ? OPEN : SHUT
      countdown(pillar.txtDesc, isOpen ? midnight : 0, (left) => `${TimeUtils.format1(left)}后结束`, `${dayNames(day)}开启`)
      pillar.headBox.visible = isOpen
      pillar.iconCamp.visible = !isOpen
      pillar.imgHead.skin = `item/head/${show}.png`
      pillar.imgRed.visible = isOpen && db.checkRed()
      pillar.imgBuild.setClickHandler(() => this.enter(camp, day))
    }
  }
  /** Midnight may have passed since it was drawn. */
  private enter(camp: number, days: readonly number[]) {
    if (!openToday(days)) return tip('当前试炼未开启')
    db.campId = camp
    mvc.open('TotemFightMainView')
  }
}

const NEXT = 1
const CLEARED = 2
const LOCKED = 3
const HIGH = 129
export class TotemFightMainView extends panel(TotemFightMainViewUI) {
  static NAME = 'TotemFightMainView'
  /** The layers to which it has turned. */
  private shown = ''
  override init() {
    super.init()
    sparks(this.ui.airBox)
    this.ui.btnAdd.setClickHandler(module.showTip)
    this.ui.btnOK.setClickHandler(() => this.askForAll())
  }
  override onOpen() {
    this.shown = ''
    super.onOpen()
    module.requestInfo()
  }
  override draw() {
    const { ui } = this
    const { campId: camp, info } = db
    const { show, upShow, day = [] } = db.getShowList().find((one) => one.camp === camp) ?? {}
    if (!openToday(day)) {
      tip('当前试炼未开启') // it was open until midnight
      return this.close()
    }
    drawTimes(ui)
    ui.imgFighter.skin = `role/battleResult/${show}.png`
    ui.iconCamp.skin = `totemFight_json.totemFight_campIcon${camp}`
    ui.txtDesc.text = upShow ?? ''
    ui.btnOK.visible = !!info && db.isMaster && db.getResTimes() > 0
    if (!info) return
    const next = db.cleared() + 1
    ui.list.dataSource = db.getShowLayerList().map((row): Layer => {
      const state = row.id < next ? CLEARED : row.id > next ? LOCKED : NEXT
      return {
        layerId: row.id,
        camp,
        state,
        power: StringUtils.numberToShortString(db.powerOf(row)),
        items: GlobalFuc.showReward2(db.rewardOf(row), false),
        isFirst: state === NEXT && db.isFirst(row.id),
        tap: () => this.enter(row.id),
      }
    })
    if (this.shown === `${camp}_${next}`) return
    this.shown = `${camp}_${next}`
    ui.list.scrollTo(0, HIGH * Math.max(0, next - 3))
  }
  private enter(layer: number) {
    const next = db.cleared() + 1
    if (layer > next) tip('请先完成前面层数')
    else if (!db.getResTimes()) module.showTip()
    else if (layer === next) module.toFight(layer)
    else module.requestSweep(db.campId, layer)
  }
  private askForAll() {
    const times = db.getResTimes()
    const first = Math.min(times, db.getMaxLayerId() - db.cleared())
    const counts = `（包含${marked(first)}次首通挑战及${marked(times - first)}次最顶层扫荡）`
    ask(`是否消耗${marked(times)}次挑战次数进行一键挑战？${counts}`, { yes: () => module.requestOneKeyFight(db.campId) })
  }
}

export class TotemFightBuyView extends panel(TotemFightBuyViewUI) {
  static NAME = 'TotemFightBuyView'
  override isClickBlank = true
  override init() {
    super.init()
    const { btnOK, btnLink } = this.ui
    btnLink.setClickHandler(module.onConfirm)
    btnOK.setClickHandler(() => {
      this.close()
      pay([{ id: GD.Value_CCY, num: db.getBuyPrice() }], module.requestBuyTimes)
    })
  }
  override draw() {
    const { text, txtTimes, btnLink } = this.ui
    const isSold = DB.ins.showActivity()
    const rights = isSold ? `<br/>（特权：${db.rightsText}。）` : ''
    text.text = `是否消耗${marked(`${db.getBuyPrice()}玉币`)}购买图腾试炼挑战次数？${rights}`
    txtTimes.text = `剩余购买次数：${db.getResBuyTimes()}`
    btnLink.visible = isSold
  }
}

export class TotemFightPrivilegePopView extends cardWin('试炼特权', CARD.id) {
  static NAME = 'TotemFightPrivilegePopView'
}

export class TotemFightRankView extends CommonRewardRankWin {
  static override NAME = 'TotemFightRankView'
  override asksAgain = true
  override init() {
    super.init()
    mvc.on('TOTEMFIGHT_RANK_INFO', this.showRanking, this)
  }
  override getInfo() {
    module.requestGetRank()
  }
  private showRanking({ rank, myRank }: Reply<'TOTEM_FIGHT_RANK_INFO'>) {
    // What the server calls a rank is the score; the places are those of the list.
    const list = rank.map((one, i) => ({ ...one, rank: i + 1, score: one.rank })).filter(({ score }) => score > 0)
    this.rank.setData({ list, str: '积分：', myStr: myRank.rank > 0 ? `积分：${myRank.rank}` : '' })
    this.rank.showView()
  }
  override setRankData() {
    this.ui.rewardRank.tipLb.text = '每周一结算，奖励通过邮件发放'
    this.ui.rewardRank.list.dataSource = totemRRows().map(({ rank, reward }) => ({ rank: placesText(...rank), items: reward }))
  }
}
