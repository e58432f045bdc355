import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { box, button, count, image, layout, panel, tabButton, tabs, use } from '#layout'
import '#features/pvp/hub/hub.pictures'
import { goOn, TREES, type Tree, wayOf } from './tree'
import './tournament.pictures'

/** A player in the tree. Whoever has lost is grey and bears a mark. */
export const HegemonyBattleHeadUI = layout(176, 132, [
  {
    headBox: box({ y: 0, w: 96, h: 96 }, [
      { noneImg: image('hegemony_json.hegemony_img9', { w: 88, h: 88 }) },
      { headItem: use(HeadItemCell2UI, { scale: 0.8 }) },
    ]),
  },
  { lockImg: image('hegemony_json.hegemony_img8', { x: 106, y: 0, visible: false }) },
  { nameLab: count('', { y: 98, w: 174, h: 32, size: 22, align: 'center' }) },
])
const HEAD = { x: 88, y: 48 }
const BEST = 1.36
type Keys<T extends Tree> = keyof (typeof TREES)[T] & string
type Line<K> = K extends `head${infer N}` ? `line${N}` : never
const each = <K extends string, P>(keys: readonly K[], make: (key: K) => P) =>
  Object.fromEntries(keys.map((key) => [key, make(key)])) as { readonly [N in K]: P }
const heads = <T extends Tree>(tree: T) => {
  const spots = Object.entries(TREES[tree]) as [Keys<T>, readonly [number, number]][]
  const best = spots.at(-1)![0]
  return each(
    spots.map(([who]) => who),
    (who) => {
      const [x, y] = TREES[tree][who] as unknown as readonly [number, number]
      const scale = who === best ? BEST : 1
      return use(HegemonyBattleHeadUI, { x: x - HEAD.x * scale, y: y - HEAD.y * scale, scale })
    },
  )
}
/** In gold, over the ways that everybody may take: those that winners have taken. */
const lines = <T extends Tree>(tree: T) =>
  each(goOn(tree).map((who) => who.replace('head', 'line')) as Line<Keys<T>>[], (key) => {
    const who = key.replace('line', 'head')
    const { x, y } = wayOf(tree, who)
    return image(`hegemony_json.line_${tree}_${who}`, { x, y, visible: false })
  })
const look = (x: number, y: number) => button('', 'hegemony_json.look', { x: x - 26, y: y - 26 })

const FULL = { x: 0, y: 0, w: 720, h: 900 } as const
export const HegemonyTop32BattleItemUI = layout(720, 900, [
  { lineBox: box({ ...FULL, touch: 'none' }, [image('hegemony/bg/group.png', { x: 0, y: 0 }), lines('group')]) },
  { gloryBox: box({ ...FULL, touch: 'none' }, []) },
  { headBox: box(FULL, heads('group')) },
  // The server counts the second match of a side as the third.
  {
    lookBox: box(FULL, [
      { look0: look(181, 52), look2: look(539, 52), look1: look(181, 812), look3: look(539, 812) },
      { look4: look(360, 230), look5: look(360, 634), look6: look(360, 552) },
    ]),
  },
])
export const HegemonyTop32BattleTabUI = layout(720, 900, [
  { showPanel: panel({ x: 0, y: 0, w: 720, h: 900 }) },
  { leftBtn: button('', 'common_json.btn_common_arrow1', { x: 4, y: 276 }) },
  { rightBtn: button('', 'common_json.btn_common_arrow2', { right: 4, y: 276 }) },
])
export const HegemonyTop4BattleTabUI = layout(720, 900, [
  box({ ...FULL, touch: 'none' }, [image('hegemony/bg/last.png', { x: 0, y: 0 }), lines('last')]),
  { gloryBox: box({ ...FULL, touch: 'none' }, []) },
  box(FULL, heads('last')),
  { look0: look(100, 690), look1: look(620, 690), look2: look(360, 400) },
])
export const HegemonyTop32ViewUI = layout(720, 980, [
  { contentBox: box({ x: 0, y: 76, w: 720, h: 900 }, []) },
  tabs({ y: 0, w: 330, h: 56, gap: 10 }, { labBox1: tabButton('4强赛'), labBox2: tabButton('32强赛') }),
])
