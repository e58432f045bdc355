import { drawSkill } from '#cells/cards'
import { drawItem, frameOf } from '#cells/draw-item'
import { drawRaise } from '#cells/raise'
import { FOOT } from '#framework/layout/frames'
import { panel } from '#framework/live'
import { fold } from '#layout'
import { MvcConst, mvc } from '#mvc'
import { canGrow, type Outfit, type Wardrobe } from '#play/outfits'
import { AttributeUtils } from '#state/attribute-utils'
import { getItemNew, type Item } from '#state/items'
import { ask } from '#state/say'
import { attrText } from '#state/texts'
import { LookDecomposeUI, LookGainsUI, WardrobeUI } from './wardrobe.layout'

/** "生命 +80(+80)": what it is, and what the next level adds. */
const withGain = (one: Item, coming: readonly Item[]) => {
  const more = (coming.find(({ id }) => id === one.id)?.num ?? 0) - one.num
  return AttributeUtils.attributeToString([one]) + (more > 0 ? `(+${attrText(one.id, more)})` : '')
}

/** A feature's own window says whose looks it shows. */
export abstract class WardrobeWin<Param> extends panel(WardrobeUI)<Param> {
  override isBare = true
  /** The feature's windows for what all levels give, and for taking a look apart. */
  abstract readonly others: {
    gains: 'FighterSkinPreView' | 'ArtifactSkinPreView'
    decompose: 'FighterSkinDecomposeView' | 'ArtifactSkinDecomposeView'
  }
  abstract wardrobeOf(param: Param): Wardrobe
  /** Draws the chosen one large, above a sheet so high. */
  abstract show(look: Outfit, sheet: number): void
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
      },
    }))
    if (!look) return
    this.drawLook(wardrobe, look)
  }
  private drawLook(wardrobe: Wardrobe, look: Outfit) {
    const { ui } = this
    const { id, top } = look
    const has = !wardrobe.isShown && wardrobe.isOwned(id)
    const level = has ? wardrobe.levelOf(id) : 0
    const isFull = has && level >= top
    ui.nameLabel.text = `${look.name}  Lv.${level}${isFull ? '（已满级）' : ''}`
    ui.noteLb.text = look.note ?? ''
    ui.skillDesc.text = look.text ?? ''
    drawSkill(look.skill?.id ?? 0, ui.skillIcon)
    ui.skillIcon.setClickHandler(() => look.skill?.tap())
    const { own, all = [] } = wardrobe.gains(id, level)
    const now = own ?? all
    const next = has ? level + 1 : 0
    const ahead = isFull || wardrobe.isShown ? undefined : wardrobe.gains(id, next)
    const coming = (has && ahead?.all) || []
    ui.allLb.text = own && all.length ? `全体武将：${all.map((one) => withGain(one, coming)).join('  ')}` : ''
    drawRaise(ui.step, {
      of: id,
      now: has || wardrobe.isShown ? now : [],
      next: ahead?.own ?? ahead?.all,
      cost: isFull || wardrobe.isShown ? [] : wardrobe.costOf(id, next),
      label: has ? '升 级' : '解 锁',
      top: wardrobe.isShown ? '' : '已达最高等级',
      refuse: wardrobe.refuse,
      send: () => (has ? wardrobe.levelUp(id) : wardrobe.unlock(id)),
    })
    const isWorn = wardrobe.wornId() === id
    ui.btnTakeOff.label = isWorn ? '卸 下' : '穿 戴'
    ui.btnTakeOff.visible = ui.btnDeco.visible = has
    ui.btnTakeOff.setClickHandler(() => wardrobe.wear(isWorn ? 0 : id))
    ui.btnDeco.setClickHandler(() => mvc.open(this.others.decompose, { wardrobe, look }))
    ui.btnLook.setClickHandler(() => mvc.open(this.others.gains, { wardrobe, look }))
    fold(ui) // the look has what the sheet leaves
    this.show(look, FOOT - 10 + ui.paperBox.height)
  }
}

export interface LookParam {
  wardrobe: Wardrobe
  look: Outfit
}
/** What a look gives at its last level. */
export class LookGainsWin extends panel(LookGainsUI)<LookParam> {
  override layer = MvcConst.TOP_LAYER // looks may be shown over everything else
  override draw() {
    const { wardrobe, look } = this.param
    const { own = [], all = [] } = wardrobe.gains(look.id, look.top)
    const { ui } = this
    ui.list1.dataSource = own
    ui.list2.dataSource = all
    ui.ownLb.visible = ui.list1.visible = own.length > 0
    ui.allLb.visible = ui.list2.visible = all.length > 0
  }
}
/** Takes a look apart. */
export class LookDecomposeWin extends panel(LookDecomposeUI)<LookParam> {
  override draw() {
    const { wardrobe, look } = this.param
    if (!wardrobe.isOwned(look.id)) return this.close() // its time has run out
    const { ui } = this
    const level = wardrobe.levelOf(look.id)
    ui.imgQ.skin = frameOf(look.quality / 10)
    ui.icon.skin = look.picture
    ui.lvLb.text = `Lv.${level}`
    const rest = wardrobe.restOf(look.id, level)
    ui.txtDesc.text = `${wardrobe.of}皮肤将分解为${getItemNew(rest?.id ?? 0)?.name ?? ''}`
    if (rest) drawItem(ui.item2, rest)
    ui.btnOK.setClickHandler(() => ask('分解后，皮肤将变回未解锁，是否继续？', { button: '继续', yes: () => wardrobe.decompose(look.id) }))
  }
}
