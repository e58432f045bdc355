import { flash } from '#cells/films'
import { ImgUrlUtil } from '#cells/img-url-util'
import { stamp } from '#cells/motion'
import { panel } from '#framework/live'
import type { Image, Label } from '#kit'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { pay, shortOf } from '#play'
import { attrLine, DB, getItemNew, type Item, tip } from '#state'
import { StarRing } from './star-ring'
import { LegionTechResetViewUI, LegionTechViewUI } from './technology.layout'
import { PROFESSIONS } from './technology.store'

const OPEN = '#8fd8a8'
const CLOSED = '#e58a7a'
const db = DB.ins.legionTechDB
const module = ModuleMgr.legiontechModule
const nameOf = (profession: number) => DB.ins.newRoleDB.POSTION_NAME[profession] ?? ''
const skinOf = (id: number, lit: boolean) => `legiontech_json.legiontech_${lit ? 'light' : 'unlight'}_${id}` as const

/** The sky of one kind of heroes: each star that is lit makes them stronger. */
export class LegionTechView extends panel(LegionTechViewUI) {
  static NAME = 'LegionTechView'
  private ring!: StarRing
  /** What was lit when the ring was last drawn. */
  private seen = { profession: 0, lit: 0 }
  private get profession() {
    return PROFESSIONS[this.ui.tabs.selectedIndex] ?? 1
  }
  override init() {
    super.init()
    const { ui } = this
    this.ring = ui.ringBox.ac(new StarRing(db.count(1)))
    ui.btnReset.setClickHandler(() => {
      if (db.offAllLight(this.profession)) tip('尚未点亮任何科技')
      else mvc.open('LegiontechResetView', this.profession)
    })
  }
  override onOpen() {
    this.ui.tabs.dataSource = PROFESSIONS.map((profession) => ({ name: nameOf(profession) }))
    this.ui.tabs.selectedIndex = 0
    super.onOpen()
    module.requestLegionTechInfo()
  }
  private drawRing(profession: number, next?: number) {
    const { stars } = this.ring
    const limit = db.getLevelLimit(profession, db.legionLevel)
    let [lit, total] = [0, 0]
    for (const [i, star] of stars.entries()) {
      const [id, isLit] = [i + 1, db.onLight(i + 1, profession)]
      star.techImg.skin = skinOf(id, isLit)
      star.selectImg.visible = id === next
      star.countLb.text = `${db.getLightTimes(id, profession)}/${limit}`
      lit += Number(isLit)
      total += db.getLightTimes(id, profession)
    }
    this.ring.join(lit)
    if (this.seen.profession === profession && total === this.seen.lit + 1) {
      const { effBox, techImg } = stars[(total - 1) % stars.length]!
      flash(effBox, 'UI2028_1', { scale: 1.6 })
      stamp(techImg)
    }
    this.seen = { profession, lit: total }
  }
  override draw() {
    const { ui, profession } = this
    ui.tabs.dataSource = PROFESSIONS.map((one) => ({ name: nameOf(one), red: db.canLight(one) }))
    const next = db.next(profession)
    this.drawRing(profession, next?.id)
    ui.nameLb.text = nameOf(profession)
    const round = db.getFirstState(profession)
    ui.stageLb.text = round ? `第${round}轮` : '未点亮'
    const gain = next && attrLine(next.row.attr[next.id - 1]!)
    const needs = next && !next.isOpen ? `<font color="${CLOSED}">（军团${next.row.level}级可点亮）</font>` : ''
    ui.nextLb.text = gain ? `下一项：${nameOf(profession)}<font color="${OPEN}">${gain}</font>${needs}` : '科技已全部点亮'
    const costs = next?.row.consume ?? []
    ui.needLb.visible = costs.length > 0
    this.drawCost(ui.costImg1, ui.costLb1, costs[0])
    this.drawCost(ui.costImg2, ui.costLb2, costs[1])
    ui.btnLight.visible = !!next
    ui.btnLight.gray = !next?.isOpen
    ui.btnLight.showPoint = db.canLight(profession)
    ui.btnLight.setClickHandler(() => {
      if (next?.isOpen) pay(costs, () => module.requestLightLegionTech(profession))
      else if (next) tip(`军团等级达到${next.row.level}级后可继续点亮`)
    })
  }
  private drawCost(icon: Image, label: Label, cost?: Item) {
    icon.visible = label.visible = !!cost
    if (!cost) return
    icon.skin = ImgUrlUtil.getMiddleItemById(cost.id)
    label.text = `${DB.ins.bagDB.getItemNumById(cost.id)}/${cost.num}`
    label.color = shortOf([cost]) ? CLOSED : ''
  }
}

/** What a reset costs, and what comes back. */
export class LegiontechResetView extends panel(LegionTechResetViewUI)<number> {
  static NAME = 'LegiontechResetView'
  override layer = MvcConst.TIP_LAYER
  override isClickBlank = true
  override init() {
    super.init()
    this.ui.btnOK.setClickHandler(() => this.reset())
  }
  private reset() {
    const price = db.getLegionTecSubId(this.param)?.reset[0]
    if (!price || !db.getFirstState(this.param)) return
    if (shortOf([price])) return tip(`${getItemNew(price.id)?.name}不足`)
    module.requestResetLegionTech(this.param)
    this.close()
  }
  override draw() {
    const { ui, param } = this
    const row = db.getLegionTecSubId(param)
    const [price] = row?.reset ?? []
    if (!row || !price) return
    const [first = '', second = ''] = row.consume.map(({ id }) => getItemNew(id)?.name ?? '')
    ui.costImg.skin = ImgUrlUtil.getMiddleItemById(price.id)
    ui.costLb.text = String(price.num)
    ui.tipsLb.text = `重置后${nameOf(param)}所有科技将被清空等级(变为未激活状态),请慎重考虑!`
    ui.backLb.text = `同时将返回所有消耗100%${first}和50%${second}`
    ui.list.dataSource = row.consume.map(({ id }) => ({ id, num: 1 }))
  }
}
