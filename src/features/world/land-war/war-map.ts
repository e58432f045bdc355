import { drift } from '#cells/drift'
import { ownedBy } from '#cells/motion'
import { type Area, Display } from '#engine/display'
import { Pixels } from '#engine/pixels'
import { Ease, Tween } from '#engine/tween'
import { Image } from '#kit'
import { set } from '#set'
import { BasePathArrow } from './arrow-paths'
import { Borders, type City } from './borders'
import { type LandWarCityUI, LandWarMapUI } from './land-war.layout'
import { SIZE } from './shore'

const FALL = 1600

/** The land in the colours of those who hold it: a wash over a map of any size. */
export class Lands extends Pixels {
  private readonly borders: Borders
  constructor(cities: readonly City[], size = SIZE) {
    super(Borders.SIDE, Borders.SIDE)
    this.blendMode = 'multiply'
    this.width = this.height = size
    this.borders = new Borders(cities, this.data)
  }
  /** As it has been for long. */
  hold(owners: Iterable<readonly [city: number, camp: number]>) {
    for (const [city, camp] of owners) this.borders.hold(city, camp)
    this.borders.draw()
    this.update()
  }
  /** A city changes hands while the player looks. */
  fall(city: number, camp: number) {
    const at = ownedBy(this, { share: 0 })
    const show = () => {
      this.borders.fall(city, camp, at.share)
      this.update()
    }
    Tween.get(at, { onChange: show }).to({ share: 1 }, FALL, Ease.sine.inOut)
  }
}

/** One of the arrows that run to where an army can march. */
export class MarchArrow extends BasePathArrow {
  override init() {
    this.ac(set(new Image('landWar_json.arrow'), { x: -16, y: -13 }))
  }
}

/** The holder's banner above a city, and before it as many tents as it is full. `share`: of its places, how many are taken. */
export const drawCamp = (ui: InstanceType<typeof LandWarCityUI>, camp: number, share: number) => {
  ui.campImg.skin = `landWar_json.camp${camp}`
  const tents = [ui.tent1, ui.tent2, ui.tent3]
  for (const [i, one] of tents.entries()) set(one, { skin: `landWar_json.tent${camp}`, visible: !!camp && share * tents.length > i })
}

const AWAY = 900
/** The war map, as the player drags it beneath bars and buttons. */
export class WarMap extends Display {
  readonly ui = this.addChild(new LandWarMapUI())
  readonly lands: Lands

  constructor(cities: readonly City[]) {
    super()
    this.lands = this.ui.landBox.addChild(new Lands(cities))
    // to the east, over the whole map
    drift(this.ui, {
      skin: 'landWar_json.mist',
      count: 5,
      pace: [0.5, 0],
      size: [2, 3],
      alpha: 0.5,
      area: [-AWAY, 200, SIZE + AWAY, SIZE - 400],
    })
  }
  /** Of the cities only those are drawn that lie in the window. */
  look({ x, y, width, height }: Area) {
    for (const one of this.ui.cityBox.children as Display[])
      one.visible = one.x < x + width && one.x + one.width > x && one.y < y + height && one.y + one.height > y
  }
}

/** How far a city's middle lies from the corner where its picture begins. */
const HALF = 95
const FOOT = 96
export const centreOf = ({ location: { x, y } }: { location: { x: number; y: number } }) => ({ x: x + HALF, y: y + FOOT })
