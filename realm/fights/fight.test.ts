/*
 * Fights whole battles and reads their records to check the rules of combat. A fight returns a
 * report and what is left to each fighter; most tests walk the report's events and compare them
 * with that, with the tables or with a second fight. Seeds are fixed, so a result can be repeated,
 * and compared fights differ only in the one thing under test. The last test is about the tables,
 * which must have a row for whatever a record can name.
 */
import { expect, test } from 'vitest'
import { EDGE } from '#battle/battle-type'
import { BattleAttrType, BuffEvent, eventsOf, type Played, type Report } from '#battle/events'
import { AttributeType } from '#state/texts'
import { fighter } from '../tables/fighter'
import '../tables/gear/attendant'
import { buffNew } from '../tables/battle/buffNew'
import { ofCamp, QUICK } from '../tables/battle/defeatCondition'
import { effectnew } from '../tables/battle/effectnew'
import { effectshownew } from '../tables/battle/effectshownew'
import { fightRes } from '../tables/battle/fightRes'
import { armies, fightsLike } from '../tables/battle/npcNew'
import { skillNew } from '../tables/battle/skillNew'
import { isMet } from './conditions'
import { fight, powerOf, sampleFight, type Team, WILD } from './fight'
import { BUFF } from './skills'
import { attributesOf, strengthened } from './strength'

const { LIFE, ATTACK, DEFENCE } = AttributeType

/** What is left to each fighter once all is played that the record tells. */
const replay = (report: Report) => {
  // Starts from the life told in the report, not from the maximum, since wounded fighters begin
  // with less.
  const left = Object.fromEntries(report.fighters.map(({ unitId, hp }) => [unitId, hp]))
  // The order of events counts because life stops at 0 each time: 100 less 150 plus 20 leaves 20,
  // while a plain sum would give -30. Harm carries a negative value, so one addition serves for
  // wounds and healing.
  for (const { event } of eventsOf(report))
    if (event.type === BattleAttrType.HP) left[event.unitId] = Math.max(0, left[event.unitId]! + event.value)
  return left
}

test('500 fights: the record alone gives what the server has left to everybody', () => {
  // Gathered over all fights, as a single one need not show every kind of event or both winners.
  const kinds = new Set<number>()
  const winners = new Set<number>()
  let nested = 0
  for (let seed = 0; seed < 500; seed++) {
    const { report, left } = sampleFight(seed)
    expect(replay(report), `fight ${seed}`).toEqual(left)
    // True if nobody of that side has life left; fighters of the other side pass without a look.
    const fallen = (side: number) => report.fighters.every(({ battleCamp, unitId }) => battleCamp !== side || !left[unitId])
    // A side wins exactly when the other one has fallen, so both comparisons together rule out a
    // winner while an opponent still stands.
    expect([fallen(2), fallen(1)]).toEqual([report.whoWin === 1, report.whoWin === 2])
    winners.add(report.whoWin)
    for (const { event } of eventsOf(report)) {
      kinds.add(event.type)
      nested += event.actionDataList.length
    }
  }
  const all = [...Object.values(BattleAttrType), ...Object.values(BuffEvent)]
  // The kinds seen must be exactly those of the two lists. A new kind of event fails here until
  // one of the sample fights shows it. The sort is given a comparison because numbers would
  // otherwise be ordered as text.
  expect([[...kinds].sort((a, b) => a - b), [...winners].sort(), nested > 0]).toEqual([all.sort((a, b) => a - b), [1, 2], true])
})

test('the same seed gives the same fight, wounds stay, and what takes too long is lost', () => {
  expect(sampleFight(7)).toEqual(sampleFight(7))
  const liubei = { tid: 206, position: 2, level: 1, star: 1 }
  const own: Team = { warriors: [{ ...liubei, health: 0.5 }] }
  const { report, left } = fight(1, own, { warriors: [liubei] }, 1)
  // Health is a share of the full life: 0.5 starts him with half of it, rounded.
  expect(report.fighters[0]!.hp).toBe(Math.round(report.fighters[0]!.maxHp / 2))
  expect([report.whoWin, left[2]! > 0, report.rounds.length]).toEqual([1, true, 2])
})

test('what is won in its eighth round is won within eight', () => {
  const won = sampleFight(1)
  const within = [8, 9].map((last) => {
    // Rounds are numbered from 0, the entry before any blow, so a fight that ends in its eighth
    // round has 9 entries and the last one says 8.
    const rounds = Array.from({ length: last + 1 }, (_, round) => ({ round, actions: [] }))
    // A real fight lends the rest of the outcome. The condition looks at the rounds alone, so a
    // team without warriors will do.
    return isMet(QUICK, { warriors: [] }, { ...won, report: { ...won.report, rounds } })
  })
  expect(within).toEqual([true, false])
})

test('a linked spirit stands for the camp of his partner where a fight asks for it', () => {
  const spirit = { tid: 701, position: 1, level: 1, star: 5 }
  // No outcome is passed, so only the team is judged. A camp that is given goes before the one in
  // the table; undefined falls back to the table, where this spirit is not of camp 2.
  expect([2, undefined].map((camp) => isMet(ofCamp(2, 1), { warriors: [{ ...spirit, camp }] }))).toEqual([true, false])
})

test('heroes of one camp, or one of each, have the life that the window of camps promises', () => {
  const lifeIn = (tids: number[], camp?: number) => {
    // With camp undefined each hero belongs to the camp of his row; a number given here replaces
    // it for all of them.
    const warriors = tids.map((tid, i) => ({ tid, position: i + 1, level: 50, star: 1, camp }))
    // The opponent is there only because a fight needs one. What is read is the full life of the
    // first hero.
    return fight(1, { warriors }, { warriors: [warriors[0]!] }).report.fighters[0]!.maxHp
  }
  const lifeOf = (...tids: number[]) => lifeIn(tids)
  const alone = lifeOf(201)
  expect(lifeIn([201, 202], 0), 'lent ones belong to no camp of his').toBe(alone)
  // Hero 201 leads every line-up, so his life differs only by his company: two of a camp give 5
  // percent more, three 10, five 20, and one of each camp 15.
  const shares = [lifeOf(201, 202), lifeOf(201, 202, 203), lifeOf(201, 202, 203, 204, 205), lifeOf(201, 101, 301, 401, 501)]
  expect(shares.map((life) => Math.round((100 * life) / alone))).toEqual([105, 110, 120, 115])
})

test('of equal level and stars, whoever came with more stars is the stronger one', () => {
  // One group for each number of stars a hero starts with, all raised to the same level and the
  // same stars.
  const powers = [3, 4, 5].map((stars) =>
    Object.values(fighter).flatMap(({ id, initialStar }) =>
      initialStar === stars ? powerOf({ tid: id, position: 1, level: 60, star: 10 }) : [],
    ),
  )
  const [common = [], rare = [], rarest = []] = powers
  // The groups may not even overlap: the weakest of the higher one has to beat the strongest of
  // the lower one.
  expect([Math.min(...rare) > Math.max(...common), Math.min(...rarest) > Math.max(...rare)]).toEqual([true, true])
})

test('heroes strike those harder whose camp theirs beats, by the signs that both carry', () => {
  const struckBy = (tid: number) => {
    // Whoever strikes carries the attributes of hero 201, and the seed and the target stay the
    // same, so the camp of the striker is what makes the difference.
    const own = { tid, position: 1, level: 60, star: 1, isCommon: true, attributes: attributesOf({ tid: 201, level: 60, star: 1 }) }
    const { report } = fight(
      1,
      { warriors: [own] },
      { warriors: [{ ...fightsLike(armies[0]!.soldiers[0]!), position: 1, level: 60, star: 1 }] },
    )
    // The first change of life caused by unit 1, which is the striker.
    return [...eventsOf(report)].find(({ event, action }) => event.type === BattleAttrType.HP && action.unitId === 1)!.event.value
  }
  const [ofShu = 0, ofWu = 0] = [201, 302].map(struckBy)
  // The edge is in percent: were it 25, a blow of 100 would have to become 125.
  expect(Math.round((100 * ofWu) / ofShu)).toBe(100 + EDGE.harm)
})

const isBorne = ({ event }: Played) => event.type === BuffEvent.ABSORB_DAMAGE
/**
 * Fire changes life just as a blow does; only the buff named by its action tells them apart.
 */
const isBurnt = ({ event, action }: Played) => event.type === BattleAttrType.HP && action.buffId === BUFF.burn
test.each([
  ['a shield bears', 104, isBorne],
  ['a fire takes', 202, isBurnt],
])('%s as much as its giver is worth, and more with each step of his skill', (_, tid, isIts) => {
  const shareOf = (level: number, breach: number) => {
    const attributes = attributesOf({ tid, level, star: 1 })
    // Raises life alone. The share below is measured by attack, so this does not distort it.
    attributes[LIFE]! *= 1000
    const own: Team = { warriors: [{ tid, position: 1, level, star: 1, breach, attributes }] }
    const { report } = fight(1, own, { warriors: [{ tid: 201, position: 2, level: 20 * level, star: 1 }] })
    // Harm is negative and a shield's amount need not be, so the size alone is compared, divided
    // by the giver's attack.
    return Math.abs([...eventsOf(report)].find(isIts)!.event.value) / attributes[ATTACK]!
  }
  const [first = 0, ...later] = [shareOf(20, 0), shareOf(60, 0), shareOf(60, 4)]
  // A share of 0.5 at level 20 has to be 0.5 again at level 60, and 0.65 once the skill has gone
  // four steps further.
  expect(later.map((share) => Math.round((100 * share) / first))).toEqual([100, 130])
})

test('what fights beside heroes takes the same share of lives, however far both sides have come', () => {
  const sharesWith = (more: number) => {
    // The same amount is added to life, attack and defence, and both sides use the same warriors,
    // so they grow alike.
    const grown = { [LIFE]: more, [ATTACK]: more, [DEFENCE]: more }
    const warriors = [201, 206].map((tid, i) => strengthened({ tid, position: i + 1, level: 60, star: 5 }, grown))
    const { report } = fight(1, { warriors, artifacts: [1], beast: WILD, beauties: [1] }, { warriors })
    const lives = new Map(report.fighters.map(({ unitId, maxHp }) => [unitId, maxHp]))
    // Ids from 21 to 99 are taken for those who fight beside the heroes. Each of their hits
    // becomes a whole percentage of the full life of whoever is struck.
    return [...eventsOf(report)].flatMap(({ event, action }) =>
      event.type === BattleAttrType.HP && action.unitId > 20 && action.unitId < 100
        ? Math.round((100 * event.value) / lives.get(event.unitId)!)
        : [],
    )
  }
  // The lists are compared entry by entry, so growth may change neither the size of these hits nor
  // their number and order.
  expect(sharesWith(100_000)).toEqual(sharesWith(0))
})

test('a fire that several have lit burns as the strongest of them lights it, and counts for him', () => {
  const one = (tid: number, position: number, attack: number) => {
    // With a million lives each, nobody falls before the fires have burnt. Attack is set by hand
    // to make one giver exactly three times as strong as the other.
    const attributes = Object.assign(attributesOf({ tid, level: 1, star: 1 }), { [LIFE]: 1e6, [ATTACK]: attack })
    return { tid, position, level: 1, star: 1, attributes }
  }
  // The two take turns.
  const { report } = fight(1, { warriors: [one(202, 1, 1000), one(202, 2, 3000)] }, { warriors: [one(203, 1, 1)] }, 4)
  const burns = [...eventsOf(report)].filter(isBurnt).map(({ event }) => event)
  // Each pair is the giver, told as a negative number in extra, and the harm measured by the first
  // burn. The first fire is worth 1. Once the stronger one has lit his, two burn at 3 each, which
  // makes 6, and then three make 9, still counted for him.
  expect(burns.map(({ value, extra }) => [-extra, Math.round(value / burns[0]!.value)])).toEqual([
    [1, 1],
    [2, 2 * 3],
    [2, 3 * 3],
  ])
})

test('whatever a fight shows has its rows', () => {
  const missing: string[] = []
  // Notes what lacks a row instead of failing at once, so one run names everything that is
  // missing.
  const check = (what: string, row?: object) => row || missing.push(what)
  for (const { sonId } of Object.values(effectnew))
    for (const { effRid } of Object.values(sonId))
      for (const { name, type } of effRid) {
        check(`clip ${name}`, fightRes[name])
        check(`way ${type}`, effectshownew[type])
      }
  // Skills, their effects and buffs are checked as they turn up in sampled fights, unlike the
  // clips above, which are read from the whole table.
  for (let seed = 0; seed < 50; seed++)
    for (const { event, action } of eventsOf(sampleFight(seed).report)) {
      // Some actions come from no skill, such as the burning of a buff, and have no row to look
      // for.
      if (action.skillId) check(`skill ${action.skillId}`, skillNew[action.skillId])
      if (action.skillId)
        for (const { effectId } of action.effectResults)
          check(`effect ${effectId} of ${action.skillId}`, effectnew[action.skillId]?.sonId[effectId as 1])
      // For types above 100 the value is the id of a buff. A shield is the exception, as its value
      // is the harm it has borne.
      if (event.type > 100 && event.type !== BuffEvent.ABSORB_DAMAGE) check(`buff ${event.value}`, buffNew[event.value])
    }
  expect(missing).toEqual([])
})
