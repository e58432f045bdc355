import { CostItem2 } from '#cells/costs'
import { drawItem } from '#cells/draw-item'
import { drawRate } from '#cells/goals'
import { tellNone } from '#cells/places'
import { page, panel } from '#framework/live'
import { MvcConst, mvc } from '#mvc'
import { GlobalFuc, givePieces, Picks, pay, tellItem } from '#play'
import { DB, factorText, getTreasureQuality, PreciousDataVo, tip } from '#state'
import { byWorth, db, idOf, lockMark, SOURCE, work } from './bench'
import { drawPendant } from './pendants.store'
import { PreciousLuckTipsViewUI, PreciousSubPage1UI } from './workshop.layout'

const BLESSINGS = 24_003
const RULES = 52_705
const FIVE = 5
const canCombine = ({ vo, etab }: PreciousDataVo) => !vo!.wear && !!etab!.newId
/** Five equal pendants become a better one, which may keep the skills of one of them. */
export class PreciousSubPage1 extends page(PreciousSubPage1UI) {
  private item = 0
  private kept = 0
  private readonly picks = new Picks<PreciousDataVo>(
    [{ num: FIVE, fits: ({ itemId }) => itemId === this.item }],
    () => db().getAll().filter(canCombine),
    idOf,
  )
  override init() {
    super.init()
    this.ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', RULES))
    this.ui.btnSkill.setClickHandler(() => mvc.open('PreciousSkillPreView'))
    this.ui.btnLuck.setClickHandler(() => mvc.open('PreciousCombineLuckView'))
    this.ui.btnGo.setClickHandler(() => this.combine())
  }
  override onTabOpen() {
    this.item = this.kept = 0
    this.picks.of(0) // nothing fits: what was chosen last time is forgotten
    const first = DB.ins.bagDB.getPreciousByMid(db().jumpInfo)
    db().jumpInfo = 0
    if (first && canCombine(first)) this.toggle(first)
    super.onTabOpen()
  }
  private toggle(pendant: PreciousDataVo) {
    this.item ||= pendant.itemId
    this.picks.toggle(0, pendant)
  }
  override draw() {
    const { ui, picks } = this
    const chosen = picks.of(0)
    if (!chosen.length) this.item = 0
    const { newId = 0, consumeH = [] } = getTreasureQuality(this.item) ?? {}
    const isFull = chosen.length === FIVE
    if (!isFull || !chosen.some((one) => idOf(one) === this.kept)) this.kept = 0
    for (const n of [1, 2, 3, 4, 5] as const) {
      const slot = ui[`slot${n}`]
      const pendant = chosen[n - 1]
      drawPendant(slot.item, pendant)
      slot.lockImg.visible = !!pendant && isFull && consumeH.length > 0
      if (!pendant) continue
      const id = idOf(pendant)
      slot.item.setClickHandler(() => tellItem(pendant))
      slot.lockImg.skin = lockMark(id === this.kept, () => {}).skin
      slot.lockImg.setClickHandler(() => {
        this.kept = id === this.kept ? 0 : id
        this.draw()
      })
    }
    drawItem(ui.product, newId ? new PreciousDataVo(newId) : undefined)
    drawRate(ui, db().pcsLuckVal, db().blessingNeed())
    ui.btnLuck.showPoint = db().isBlessed()
    const all = db().getAll().filter(canCombine).sort(byWorth).reverse() // the best aren't to burn first
    ui.list.dataSource = all.map((pendant) => ({
      pendant,
      isChosen: chosen.includes(pendant),
      isBarred: !!this.item && pendant.itemId !== this.item,
      tap: () => {
        if (this.item && pendant.itemId !== this.item) return tip('品质不符')
        this.toggle(pendant)
        this.draw()
      },
    }))
    tellNone(ui.none, all.length ? '' : '暂无可合成的玉佩', SOURCE)
    ui.tipsLb.text = this.kept ? '' : isFull && consumeH.length ? '锁定一枚玉佩，可保留它的技能' : '放入五枚相同的玉佩'
    new CostItem2(ui.cost).setData(this.kept ? consumeH : [])
    ui.btnGo.showPoint = isFull
  }
  private combine() {
    const chosen = this.picks.of(0)
    if (chosen.length < FIVE) return tip('放入五枚相同的玉佩')
    const cost = this.kept ? (getTreasureQuality(this.item)?.consumeH ?? []) : []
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
