/*
 * Holds what the pages for working on pendants share: small helpers and the base class `Bench`. A
 * page says which pendants fit and how to show one; `Bench` keeps the id of the chosen one, looks
 * the pendant up at each draw and hands it to `show`.
 */
import { CostItem2 } from '#cells/costs'
import { tellNone } from '#cells/places'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { DB, factorText, type Item, type PreciousDataVo } from '#state'
import type { Mark } from './entries.layout'
import { drawPendant } from './pendants.store'
import { PreciousSubPage2UI, wearerOf } from './workshop.layout'

/** The shop that sells caskets of pendants. */
export const SOURCE = 'route/3124'
export const db = () => DB.ins.preciousDB
export const work = () => ModuleMgr.preciousModule
export const number = (factor: number) => Number(factorText(factor)) || 0
export const idOf = ({ vo }: PreciousDataVo) => vo!.treasureId
/**
 * Higher quality first, then more points, then the smaller item id, so that the order is settled
 * between different items.
 */
export const byWorth = (a: PreciousDataVo, b: PreciousDataVo) =>
  b.etab!.quality - a.etab!.quality || b.point - a.point || a.itemId - b.itemId
export const lockMark = (isLocked: boolean, tap: () => void): Mark => ({ skin: `precious_json.precious_lock${isLocked ? 1 : 2}`, tap })
/**
 * Gives a new array and leaves the old one alone: 2 turns [1, 2] into [1], and 3 turns it into [1,
 * 2, 3].
 */
export const toggled = (keys: number[], key: number) => (keys.includes(key) ? keys.filter((one) => one !== key) : [...keys, key])

/** A page on which one pendant is worked on. */
export abstract class Bench extends page(PreciousSubPage2UI) {
  protected id = 0
  /**
   * Handed bare to `filter`, so it must work without `this`.
   */
  abstract fits(pendant: PreciousDataVo): boolean
  abstract show(pendant: PreciousDataVo): void
  /** Whether it lies on the bench still, after what has been done with it. */
  protected stays(pendant: PreciousDataVo) {
    return this.fits(pendant)
  }
  /** Another pendant, or none: whatever was locked or chosen was meant for the last one. */
  protected clearLockInfo() {}
  override onTabOpen() {
    this.choose(db().jumpInfo)
    // A jump counts once; the next opening starts with no pendant.
    db().jumpInfo = 0
    super.onTabOpen()
  }
  protected choose(id: number) {
    this.id = id
    this.clearLockInfo()
  }
  override draw() {
    const { ui } = this
    const all = db().getAll().filter(this.fits)
    const pendant = db()
      .getAll()
      .find((one) => idOf(one) === this.id && this.stays(one))
    drawPendant(ui.item, pendant)
    ui.item.addBtn.visible = !pendant
    ui.nameLb.text = pendant?.name ?? '请选择玉佩'
    ui.wearerLb.text = pendant ? wearerOf(pendant) : ''
    ui.btnChange.label = pendant ? '更 换' : '选 择'
    for (const control of [ui.item, ui.btnChange]) control.setClickHandler(() => this.pick())
    ui.leftBox.visible = ui.costBox.visible = ui.btnBox.visible = !!pendant
    tellNone(ui.nonBox, pendant ? '' : '主公，您还未选择玉佩。', all.length ? '' : SOURCE)
    // Hidden before `show` runs, so that a page which needs them can turn them on there.
    ui.progressBox.visible = ui.btnSave.visible = false
    ui.skillLine.label = '技能预览'
    ui.skillLine.setClickHandler(() => mvc.open('PreciousSkillPreView'))
    if (pendant) this.show(pendant)
  }
  private pick() {
    mvc.open('PreciousSelView', {
      num: 1,
      pendants: () => db().getAll().filter(this.fits).sort(byWorth),
      picked: [this.id],
      // An empty choice becomes 0, which is none. Choosing the same pendant again keeps its locks.
      done: ([id = 0]) => {
        if (id !== this.id) this.choose(id)
        this.draw()
      },
    })
  }
  protected price(cost: readonly Item[]) {
    new CostItem2(this.ui.costBox).setData(cost)
  }
}
