import { Lively } from '#cells/lively'
import { Image } from '#kit'
import { set } from '#set'
import './donation.pictures'

const WIDE = 250
const HIGH = 150
/** In beats: its way across the yard, and until the next one comes. */
const WAY = 150
const ROUND = 190

/** A cart that brings supplies into the store's yard, again and again. */
export class SupplyCart extends Lively {
  private readonly cart = this.ac(set(new Image('legionmaterial_json.cart0'), { width: WIDE, height: HIGH, y: -HIGH, touch: 'none' }))
  constructor() {
    super(60)
  }
  protected override move(beat: number) {
    const at = beat % ROUND
    this.cart.visible = at < WAY
    this.cart.x = (at / WAY) * (960 + WIDE) - 120 - WIDE
    this.cart.skin = `legionmaterial_json.cart${beat % 4}`
  }
}
