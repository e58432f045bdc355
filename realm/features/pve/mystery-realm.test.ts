/*
 * Tests the realm in two ways: one player walks a whole map to the gate and on to the next,
 * another meets events that are put in his way by hand. Maps are random, so the first test reacts
 * to whatever lies on the next node, while the second writes straight into the stored run.
 * `inRealm` gives both of them a player, the info request and that stored run.
 */
import { expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { getRelevance, LAST } from '#features/pve/mystery-realm/islets'
import { EVENT, PASS, TAKE } from '#features/pve/mystery-realm/rules'
import mysteryRealm from './mystery-realm'
import { fighterWith, REFUSED } from './trials.fixture'

const KIND = BattleType.MYSTERY
interface Pair {
  key: number
  value: number
}
interface Info {
  id: number
  location: number
  tasLayer: Pair[]
  partneredHpMap: Pair[]
  hireFighter: { hp: number }[]
  mysteryData: { cellId: number; keyValue: (Pair & { valueStr?: string })[] }[]
  WaitCheckBuff: Pair[]
  buff: Pair[]
}
const inRealm = (id: number, level: number) => {
  const one = fighterWith(id, level, mysteryRealm)
  const info = () => one.ask('MYSTERY_INFO') as Info
  /** The run, begun if need be. */
  const run = () => {
    // The request begins the run, so there is a state to read. It is handed out itself and not as
    // a copy, so the realm sees what a test changes in it.
    info()
    return one.player.spans.mystery!.state as { at: number; events: Record<number, Pair[]>; wounds: Record<number, number> }
  }
  return { ...one, info, run }
}

test('the way leads up over linked nodes to the gate, and from there to the next map; nothing is passed over', () => {
  const { ask, fight, info, run } = inRealm(1_004_240, 60)
  // Nobody has moved yet: these nodes can't be reached from the start, and the chest and the next
  // map need the gate.
  expect([fight(KIND, '3'), fight(KIND, String(LAST)), ask('MYSTERY_BOX_REWARD'), ask('MYSTERY_CHECK_NEXT_ID', 2)]).toEqual([
    REFUSED,
    REFUSED,
    REFUSED,
    REFUSED,
  ])
  // Takes the first linked node each time until the gate is reached.
  for (let at = 0; at !== LAST; at = info().location) {
    const [next] = getRelevance(at)
    const [event] = info().mysteryData.find(({ cellId }) => cellId === next)!.keyValue
    if (event!.key === EVENT.fight || event!.key === EVENT.lord) {
      expect(Number(event!.valueStr), 'who bars the way shows his strength').toBeGreaterThan(0)
      expect(ask('MYSTERY_TAS_LAYER', next, PASS, 0, 0), 'nobody walks past a fight').toEqual(REFUSED)
      // Wounds would add up over the map; without them each fight starts with everybody whole.
      run().wounds = {}
      if (fight(KIND, String(next)) !== 1) throw new Error(`lost at ${next}`)
    } else ask('MYSTERY_TAS_LAYER', next, PASS, 0, 0)
    // Advice is offered even to a player who passes, and he has to choose before his next step.
    const [offer] = info().WaitCheckBuff
    if (offer) {
      expect(ask('MYSTERY_TAS_LAYER', getRelevance(next!)[0], PASS, 0, 0), 'advice waits').toEqual(REFUSED)
      ask('MYSTERY_CHECK_BUFF', offer.key, offer.value)
      expect(info().buff).toContainEqual(offer)
    }
  }
  // One node was passed in each of ten layers. The first map leads to the second, so 3 is refused.
  expect([info().tasLayer.length, ask('MYSTERY_CHECK_NEXT_ID', 3), ask('MYSTERY_BOX_REWARD'), ask('MYSTERY_BOX_REWARD')]).toEqual([
    10,
    REFUSED,
    {},
    REFUSED,
  ])
  expect([ask('MYSTERY_CHECK_NEXT_ID', 2), info()]).toMatchObject([{ id: 2 }, { id: 2, location: 0, tasLayer: [] }])
})

test('what lies on the way heals, sells and joins; medicine heals everybody once, and only who is hurt', () => {
  const { ask, fight, info, run, give, player } = inRealm(1_004_241, 60)
  const [first, second] = (player.own.heroes as { pid: number }[]).map(({ pid }) => pid) as [number, number]
  // Puts the event on the first node linked with where the player stands, so that his next step
  // can meet it. Several values give him a choice of rows.
  const meet = (key: number, ...values: number[]) => {
    const [node] = getRelevance(run().at) as [number]
    run().events[node] = values.map((value) => ({ key, value }))
    return node
  }
  // Whoever has no wound entry isn't listed and counts as whole.
  const hp = (pid: number) => info().partneredHpMap.find(({ key }) => key === pid)?.value ?? 100
  // The camp gives back half: 0.4 + 0.5 is shown as 90, while 0 stays 0. The doll then finds one
  // fallen hero to raise.
  run().wounds = { [first]: 0, [second]: 0.4 }
  ask('MYSTERY_TAS_LAYER', meet(EVENT.camp, 1), TAKE, 0, 0)
  expect([hp(first), hp(second)], 'the fallen stay where they are').toEqual([0, 90])
  ask('MYSTERY_TAS_LAYER', meet(EVENT.doll, 1), TAKE, 0, 0)
  expect(hp(first)).toBe(100)

  const shop = meet(EVENT.shop, 1, 2)
  // Row 1 can't be paid for yet, and row 3 isn't on offer. Both refusals leave the player in front
  // of the node.
  expect([ask('MYSTERY_TAS_LAYER', shop, TAKE, EVENT.shop, 1), ask('MYSTERY_TAS_LAYER', shop, TAKE, EVENT.shop, 3)]).toEqual([
    REFUSED,
    REFUSED,
  ])
  give([2, 1000])
  // The first purchase moves him onto the node, so a second one there is refused whatever he has
  // left.
  expect([ask('MYSTERY_TAS_LAYER', shop, TAKE, EVENT.shop, 1), ask('MYSTERY_TAS_LAYER', shop, TAKE, EVENT.shop, 2)]).toMatchObject([
    { cell: shop },
    REFUSED,
  ])
  ask('MYSTERY_TAS_LAYER', meet(EVENT.hire, 1, 2), TAKE, EVENT.hire, 2)
  // Guests go by the negative of their `tid`, so this wounds the one just hired.
  run().wounds[-204] = 0.2
  ask('MYSTERY_TAS_LAYER', meet(EVENT.hire, 2), TAKE, EVENT.hire, 2)
  expect(info().hireFighter, 'who is offered again joins afresh: he can not be declined').toMatchObject([{ hp: 100, level: 60, stars: 9 }])
  // The guest stands alone; a win and a loss both show that he was accepted.
  player.own.lineups = { [KIND]: [{ key: 1, formation: 1, list: [-204, 0, 0, 0, 0, 0, 0, 0, 0] }] }
  expect(fight(KIND, String(meet(EVENT.fight, 1))), 'he fights for the player').toEqual(expect.toBeOneOf([0, 1]))

  run().wounds = { [second]: 0.5 }
  expect(ask('MYSTERY_ADD_HP'), 'without a bottle').toEqual(REFUSED)
  give([200_009, 2])
  // The second bottle isn't used, since nobody is hurt any more.
  expect([ask('MYSTERY_ADD_HP'), hp(second), ask('MYSTERY_ADD_HP')]).toMatchObject([{ partneredHpMap: [] }, 100, REFUSED])
})
