import { RandomUtils } from '#base'
import { Display } from '#engine/display'
import { Picture, type Texture } from '#engine/picture'
import { resources } from '#engine/resources'
import { TextureUtils } from '#engine/textures'
import { Ease, Tween } from '#engine/tween'
import { fileOf } from '#framework/kit/settings'
import { COLUMNS, GLYPHS, lookOf } from '#framework/pictures'
import { SoundMgr } from '#media'
import { set } from '#set'
import './playback.pictures'

/** How far the pen moves on after each character, as a share of the type's size; the painted steps are all alike. */
const PACE = [0.4, 0.24, 0.38, 0.35, 0.43, 0.36, 0.41, 0.36, 0.37, 0.37, 0.4, 0.33]
export const KINDS = {
  hurt: { type: 'hurt', from: 1.6, sound: 'blow' },
  crit: { type: 'crit', from: 2.1, seal: 'critical', sound: 'smash' },
  heal: { type: 'heal', from: 0.6, sound: 'heal' },
  /** Words in place of numbers, or beside them. */
  miss: { from: 1.2, word: 'missed' },
  resisted: { from: 1.2, word: 'resisted' },
  removed: { from: 1.2, word: 'removed' },
  absorbed: { type: 'heal', from: 1, word: 'absorbed' },
  maxHp: { type: 'hurt', from: 1.2, word: 'maxHp' },
  true: { type: 'crit', from: 1.8, seal: 'true', sound: 'blow' },
  reflected: { type: 'hurt', from: 1.6, seal: 'reflected', sound: 'blow' },
  shared: { type: 'hurt', from: 1.3, seal: 'shared' },
} as const
export type Kind = keyof typeof KINDS
interface Look {
  type?: 'hurt' | 'crit' | 'heal'
  from: number
  word?: string
  seal?: string
  sound?: string
}
export const BLOW_SOUNDS = Object.values(KINDS).flatMap(({ sound }: Look) => sound ?? [])

/** One number, or the word for what happened instead; its parts are used again and again. */
export class HurtTextView extends Display {
  private readonly signs: Picture[] = []
  private readonly mark = this.addChild(new Picture())
  private shows = 0
  show(text: string, { type, word, seal }: Look) {
    const now = ++this.shows
    for (const sign of this.signs) sign.visible = false
    this.mark.visible = false
    const draw = (digits?: Texture) => {
      if (now !== this.shows || this.destroyed) return
      const width = digits && type ? this.write(text, digits, type) : 0
      const name = word ?? seal
      if (name) this.markWith(name, word && type ? -width / 2 - lookOf(`battleNew_json.${name}`).width / 2 - 2 : 0, seal ? 1 : 0)
    }
    const digits = type && resources.picture(fileOf(`battleNew_json.${type}`))
    if (digits instanceof Promise) digits.then(draw).catch(console.error)
    else draw(digits || undefined)
  }
  /** Outside of battles: rises from where it stands, and is gone. */
  setNum(amount: number, isCrit: boolean, isMiss: boolean) {
    const { x, y } = this
    this.show(amount > 0 ? String(Math.round(amount)) : '', KINDS[isCrit ? 'crit' : isMiss ? 'miss' : 'hurt'])
    set(this as Display, { alpha: 1, visible: true })
    this.scale.set(1)
    const way = Tween.get(this as Display)
    if (isCrit)
      way
        .to({ x: x + 60 * RandomUtils.randomWave(), y: y - 100, scaleX: 1.5, scaleY: 1.5 }, 110)
        .to({ y: y - 70, scaleX: 0.7, scaleY: 0.7 }, 450)
    else way.to({ x: isMiss ? x : x + 80, y: y - 100 }, 500)
    way.call(this.onTweenComplete, this)
  }
  private onTweenComplete() {
    this.removeFromParent()
    pool.push(this)
  }
  /** Returns how wide it grows. */
  private write(text: string, digits: Texture, type: NonNullable<Look['type']>) {
    const cuts = TextureUtils.cut2(digits, COLUMNS, true)
    const { width, height } = lookOf(`battleNew_json.${type}`)
    const [step, size] = [width / COLUMNS, height * 0.8]
    const paces = [...text].map((sign) => (PACE[GLYPHS.indexOf(sign)] ?? 0.4) * size * 1.06)
    const whole = paces.reduce((sum, one) => sum + one, 0)
    let x = -whole / 2
    for (const [i, sign] of [...text].entries()) {
      const picture = this.signs[i] ?? this.addChild(new Picture())
      this.signs[i] = picture
      picture.visible = true
      picture.put(cuts[GLYPHS.indexOf(sign)])
      picture.resize(step, height)
      picture.position.set(x + (paces[i]! - step) / 2, -height / 2)
      x += paces[i]!
    }
    return whole
  }
  /** Beside the number, or above it. */
  private markWith(name: string, x: number, rows: number) {
    const { width, height } = lookOf(`battleNew_json.${name}`)
    this.mark.visible = true
    this.mark.show(fileOf(`battleNew_json.${name}`))
    this.mark.resize(width, height)
    this.mark.position.set(x - width / 2, rows ? -70 : -height / 2)
  }
}

const ROW = 45
const pool: HurtTextView[] = []
export const takeNumber = () => pool.pop() ?? new HurtTextView()
/** The numbers over one figure: the newest speaks, the earlier ones shrink above it. */
class Column extends Display {
  private shown: HurtTextView[] = []
  float(text: string, kind: Kind, speed: number, isOver: boolean) {
    for (const [i, one] of isOver ? [] : [...this.shown].reverse().entries()) {
      const size = Math.max(0, 0.72 - i * 0.1) // who looks away for a while comes back to many at once
      Tween.removeTweens(one.scale) // it may still be coming up
      Tween.get(one as Display).to({ y: -ROW * (1 + i * 0.75), scaleX: size, scaleY: size }, 50)
    }
    const one = this.addChild(takeNumber())
    this.shown.push(one)
    one.show(text, KINDS[kind])
    set(one as Display, { x: 0, y: 0, alpha: 1, visible: true })
    one.scale.set(KINDS[kind].from)
    const stay = 460 / Math.sqrt(speed / 2) // at triple speed they still stand a quarter of a second
    Tween.get(one.scale).to({ x: 1, y: 1 }, 100, Ease.back.out)
    Tween.get(one as Display)
      .wait(stay)
      .to({ alpha: 0 }, stay * 0.45)
      .call(() => this.drop(one))
  }
  private drop(one: HurtTextView) {
    this.shown = this.shown.filter((other) => other !== one)
    for (const target of [one, one.scale]) Tween.removeTweens(target)
    one.removeFromParent()
    pool.push(one)
  }
  override destroy() {
    for (const one of [...this.shown]) this.drop(one)
    super.destroy()
  }
}

/** Lets numbers rise over those who are struck, a column for each. */
export class HurtTextViewMgr {
  private static readonly one = new HurtTextViewMgr()
  static getIns() {
    return HurtTextViewMgr.one
  }
  /** Given by the battle screen with each fight. */
  rootContainer?: Display
  private readonly columns = new Map<Display, Column>()
  /** `isOver`: it covers those before it, which else make way. */
  show(figure: Display, amount: number, kind: Kind, speed: number, isOver = false) {
    if (!this.rootContainer) return
    const column = this.columns.get(figure) ?? this.rootContainer.addChild(new Column())
    this.columns.set(figure, column)
    column.touch = 'none'
    column.position.set(figure.x, figure.y - 170)
    column.float(amount ? String(Math.round(amount)) : '', kind, speed, isOver)
    const { sound = '' }: Look = KINDS[kind]
    SoundMgr.play(sound)
  }
  clear() {
    for (const column of this.columns.values()) column.destroy()
    this.columns.clear()
  }
}
