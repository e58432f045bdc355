/*
 * Shows a piece of equipment being strengthened and lets the player choose what to give for it.
 * The choice and all sums live in a Strengthening object, made when the window opens; draw reads
 * it, and taps on the list and the fill button change it. Sending goes through givePieces to the
 * strengthening module, which updates the bag. The guide is told of the main steps along the way.
 */
import { drawItem, writeName } from '#cells/draw-item'
import { flash } from '#cells/films'
import { drawRate } from '#cells/goals'
import { drawRaise } from '#cells/raise'
import { drawStars } from '#cells/stars'
import { panel } from '#framework/live'
import { ModuleMgr } from '#mvc'
import { givePieces } from '#play'
import { DB, type EquipDataVo } from '#state'
import { RoleEquipUpViewUI } from './strengthen.layout'
import { Strengthening } from './strengthening'

const MOST_STARS = 5
/**
 * Does nothing while there is no guide module.
 */
const step = (name: string) => ModuleMgr.guideModule?.goNextStep(name)

/** The server leaves out fractions. */
const attrsAt = (mid: number, level?: number) =>
  DB.ins.bagDB.getEquipArr(mid, true, level).map(({ id, num }) => ({ id, num: Math.round(num) }))

export class RoleEquipUpView extends panel(RoleEquipUpViewUI)<EquipDataVo> {
  static NAME = 'RoleEquipUpView'
  private of!: Strengthening
  /** Of the piece as it was last drawn. */
  private exp?: number
  override init() {
    super.init()
    this.ui.closeBtn.guide = '关闭强化'
    this.ui.raise.upBtn.guide = '确认强化'
    this.ui.btnAuto.setClickHandler(() => {
      this.of.fill()
      step('GENERAL_STRENGTH_ALL')
    })
  }
  override onOpen(piece: EquipDataVo) {
    // Set before super.onOpen, as draw depends on it. It holds the mid and not the piece, and a
    // fresh one also drops the choice from the last time.
    this.of = new Strengthening(piece.vo?.mid ?? 0)
    this.exp = undefined
    super.onOpen(piece)
    step('GENERAL_STRENGTH')
  }
  override draw() {
    const { ui, of } = this
    const { piece } = of
    if (!piece) return this.close() // it has left the bag
    const { level, most, need, has, reached, shown } = of.progress
    const { mid, mids } = of
    const isTop = level >= most
    const exp = piece.vo?.exp
    // The first draw after opening has nothing to compare with and just notes the experience. A
    // later difference means that the piece has grown.
    if (this.exp !== undefined && exp !== this.exp) flash(ui.item.effmc, 'UI1042_1')
    this.exp = exp
    drawItem(ui.item, piece)
    writeName(ui.namelb, piece.itemId)
    drawStars(ui.starBox1, Math.min(level, MOST_STARS))
    // Shows at least the next level: level 2 gives three stars with nothing chosen, and four if
    // the chosen pieces lead to level 4.
    drawStars(ui.starBox2, Math.min(Math.max(reached, level + 1), MOST_STARS))
    ui.arrow.visible = ui.starBox2.visible = level < Math.min(most, MOST_STARS)
    // Uses shown and not reached, so a bar that is exactly full at level 0 reads 0 here and 1
    // beside it.
    ui.lvlb.text = `强化等级：${shown}`
    ui.nlvlb.text = `强化等级：${shown + 1}`
    ui.arrow2.visible = ui.nlvlb.visible = reached < most
    drawRate(ui, has, need)
    drawRaise(ui.raise, {
      of: piece,
      now: attrsAt(mid),
      next: isTop ? undefined : attrsAt(mid, Math.max(reached, level + 1)),
      refuse: mids.length ? undefined : '未选择装备',
      label: '强 化',
      top: '已达最高等级',
      // givePieces gets one piece of each stack that has something chosen. The request waits for
      // its callback, so a question to the player comes before anything is sent.
      send: () =>
        givePieces(of.chosen, () => {
          ModuleMgr.strengthenModule.strengthen(mid, mids)
          step('GENERAL_STRENGTH_OK')
        }),
    })
    const { stacks } = of
    // Each change carries the stack as it was at this draw, with the count that the step is added
    // to.
    ui.list.dataSource = stacks.map((stack) => ({ ...stack, change: (by) => of.change(stack, by) }))
    ui.tips.visible = !stacks.length
    ui.btnAuto.visible = !isTop
  }
  override onClose() {
    super.onClose()
    step('GENERAL_STRENGTH_CLOSE')
  }
}
