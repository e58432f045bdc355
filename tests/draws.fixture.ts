/*
 * Plays random draws of many kinds over a line that breaks on purpose, and checks after each round
 * that at most one request went out and that its prizes were shown once. The test and the wrapped
 * line share `wire`: the test sets the fate of a round there, and the line counts requests,
 * records decoded prizes and holds answers back. If an answer is lost, the prizes are reckoned
 * from what the player owns on the server before and after. A spy on `mvc.open` notes prizes
 * instead of opening their window.
 */
import { expect, test, vi } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import type { Views } from '#names'
import { decodeArgs } from '#net/codec'
import { messageOf, type Name } from '#net/messages'
import { type Line, Net, REPLY } from '#net/socket'
import { R } from '#net/wire'
import { pay } from '#play'
import { rng } from '#realm/art/random'
import { equips } from '#realm/features/gear/bag'
import { heroes } from '#realm/features/heroes/heroes'
import { INGOT, LAST_CURRENCY, LEVEL, turn } from '#realm/server/play'
import { switches } from '#realm/server/switches'
import { errors } from '#realm/tables/error'
import { luckyTurntableN } from '#realm/tables/events/luckyTurntableN'
import { GD } from '#state/constants'
import { DB } from '#state/db'
import type { Item } from '#state/items'
import { enterRealm, found, openWindow, sayYes, soon } from './realm.fixture'

/** Each of `draws1.test.ts` and its neighbours plays a quarter of a thousand, so that several cores work at them. */
const DRAWS = 250
/** Draws that take longer than others until they have been seen, in ms. */
const SHOWS: Record<string, number> = { wheel: 13_000, umbrella: 7000 }
/** With what draws are paid, and goods. */
const TOKENS = [1010, 1011, 1101, 1102, 1103, 1111, 1121, 1131, 1132, 1141, 1142, 1151, 1161, 1162, 1172]
/** Coins and experience, which idle heroes bring all the time. */
const IDLE = [1, 3, 4]
/** What becomes of a request: the line breaks before the server has heard of it, before the answer, or within it. */
type Fate = 'answered' | 'refused' | 'cut in its show' | 'unheard' | 'unanswered' | 'half answered'

type Things = readonly { id: number; num: number }[]
/**
 * Answers and window parameters name their prizes in different fields; all are optional here, so
 * that one reader fits them.
 */
interface Prizes {
  rewards?: Things
  totalRewards?: Things
  rewardList?: Things
  rewardInfos?: readonly { key: number; value: number }[]
  /** A post of the pond. */
  rewardPosId?: number
  /** Ten heroes who may join later. */
  data?: { fighterIds: { key: number }[] }
}
/**
 * The first field that is present wins, even with an empty list, because ?? passes over null and
 * undefined alone. A post number of 0 counts as none. A parameter without these fields yields an
 * empty list, by which the spy on `mvc.open` tells ordinary windows from prizes.
 */
const thingsIn = ({ rewards, totalRewards, rewardList, rewardInfos, rewardPosId, data }: Prizes) =>
  rewards ??
  totalRewards ??
  rewardList ??
  rewardInfos?.map(({ key: id, value: num }) => ({ id, num })) ??
  (rewardPosId ? DB.ins.wulinTreasureDB.getPrizes(rewardPosId) : undefined) ??
  data?.fighterIds.map(({ key }) => ({ id: key, num: 1 })) ??
  []
/** Wheels only tell at which places they rest. */
const wonWith = (message: number, reply: Prizes & { id?: number }) => {
  if (message === messageOf('GOSSIP_LUCK_DRAW').id) return DB.ins.gossipDB.getShowRewardInfo(reply.rewards as never)
  if (message === messageOf('LUCKY_TURNTABLE_NEW_ROLL').id) return luckyTurntableN[reply.id!]!.reward
  return thingsIn(reply)
}
/** How many of each thing; heroes are things without a number. */
const counted = (things: Things) => {
  const all: Record<number, number> = {}
  // The same id may come several times, and a missing or zero number counts as one: id 5 with 2
  // and again without a number gives { 5: 3 }.
  for (const { id, num } of things) all[id] = (all[id] ?? 0) + (num || 1)
  return all
}
/**
 * Requests that count as draws. The line meddles with these alone and passes others on. A draw
 * that is missing here would be neither counted nor recorded, and no fate would touch it.
 */
const asks: Name[] = [
  ...(['START_RECRUIT', 'FIXED_BONUS_START_WISH', 'XIAN_MO_TEMPLE_RECRUIT', 'DRAWC_RAFFLE', 'FIGHTER_SOUL_RAFFLE'] as const),
  ...([
    'GOD_EGG_RAFFLE',
    'LUCKY_TREASURE_DRAW',
    'LUCKY_TREASURE_CARD_DRAW',
    'METHODOF_TRIADS_RECRUIT',
    'CRAZY_RECRUIT_START',
    'LUCKY_CAT_DRAW',
    'DRAWC_BUY_SHOP',
    'STAR_BUILDING_LUCKY_DRAW',
    'NEW_FIGHTER_ACTIVITY_DRAW',
    'FIGHTER_ACTIVITY_WISH_START',
    'WULIN_TREASURE_EXPLORER',
    'GOSSIP_LUCK_DRAW',
    'RAFFLE_RAFFLE',
    'LUCKY_TURNTABLE_NEW_ROLL',
    'SUBJECT_ACTIVITY_BAG_OPEN',
  ] as const),
]
/**
 * The test resets the counters before each round. `cut` is replaced whenever a line is wrapped, so
 * it breaks the newest one.
 */
const wire = {
  fate: 'answered' as Fate,
  /** Draws that the client has asked for, those of which the server has heard, and those that it refused of its own accord. */
  sent: 0,
  heard: 0,
  refused: 0,
  /** What came of them, by the answers. */
  given: [] as Things,
  /** As long as answers are late, they wait here. */
  late: undefined as (() => void)[] | undefined,
  cut: () => {},
}
/**
 * Stands between client and server: the client's handlers hang on `line`, while those of `real`
 * pass messages on, hold them back or drop them. `isOpen` and `deaf` belong to one line, so a line
 * opened after a break hears everything again.
 */
const troubled = (real: Line): Line => {
  let isOpen = false
  let deaf: 'to all' | 'to answers' | undefined
  const line: Line = {
    ...real,
    get readyState() {
      return Number(isOpen)
    },
    close: () => real.close(),
    send(frame) {
      // The name is read from a copy, so that decoding cannot touch the frame that is sent on.
      const { name } = decodeArgs(frame.slice())
      const { fate } = wire
      if (!asks.includes(name)) return real.send(frame)
      // Counted before any fate applies: an unheard draw leaves `sent` at 1 and `heard` at 0.
      wire.sent++
      if (fate === 'unheard') return wire.cut()
      wire.heard++
      // The refusal holds for this one send: it is set just before and cleared just after.
      if (fate === 'refused') switches.refused.set(name, errors.server.code)
      // Deafness starts before the frame goes out, as the answer may come while `send` still runs.
      // The cut follows the send, so the server has the request and the client lacks the answer.
      if (fate === 'unanswered') deaf = 'to all'
      if (fate === 'half answered') deaf = 'to answers'
      real.send(frame)
      switches.refused.clear()
      if (deaf) wire.cut()
    },
  }
  wire.cut = () => {
    real.close()
    // Set before the client is told, so that its handler finds the line no longer open.
    isOpen = false
    line.onclose?.({} as CloseEvent)
  }
  real.onopen = (event) => {
    isOpen = true
    line.onopen?.(event)
  }
  real.onmessage = (event) => {
    const from = new R(new Uint8Array(event.data))
    // The head is four numbers, read in this order. The third is zero if the message answers no
    // request, the fourth if nothing went wrong. The reader below goes on from there with the
    // body.
    const [, id = 0, answered, code] = [from.num(), from.num(), from.num(), from.num()]
    // In a half answered draw, messages ahead of the answer still pass; the answer itself and what
    // follows are dropped, and so do not reach `given`.
    if (deaf && answered) deaf = 'to all'
    if (deaf === 'to all') return
    if (answered && asks.some((name) => messageOf(name).id + REPLY === id)) {
      // Prizes are recorded on arrival, even if the client hears of them later. A refusal counts
      // unless the round asked for one.
      if (!code) wire.given = wonWith(id - REPLY, Net.readers[id]!(from))
      else if (wire.fate !== 'refused') wire.refused++
    }
    const hear = () => line.onmessage?.(event)
    if (wire.late) wire.late.push(hear)
    else hear()
  }
  return line
}

export const tryDraws = (part: number) =>
  test(`${DRAWS} draws: each is paid once and shown once, whatever becomes of the line, the answer and the windows`, async () => {
    const { player, act } = await enterRealm(`draws${part}`, true)
    const { open } = Net
    // This has to stand before the drop below, or the client would come back on a line that is not
    // wrapped.
    Net.open = (address) => troubled(open(address))
    sayYes()
    await act('value', { id: LEVEL, num: 99 })
    await act('clock', { hours: 72 }) // by then every event runs
    await act('drop') // the new line is that of the test
    const { drawGenDB, fixedBonusDB, fighterSoulRaffleDB, treasureDB, godEggDB, luckyCatDB, starTowerDB, bagDB, fighterActStarDB } = DB.ins
    const { gossipDB, luckRewardDB, luckWheelDB } = DB.ins
    const { recruitModule, templeGodModule, fighterSoulRaffleModule, godEggModule, treasureModule, ...more } = ModuleMgr
    // The steps below and several draws read this data, so nothing starts until it has come.
    await soon(() => {
      for (const info of [
        drawGenDB.info,
        fixedBonusDB.info,
        fighterSoulRaffleDB.info,
        treasureDB.infos[31],
        fighterActStarDB.wish.info,
        gossipDB.info,
      ])
        expect(info).toBeDefined()
    })
    templeGodModule.switch(1)
    fighterSoulRaffleModule.requestchosen(fighterSoulRaffleDB.getShowSelectList()[0]!.subId)
    more.fixedBonusModule.requestSelectWish(fixedBonusDB.getShowFighterList()[0]!.id)
    more.fighterActStarModule.wishes.requestSelectWish(fighterActStarDB.wish.getShowFighterList()[0]!.id)
    treasureModule.treasureChangeWish(31, 31, 1)
    more.gossipModule.requestMaxReward(1)
    godEggDB.isJump = true // what has opened only half is shown again

    // The seed depends on the part alone, so that a failed round can be played again. All choices
    // take from one sequence: one call more or less changes the rounds after it.
    const chance = rng(`draws ${part}`)
    const any = <T>(all: readonly T[]) => all[Math.floor(chance.range(0, all.length))]!
    const count = () => any([1, 10] as const)
    // The number is rolled once per draw, so that price and request agree: a 10 pays costOf(10)
    // and asks for ten.
    const payFor = (db: { costOf(count: 1 | 10): Item }, ask: (count: 1 | 10) => void) => {
      const times = count()
      pay([db.costOf(times)], () => ask(times))
    }
    // Each piece costs two tokens: buy(5) pays ten of 1142.
    const buy = (num: number) => pay([{ id: 1142, num: 2 * num }], () => more.drawGenModule.requestBuy(7, num))
    // `param` is worked out once, when this table is built, so that of the hunt stays the same for
    // the whole test, while numbers inside `draw` are rolled at each call. A draw may find nothing
    // to do and send no request.
    const ways: Record<string, { view: keyof Views; param?: unknown; draw: () => void }> = {
      recruit: { view: 'ChoukaMianView', draw: () => recruitModule.draw(any([1, 2, 3]), count()) },
      camp: { view: 'ShogunRecruitView', draw: () => more.shogunModule.draw(any([1, 2, 3, 5]), count()) },
      wish: { view: 'ChoukaMianView', param: { openType: 3 }, draw: () => fixedBonusDB.wish(count()) },
      temple: { view: 'TempleGodMainView', draw: () => templeGodModule.treasure(1, count()) },
      'great hero': { view: 'DrawGenMainView', draw: () => drawGenDB.draw(count()) },
      goods: { view: 'DrawGenMainView', draw: () => buy(any([1, 5])) },
      souls: { view: 'FighterSoulRaffleView', draw: () => payFor(fighterSoulRaffleDB, fighterSoulRaffleModule.requestRaffle) },
      capsules: { view: 'GodEggMainView', draw: () => payFor(godEggDB, godEggModule.requestRaffle) },
      hunt: { view: 'TreasureMainView', param: any([0, 1, 2]), draw: () => treasureModule.hunt(any([1, 2, 3]), any([1, 5, 50])) },
      cards: { view: 'TreasureCardCallView', draw: () => treasureModule.treasureCardDraw(any([1, 2, 3, 4, 5, 6, 7, 8, 9])) },
      stars: {
        view: 'StarTowerView',
        param: 1,
        draw: () => {
          const times = count()
          pay([starTowerDB.costOf(1, times)], () => more.starTowerModule.getReward(1, times))
        },
      },
      tens: { view: 'TenRepeatView', draw: () => more.tenRepeatModule.requestTenRepeatRecruit(1) },
      cat: {
        view: 'LuckyCatView',
        draw: () => luckyCatDB.left > 0 && pay(luckyCatDB.getInfoValue()?.cost ?? [], more.luckyCatModule.LuckyCatDraw),
      },
      'wish for the hero of an event': { view: 'FighterActStarMainView', param: 2, draw: () => fighterActStarDB.wish.wish(count()) },
      lotus: {
        view: 'NewFighterActServerView',
        param: fighterActStarDB,
        draw: () => {
          const { price } = fighterActStarDB
          // A price with num 0 is paid with an empty list; without a price there is no draw.
          if (price) pay(price.num ? [price] : [], () => more.newFighterActModule.drawInfo(fighterActStarDB))
        },
      },
      'lucky bags': {
        view: 'SubjectActFDView',
        draw: () => {
          const { kind, cost } = any(DB.ins.subjectActDB.getKinds())
          pay(cost, () => more.subjectActModule.requestFDReward(kind))
        },
      },
      pond: {
        view: 'WuLinTreasureMainView',
        param: 0,
        draw: () => pay(DB.ins.wulinTreasureDB.cost, more.wulinTreasureModule.getWuLinTProbe),
      },
      wheel: {
        view: 'GossipMainView',
        draw: () => {
          const times = count()
          pay([gossipDB.getPrice(times).cost!], () => more.gossipModule.requestLuckDraw(times))
        },
      },
      lanterns: {
        view: 'LuckRewardMainView',
        draw: () => {
          const times = count()
          if (!luckRewardDB.getPrice(times).refusal) more.luckRewardModule.draw(times)
        },
      },
      umbrella: { view: 'LuckWheelView', draw: () => luckWheelDB.checkRed() && more.luckWheelModule.sendLuckWheel() },
      'tens to choose from': { view: 'CrazyRecruitView', draw: () => more.crazyRecruitModule.requestRecruitStart(1) },
    }
    const shown: Things[] = []
    // Taken before the spy replaces `mvc.open`; otherwise passing a window on would call the spy
    // again.
    const openView = mvc.open as (name: string, param?: unknown) => void
    vi.spyOn(mvc, 'open').mockImplementation(((name: string, param?: Prizes) => {
      const things = thingsIn(param ?? {})
      // Each entry is one showing, reduced to id and number so that it compares with the answer.
      // `RecruitOneAlert` is swallowed as well.
      if (things.length) shown.push(things.map(({ id, num }) => ({ id, num })))
      else if (name !== 'RecruitOneAlert') openView(name, param)
    }) as never)

    /** There are many tokens or few, and jade in their place; nobody crowds the camp. */
    const refill = () =>
      turn(player, (me) => {
        // Each token is rolled by itself: 3 in one case out of four, otherwise 5000.
        for (const id of TOKENS) me.player.bag[id] = any([3, 5000, 5000, 5000])
        me.player.values[INGOT] = 1e6
        me.player.values[GD.Value_WulinKey] = any([3, 5000])
        Object.assign(me.player.own, { treasureBoard: { open: {}, wishId: '' }, crazyRounds: {} })
        const hunts = me.player.own.treasureHunts as Record<number, { luck: number }>
        if (hunts[3]) hunts[3].luck = 90_000
        me.player.own.payments = [[Number.POSITIVE_INFINITY, 100_000]] // all draws of the cat are earned
        for (const name of ['luckyCat', 'luckWheel', 'raffleJade']) delete me.player.spans[name]
        delete me.player.spans.heroEventOpened
        heroes(me).splice(4)
        // The heroes past the fourth were taken away on the server, so the client has to be told.
        me.push('PARTNER_BASE_BO', { partnerInfos: heroes(me) })
        return undefined
      })
    const owned = () => {
      // Values above LAST_CURRENCY are left out, and so is what idle heroes bring, which would
      // pass for a prize.
      const isPurse = ([id]: [string, number]) => Number(id) <= LAST_CURRENCY && !IDLE.includes(Number(id))
      const all = [...Object.entries(player.values).filter(isPurse), ...Object.entries(player.bag)]
      const things = all.map(([id, num]) => ({ id: Number(id), num }))
      const worn = [...equips({ player }), ...((player.own.pendants ?? []) as { itemId: number }[])]
      // Heroes and worn pieces have no number, so each counts as one: two heroes with tid 201 give
      // { 201: 2 }.
      const pieces = [...heroes({ player }).map(({ tid }) => tid), ...worn.map(({ itemId }) => itemId)]
      return counted([...things, ...pieces.map((id) => ({ id, num: 1 }))])
    }
    const met = new Set<string>()
    let sent = 0
    for (let round = 0; round < DRAWS; round++) {
      // The refill changes the player on the server; the requests after it bring the client up to
      // date.
      if (round % 10 === 0) {
        refill()
        more.luckyCatModule.luckyCatInfoReq()
        more.luckRewardModule.getInfo()
        more.luckWheelModule.getInfo()
        more.newFighterActModule.getMainInfo(fighterActStarDB)
      }
      const name = any(Object.keys(ways))
      const { view, param, draw } = ways[name]!
      // Every twentieth round, 13 out of 250, gets one of the four breaks. The others are answered
      // three times out of four.
      const fate = any<Fate>(
        round % 20 ? ['answered', 'answered', 'answered', 'refused'] : ['cut in its show', 'unheard', 'unanswered', 'half answered'],
      )
      const closes = () => void (any([true, false]) && mvc.closeView(view))
      const isOpen = any([true, false, false, false])
      if (isOpen) await openWindow(view, param)
      // Taken right before the draw, so that the difference later is what the draw has changed.
      const before = owned()
      // An empty `late` list makes the line hold messages back, so the next draws meet a first one
      // that is still unanswered.
      Object.assign(wire, { fate, sent: 0, heard: 0, refused: 0, given: [], late: [] })
      shown.length = 0
      draw()
      draw()
      closes()
      // Five rounds (7, 57, 107, 157 and 207) wait 11 seconds for the answer; the others half a
      // second at most.
      pass(round % 50 === 7 ? 11_000 : any([0, 0, 100, 500]))
      if (Net.socket.connected) draw()
      // A message that arrives while these are heard joins the same list, and the loop reaches it
      // too. That keeps the order; only afterwards may `late` be unset.
      for (const hear of wire.late!) hear()
      wire.late = undefined
      pass(isOpen ? any([0, 200, 1000]) : 0)
      closes()
      if (fate === 'cut in its show') wire.cut()
      // From here on the line behaves, so that the client can reconnect and ask again.
      wire.fate = 'answered'
      if (!Net.socket.connected) {
        let isBack = false
        mvc.once('SCENE_ENTERED', () => {
          isBack = true
        })
        await found(() => isBack)
      }
      // With the window opened, its show runs before the prizes appear: 13 seconds for the wheel,
      // 6 where SHOWS has no entry.
      pass(isOpen ? (SHOWS[name] ?? 6000) : 600)
      const gained = Object.entries(owned()).map(([id, num]) => ({ id: Number(id), num: num - (before[Number(id)] ?? 0) }))
      // Of tens to choose from nothing is the player's yet. One whose answer was lost shows itself later.
      const isLostTen = !wire.given.length && fate !== 'refused' && wire.heard > 0 && name === 'tens to choose from'
      // Example of a lost answer: token 1010 falls from 3 to 2 and hero 201 rises from 0 to 1. The
      // loss is filtered out, and [{ id: 201, num: 1 }] has to be shown.
      const lost = isLostTen ? (player.own.crazyRounds as Record<number, { last: Things }>)[1]!.last : gained.filter(({ num }) => num > 0)
      const prizes = wire.given.length ? wire.given : lost
      const about = `${round}: ${name}, ${fate}`
      // `about` stands on both sides so that a failure names its round. The lengths count too: a
      // second showing fails, and so does none where prizes were won. A draw that sent nothing
      // passes if nothing was shown.
      expect([about, wire.sent <= 1, wire.heard, ...shown.map(counted)]).toEqual([
        about,
        true,
        fate === 'unheard' ? 0 : wire.sent,
        ...(prizes.length ? [counted(prizes)] : []),
      ])
      if (name !== 'cards') expect(wire.refused, `${about}: at another price than the server's`).toBe(0) // it may be turned already
      sent += wire.sent
      mvc.closeView(view)
      mvc.send('View_onClose', { name: 'getRewardView' } as never) // he has read it
      met.add(`${name}, ${fate}`)
    }
    // Keeps the test from passing idly: more than 200 rounds must have sent a request, with over
    // 40 different pairs of draw and fate.
    expect([met.size > 40, sent > 0.8 * DRAWS]).toEqual([true, true])
    // After all the breaks, the client's bag and purse must still equal the server's.
    expect(Object.fromEntries(bagDB.itemMap.values().map(({ id, num }) => [id, num]))).toEqual(player.bag)
    expect([DB.ins.coin, DB.ins.ccy]).toEqual([player.values[1], player.values[INGOT]])
  })
