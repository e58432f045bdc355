import { drawSkill } from '#cells/cards'
import { drawItem, writeName } from '#cells/draw-item'
import { portray } from '#cells/hero-stage'
import { drawCost } from '#cells/material.layout'
import { drawRaise } from '#cells/raise'
import { drawStars } from '#cells/stars'
import { campBar } from '#features/heroes/hub/hero-page'
import { panel } from '#framework/live'
import type { Label } from '#kit'
import { ModuleMgr, MvcConst, mvc, type Views } from '#mvc'
import { type Hero, pay, tellItem, wearOrder } from '#play'
import { set } from '#set'
import { AttributeUtils, attendantRows, counted, DB, type DeputyRow, getAttendant, getItemNew, tip } from '#state'
import { RefundWin } from '#windows/refund'
import { type Wearable, wearWin } from '#windows/wear'
import { AttendantBookViewUI, AttendantChangePreViewUI, AttendantMainViewUI, AttendantShowTipsViewUI } from './deputies.layout'
import { type AttendantData, bestOf, costOf, hasSkill } from './deputies.store'
import { canBecome, isOfAll, serves } from './rules'

const CAMPS = ['', '魏', '蜀', '吴', '群', '神', '魔']
const campText = (row: DeputyRow) => (isOfAll(row) ? '可随任何阵营的武将出战' : `可随${CAMPS[row.camp] ?? ''}阵营武将出战`)
const firstFor = (camp: number) => attendantRows().find((row) => serves(row, camp))
const gains = ({ attr }: DeputyRow, between?: string) => AttributeUtils.attributeToString(attr, between)
type Head = Pick<
  InstanceType<typeof AttendantMainViewUI>,
  'posterImg' | 'posterLb' | 'noteLb' | 'starBox' | 'skillBox' | 'skillIcon' | 'skillName' | 'skillDesc'
>
const TONES: Record<number, string> = { 1: 'blue', 2: 'green', 3: 'red', 5: 'gold', 6: 'plum' }
const writeMan = (label: Label, row: DeputyRow | undefined, none: string) => {
  if (row) writeName(label, row.id)
  else set(label, { text: none, color: '' })
}
/** Without a deputy it shows in the shade who could come. */
const drawHead = (ui: Head, row?: DeputyRow, showsSkill = !!row && hasSkill(row), awaited?: DeputyRow) => {
  const { id = 0, camp = 0, star = 0 } = row ?? awaited ?? {}
  portray(ui.posterImg, `sale/poster/${getItemNew(id)?.icon ?? ''}--${TONES[camp] ?? 'bronze'}.png`)
  ui.posterImg.gray = !row
  writeMan(ui.posterLb, row, '暂无副将')
  ui.noteLb.text = row ? campText(row) : '副将随武将出战，可提升其属性，橙色及以上的副将还带有技能'
  drawStars(ui.starBox, row && star)
  ui.skillBox.visible = showsSkill
  drawSkill(row?.skillId ?? 0, ui.skillIcon, ui.skillName, ui.skillDesc)
  if (!ui.skillName.text) ui.skillName.text = '技能未解锁'
}

/** A hero's deputy. */
export class AttendantMainView extends panel(AttendantMainViewUI)<Hero> {
  static NAME = 'AttendantMainView'
  override init() {
    super.init()
    this.ui.btnBook.setClickHandler(() => mvc.open('AttendantBookView'))
    this.ui.btnChange.setClickHandler(() => mvc.open('AttendantChoiceView', this.param))
  }
  override draw() {
    const { ui } = this
    const { attendantDB: db } = DB.ins
    const hero = DB.ins.roleDB.getFighterInfo(this.param.vo.pid)
    if (!hero) return this.close()
    const deputy = db.getAttendantData(hero.vo.wearAttendAnt ?? 0)
    const row = deputy?.config
    drawHead(ui, row, deputy?.canShowSkill(), firstFor(hero.camp))
    ui.raise.visible = ui.btnOff.visible = !!row
    ui.btnChange.label = row ? '更 换' : '上 阵'
    ui.btnChange.showPoint = db.showCanWear(hero)
    ui.posterImg.setClickHandler(() => deputy && mvc.open('AttendantShowTipsView', { data: deputy, showMax: true }))
    if (!deputy || !row) return
    const { id } = deputy.vo
    drawRaise(ui.raise, {
      of: id,
      now: row.attr,
      next: getAttendant(row.nextStar ?? 0)?.attr,
      cost: costOf(row),
      label: '升 星',
      top: '该副将已满星',
      send: () => ModuleMgr.attendantModule.sendStarUp(id),
    })
    ui.btnOff.setClickHandler(() => ModuleMgr.attendantModule.sendWearOff(hero.vo.pid, id))
  }
}

const thing = (row: DeputyRow): Pick<Wearable, 'item' | 'lines' | 'look'> => ({
  item: { id: row.id, num: 1 },
  lines: [gains(row)],
  look: { label: '详 情', tap: () => mvc.open('AttendantShowTipsView', { conf: row }) },
})
/** Who could stand by a hero. */
export class AttendantChoiceView extends wearWin({ title: '选择副将' })<Hero> {
  static NAME = 'AttendantChoiceView'
  override offer() {
    const { camp, vo } = this.param
    const { attendantDB: db } = DB.ins
    const { attendantModule } = ModuleMgr
    const all = db.getAttendantList(camp, false, vo.pid)
    const worn = all.find(({ vo: { wearId } }) => wearId === vo.pid)
    const first = firstFor(camp)
    return {
      rows: wearOrder(
        all,
        worn,
        (one) => one.vo.wearId,
        ({ config }) => config.quality,
        ({ config }) => config.star,
      ).map((one) => ({
        ...thing(one.config),
        wearer: one.vo.wearId,
        label: one === worn ? '卸 下' : '上 阵',
        tap: () => {
          if (one === worn) attendantModule.sendWearOff(vo.pid, one.vo.id)
          else attendantModule.sendWearOn(vo.pid, one.vo.id)
          this.close()
        },
      })),
      none: '暂无该阵营副将',
      go: first && { label: '立即获取', tap: () => mvc.open('ItemWayWin', first.id) },
    }
  }
}

/** All about one deputy. */
export class AttendantShowTipsView extends panel(AttendantShowTipsViewUI)<Views['AttendantShowTipsView']> {
  static NAME = 'AttendantShowTipsView'
  override layer = MvcConst.TOP_LAYER
  override draw() {
    const { ui } = this
    const { data, conf, isBag, showMax } = this.param
    const now = data?.config ?? conf
    if (!now || (data && !DB.ins.attendantDB.getAttendantData(data.vo.id))) return this.close() // he has just been dismissed
    const row = showMax ? bestOf(now) : now
    drawHead(ui, row, data?.canShowSkill())
    ui.attrLb.text = `${showMax ? '满星属性：' : ''}${gains(row, '　')}`
    ui.plainLb.visible = !ui.skillBox.visible
    ui.btnBox.visible = !!isBag && !!data
    if (!data) return
    const leave = (next: () => void) => () => {
      this.close()
      next()
    }
    ui.btnCome.setClickHandler(() => mvc.open('ItemWayWin', row.id))
    ui.btnDel.setClickHandler(() => mvc.open('AttendantDelTipsView', data))
    ui.btnTrans.setClickHandler(() =>
      isOfAll(row) ? tip('全阵营的副将无法进行转化') : leave(() => mvc.open('AttendantChangePreView', data))(),
    )
    ui.btnUse.setClickHandler(leave(() => mvc.open('NewRoleMainView')))
  }
}

/** What would be left of him. */
export class AttendantDelTipsView extends RefundWin<AttendantData> {
  static NAME = 'AttendantDelTipsView'
  override offer() {
    const { config, vo } = this.param
    if (!DB.ins.attendantDB.getAttendantData(vo.id)) return // he has just been dismissed
    return {
      thing: { item: { id: config.id, num: 1 } },
      title: '副将分解',
      question: '当前选中副将可分解获得以下物品',
      back: config.resolve,
      send: () => ModuleMgr.attendantModule.sendDelete([vo.id]),
    }
  }
}

/** He turns into his equal from another camp. */
export class AttendantChangePreView extends panel(AttendantChangePreViewUI)<AttendantData> {
  static NAME = 'AttendantChangePreView'
  override layer = MvcConst.VIEW_TOP_LAYER
  private target?: DeputyRow
  override onOpen(param: AttendantData) {
    this.target = undefined
    super.onOpen(param)
    mvc.on('ATTENDANT_CONVERT_CHOICE', this.choose, this)
  }
  private choose(target: DeputyRow) {
    this.target = target
    this.draw()
  }
  override draw() {
    const { ui, param: data, target } = this
    const [price] = target?.changeCost ?? []
    drawItem(ui.lItem, { id: data.config.id, num: 1 })
    writeName(ui.sourceName, data.config.id)
    drawItem(ui.rItem, target && { id: target.id, num: 1 })
    ui.rItem.addBtn.visible = !target
    writeMan(ui.targetName, target, '转化目标')
    drawCost(ui, price)
    ui.lItem.setClickHandler(() => mvc.open('AttendantShowTipsView', { data }))
    ui.rItem.setClickHandler(() => mvc.open('AttendantChangeView', data))
    ui.costBox.setClickHandler(() => price && tellItem(price))
    ui.btnOk.disabled = !target
    ui.btnOk.setClickHandler(() => {
      if (!target || !price) return
      const send = () => {
        this.close()
        ModuleMgr.attendantModule.sendConvert(data.vo.id, target.id)
      }
      pay([price], send, { ask: `是否消耗${counted([price])}转化副将?` })
    })
  }
}
export class AttendantChangeView extends wearWin({ title: '转化目标' })<AttendantData> {
  static NAME = 'AttendantChangeView'
  override offer() {
    return {
      rows: attendantRows()
        .filter((row) => canBecome(this.param.config, row))
        .map((row) => ({
          ...thing(row),
          label: '转 化',
          tap: () => {
            this.close()
            mvc.send('ATTENDANT_CONVERT_CHOICE', row)
          },
        })),
      none: '该副将暂无可转化的目标',
    }
  }
}

/** All deputies there are, at their best. */
export class AttendantBookView extends panel(AttendantBookViewUI) {
  static NAME = 'AttendantBookView'
  override layer = MvcConst.VIEW_TOP_LAYER
  private camp = 0
  override init() {
    super.init()
    campBar(this.ui.campBox, 19, (camp) => {
      this.camp = camp
      this.ui.list.scrollTo(0, 0)
    })
  }
  override draw() {
    this.ui.list.dataSource = DB.ins.attendantDB.getMaxStarAttendant().filter((row) => !this.camp || serves(row, this.camp))
  }
}
