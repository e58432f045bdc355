import { seat } from '#cells/disc.layout'
import { lookOf } from '#framework/pictures'
import { box, image, layout, redDot, series, title, use, whole } from '#layout'
import './home.pictures'

/** Where each building has its feet, by the number of its spot. */
const SEATS = {
  1: [226, 712],
  2: [556, 436],
  3: [152, 424],
  4: [590, 690],
  6: [588, 996],
  7: [138, 1028],
} as const
type Spot = keyof typeof SEATS
/** How far its signboard hangs below a building's feet. */
const SIGN = 30

/** A building with its signboard. */
const house = (n: Spot) => {
  const skin = `legion_json.legion_build${n}` as const
  const { width, height } = lookOf(skin)
  const [x, y] = SEATS[n]
  const HouseUI = layout(width, height + SIGN, [
    { buildImg: image(skin, { x: 0, y: 0, touch: 'self' }) },
    {
      plateBox: box(
        { bottom: 0, w: 170, h: 54, touch: 'self' },
        { plateImg: image(`legion_json.legion_img${n}`), redDot: redDot({ x: 140 }) },
      ),
    },
  ])
  return use(HouseUI, { x: x - width / 2, y: y - height + 16, touch: 'through' })
}
/** The legion's own character hangs over its camp. */
const LegionFlagUI = layout(84, 240, [
  image('legion_json.mast', { x: 27, y: 0 }),
  {
    cloth: box({ x: 0, y: 16, w: 84, h: 140 }, [
      image('legion_json.flag', { x: 0, y: 0 }),
      { signLb: title('', { x: 12, y: 34, w: 60, h: 56, size: 46, color: '#7d1f18' }) },
    ]),
  },
])
const flag = (x: number, y: number, scale = 1) => use(LegionFlagUI, { x, y, scale, touch: 'none' })

/** The camp: buildings by their depth, people between them. */
export const LegionMainViewUI = layout([
  { bgImg: image('legion/bg/camp.jpg', { x: -120, y: -210, touch: 'self' }) },
  { skyBox: box({ x: 0, y: 0, w: 720, h: 1280, touch: 'none' }, []) },
  series('build', [2, 4, 1, 3], house), // the gate's sign hangs before the hall's roof
  { flag1: flag(428, 546), flag2: flag(326, 262, 0.72) },
  { lifeBox: box({ x: 0, y: 0, w: 720, h: 1280, touch: 'none' }, []) },
  series('build', [6, 7], house),
  {
    nameBox: box({ x: 160, y: 118, w: 400, h: 92, touch: 'none' }, [
      image('legion_json.name'),
      { nameLb: title('', { y: 12, w: 222, h: 60, size: 40, color: '#ffe9b4' }) },
    ]),
  },
  whole(
    box({ right: 12, bottom: 124, w: 290, h: 92 }, [
      { btnRedPack: seat('红包', 'legion_json.packet', { x: 0 }), btnRank: seat('排行', 'legion_json.rank', { x: 99 }) },
      { btnShop: seat('商店', 'legion_json.shop', { x: 198 }) },
    ]),
  ),
])
