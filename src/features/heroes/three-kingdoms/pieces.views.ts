import { drawItem, frameOf, writeName } from '#cells/draw-item'
import { ImgUrlUtil } from '#cells/img-url-util'
import type { ItemCellUI } from '#cells/item-cell.layout'
import { panel } from '#framework/live'
import { GRADES } from '#framework/pictures'
import { ModuleMgr, MvcConst } from '#mvc'
import { set } from '#set'
import { ask, DB, type ItemInfo } from '#state'
import { ThreeKEquipExtralRewardViewUI, ThreeKEquipViewUI } from './three-kingdoms.layout'
import type { Piece } from './three-kingdoms.store'

/** How a piece looks: a figure, a picture or a film. */
const FIGURE = 1
export const FILM = 3
export const drawPiece = (ui: InstanceType<typeof ItemCellUI>, piece?: Piece) => {
  const { threeKDB: db } = DB.ins
  drawItem(ui)
  const look = piece && db.lookOf(piece)
  if (!piece || !look) return
  ui.qualityImg.skin = frameOf(db.gradeOf(piece) / 10)
  ui.icon.skin = look.type1 === FIGURE ? ImgUrlUtil.getFashionHeadUrl(look.res) : ImgUrlUtil.getItemIcon(look.icon)
}

/** A piece that was found beside the one that it would replace, or one that is in the book. */
export class ThreeKEquipView extends panel(ThreeKEquipViewUI)<{ piece?: Piece; slot: number }> {
  static NAME = 'ThreeKEquipView'
  override currencyDisplayId = -1 // that of the book below
  override init() {
    super.init()
    this.ui.wearBtn.setClickHandler(() => this.decide(true))
    this.ui.sellBtn.setClickHandler(() => this.decide(false))
  }
  /** By how much the new one is stronger. */
  private get more() {
    const { piece, slot } = this.param
    return piece ? piece.fightValue - (DB.ins.threeKDB.getEquipByType2(slot)?.fightValue ?? 0) : 0
  }
  private decide(isWorn: boolean) {
    const yes = () => {
      ModuleMgr.threeKModule.requestEquip(isWorn)
      this.close()
    }
    if (isWorn === this.more >= 0 || !this.more) yes()
    else ask('战力较高的典藏将被出售，是否继续？', { yes })
  }
  override draw() {
    const { ui, more } = this
    const { piece, slot } = this.param
    const { threeKDB: db } = DB.ins
    const worn = db.getEquipByType2(slot)
    for (const [part, one, title] of [
      [ui.worn, worn, '已收录'],
      [ui.found, piece, '新发现'],
    ] as const) {
      part.visible = !!one
      if (!one) continue
      part.titleLb.text = title
      drawPiece(part.cell, one)
      part.nameLb.text = db.lookOf(one)?.name ?? ''
      part.nameLb.color = GRADES[db.gradeOf(one) / 10 - 1] ?? ''
      part.powerLb.text = `战力 ${one.fightValue}`
    }
    ui.arrow.visible = !!worn && !!piece
    ui.diffLb.text = more ? `战力 ${more > 0 ? '+' : ''}${more}` : ''
    ui.diffLb.color = more > 0 ? '#2e8b4a' : '#b92b20'
    ui.choiceBox.visible = !!piece
    set(ui.wearBtn, { label: worn ? '替 换' : '收 录', skin: more >= 0 ? 'common_json.btn_9' : 'common_json.btn_10' })
    ui.sellBtn.skin = more >= 0 ? 'common_json.btn_10' : 'common_json.btn_9'
  }
}

/** What came with it. */
export class ThreekEquipExtralRewardView extends panel(ThreeKEquipExtralRewardViewUI)<ItemInfo> {
  static NAME = 'ThreekEquipExtralRewardView'
  override layer = MvcConst.TIP_LAYER
  override isClickBlank = true
  override draw() {
    drawItem(this.ui.item, this.param)
    writeName(this.ui.txtName, this.param.itemId)
  }
}
