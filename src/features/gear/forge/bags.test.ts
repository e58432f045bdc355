import { expect, test } from 'vitest'
import { pass } from '#base'
import { PreciousSubPage1 } from '#features/gear/pendants/combine.views'
import { PreciousSelView } from '#features/gear/pendants/pick.views'
import { GemSubPage1, GemSubPage2 } from '#features/gear/star-stones/workshop.views'
import { act } from '#kit'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { rng } from '#realm/art/random'
import { attrName } from '#realm/tables/attrName'
import { factors } from '#realm/tables/factors'
import { treasureQuality } from '#realm/tables/gear/pendants'
import { stone, stoneOfKind } from '#realm/tables/gear/star-stones'
import { itemNew } from '#realm/tables/itemNew'
import { hold } from '#said'
import { DB, GemDataVo, PreciousDataVo, type PreciousRecord, setTabDatas } from '#state'
import '#features/gear/pendants/pendants.module'
import '#features/gear/star-stones/star-stones.module'
import '#features/heroes/roster/cultivation.module'

setTabDatas({ attrName, factors, itemNew, stone, treasureQuality, fighter: {} })
mvc.reg(PreciousSelView)
const LOCK = 5102
const chance = rng('workshops')
const int = (most: number) => Math.floor(chance.range(0, most + 1))
const open = <P extends { init(): void; onTabOpen(): void }>(page: P) => {
  page.init()
  page.onTabOpen()
  return page
}
const stones = {
  items: [1, 2, 3, 4].flatMap((kind) => [1, 2, 3, 4].map((star) => stoneOfKind(kind, star))),
  put: (mid: number, itemId: number, wear: number) => DB.ins.bagDB.gemMap.put(mid, new GemDataVo({ mid, itemId, wear })),
  alike: (item: number) => stone[item]!.star,
}
interface Workshop {
  num: number
  items: readonly number[]
  put: (id: number, item: number, wear: number) => void
  /** What it takes must be the same in this. */
  alike: (item: number) => number
  /** Chooses as much as it lets the player choose at once, and sends it. */
  begin: () => () => void
}
const WORKSHOPS: Record<string, Workshop> = {
  'five stones': {
    num: 5,
    ...stones,
    begin() {
      const page = open(new GemSubPage1())
      return () => {
        page.fill()
        page.ui.btnGo.tap()
      }
    },
  },
  'two stones': {
    num: 2,
    ...stones,
    begin() {
      const page = open(new GemSubPage2())
      return () => {
        page.fill()
        page.ui.btnGo.tap()
      }
    },
  },
  'five pendants, one of them locked or none': {
    num: 5,
    items: [5012, 5013, 5001], // the last can't become more
    put(treasureId, itemId, wear) {
      const record = { treasureId, itemId, wear, attr: [], skill: [], fightValue: int(99) }
      DB.ins.bagDB.preciousMap.put(treasureId, new PreciousDataVo(record as unknown as PreciousRecord))
    },
    alike: (item) => item,
    begin() {
      const page = open(new PreciousSubPage1())
      return () => {
        page.draw()
        page.ui.slot1.item.tap()
        const { ui } = mvc.getView(PreciousSelView)!
        for (let i = 0; i < ui.list.length; i++) act(ui, ui.list.dataSource[i]!.tap)
        ui.btnGo.tap()
        if (int(1)) page.ui.slot1.imgLock.tap()
        page.ui.btnGo.tap()
      }
    },
  },
}

test.each(Object.entries(WORKSHOPS))('of 2,000 random bags a workshop takes %s: never a worn one, never unpaid', (_, workshop) => {
  const { num, items, put, alike, begin } = workshop
  const take = begin()
  server.answer = () => undefined // nothing changes
  const rounds = { taken: 0, none: 0 }
  for (let round = 0; round < 2000; round++) {
    DB.ins.bagDB.preciousMap.clear()
    DB.ins.bagDB.gemMap.clear()
    const things = Array.from({ length: int(24) }, () => ({ item: items[int(items.length - 1)]!, wear: Number(!int(2)) }))
    for (const [i, { item, wear }] of things.entries()) put(i + 1, item, wear)
    const locks = int(5)
    hold({ [LOCK]: locks })
    server.asked.length = 0
    take()
    pass(600)
    rounds[server.asked.length ? 'taken' : 'none']++
    for (const line of server.asked) {
      const [, ...args] = line.split(' ')
      const ids = args.find((arg) => arg.includes(','))!.split(',')
      const taken = ids.map((id) => things[Number(id) - 1]!)
      expect([new Set(ids).size, new Set(taken.map(({ item }) => alike(item))).size, taken.filter(({ wear }) => wear)]).toEqual([
        num,
        1,
        [],
      ])
      const isLocked = ids.includes(args.at(-1)!)
      if (isLocked) expect(locks).toBeGreaterThanOrEqual(treasureQuality[taken[0]!.item]!.consumeH![0]!.num)
    }
  }
  expect(Math.min(rounds.taken, rounds.none)).toBeGreaterThan(200) // else it has shown nothing
})
