import { StringUtils } from '#base'
import { ImgUrlUtil } from '#cells/img-url-util'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { nameColor, pay, steadyRows, whenClean } from '#play'
import { DB, GD, getItemNew, tip } from '#state'
import { ArmyCreateUI, ArmyListUI, ArmyNameSetUI, ArmyRankingUI, type Legion } from './membership.layout'
import { getBlocLevel } from './membership.tables'
import { PAGE } from './settings'
import { sizeText, typedIn } from './texts'

type Row = Reply<'GROUP_LIST'>['datas'][number]
type Steady = ReturnType<ReturnType<typeof steadyRows>>
const REFRESH = 6000

/** All legions, the strongest first. They come page by page, as far as the player scrolls. */
const legionList = <UI extends InstanceType<typeof ArmyListUI> | InstanceType<typeof ArmyRankingUI>>(layout: new () => UI) =>
  class LegionList extends panel(layout) {
    private rows: Row[] = []
    private readonly steady = steadyRows()

    override onOpen() {
      mvc.on('ARMY_APPLY', (ids) => this.mark(ids, 1), this)
      mvc.on('ARMY_APPLY_CANCEL', (ids) => this.mark(ids, 0), this)
      mvc.on('ARMY_TURN_PAGE', this.ask, this)
      super.onOpen()
      this.ask()
      this.every(REFRESH, () => this.refresh())
    }
    private ask() {
      MsgFun.group_GroupList(DB.ins.armyDB.page, ({ page, datas }) => {
        if (!this.isOpen) return
        const isLast = datas.length < PAGE // what once followed has moved up
        this.rows.splice(PAGE * page, isLast ? this.rows.length : PAGE, ...datas)
        this.draw()
      })
    }
    /** The rows drawn then lead on to the page at which the player is. */
    private refresh() {
      DB.ins.armyDB.page = Math.max(0, DB.ins.armyDB.page - 2)
      this.ask()
    }
    private mark(ids: number[], isApplyed: number) {
      this.rows = this.rows.map((row) => (ids.includes(row.id) ? { ...row, isApplyed } : row))
    }
    private tap({ id, needLevel, isApplyed }: Row) {
      if (isApplyed) return ModuleMgr.armyModule.cancelApply(id)
      if (DB.ins.playerInfo.level < needLevel) return tip(`该军团需要玩家达到${needLevel}级`)
      ModuleMgr.armyModule.applyJoin(id)
    }
    private lineOf = (row: Row, steady: Steady): Legion => {
      const { rank, groupName, level, size, totalFight, leaderName, vip, needLevel, needCheck, isApplyed } = row
      const needs = needLevel > 0 ? `等级要求：${StringUtils.numberToShortString(needLevel)}` : needCheck ? '需审核' : ''
      return {
        rank,
        groupName,
        level,
        leaderName,
        nameColor: nameColor(vip),
        size: `成员：${sizeText(size, level)}`,
        totalFight: StringUtils.numberToShortString(totalFight),
        needs: DB.ins.armyDB.hasAramy() ? '' : needs,
        isApplyed: !!isApplyed,
        tap: steady(() => this.tap(row)),
        seen: () => this.turnPage(rank),
      }
    }
    /** Whoever sees the last legion of a page soon sees more: the pages up to there, one after the other. */
    private turnPage(rank: number) {
      const { armyDB } = DB.ins
      if (rank % PAGE || rank <= PAGE * armyDB.page) return
      armyDB.page++
      mvc.send('ARMY_TURN_PAGE')
    }
    override draw() {
      // An application withdraws at the next tap, which must not be the second half of the first.
      const steady = this.steady(this.rows.map(({ id, isApplyed }) => `${id}:${isApplyed}`))
      this.ui.list.dataSource = this.rows.map((row) => this.lineOf(row, steady))
    }
    override onClose() {
      super.onClose()
      DB.ins.armyDB.page = 0
    }
  }

/** Where somebody without a legion finds his. */
export class ArmyList extends legionList(ArmyListUI) {
  static NAME = 'armyList'
  override lv = MvcConst.VIEW_LV_1
  override init() {
    super.init()
    const { btnApplyAll, btnCreate } = this.ui
    btnApplyAll.guide = '一键申请'
    btnApplyAll.setClickHandler(() => {
      ModuleMgr.armyModule.applyJoin(0)
      ModuleMgr.guideModule?.goNextStep('ARMY_APPLY')
    })
    btnCreate.setClickHandler(() => mvc.open('armyCreate'))
  }
  override onOpen() {
    super.onOpen()
    ModuleMgr.guideModule?.onNextStep('ARMY_APPLY')
  }
}

/** What members see of the others. */
export class ArmyRanking extends legionList(ArmyRankingUI) {
  static NAME = 'armyRanking'
  override draw() {
    super.draw()
    const { groupName = '', rank = 0 } = DB.ins.armyDB.armyData?.data ?? {}
    this.ui.myNameLb.text = `所属军团:${groupName}`
    this.ui.myRankLb.text = `排名:${rank || '未上榜'}`
  }
}

export class ArmyCreate extends panel(ArmyCreateUI) {
  static NAME = 'armyCreate'
  override init() {
    super.init()
    const { ui } = this
    ui.costImg.skin = ImgUrlUtil.getMiddleItemById(GD.Value_CCY)
    ui.btnOK.setClickHandler(() => {
      const name = typedIn(ui.nameInput, '名字不能为空')
      if (!name) return
      const create = () => ModuleMgr.legionMainModule.createLegion(name)
      pay([{ id: GD.Value_CCY, num: DB.ins.armyDB.price }], () => whenClean(name, 'name', create))
    })
  }
  override draw() {
    const { ui } = this
    const { armyCost, price } = DB.ins.armyDB
    const { text, tiplabel } = ui.nameInput
    ui.signLb.text = text === tiplabel ? '' : ([...text.trim()][0] ?? '')
    ui.desLb.text = `可招收<font color="#106800">${getBlocLevel(1)?.personNum ?? 0}</font>名成员`
    ui.vipLb.text = `VIP${armyCost.vip}仅需`
    ui.vipCostLb.text = `${armyCost.vipCost}可创建军团`
    ui.costLb.text = String(price)
    for (const one of [ui.vipLb, ui.vipCostLb, ui.costImg, ui.costLb]) one.visible = DB.ins.showActivity()
  }
}

export class ArmyNameSet extends panel(ArmyNameSetUI) {
  static NAME = 'armyNameSet'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    const { ui } = this
    ui.costImg.skin = ImgUrlUtil.getMiddleItemById(DB.ins.armyDB.nameCard)
    ui.btnOK.setClickHandler(() => {
      const name = typedIn(ui.nameInput, '名字不能为空')
      if (!name) return
      const { nameCard: id } = DB.ins.armyDB
      const short = () => tip(`${getItemNew(id)?.name}不足`)
      pay([{ id, num: 1 }], () => ModuleMgr.armyModule.changeName(name), { short })
    })
  }
  override onOpen() {
    mvc.on('ARMY_CHANGENAME', this.close, this)
    super.onOpen()
  }
  override here() {
    return DB.ins.armyDB.armyData?.data.groupName
  }
  override draw() {
    this.ui.costLb.text = `${DB.ins.bagDB.getItemNumById(DB.ins.armyDB.nameCard)}/1`
  }
}
