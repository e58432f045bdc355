import { ImgUrlUtil } from '#cells/img-url-util'
import { live } from '#cells/lively'
import { Display } from '#engine/display'
import { Tween } from '#engine/tween'
import { Image } from '#kit'
import { EffectPlayer } from '#media'
import { figureOf } from '#play/players'
import { set } from '#set'
import { DB } from '#state/db'
import '#cells/cells.pictures'

/** Where figures are painted, by the kind of card. */
const FOLDERS = ['figure', 'figure', 'role/newbig']
const BIG = 2
/** The player's own figures, of which his dress decides. */
const SEX: Record<string, number> = { N101: 1, N201: 2 }
/** In beats of a tenth of a second. */
const BREATH = 50
const HIT = 100

const middle = (image: Image, x = 0) => set(image, { x: x - image.width / 2, y: -image.height / 2 })

/** Shrinks a little and grows again for as long as it is told to. */
class Breath {
  private since = -1
  private isOn = false
  constructor(private readonly box: Display) {
    live(box, (beat) => {
      if (!this.isOn) return
      if (this.since < 0) this.since = beat
      this.size = 0.975 + 0.025 * Math.cos(((beat - this.since) / BREATH) * 2 * Math.PI)
    })
  }
  private set size(size: number) {
    this.box.scale.set(size)
  }
  start() {
    this.isOn = true
  }
  stop() {
    this.isOn = false
    this.since = -1
    this.size = 1
  }
}

/** A figure that is a picture: it breathes, and flinches when it is hit. Its own point is its middle. */
export class CardEntity extends Display {
  readonly wingBox = this.addChild(new Display())
  readonly wing = this.wingBox.addChild(new Image())
  readonly entityBox = this.addChild(new Display())
  readonly image = this.entityBox.addChild(new Image())
  private readonly effect = this.entityBox.addChild(new EffectPlayer())
  readonly titleImg = this.addChild(new Image())
  private titleAt = { x: 0, y: 0 }
  private readonly breath = new Breath(this.entityBox)
  private readonly wingBreath = new Breath(this.wingBox)

  /** `kind`: 2 is the large picture. A title of 0 is none; one below 0 stays as it was. */
  showRid(name: string, kind = 0, titleId = 0, wing = 0) {
    if (wing <= 0) this.wing.skin = ''
    this.setFashionId(kind, DB.ins.playerInfo.equipId, name)
    if (titleId < 0) return
    this.titleImg.skin = titleId ? ImgUrlUtil.getTitleImgById(titleId) : ''
    if (titleId && kind === BIG) this.titleImg.scale.set(1.5)
    this.placeTitle()
  }
  setFashionId(kind: number, fashion: number, name: string) {
    const sex = SEX[name]
    const model = sex ? figureOf({ fashion: fashion || 1, sex }).model : name
    this.setSkin(model ? `${FOLDERS[kind] ?? FOLDERS[0]}/${model}.png` : '')
    this.setTitleImgXY(20, -this.image.height / 2 - 40)
  }
  setSkin(url: string) {
    this.image.setLoadComplete(() => this.setXY())
    this.image.skin = url
    this.setXY()
  }
  /** `size`: in hundredths, how much larger its film is than it shall be. */
  showEffect(name: string, size = 100) {
    this.effect.scale.set(100 / size)
    set(this.effect, { visible: !!name, url: name })
  }
  setXY() {
    middle(this.image)
  }
  setXYWing() {
    middle(this.wing, 35)
  }
  /** Its middle. */
  setTitleImgXY(x: number, y: number) {
    this.titleAt = { x, y }
    this.placeTitle()
  }
  private placeTitle() {
    const { titleImg, titleAt } = this
    set(titleImg, { x: titleAt.x - (titleImg.width * titleImg.scaleX) / 2, y: titleAt.y })
  }

  startBreath() {
    this.breath.start()
  }
  stopBreath() {
    this.breath.stop()
  }
  startBreathWing() {
    this.wingBreath.start()
  }
  stopBreathWing() {
    this.wingBreath.stop()
  }
  hit() {
    const { entityBox } = this
    this.stopBreath()
    Tween.removeTweens(entityBox)
    Tween.get(entityBox)
      .to({ y: -20, scaleX: 0.9, scaleY: 0.9 }, HIT)
      .to({ y: 0, scaleX: 1, scaleY: 1 }, HIT)
      .call(() => this.startBreath())
  }
}
