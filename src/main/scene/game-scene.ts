import { takeNumber } from '#battle/playback/numbers'
import { Scene } from '#battle/scene/scene'
import type { Display } from '#engine/display'
import { STAGE } from '#engine/stage'
import { Ease, Tween } from '#engine/tween'
import { Image, Label } from '#kit'
import type { MapRow } from '#main/campaign/campaign.tables'
import { isNight, NIGHT } from '#main/screen/daylight'
import { Setup } from '#res'
import { set } from '#set'
import type { Hit } from './damage'
import { Ground } from './ground'
import { Walker } from './walker'
import './scene.pictures'

/** The scene is shown smaller than it is measured. */
const SCALE = 0.8
/** What the main screen's bars take of the stage, and how much more below: the next stage and the idle income. */
const BARS = { top: 118, bottom: 108, menu: 190 }
/** The eye looks ahead of who marches, and takes its time to turn. */
const AHEAD = 130
const TURN = 0.06
/** Heroes march by torchlight. */
const FIGURES_AT_NIGHT = 0xe4d8cc
const LIGHT = { w: 1100, h: 760 }

/** The land under the main screen, on which the idle heroes march. */
export class GameScene extends Scene {
  tab?: MapRow
  readonly map = new Ground()
  private ahead = 0
  private eye = { x: 0, y: 0 }
  private readonly light = set(new Image('sceneFight_json.torchLight'), { width: LIGHT.w, height: LIGHT.h, zIndex: -1 })

  override onInit() {
    this.scale.set(SCALE)
    this.mapContainer.addChild(this.map)
    this.roleContainer.addChild(this.light)
    for (const layer of this.children) layer.y = 0 // all lie on the same land
  }
  loadMap(tab: MapRow) {
    this.tab = tab
    return this.map.load(tab.resId)
  }
  get walkers() {
    return this.unitMap.values().filter((one) => one instanceof Walker)
  }
  /** Those whom the heroes have met. */
  getAllMonster = () => this.walkers.filter(({ isHero }) => !isHero)
  /** The tile on which a point lies. */
  getTilePoint(x: number, y: number) {
    const { tileWidth, tileHeight } = this.map.data
    return { x: Math.floor(x / tileWidth), y: Math.floor(y / tileHeight) }
  }
  /** The middle of a tile. */
  getPixelPoint(x: number, y: number) {
    const { tileWidth, tileHeight } = this.map.data
    return { x: (x + 0.5) * tileWidth, y: (y + 0.5) * tileHeight }
  }

  /** Looks at a point between the bars, and a little to that side of it. The map ends at the bars, so nobody marches beneath them. */
  look(x: number, y: number, side = 0, atOnce = false) {
    this.ahead += (Math.sign(side) * AHEAD - this.ahead) * (atOnce ? 1 : TURN)
    this.eye = { x: x + this.ahead, y }
    this.light.position.set(x - LIGHT.w / 2, y - LIGHT.h / 2)
    this.aim()
  }
  private aim() {
    const { x, y } = this.eye
    const { wpx, hpx, notch } = Setup
    const { width, height } = this.map.data
    const right = STAGE.width + 2 * wpx
    const [head, foot] = [BARS.top + notch - hpx, STAGE.height + hpx - BARS.bottom]
    const within = (at: number, low: number, high: number) => Math.round(Math.max(low, Math.min(high, at)))
    const left = within(right / 2 - x * SCALE, right - width * SCALE, 0)
    const top = within((head + foot - BARS.menu) / 2 + 70 - y * SCALE, foot - height * SCALE, head)
    this.setLocation(left, top)
    this.map.reveal(-left / SCALE, (head - top) / SCALE, (right - left) / SCALE, (foot - top) / SCALE)
  }
  private home?: Display
  /** While something covers it, it leaves the stage: whatever moves there would cost a picture each time. */
  show(isSeen: boolean) {
    if (isSeen === !!this.parent) return
    if (isSeen) return void this.home?.addChild(this)
    this.home = this.parent as Display
    this.removeFromParent()
  }
  /** Who stands lower stands in front. */
  sort() {
    const figures = this.walkers.sort((a, b) => a.y - b.y)
    for (const [i, one] of figures.entries()) one.zIndex = i
  }
  /** Leaves nothing but the land. */
  empty() {
    for (const { id } of this.unitMap.values()) this.removeUnitById(id, true)
    for (const layer of [this.mapEffectContainer, this.effectContainer, this.topContainer])
      for (const one of layer.removeChildren()) one.destroy()
  }
  /** Follows the time of day, and the window's size. */
  dress() {
    this.aim()
    this.light.visible = isNight()
    this.mapContainer.tint = isNight() ? NIGHT : 0xffffff
    this.roleContainer.tint = isNight() ? FIGURES_AT_NIGHT : 0xffffff
  }

  /** Dust where somebody has run. */
  addFootMark({ x, y }: Walker) {
    const dust = this.mapEffectContainer.addChild(new Image('sceneFight_json.footMark'))
    set(dust, { x: x - 32, y: y - 34, alpha: 0.8, tint: 0xa8865a })
    Tween.get(dust)
      .to({ y: y - 50, alpha: 0 }, 700)
      .call(() => dust.destroy())
  }
  /** A mark over the first of the foes on whom the heroes come. */
  showSceneWarn(foe: Walker) {
    const mark = set(new Label(), { text: '！', styleName: 'name', size: 72, color: '#ff6a3d', ground: 'scene' })
    this.effectContainer.addChild(mark)
    const y = foe.y - foe.roleHeight() - mark.height
    mark.position.set(foe.x - mark.width / 2, y + 40)
    Tween.get(mark)
      .to({ y }, 180, Ease.cubic.out)
      .wait(600)
      .to({ alpha: 0 }, 200)
      .call(() => mark.destroy())
  }
  /** A number that rises over whoever was hit. */
  showHurt({ attackValue, isCrit, isMiss }: Hit, target: Walker) {
    const number = this.topContainer.addChild(takeNumber())
    number.position.set(target.x, target.y - target.roleHeight())
    number.setNum(attackValue, isCrit, isMiss)
  }
}
