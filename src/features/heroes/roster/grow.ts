import type { FighterRow, Share } from '#play/players'
import type { Item } from '#state/items'
import type { BreachRow, StarRow } from './heroes.tables'

const WHOLE = 10_000
/** An attribute that comes out whole must not end one higher because of a rounding error. */
const NOISE = 1e-6
const num = (list: readonly Item[] = [], id: number) => list.find((one) => one.id === id)?.num ?? 0
const para = (list: readonly Share[] = [], id: number) => list.find((one) => one.id === id)?.para ?? 0
const share = (list: readonly Share[] | undefined, id: number) => para(list, id) / WHOLE

/** What level, breakthrough and stars make of a hero's own attributes. The server reckons with the same. */
export const grow = ({ attr = [], LvAttr, lvPara }: Partial<FighterRow>, level: number, breach?: BreachRow, star?: StarRow): Item[] =>
  attr.map(({ id, num: own }) => {
    const grown = own + para(LvAttr, id) * level * share(lvPara, id)
    const broken = breach ? grown * share(breach.breakLvPara, id) + num(breach.breakAttr, id) : grown
    const risen = star ? broken * share(star.starLvPara, id) + num(star.starAttr, id) : broken
    return { id, num: Math.ceil(risen - NOISE) }
  })
