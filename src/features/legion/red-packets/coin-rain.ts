/*
 * Keeps twelve coins falling in an endless loop, where each position, turn, size and fade follows
 * from the beat alone.
 */
import { Lively } from '#features/legion/home/lively'
import { Image } from '#kit'
import { set } from '#set'
import './red-packets.pictures'

const COINS = 12
/** Coins that fall over a place as large as told, and fade before they leave it. */
export class CoinRain extends Lively {
  private readonly coins = Array.from({ length: COINS }, () => {
    const coin = this.ac(set(new Image('legionredpack_json.coin'), { width: 48, height: 48, touch: 'none' }))
    coin.pivot.set(24, 24)
    return coin
  })
  constructor(
    private readonly wide: number,
    private readonly high: number,
  ) {
    super()
    // Places the coins at once, before a first beat comes.
    this.move(0)
  }
  override move(beat: number) {
    for (const [i, coin] of this.coins.entries()) {
      // A fall takes 46 beats. As 7 and 12 share no factor, every coin starts at a different
      // twelfth.
      const t = (beat / 46 + ((i * 7) % COINS) / COINS) % 1
      coin.position.set(30 + ((i + 0.5) / COINS) * (this.wide - 60), 20 + t * (this.high - 44))
      coin.rotation = beat * 9 + i * 50
      // Three sizes: 0.5, 0.65 and 0.8.
      coin.scale.set(0.5 + 0.3 * ((i * 5) % 3) * 0.5)
      // Fades in over the first eighth and out over the last fifth; at t = 0.9 alpha is 0.5.
      coin.alpha = Math.min(1, t * 8, (1 - t) * 5)
    }
  }
}
