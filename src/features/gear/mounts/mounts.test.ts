/*
 * Feeds the store a tiny set of tables and one mount, then checks how far some fodder raises it
 * and what it gives there. The mount starts with 10 experience and each fodder adds 10.
 */
import { expect, test } from 'vitest'
import { DB, setTabDatas } from '#state'
import './mounts.store'

const [FODDER, LIFE, HORSE] = [15, 31, 1]
const talent = (needLv: number, num: number) => ({ needLv, talentAttr: [{ id: LIFE, num }] })
setTabDatas({
  factors: { 31002: { value: String(FODDER) } },
  itemNew: { [FODDER]: { usePara: 10 } },
  horse: { [HORSE]: { initialStar: 1, attr: [], upAttr: [{ id: LIFE, num: 1 }] } },
  horseLv: { 1: { exp: 0 }, 2: { exp: 50 }, 3: { exp: 100 }, 4: { exp: 150 } },
  horseTalent: { [HORSE]: { orderId: { 1: talent(1, 100), 2: talent(3, 200) } } },
})

// 13 make 140, and 90 left after level 2 miss the 100 for level 3; 14 just reach it. There tier 2
// replaces tier 1: 200 + 3 = 203.
test.each([
  // so much fodder leads to a level, which gives so much
  [1, 1, 101],
  [4, 2, 102],
  [13, 2, 102],
  [14, 3, 203],
  [99, 4, 204],
])('%i of fodder leads to level %i with all that it gives', (num, level, life) => {
  const horse = { refId: HORSE, level: 1, exp: 10, star: 1, talent: 1, partnerId: 0, fightValue: 0 }
  DB.ins.horseDB.take({ horses: [horse as never] })
  const mount = DB.ins.horseDB.find(HORSE)!
  expect([mount.levelWith(num), mount.calHorseTotalAttr(mount.levelWith(num))]).toEqual([level, [{ id: LIFE, num: life }]])
})
