/*
 * Draws the bench page on which a pendant is refined. The right half is a preview, made from a
 * copy of the pendant's data under the next item id, so that `attrOf` reckons both pendants alike.
 * Without a next item the right half is empty and the button disabled.
 */
import { pay } from '#play'
import { PreciousDataVo } from '#state'
import { Bench, db, work } from './bench'
import { attrOf } from './pendants.store'
import { getTreasureRefine } from './pendants.tables'
import { WHOLE } from './rules'

/** Makes the best pendants still better: all that they give is doubled. */
export class PreciousSubPage3 extends Bench {
  override fits = ({ itemId }: PreciousDataVo) => !!getTreasureRefine(itemId)
  /** At its best it shows what it has become. */
  protected override stays() {
    return true
  }
  override show(pendant: PreciousDataVo) {
    const { ui, id } = this
    const { next, cost = [] } = getTreasureRefine(pendant.itemId) ?? {}
    const { attr, skill, refineAttrValue } = pendant.vo!
    // A share of `WHOLE` adds as much as there is: by `worthOf`, 120 becomes 120 + 120 = 240. The
    // spread makes new objects, so the pendant itself isn't altered by the preview.
    const better = next ? new PreciousDataVo({ ...pendant.vo!, itemId: next, refineAttrValue: [...refineAttrValue, WHOLE] }) : undefined
    const skills = skill.map(({ value }) => ({ skill: value }))
    ui.nowLb.text = pendant.name
    ui.nextLb.text = better?.name ?? ''
    ui.attrList1.dataSource = db()
      .getPreciousBaseAttr(id)
      .map((one) => ({ attr: one }))
    ui.attrList2.dataSource = better ? attr.map((entry) => ({ attr: attrOf(better, entry) })) : []
    ui.skillList1.dataSource = skills
    ui.skillList2.dataSource = better ? skills : []
    this.price(cost)
    ui.btnGo.label = better ? '精 炼' : '已满级'
    ui.btnGo.disabled = !better
    ui.btnGo.setClickHandler(() => pay(cost, () => work().refine(id)))
  }
  override draw() {
    super.draw()
    this.ui.btnHelp.visible = false
  }
}
