/*
 * Shows the skins of the beast, lets the player unlock or put on the chosen one, and lists what
 * the unlocked ones give together. Opening fixes the order of the skins and chooses the first;
 * `draw` then builds the list from that order and passes on to `drawChosen` for the details and
 * the button. What is worn and unlocked is read from `holyBeastDB` on each draw, so it can change
 * while the order stays.
 */
import { getGodBeastDress, godBeastDressRows } from '#battle/battle.tables'
import { drawSkill } from '#cells/cards'
import { CostItem2 } from '#cells/costs'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { pay, shortOf } from '#play'
import { attrLine, DB, heaped, priceIn, tip } from '#state'
import { pictureOf } from './holy-beast.layout'
import { BY } from './rules'
import { HolyBeastSkinViewUI, holyBeastSkinAttrViewUI } from './skins.layout'

const { holyBeastDB: db } = DB.ins
const FRAME = 60

/** The looks of the beast. Each brings a talent, and gives all heroes something once it is unlocked. */
export class HolyBeastSkinView extends panel(HolyBeastSkinViewUI) {
  static NAME = 'HolyBeastSkinView'
  /** In the order in which they stood when it opened: what is put on doesn't jump. */
  private skins: number[] = []
  private chosen = 0
  override init() {
    super.init()
    this.ui.imgShowDetail.setClickHandler(() => mvc.open('HolyBeastSkinAttrView'))
  }
  override onOpen() {
    const worn = db.getWearSkin()?.dressId
    // The sort is stable, so skins of equal rank keep the order of the table: with skins 1, 2 and
    // 3, where 3 is worn and 1 unlocked, the list is 3, 1, 2. The worn skin thus comes first and
    // is the one chosen.
    const rank = (id: number) => (id === worn ? 0 : db.isSkinUnlocked(id) ? 1 : 2)
    this.skins = godBeastDressRows()
      .map(({ id }) => id)
      .sort((a, b) => rank(a) - rank(b))
    this.chosen = this.skins[0] ?? 0
    super.onOpen()
  }
  override draw() {
    const worn = db.getWearSkin()?.dressId
    // A skin without a row is dropped by the empty list, while a plain object counts as one entry.
    this.ui.list.dataSource = this.skins.flatMap((id) => {
      const row = getGodBeastDress(id)
      if (!row) return []
      const isLocked = !db.isSkinUnlocked(id)
      return {
        id,
        top: 0,
        name: row.name,
        quality: FRAME,
        picture: pictureOf(row),
        isLocked,
        isWorn: id === worn,
        selected: id === this.chosen,
        red: isLocked && row.breakCost === BY.things && !shortOf([priceIn(row.berakPara)]),
        tap: () => {
          this.chosen = id
        },
      }
    })
    this.drawChosen(this.chosen === worn)
  }
  private drawChosen(isWorn: boolean) {
    const { ui, chosen: id } = this
    const row = getGodBeastDress(id)
    if (!row) return
    // Asks for the talent of the chosen skin, not of the worn one as the talent windows do.
    const { now, level } = db.talentOf(id)
    ui.iconImg.skin = pictureOf(row)
    ui.nameLb.text = row.name
    drawSkill(now?.skill ?? 0, ui.skillIcon, ui.skillLb)
    ui.skillLb.text += ` Lv.${level}`
    ui.skillIcon.setClickHandler(() => now && mvc.open('CommonSkillTip', { skillId: now.skill, typeStr: '神兽技能' }))
    ui.tipsLb2.text = `解锁后永久加成 ${row.attr.map((attr) => attrLine(attr)).join(' ')}`
    const has = db.isSkinUnlocked(id)
    // `berakPara` is read in two ways: as a price when things unlock the skin, and as the number
    // of a stage when a stage does. Skins that are owned or tied to a stage have no price.
    const cost = !has && row.breakCost === BY.things ? [priceIn(row.berakPara)] : []
    // A skin for stage 5 is early at stage 4 and no longer at 5. Before the beast is known its
    // stage counts as 0.
    const isEarly = !has && row.breakCost === BY.stage && (db.holyBeastInfo?.stage ?? 0) < Number(row.berakPara)
    new CostItem2(ui.cost).setData(cost)
    ui.btnGo.label = isWorn ? '穿戴中' : has ? '更 换' : isEarly ? `${row.berakPara}阶解锁` : '解 锁'
    ui.btnGo.disabled = isWorn
    ui.btnGo.showPoint = !has && !isEarly && !shortOf(cost)
    // The cases follow the order of the label. Once its stage is reached, a skin still locked goes
    // through `pay` with an empty price.
    ui.btnGo.setClickHandler(() => {
      if (isEarly) tip(`神兽${row.berakPara}阶解锁`)
      else if (has) ModuleMgr.holyBeastModule.holyBeastDressChange(id)
      else pay(cost, () => ModuleMgr.holyBeastModule.holyBeastDressUnlock(id))
    })
  }
}
/** What all unlocked skins give together. */
export class HolyBeastSkinAttrView extends panel(holyBeastSkinAttrViewUI) {
  static NAME = 'HolyBeastSkinAttrView'
  override layer = MvcConst.TIP_LAYER
  override draw() {
    this.ui.attrList.dataSource = heaped(db.skinGains)
  }
}
