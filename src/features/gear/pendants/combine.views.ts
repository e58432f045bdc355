import { CostItem2 } from '#cells/costs'
import { drawItem } from '#cells/draw-item'
import { drawRate } from '#cells/goals'
import { tellNone } from '#cells/places'
import { page, panel } from '#framework/live'
import { MvcConst, mvc } from '#mvc'
import { GlobalFuc, givePieces, pay } from '#play'
import { factorText, PreciousDataVo, tip } from '#state'
import { byWorth, db, idOf, lockMark, SOURCE, work } from './bench'
import { drawPendant } from './pendants.store'
import { PreciousLuckTipsViewUI, PreciousSubPage1UI } from './workshop.layout'

const BLESSINGS = 24_003
const RULES = 52_705
const FIVE = 5
const canCombine = ({ vo, etab }: PreciousDataVo) => !vo!.wear && !!etab!.newId
/** Five equal pendants become a better one, which may keep the skills of one of them. */
export class PreciousSubPage1 extends page(PreciousSubPage1UI) {
  private ids: number[] = []
  private kept = 0
  /** The best aren't to burn first. */
  private readonly all = () => db().getAll().filter(canCombine).sort(byWorth).reverse()
  override init() {
    super.init()
    this.ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', RULES))
    this.ui.btnSkill.setClickHandler(() => mvc.open('PreciousSkillPreView'))
    this.ui.btnLuck.setClickHandler(() => mvc.open('PreciousCombineLuckView'))
    this.ui.btnGo.setClickHandler(() => this.combine())
  }
  override onTabOpen() {
    this.kept = 0
    this.ids = [db().jumpInfo]
    db().jumpInfo = 0
    super.onTabOpen()
  }
  private take(ids: number[]) {
    this.ids = ids
    this.draw()
  }
  private pick = () => mvc.open('PreciousSelView', { num: FIVE, pendants: this.all, picked: this.ids, done: (ids) => this.take(ids) })
  override draw() {
    const { ui } = this
    const all = this.all()
    const chosen = all.filter((one) => this.ids.includes(idOf(one)))
    this.ids = chosen.map(idOf)
    const { newId = 0, consumeH = [] } = chosen[0]?.etab ?? {}
    const isFull = chosen.length === FIVE
    if (!isFull || !chosen.some((one) => idOf(one) === this.kept)) this.kept = 0
    for (const n of [1, 2, 3, 4, 5] as const) {
      const slot = ui[`slot${n}`]
      const pendant = chosen[n - 1]
      drawPendant(slot.item, pendant)
      slot.item.addBtn.visible = !pendant
      slot.item.setClickHandler(this.pick)
      slot.imgLock.visible = !!pendant && isFull && consumeH.length > 0
      if (!pendant) continue
      const id = idOf(pendant)
      slot.imgLock.skin = lockMark(id === this.kept, () => {}).skin
      slot.imgLock.setClickHandler(() => {
        this.kept = id === this.kept ? 0 : id
      })
    }
    drawItem(ui.product, newId ? new PreciousDataVo(newId) : undefined)
    drawRate(ui, db().pcsLuckVal, db().blessingNeed())
    ui.btnLuck.showPoint = db().isBlessed()
    ui.list.dataSource = chosen.map((pendant) => ({
      pendant,
      isChosen: true,
      tap: () => {
        this.ids = this.ids.filter((id) => id !== idOf(pendant))
      },
    }))
    tellNone(ui.nonBox, chosen.length ? '' : all.length ? '点击上方空位，选择要合成的玉佩' : '暂无可合成的玉佩', all.length ? '' : SOURCE)
    ui.tipsLb.text = !isFull ? '放入五枚相同的玉佩' : consumeH.length && !this.kept ? '锁定一枚玉佩，可保留它的技能' : ''
    new CostItem2(ui.costBox).setData(this.kept ? consumeH : [])
    ui.btnGo.showPoint = isFull
  }
  private combine() {
    const chosen = this.all().filter((one) => this.ids.includes(idOf(one)))
    if (chosen.length < FIVE) return tip('放入五枚相同的玉佩')
    const cost = this.kept ? (chosen[0]!.etab!.consumeH ?? []) : []
    givePieces(chosen, () => pay(cost, () => work().combine(chosen.map(idOf), this.kept)))
  }
}

/** What combining brings besides. */
export class PreciousCombineLuckView extends panel(PreciousLuckTipsViewUI) {
  static NAME = 'PreciousCombineLuckView'
  override layer = MvcConst.TIP_LAYER
  override lv = MvcConst.VIEW_LV_3
  override init() {
    super.init()
    this.ui.getBtn.setClickHandler(() => work().getCombineLuckReward())
  }
  override draw() {
    const { ui } = this
    const isBlessed = db().isBlessed()
    ui.tips.text = `祝福值达到${db().blessingNeed()}点可领取`
    ui.tips2.text = `当前祝福值：${db().pcsLuckVal}`
    ui.list.dataSource = GlobalFuc.showReward(factorText(BLESSINGS).split(';'), false)
    ui.getBtn.disabled = !isBlessed
    ui.getBtn.label = isBlessed ? '领 取' : '未达成'
  }
}
