/*
 * Draws what floats above a figure: its life bar, camp, name, buff icons and the banner of a
 * skill. EntityHead joins a layout with a BuffHead and hands the buff calls on to it, while two
 * smaller heads serve where camp and life, or a name, are enough. Changes of life in EntityHead
 * and HpHead both run through showLife, which moves two bars at different times. The banner is
 * taken down by a timer, whose handle the head keeps so that hiding or destroying it can stop the
 * timer.
 */
import { App } from '#base'
import { getBuffNew } from '#battle/battle.tables'
import { BuffPreviewIcon } from '#battle/screen/buff-preview.layout'
import { Display } from '#engine/display'
import { Ease, Tween } from '#engine/tween'
import { Setup } from '#res'
import { set } from '#set'
import { ColorQuality } from '#state/color-quality'
import { DB } from '#state/db'
import type { SkillShout } from './figure'
import { BattleEntityHeadUI, HpHeadUI, NameHeadUI } from './heads.layout'
import type { PlayerInfo } from './player-info'

const ROW = 5
const STEP = 23
/** What buffs a figure bears, and how many of each. */
export class BuffHead extends Display {
  private readonly icons = new Map<number, InstanceType<typeof BuffPreviewIcon>>()
  /**
   * Undefined until the first buff with an icon arrives, so getBuffCountObj gives undefined before
   * that, and an empty list once all have been removed.
   */
  private counts?: Map<number, number>
  override get height() {
    return 50
  }
  addBuff(buff: number) {
    this.updateBuffNum(buff, 1)
  }
  updateBuffNum(buff: number, num: number) {
    const row = getBuffNew(buff)
    // A buff without a row, or whose efxpos isn't above 0, gets neither icon nor count, so
    // getBuffCountObj won't name it either.
    if (!row || !(row.efxpos > 0)) return
    this.counts ??= new Map()
    this.counts.set(buff, num)
    const icon = this.icons.get(buff) ?? this.addChild(set(new BuffPreviewIcon(), { scaleX: 0.56, scaleY: 0.56, touch: 'none' }))
    this.icons.set(buff, icon)
    // A num of 0 takes the buff out of getBuffCountObj but leaves its icon standing; removeBuff is
    // what destroys the icon.
    icon.dataSource = { buffId: buff, num }
    this.layoutPos()
  }
  removeBuff(buff: number) {
    if (this.counts?.has(buff)) this.counts.set(buff, 0)
    this.icons.get(buff)?.destroy()
    this.icons.delete(buff)
    this.layoutPos()
  }
  getBuffCountObj() {
    return (
      this.counts &&
      [...this.counts]
        .filter(([, num]) => num > 0)
        .sort(([a], [b]) => a - b)
        .map(([buffId, num]) => ({ buffId, num }))
    )
  }
  /**
   * The highest id comes first, five to a row: the eighth icon (i = 7) lands at x = 4 + 23 * 2 =
   * 50, y = -23.
   */
  private layoutPos() {
    const ids = [...this.icons.keys()].sort((a, b) => b - a)
    // Upwards: beneath the life lies a face.
    for (const [i, id] of ids.entries()) this.icons.get(id)!.position.set(4 + STEP * (i % ROW), -STEP * Math.floor(i / ROW))
  }
}

/** What is lost stays pale for a moment, so that the eye catches how much it was. */
const showLife = ({ imgBar, imgLost }: { imgBar: Display; imgLost: Display }, hp: number, maxHp: number, immediate: boolean) => {
  // 30 of 120 gives 0.25. With 0 of 0 the division is NaN, which becomes 0, and hp above maxHp
  // stops at a full bar.
  const share = Math.max(0, Math.min(1, hp / maxHp || 0))
  // A tween still running from the last change would go on pulling the bar towards its old share.
  for (const bar of [imgBar, imgLost]) Tween.removeTweens(bar)
  if (immediate) imgBar.scaleX = imgLost.scaleX = share
  else {
    Tween.get(imgBar).to({ scaleX: share }, 200)
    Tween.get(imgLost).wait(380).to({ scaleX: share }, 200, Ease.cubic.out)
  }
}
const campSkin = (camp: number) => (camp ? `campRes_json.campRes_SmallIcon${camp}` : '')

/** The least of a head: for whom no more than camp and life matter. */
export class HpHead extends HpHeadUI {
  updateCamp(camp: number) {
    this.campImg.skin = campSkin(camp)
  }
  updateHp(hp: number, maxHp: number, immediate = false) {
    showLife(this, hp, maxHp, immediate)
  }
}
/** For whom only the name matters. */
export class NameHead extends NameHeadUI {
  update(name: string) {
    this.update2(name)
  }
  update2(name: string, career = 0, level = 0) {
    const { careerImg, nameText, levelText } = this
    set(careerImg, { visible: career > 0, skin: career ? `book_json.book_icon${career}` : '' })
    nameText.text = name
    set(levelText, { visible: level > 0, text: `[${level}]` })
  }
  setColor(color: string | number) {
    this.nameText.color = color
  }
}

const SHOUT = 600
/** The names and lives of both sides, which would cover what shows above this. */
const TOP_BAR = 96
/** Stands above a figure. `entityType`: 1 a hero of the player, 2 anybody else. */
export class EntityHead extends Display {
  readonly ui = this.addChild(new BattleEntityHeadUI())
  readonly buffHead = this.addChild(new BuffHead())
  nameHeadType = 1
  private shout = 0
  /**
   * The banner's place in the layout, kept because placeSkillName moves the box itself.
   */
  private readonly shoutAt = { x: this.ui.skillBox.x, y: this.ui.skillBox.y }
  constructor(private readonly entityType = 1) {
    super()
    this.touch = 'none'
    this.ui.x = -this.ui.width / 2
    this.buffHead.position.set(this.ui.x + 32, -8)
  }
  update({ name = '', level = 0, quality = 0, camp = 0, career = 0 }: PlayerInfo, campPicture = '') {
    const { txtName, txtLvl, campImg, careerImg, imgBar } = this.ui
    const withCareer = this.nameHeadType === 2
    set(txtName, { text: name, color: ColorQuality.getColorByQuality(quality) || '' })
    txtLvl.text = String(level || '')
    campImg.skin = campPicture || campSkin(camp)
    set(careerImg, { visible: withCareer, skin: withCareer ? `book_json.book_icon${career}` : '' })
    imgBar.skin = this.entityType === 1 ? 'battleNew_json.battleNew_proBar' : 'battleNew_json.battleNew_proBarRed'
  }
  updateHp(hp: number, maxHp: number, immediate = false) {
    showLife(this.ui, hp, maxHp, immediate)
  }
  /** With his face: where many stand close together, it tells who calls. */
  showSkillName({ skillTab, refId, skinId, callBack }: SkillShout) {
    const { skillBox, imgSkillName, imgHead } = this.ui
    const face = DB.ins.fighterSkinDB?.getSkinRes(refId, skinId)
    imgSkillName.skin = `battleNew/skill/${skillTab.floatType}.png`
    imgHead.skin = face ? `battleNew/rankHead/${face}.jpg` : ''
    // Must come before placeSkillName, which does nothing while the box is hidden.
    skillBox.visible = true
    this.placeSkillName()
    this.shout = App.timer.doOnce(SHOUT, () => this.hideSkillName(), undefined, null, this.shout)
    // Called as soon as the banner is up, not when it goes.
    callBack?.()
  }
  /** Whole on the screen, also if he stands at its edge or has run there. */
  placeSkillName() {
    const { skillBox } = this.ui
    if (!skillBox.visible) return
    // Back to the layout's place before measuring, or the shifts of earlier calls would add up.
    set(skillBox, this.shoutAt)
    const { x, y } = skillBox.toGlobal({ x: 0, y: 0 })
    // At most one of the two terms acts while the box fits the stage: on a stage 640 wide, x = -30
    // moves it 30 right, and x = 400 moves it 640 - 280 - 400 = -40.
    skillBox.x += Math.max(0, -x) + Math.min(0, App.stage.stageWidth - skillBox.width - x)
    skillBox.y += Math.max(0, Setup.notch + TOP_BAR - y)
  }
  hideSkillName() {
    App.timer.clearTimer(this.shout)
    this.ui.skillBox.visible = false
  }
  showHeadVis(visible: boolean) {
    // Also undoes whatever setEntityHeadAlpha has left.
    set(this.ui.headBox, { visible, alpha: 1 })
  }
  setEntityHeadAlpha(alpha: number) {
    this.ui.headBox.alpha = alpha
  }
  setNameHeadVisible(visible: boolean) {
    this.ui.nameBox.visible = visible
  }
  addBuff(buff: number) {
    this.buffHead.addBuff(buff)
  }
  updateBuffNum(buff: number, num: number) {
    this.buffHead.updateBuffNum(buff, num)
  }
  removeBuff(buff: number) {
    this.buffHead.removeBuff(buff)
  }
  getBuffCountObj = () => this.buffHead.getBuffCountObj()
  // What a figure may ask of other heads changes nothing here.
  hideNameHeadBg() {}
  setHpVisible() {}
  setTitleHeadY() {}
  updatePos() {}
  updateTitle() {}
  updateColor() {}
  override destroy() {
    // Otherwise the timer could still reach for the box of a destroyed head.
    App.timer.clearTimer(this.shout)
    super.destroy()
  }
}
