import { drawItem, frameOf } from '#cells/draw-item'
import { drawRaise } from '#cells/raise'
import { panel } from '#framework/live'
import { MvcConst, mvc } from '#mvc'
import { shortOf } from '#play/pay'
import { AttributeUtils } from '#state/attribute-utils'
import type { Item } from '#state/items'
import { ask } from '#state/say'
import { type LookCard, LookDecomposeUI, LookGainsUI, WardrobeUI } from './wardrobe.layout'

/** A skin of a hero or an artifact. */
export interface Look extends LookCard {
  id: number
  /** What it does besides. */
  text?: string
  /** The last of its levels, which begin with 0. */
  top: number
}
/** Looks of one bearer, as the feature's store knows them. */
export interface Wardrobe {
  looks: readonly Look[]
  isOwned(id: number): boolean
  levelOf(id: number): number
  wornId(): number
  /** What a level gives to the bearer, and to all. */
  gains(id: number, level: number): { own: readonly Item[]; all?: readonly Item[] }
  /** Of a level; of 0: to have it at all. */
  costOf(id: number, level: number): readonly Item[]
  /** What is left of it when it is taken apart. */
  restOf(id: number, level: number): Item | undefined
  unlock(id: number): void
  levelUp(id: number): void
  /** 0: takes it off. */
  wear(id: number): void
  decompose(id: number): void
  /** Only to be looked at. */
  isShown?: boolean
}
/** What the player could pay for a look now. */
export const canGrow = (wardrobe: Wardrobe, { id, top }: Look) => {
  const next = wardrobe.isOwned(id) ? wardrobe.levelOf(id) + 1 : 0
  return next <= top && !shortOf(wardrobe.costOf(id, next))
}

/** A feature's own window says whose looks it shows. */
export abstract class WardrobeWin<Param> extends panel(WardrobeUI)<Param> {
  /** The feature's windows for what all levels give, and for taking a look apart. */
  abstract readonly others: { gains: 'FighterSkinPreView'; decompose: 'FighterSkinDecomposeView' }
  abstract wardrobeOf(param: Param): Wardrobe
  /** Draws the chosen one large, above the page. */
  abstract show(look: Look): void
  private chosen = 0
  override onOpen(param: Param) {
    this.chosen = 0
    super.onOpen(param)
  }
  override draw() {
    const wardrobe = this.wardrobeOf(this.param)
    const { looks, isShown } = wardrobe
    const look = looks[this.chosen]
    const { ui } = this
    ui.list.dataSource = looks.map((one, index) => ({
      ...one,
      isLocked: !isShown && !wardrobe.isOwned(one.id),
      isWorn: !isShown && wardrobe.wornId() === one.id,
      red: !isShown && canGrow(wardrobe, one),
      selected: index === this.chosen,
      tap: () => {
        this.chosen = index
        this.draw()
      },
    }))
    if (!look) return
    this.drawLook(wardrobe, look)
  }
  private drawLook(wardrobe: Wardrobe, look: Look) {
    const { ui } = this
    const { id, top } = look
    const has = !wardrobe.isShown && wardrobe.isOwned(id)
    const level = has ? wardrobe.levelOf(id) : 0
    const isFull = has && level >= top
    this.show(look)
    ui.nameLabel.text = `${look.name}  Lv.${level}${isFull ? '（已满级）' : ''}`
    ui.noteLb.text = look.note ?? ''
    ui.skillDesc.text = look.text ?? ''
    const { own, all = [] } = wardrobe.gains(id, level)
    ui.allLb.text = all.length ? `全体武将：${AttributeUtils.attributeToString(all, '  ')}` : ''
    const next = has ? level + 1 : 0
    drawRaise(ui.step, {
      of: id,
      now: has || wardrobe.isShown ? own : [],
      next: isFull || wardrobe.isShown ? undefined : wardrobe.gains(id, next).own,
      cost: isFull || wardrobe.isShown ? [] : wardrobe.costOf(id, next),
      label: has ? '升 级' : '解 锁',
      top: wardrobe.isShown ? '' : '已达最高等级',
      send: () => (has ? wardrobe.levelUp(id) : wardrobe.unlock(id)),
    })
    const isWorn = wardrobe.wornId() === id
    ui.btnTakeOff.label = isWorn ? '卸 下' : '穿 戴'
    ui.btnTakeOff.visible = ui.btnDeco.visible = has
    ui.btnTakeOff.setClickHandler(() => wardrobe.wear(isWorn ? 0 : id))
    ui.btnDeco.setClickHandler(() => mvc.open(this.others.decompose, { wardrobe, look }))
    ui.btnLook.setClickHandler(() => mvc.open(this.others.gains, { wardrobe, look }))
  }
}

export interface LookParam {
  wardrobe: Wardrobe
  look: Look
}
/** What a look gives at its last level. */
export class LookGainsWin extends panel(LookGainsUI)<LookParam> {
  override layer = MvcConst.TIP_LAYER
  override lv = MvcConst.VIEW_LV_2
  override isClickBlank = true
  override draw() {
    const { wardrobe, look } = this.param
    const { own, all = [] } = wardrobe.gains(look.id, look.top)
    this.ui.list1.dataSource = own
    this.ui.list2.dataSource = all
    this.ui.allLb.visible = this.ui.list2.visible = all.length > 0
  }
}
/** Takes a look apart. */
export class LookDecomposeWin extends panel(LookDecomposeUI)<LookParam> {
  override lv = MvcConst.VIEW_LV_2
  override isClickBlank = true
  override draw() {
    const { wardrobe, look } = this.param
    const { ui } = this
    const level = wardrobe.levelOf(look.id)
    ui.imgQ.skin = frameOf(look.quality / 10)
    ui.icon.skin = look.picture
    ui.lvLb.text = `Lv.${level}`
    const rest = wardrobe.restOf(look.id, level)
    if (rest) drawItem(ui.item2, rest)
    ui.btnOK.setClickHandler(() => ask('分解后，皮肤将变回未解锁，是否继续？', { button: '继续', yes: () => wardrobe.decompose(look.id) }))
  }
}
