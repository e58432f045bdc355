import { Box, Image } from '#kit'
import { onBeat } from '#main/screen/beat'
import { set } from '#set'
import './donation.pictures'

const [WIDE, HIGH] = [250, 150]
/** In beats: its way across the yard, and until the next one comes. */
const [WAY, ROUND] = [150, 190]

/** A cart that brings supplies into the store's yard, again and again. */
export class SupplyCart extends Box {
  private readonly cart = this.ac(set(new Image('legionmaterial_json.cart0'), { width: WIDE, height: HIGH, y: -HIGH, touch: 'none' }))
  private stop = () => {}
  constructor() {
    super()
    this.move(60)
  }
  /** While somebody looks. */
  live(on: boolean) {
    this.stop()
    this.stop = on ? onBeat((beat) => this.move(beat + 60)) : () => {}
  }
  override onDestroy() {
    this.live(false)
  }
  private move(beat: number) {
    const at = beat % ROUND
    this.cart.visible = at < WAY
    this.cart.x = (at / WAY) * (960 + WIDE) - 120 - WIDE
    this.cart.skin = `legionmaterial_json.cart${beat % 4}`
  }
}
