import { solid } from '#cells/solid'
import { type Box, Image } from '#kit'
import { spots } from '#play'
import { set } from '#set'
import { DB, getFunctionOpen, tip } from '#state'
import { isRed, visit } from './dots'
import { SignUI } from './houses.layout'

interface Place {
  skin: 'tower' | 'terrace' | 'gate' | 'arena' | 'mansion' | 'forge' | 'tavern' | 'wander' | 'shop' | 'stable' | 'crystal'
  name: string
  /** Under this name the guide finds its signboard; left out: its own. */
  guide?: string
  /** Its feet on the ground, and its size. */
  x: number
  y: number
  scale: number
}
export interface House extends Place {
  isOpen: () => boolean
  isRed: () => boolean
  /** Also tells why it is closed. */
  enter: () => void
}
/** A building that leads to what a feature has put at a place. `dots`: where that has its red dots, if not there. */
export const atSpot = (name: string, place: Place, dots = name): House => ({
  ...place,
  isOpen: () => {
    const { func, shown } = spots.get(name) ?? { shown: () => false }
    return (!func || DB.ins.isOpenFunc(func)) && (shown?.() ?? true)
  },
  isRed: () => isRed(dots),
  enter: () => {
    const spot = spots.get(name)
    if (!spot || (spot.func && !getFunctionOpen(spot.func))) tip(`${place.name}尚未开放`)
    else {
      visit(name)
      spots.open(name)
    }
  },
})

const SIZE = 224
/** What is still closed stands in the mist. */
const MIST = 0.3

/** Buildings with their signboards, on one ground. */
export class Houses {
  private readonly all
  constructor(ground: Box, houses: House[]) {
    const built = houses.map((house) => ({ house, picture: ground.ac(this.build(house)) }))
    this.all = built.map((one) => ({ ...one, sign: ground.ac(set(this.write(one.house), { guideArea: one.picture })) }))
  }
  private build({ skin, x, y, scale, enter }: House) {
    const size = SIZE * scale
    const picture = new Image(`mainCity_json.${skin}`)
    if (skin !== 'forge') solid(picture) // that has a small chimney
    picture.setClickHandler(enter)
    return set(picture, { x: x - size / 2, y: y - size + 14 * scale, width: size, height: size })
  }
  private write({ name, guide = name, x, y, scale, enter }: House) {
    const width = name.length * 26 + 34
    const sign = set(new SignUI(), { x: x - width / 2, y: y + 14 * scale - 6, width, guide, name })
    sign.signImg.width = sign.nameLb.width = width
    sign.redDot.x = width - 20
    sign.nameLb.text = name
    sign.setClickHandler(enter)
    return sign
  }
  /** What stands before all houses lies below it. */
  get firstSign() {
    return this.all[0]!.sign
  }
  draw() {
    for (const { house, picture, sign } of this.all) {
      const isOpen = house.isOpen()
      picture.alpha = isOpen ? 1 : MIST
      sign.visible = isOpen
      sign.redDot.visible = isOpen && house.isRed()
    }
  }
  /** At night their windows are lit. */
  light(isNight: boolean) {
    for (const { house, picture } of this.all) picture.skin = `mainCity_json.${house.skin}${isNight ? '_dark' : ''}`
  }
}
