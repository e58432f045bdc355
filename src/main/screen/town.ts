import { SkyLamps, Smoke } from '#cells/drift'
import { Walkers } from '#cells/folk'
import { TouchEvent, type TouchInfo } from '#engine/touch'
import { Box, Image } from '#kit'
import { Setup } from '#res'
import { set } from '#set'
import { CityGround } from './city-ground'
import { isNight, NIGHT } from './daylight'
import { atSpot, Houses } from './houses'
import { TOWN } from './screen.pictures'

/** Three rows of three, left of the column of icons where the ground first stands. */
const HOUSES = [
  atSpot('city/tower', { skin: 'tower', name: '试炼塔', guide: '点击试炼塔', x: 246, y: 432, scale: 0.96 }),
  atSpot('city/tongquetai', { skin: 'terrace', name: '铜雀台', guide: '点击铜雀台', x: 462, y: 424, scale: 0.94 }),
  atSpot('city/epic', { skin: 'gate', name: '史诗战场', guide: '点击史诗战场', x: 676, y: 434, scale: 0.9 }, 'epic'),
  atSpot('city/arena', { skin: 'arena', name: '竞技场', guide: '点击竞技场', x: 258, y: 674, scale: 0.9 }),
  atSpot('city/shogun', { skin: 'mansion', name: '将军府', guide: '点击将军府', x: 470, y: 668, scale: 0.96 }),
  atSpot('city/forge', { skin: 'forge', name: '天工炉', guide: '天工炉入口', x: 682, y: 676, scale: 0.92 }),
  atSpot('city/recruit', { skin: 'tavern', name: '招募', guide: '主城招募', x: 252, y: 918, scale: 0.96 }),
  atSpot('city/wander', { skin: 'wander', name: '云游商人', guide: '点击云游商人', x: 466, y: 922, scale: 0.84 }),
  atSpot('city/shop', { skin: 'shop', name: '商店', guide: '点击商店', x: 684, y: 918, scale: 0.96 }),
]
/** How far the ground's foot lies below the stage, and how far from its left edge the city begins. */
const BELOW = 54
const BEGIN = 150

/** People with their looks, walking to and fro along the streets. */
export const WALKS = [
  [180, 506, 700, 502, 0, 9],
  [790, 500, 360, 506, 1, 8],
  [120, 748, 620, 744, 3, 9],
  [840, 746, 400, 748, 0, 7],
  [200, 992, 760, 986, 1, 8],
  [680, 990, 250, 994, 2, 9],
] as const

/** The town: its ground can be dragged sideways, its buildings open features. */
export class Town extends Box {
  private readonly sky = this.ac(new Image('copy/bg/sky.png'))
  private readonly map = this.ac(set(new Box(), TOWN))
  private readonly land = this.map.ac(new CityGround())
  private readonly light = this.map.ac(set(new Image(), { width: 116, height: 116 }))
  private readonly houses = new Houses(this.map, HOUSES)
  private readonly lamps = this.map.ac(new SkyLamps(5, 320))
  // before the houses, behind their signs
  private readonly people = this.map.acAt(new Walkers('copy/bg/folk.png', WALKS, 0.72), this.map.getChildIndex(this.houses.firstSign))
  isNight?: boolean

  constructor() {
    super()
    this.drag()
    this.fit()
    this.map.ac(new Smoke({ x: 742, y: 456 }, { alpha: 0.8, high: 84 }))
  }
  /** As wide as the stage, and standing on its lower edge: what a tall phone has more is sky. */
  fit() {
    const { wpx, hpx } = Setup
    const [left, width] = [-wpx, 720 + 2 * wpx]
    const cover = Math.max(1, (width + 5) / TOWN.width)
    const foot = 1280 + hpx + BELOW - TOWN.height * cover
    set(this.sky, { x: left, y: -hpx, width, height: Math.max(1, foot + hpx + 2) })
    this.map.scale.set(cover)
    const last = left + width - TOWN.width * cover
    this.move = (x) => this.map.position.set(Math.min(left, Math.max(last, x)), foot)
    this.move(360 - (360 + BEGIN) * cover)
  }
  private move = (_x: number) => {}
  private drag() {
    let from: { finger: number; x: number; map: number } | undefined
    this.on(TouchEvent.TOUCH_BEGIN, ({ pointerId: finger, stageX: x }: TouchInfo) => {
      from = { finger, x, map: this.map.x } // a second finger takes over from one that rests on the screen
    })
    this.on(TouchEvent.TOUCH_MOVE, ({ pointerId, stageX }: TouchInfo) => {
      if (from?.finger === pointerId) this.move(from.map + stageX - from.x)
    })
    for (const end of [TouchEvent.TOUCH_END, TouchEvent.TOUCH_RELEASE_OUTSIDE, TouchEvent.TOUCH_CANCEL])
      this.on(end, ({ pointerId }: TouchInfo) => {
        if (from?.finger === pointerId) from = undefined
      })
  }

  draw() {
    if (isNight() !== this.isNight) this.dress(isNight())
    this.houses.draw()
  }
  /** The ground keeps its day picture, in blue; the houses have lit windows of their own. */
  private dress(isNight: boolean) {
    this.isNight = isNight
    this.land.tint = this.sky.tint = isNight ? NIGHT : 0xffffff
    set(this.light, { skin: isNight ? 'mainCity_json.moon' : 'mainCity_json.sun', x: isNight ? 560 : 296, y: 90 })
    this.houses.light(isNight)
    this.people.tint = isNight ? 0x9fb0d0 : 0xffffff
    this.lamps.visible = isNight
  }
}
