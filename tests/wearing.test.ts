/*
 * Plays random putting on and taking off against the realm on a smooth, slow, reversed or dropped
 * line, and checks that client and server end up agreeing. A table of kinds gives each sort of
 * thing the same set of functions, so one loop can drive them all: it taps, lets the line calm
 * down, then compares known with real. The line is wrapped before the test reconnects, and the
 * wrapper shares held and reverses with the loop to turn the order of answers round.
 */
import { expect, test } from 'vitest'
import { ModuleMgr } from '#mvc'
import { type Line, Net } from '#net/socket'
import { R } from '#net/wire'
import { equips } from '#realm/features/gear/bag'
import { heroes } from '#realm/features/heroes/heroes'
import { LEVEL } from '#realm/server/play'
import { stoneOfKind } from '#realm/tables/gear/star-stones'
import { DB } from '#state/db'
import { enterRealm, rest, soon } from './realm.fixture'

const GUANYU = 201
const ZHAOYUN = 203
const MAIN = 1
const ON_FIRST = 1
const SWORD = 3001
const AXE = 3012
const PENDANT = 5001
const AMBER = 5201
const RUBY = 5211
const GEM = 7
const PUT_ON = 1
const TAKE_OFF = 2
/** Answers, but not the news that come before them, wait here and then arrive in reverse. */
const held: (() => void)[] = []
let reverses = false
/**
 * Held answers play last first: a, b, c are heard as c, b, a. The splice empties the list before
 * the first of them is heard, so whatever is held meanwhile waits for the next release.
 */
const release = () => {
  for (const hear of held.splice(0).reverse()) hear()
}
/**
 * Passes reads and writes on to the real line. Methods are bound to it, so they run with the line
 * as this and not the proxy; only the onmessage handler is exchanged on its way in.
 */
const shuffled = (line: Line) =>
  new Proxy(line, {
    get: (_, name: keyof Line) => (typeof line[name] === 'function' ? (line[name] as () => void).bind(line) : line[name]),
    set(_, name, value) {
      const hear = value as (event: MessageEvent) => void
      const listen = (event: MessageEvent) => {
        const from = new R(new Uint8Array(event.data))
        // The third number tells the two sorts of message apart: where it is zero the message is
        // news and goes through at once, even while answers are held.
        const [, , answered] = [from.num(), from.num(), from.num()]
        if (!reverses || !answered) return hear(event)
        held.push(() => hear(event))
      }
      return Reflect.set(line, name, name === 'onmessage' && value ? listen : value)
    },
  })
/** Who has what: by the things, and by the heroes. */
type Lists = readonly (readonly unknown[])[]
interface Kind {
  things: () => number[]
  on: (thing: number, pid: number) => unknown
  off: (thing: number, pid: number) => unknown
  /** What the client's lists say, and what the server's do. */
  known: () => Lists
  real: () => Lists
}
/**
 * Sorts a copy by the number in front, so the order in which either side keeps its things makes no
 * difference.
 */
const sorted = (rows: (readonly [number, unknown])[]) => [...rows].sort(([a], [b]) => a - b)

test('whatever answers come late, cross each other or are lost: all lists show who wears what, as the server has it', async () => {
  const { player, act } = await enterRealm('wearing')
  // Kept before Net.open is replaced; the wrapper would otherwise call itself without end.
  const { open } = Net
  Net.open = (address) => shuffled(open(address))
  await act('drop') // the new line goes through it
  await act('value', { player: player.id, id: LEVEL, num: 99 })
  for (const id of [GUANYU, ZHAOYUN]) await act('hero', { player: player.id, id, level: 95, stars: 9 })
  for (const [id, num] of [
    [841_070, 2],
    [66_002, 2],
    [870_001, 10],
    [870_002, 10],
    [131_001, 20],
    [131_002, 20],
    [131_021, 99],
    [860_511, 2],
    [860_411, 1],
    [SWORD, 3],
    [AXE, 2],
    [PENDANT, 3],
    [AMBER, 5],
    [RUBY, 5],
    [1, 1e8],
    [4200, 999],
    [5101, 999],
    [stoneOfKind(1, 2), 2],
    [stoneOfKind(2, 3), 2],
  ])
    await act('give', { player: player.id, id, num })
  const mine = <T>(name: string) => player.own[name] as T
  const { attendantDB, bagDB, battleFlagDB, generalSoulDB, artifactDB, movesDB, roleDB } = DB.ins
  await soon(() => expect(roleDB.getAllFighter()).toHaveLength(heroes({ player }).length))
  const pids = () => heroes({ player }).flatMap(({ pid, stars }) => (stars === 9 ? pid : []))
  const byHero = <H extends { pid: number }>(all: readonly H[], of: (hero: H) => unknown) => sorted(all.map((hero) => [hero.pid, of(hero)]))
  const known = () => roleDB.getAllFighter().map(({ vo }) => vo)
  const real = () => heroes({ player })
  // A slot with value 0 and a slot left out must compare equal: key 1 with value 0 and key 2 with
  // value 7 become just [[2, 7]]. A missing list counts as empty.
  const soulsIn = (list: readonly { key?: number; value?: number }[] = []) =>
    sorted(list.flatMap(({ key = 0, value = 0 }) => (value ? [[key, value] as const] : [])))

  const { attendantModule, battleFlagModule, generalSoulModule, artifactModule, artifactSkinModule, newRoleMovesModule } = ModuleMgr
  const { bagModule, preciousModule, gemModule } = ModuleMgr
  for (const soul of [1, 2]) {
    generalSoulModule.sendActSoul(soul)
    await soon(() => expect(generalSoulDB.getSoulDataById(soul)!.isActive).toBe(true))
  }
  for (const id of [1, 2]) {
    artifactModule.artifactStarUp(id)
    await soon(() => expect(artifactDB.getArtifactInfoById(id)!.vo).toBeDefined())
  }
  artifactSkinModule.requestActive(1)
  await soon(() => expect(artifactDB.getArtifactInfoById(1)!.vo!.skinId).toBe(1))

  for (const pid of pids())
    for (const level of [1, 2]) {
      gemModule.gemUp(pid)
      await soon(() => expect(roleDB.getFighterInfo(pid)!.vo.stoneLv).toBe(level))
    }

  const gemOf = (pid: number) => roleDB.getFighterInfo(pid)!.vo.gemItemIds?.find(({ value }) => value)?.value
  type Owned = { mid: number; belondTo: number }
  const owners = (all: readonly Owned[]) => sorted(all.map(({ mid, belondTo }) => [mid, belondTo]))
  const kinds: Record<string, Kind> = {
    equipment: {
      things: () => bagDB.getAllEquip().map(({ vo }) => vo!.mid),
      on: (id, pid) => bagModule.upEquip(pid, bagDB.getEquipByMid(id)!),
      off: (id, pid) => bagModule.downEquip(pid, bagDB.getEquipByMid(id)!),
      known: () => [owners(bagDB.getAllEquip().map(({ vo }) => vo!)), byHero(known(), (vo) => soulsIn(vo.equips))],
      real: () => [owners(equips({ player })), byHero(real(), (hero) => soulsIn(hero.equips))],
    },
    pendants: {
      things: () => bagDB.getAllPrecious().map(({ vo }) => vo!.treasureId),
      on: (id, pid) => preciousModule.preciousUp(id, pid, 1),
      // The wearer the client knows of goes first, whoever was drawn; only a pendant without one
      // is taken off the drawn hero.
      off: (id, pid) => preciousModule.preciousDown(id, bagDB.getPreciousByMid(id)!.vo!.wear || pid),
      known: () => [
        owners(bagDB.getAllPrecious().map(({ vo }) => ({ mid: vo!.treasureId, belondTo: vo!.wear }))),
        byHero(known(), (vo) => soulsIn(vo.treasure)),
      ],
      real: () => [owners(mine('pendants')), byHero(real(), (hero) => soulsIn(hero.treasure))],
    },
    stones: {
      things: () => bagDB.getAllGems().map(({ vo }) => vo!.mid),
      // The last argument is 1 for even ids and 2 for odd ones, so it stays the same for a stone
      // whichever hero is drawn.
      on: (id, pid) => gemModule.changeGem(PUT_ON, pid, id, 1 + (id % 2)),
      off: (id, pid) => gemModule.changeGem(TAKE_OFF, bagDB.getGemByMid(id)!.vo!.wear || pid, id, 1),
      known: () => [
        owners(bagDB.getAllGems().map(({ vo }) => ({ mid: vo!.mid, belondTo: vo!.wear }))),
        byHero(known(), (vo) => soulsIn(vo.stones)),
      ],
      real: () => [owners(mine('stones')), byHero(real(), (hero) => soulsIn(hero.stones))],
    },
    gems: {
      things: () => [AMBER, RUBY],
      on: (id, pid) => preciousModule.preciousGemChange(pid, id, true, GEM),
      off: (id, pid) => preciousModule.preciousGemChange(pid, gemOf(pid) ?? id, false, GEM),
      // Gems are counted, not owned one by one, so the first list holds how many are left in the
      // bag instead of who wears them.
      known: () => [[AMBER, RUBY].map((id) => bagDB.getItemNumById(id)), byHero(known(), (vo) => soulsIn(vo.gemItemIds))],
      real: () => [[AMBER, RUBY].map((id) => player.bag[id] ?? 0), byHero(real(), (hero) => soulsIn(hero.gemItemIds))],
    },
    deputies: {
      things: () => attendantDB.getAttendantList(2).map(({ vo }) => vo.id),
      on: (id, pid) => attendantModule.sendWearOn(pid, id),
      off: (id, pid) => attendantModule.sendWearOff(pid, id),
      known: () => [
        sorted(attendantDB.getAttendantList().map(({ vo }) => [vo.id, vo.wearId])),
        byHero(known(), (vo) => vo.wearAttendAnt ?? 0),
      ],
      real: () => [
        sorted(mine<{ id: number; wearId: number }[]>('deputies').map(({ id, wearId }) => [id, wearId])),
        byHero(real(), (hero) => hero.wearAttendAnt ?? 0),
      ],
    },
    flags: {
      things: () => battleFlagDB.getFlagVos().map(({ vo }) => vo.flagId),
      on: (id, pid) => battleFlagModule.reqFlagWear(id, pid, 0),
      off: (id, pid) => battleFlagModule.reqFlagWear(id, pid, 1),
      known: () => [sorted(battleFlagDB.getFlagVos().map(({ vo }) => [vo.flagId, vo.wear])), byHero(known(), (vo) => vo.flagId ?? 0)],
      real: () => [
        sorted(mine<{ mid: number; belondTo: number }[]>('battleFlags').map(({ mid, belondTo }) => [mid, belondTo])),
        byHero(real(), (hero) => hero.flagId ?? 0),
      ],
    },
    moves: {
      things: () => movesDB.movesListInfo.values().map(({ id }) => id),
      on: (id, pid) => newRoleMovesModule.wear(pid, movesDB.movesListInfo.get(id)!),
      off: (id, pid) => newRoleMovesModule.upOrDownMoves(1, pid, [id]),
      known: () => [
        sorted(movesDB.movesListInfo.values().map(({ id, wearGeneralPid }) => [id, wearGeneralPid])),
        byHero(known(), (vo) => soulsIn(vo.moves)),
      ],
      real: () => [
        sorted(mine<{ id: number; wearGeneralPid: number }[]>('moves').map(({ id, wearGeneralPid }) => [id, wearGeneralPid])),
        byHero(real(), (hero) => soulsIn(hero.moves)),
      ],
    },
    souls: {
      things: () => [1, 2],
      on: (soul, pid) => generalSoulModule.sendPutOn(pid, soul, 1, generalSoulDB.getSoulDataById(soul)!.wearPids[0]),
      off: (soul, pid) => generalSoulModule.sendPutOff(pid, soul, 1),
      known: () => [
        [1, 2].map((soul) => [...generalSoulDB.getSoulDataById(soul)!.wearPids].sort()),
        byHero(known(), (vo) => soulsIn(vo.fighterSoulData)),
      ],
      // The server's side is worked out from the heroes: one counts as a wearer when the soul is
      // the value of some slot. Both sides sort the pids as text, which is enough for comparing.
      real: () => [
        [1, 2].map((soul) =>
          real()
            .flatMap(({ pid, fighterSoulData }) => (soulsIn(fighterSoulData).some(([, id]) => id === soul) ? pid : []))
            .sort(),
        ),
        byHero(real(), (hero) => soulsIn(hero.fighterSoulData)),
      ],
    },
    artifacts: {
      things: () => [1, 2],
      on: (id) => artifactModule.saveArtifactArrange(MAIN, [id, 0, 0]),
      // Saves a line-up that has the artifact out of first place: 1 gives [0, 1, 2] and 2 gives
      // [0, 2, 1]. The drawn hero plays no part here.
      off: (id) => artifactModule.saveArtifactArrange(MAIN, [0, id, 3 - id]),
      known: () => [artifactDB.lineups[MAIN] ?? []],
      real: () => [mine<Record<number, number[]>>('lineupArtifacts')[MAIN] ?? []],
    },
    looks: {
      // With a single thing, each draw is skin 1 and only on or off varies; a look missing on the
      // server reads as 0, which is also what taking off sends.
      things: () => [1],
      on: (skin) => artifactSkinModule.requestWear(1, skin),
      off: () => artifactSkinModule.requestWear(1, 0),
      known: () => [[artifactDB.getArtifactInfoById(1)!.vo!.skinId]],
      real: () => [[mine<Record<number, number>>('artifactLooks')[ON_FIRST] ?? 0]],
    },
  }
  let seed = 11
  // The fixed seed gives the same row of numbers in each run. The product stays below 2 to the
  // power 53, so it is exact: 11 times 48271 leaves the seed at 530981, from which random(3) would
  // return 2.
  const random = (most: number) => {
    seed = (seed * 48_271) % 2_147_483_647
    return seed % most
  }
  const one = <T>(list: readonly T[]) => list[random(list.length)]!
  for (const [name, { things, on, off, known, real }] of Object.entries(kinds)) {
    for (const trouble of ['none', 'late', 'reversed', 'lost'] as const) {
      if (trouble === 'late') await act('slow', { ms: 600 })
      reverses = trouble === 'reversed'
      for (let i = 0; i < 12; i++) {
        const [thing, pid] = [one(things()), one(pids())]
        if (random(3)) on(thing, pid)
        else off(thing, pid)
        // The line drops twice in twelve taps, at i 3 and i 8, perhaps with the latest tap still
        // unanswered.
        if (trouble === 'lost' && i % 5 === 3) await act('drop')
        await rest(random(500))
      }
      // Three that follow from each other.
      const [[a = 0, b = a], [first = 0, second = 0]] = [things(), pids()]
      // Where there is only one thing, b is a. Taking a from both heroes comes first, so that the
      // three taps after it really have something to put on; none of them waits for an answer to
      // the one before.
      for (const pid of [first, second]) off(a, pid)
      on(a, first)
      on(b, first)
      on(a, second)
      await act('slow', { ms: 0 })
      await rest(1000)
      // Switched off before the release, so answers still to come go straight through instead of
      // waiting in held.
      reverses = false
      release()
      await soon(() => expect(known(), `${name}, ${trouble}`).toEqual(real()))
    }
    // Nothing that was lost stops what follows: the player's taps work again.
    const [thing, pid, before] = [one(things()), one(pids()), JSON.stringify(real())]
    let puts = false
    // One tap may change nothing, such as putting on what is worn already, so the tries alternate
    // between on and off until the server's lists differ from before.
    await soon(() => {
      puts = !puts
      if (puts) on(thing, pid)
      else off(thing, pid)
      expect(JSON.stringify(real()), name).not.toBe(before)
    })
    await soon(() => expect(known(), name).toEqual(real()))
  }
})
