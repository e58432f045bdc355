import { brief } from '#engine/words'
import { backdrop, foot, heading, paper } from '#framework/layout/frames'
import { box, cell, column, count, hint, image, type Kids, layout, list, price, whole } from '#layout'
import type { Item } from '#state/items'
import { getAttrName } from '#state/texts'
import { air } from './air.layout'
import { follow, gain, settle } from './motion'
import './cells.pictures'

/** Where a hero stands large: the ground of his camp, he himself, and a moving portrait in his place. `drawStage` sizes them. */
export const stage = () =>
  box({ x: 0, right: 0, y: 0, bottom: 0 }, [
    backdrop(), // until his pictures are there
    { bgImg: image('', { x: 0, y: 0, w: 720, h: 900, touch: 'self' }) },
    air('spark', { y: 190 }), // below his name
    {
      roleImg: image('', { x: 0, y: 0, w: 720, h: 780 }),
      gdBox: box({ x: 0, y: 0, w: 0, h: 0, touch: 'none' }, []),
    },
  ])

/** A screen about one thing that a hero grows in: he himself, and a sheet as high as told. `drawHeroPage` shows him. */
export const heroPage = <const K extends Kids, const F extends Kids = []>(page: number, kids: K, bar = [] as unknown as F) =>
  whole([stage(), { heroLb: heading() }, paper({ h: page }, [column({ w: 664, gap: 12 }, kids)]), foot(bar)])

/** "picture#text": what a hero is good at. */
export const NewRoleDescItemUI = layout(104, 36, [
  box({ w: 104, h: 36, skin: 'common_json.common_bottom', rim: 0 }, { txtName: count('', { w: 96, size: 21, align: 'center' }) }),
])
const NewRoleDescItem = cell(NewRoleDescItemUI, (ui, tag: string) => {
  ui.txtName.text = tag.split('#')[1] ?? ''
})
export const tagList = (place: { x?: number; y?: number; w: number }) =>
  list(NewRoleDescItem, { h: 36, gap: 8, across: true, align: 'left', ...place })

/** One attribute: what it is, and how much. */
export const AttrUI = layout(164, 62, [
  { nameLb: hint('', { x: 8, y: 0, w: 150, h: 30, align: 'left', size: 22 }) },
  { valueLb: price('', { x: 8, y: 27, w: 150, h: 34, size: 27, align: 'left' }) },
])

/** A few points more must show, as long as there is room. */
export const exact = (value: number) => (value < 1_000_000 ? String(value) : brief(value, 2))
/** One attribute: what it is, how much, and for a moment what it has gained. `of`: whose it is. */
export const GrownCell = cell(
  layout(164, 62, [
    { nameLb: hint('', { x: 8, y: 0, w: 98, h: 30, align: 'left', size: 22 }) },
    { valueLb: price('', { x: 8, y: 27, w: 150, h: 34, size: 27, align: 'left' }) },
    { gainLb: price('', { x: 56, y: 0, w: 92, h: 30, size: 22, align: 'right', color: '#2c7a3f', visible: false }) },
  ]),
  (ui, { of, id, num }: Item & { of: number }) => {
    ui.nameLb.text = getAttrName(id)?.name ?? ''
    const more = follow(ui.valueLb, `${of} ${id}`, num, (value) => {
      ui.valueLb.text = exact(value)
    })
    if (more === undefined) settle(ui.gainLb)
    else if (more > 0) gain(ui.gainLb, more)
  },
)
