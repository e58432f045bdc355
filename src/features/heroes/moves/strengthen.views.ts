import { drawItem, writeName } from '#cells/draw-item'
import { drawRate } from '#cells/goals'
import type { MovesItemVo } from '#cells/moves-cell'
import { NumberStep } from '#cells/number-step'
import { drawRaise } from '#cells/raise'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { ask, DB, descriptionOf } from '#state'
import { Learning, type Teacher, warningOf } from './learning'
import { drawMove } from './moves.layout'
import { attrsAt, expOf, topLevelOf } from './moves.store'
import { GROWS_EVERY } from './rules'
import { NewMovesSelectItemViewUI, NewRoleMovesStrongViewUI } from './strengthen.layout'

export class NewRoleMovesStrongView extends panel(NewRoleMovesStrongViewUI)<MovesItemVo> {
  static NAME = 'NewRoleMovesStrongView'
  private of!: Learning
  override init() {
    super.init()
    this.ui.oneKeyBtn.setClickHandler(() => this.of.fill())
    this.ui.selectBtn.setClickHandler(() => this.of.turn())
  }
  override onOpen(vo: MovesItemVo) {
    DB.ins.movesDB.learning = this.of = new Learning(vo.id)
    super.onOpen(vo)
  }
  override draw() {
    const { ui, of } = this
    const { move } = of
    if (!move) return this.close() // it has been spent
    const { strongLv: level, star } = move
    const top = topLevelOf(move)
    const { exp, level: reached } = of.reached
    drawMove(ui.item, move)
    writeName(ui.nameLb, move.tableId)
    ui.strongLb.text = `强化等级：${level}${reached > level ? `　→　${reached}` : ''}`
    const grows = (Math.floor(level / GROWS_EVERY) + 1) * GROWS_EVERY
    ui.secondLb.text = level >= top ? '已满级' : `强化至${grows}级可随机增强一条副属性`
    drawRate(ui, exp, expOf(star, Math.min(reached + 1, top)))
    const { chosen } = of
    drawRaise(ui.raise, {
      of: this,
      now: attrsAt(move),
      next: level >= top ? undefined : attrsAt(move, Math.max(reached, level + 1)),
      refuse: chosen.length ? undefined : '请先选择道具',
      label: '强 化',
      send: () => this.strengthen(move.id),
    })
    const { teachers } = of
    ui.list.dataSource = teachers.map((one) => ({ ...one, choose: () => this.choose(one) }))
    ui.noneLb.visible = !teachers.length
    ui.selectBtn.label = of.sort === 'star' ? '品 质' : '等 级'
  }
  private choose(one: Teacher) {
    const { of } = this
    if (one.move || one.chosen) return of.choose(one, one.chosen ? 0 : 1)
    if (of.strongIsMax) return of.choose(one, 1)
    mvc.open('NewMovesSelectItemView', { id: one.id, most: of.mostOf(one), choose: (num) => of.choose(one, num) })
  }
  private strengthen(id: number) {
    const { strongPidList: moves, itemSelectMap } = this.of
    const books = [...itemSelectMap].map(([book, count]) => `${book}_${count}`)
    const send = () => ModuleMgr.newRoleMovesModule.strongMoves(id, moves, books)
    const warning = warningOf(moves.map((one) => DB.ins.movesDB.movesListInfo.get(one)))
    if (warning) ask(warning, { yes: send })
    else send()
  }
}

/** How many of a book? */
export class NewMovesSelectItemView extends panel(NewMovesSelectItemViewUI)<{ id: number; most: number; choose: (num: number) => void }> {
  static NAME = 'NewMovesSelectItemView'
  override layer = MvcConst.TOP_LAYER
  private steps!: NumberStep
  override init() {
    super.init()
    this.steps = new NumberStep(this.ui)
    Object.assign(this.steps, { MinNum: 0, maxTip: '已达到最大选择数量' })
    this.ui.btnbuy.setClickHandler(() => {
      this.close()
      this.param.choose(this.steps.getValue())
    })
  }
  override onOpen(param: { id: number; most: number; choose: (num: number) => void }) {
    super.onOpen(param)
    this.steps.MaxNum = param.most
    this.steps.setValue(0)
  }
  override draw() {
    const { id } = this.param
    drawItem(this.ui.goodscell, { id, num: DB.ins.bagDB.getItemNumById(id) })
    writeName(this.ui.goodsname, id)
    this.ui.goodstext.text = descriptionOf(id)
  }
}
