/*
 * Runs a hunt through layers of ten waves, against another camp each week. The fight handler in
 * `rivals` admits only the next wave, builds both teams and, when the fight is over, moves the
 * hunt and the lasting progress on. The requests work on the same two records: the hunt, which
 * ends with the week, and the progress by camp, which also holds the prizes not yet collected.
 * Advice is offered by a won fight, chosen by a request and felt in the fights after it.
 */
import { BattleType } from '#battle/battle-type'
import { ADVISED, CHECKPOINTS, LAST } from '#features/pve/layered-chase/rules'
import { PC } from '#state/function-ids'
import { countOf } from '../../fights/conditions'
import type { Team, Wounds } from '../../fights/fight'
import { grownBy, holdersOf, ranks, rivals } from '../../fights/rivals'
import { strengthened } from '../../fights/strength'
import { board } from '../../server/boards'
import { clock } from '../../server/clock'
import { answers, type Me, opens, own, refuse, thisWeek, today } from '../../server/play'
import { strangers } from '../../server/strangers'
import type { Player } from '../../server/world'
import { SHOW } from '../../tables/factors'
import { battleOf, HEALS, LAYERS, lszl, lszlBuff, lszlRank, RAISES, TURNS } from '../../tables/pve/lszl'
import { rounds } from '../events/contest'

const KIND = BattleType.CHASE_DEER
/**
 * The weeks go round the list: with three camps, weeks 3 and 6 both give the first entry.
 */
const turnOf = (week: number) => TURNS[week % TURNS.length]!
const campNow = () => turnOf(clock.week())

interface Progress {
  layer: number
  checkpoint: number
  /** By layer, the waves whose prize waits. */
  waiting: Record<number, number[]>
}
const progress = own('chase', () => ({}) as Record<number, Progress>)
/**
 * Makes an empty record at the first look. Layer 0 means that no wave of this camp was ever won.
 */
const progressOf = (me: { player: Player }, camp: number) => {
  progress(me)[camp] ??= { layer: 0, checkpoint: 0, waiting: {} }
  return progress(me)[camp]!
}
/**
 * The layer that a new hunt plays. Layer 1 with wave 6 done stays 1, with wave 10 done it becomes
 * 2, and an empty record begins at 1. After the last layer it goes no higher.
 */
const layerOf = (me: Me, camp = campNow()) => {
  const { layer, checkpoint } = progressOf(me, camp)
  return Math.min(LAYERS, checkpoint >= LAST || !layer ? layer + 1 : layer)
}
const isThrough = ({ layer, checkpoint }: Progress) => layer === LAYERS && checkpoint >= LAST

interface Advice {
  key: number
  value: number
}
/** The hunt that is under way: its wounds and the advice that it follows. It ends with the week, or it would bring another camp's layers. */
const hunt = thisWeek('chaseHunt', () => ({ layer: 0, wave: 0, wounds: {} as Wounds, advice: [] as Advice[], offers: [] as Advice[] }))
const box = today('chaseBox', () => ({ opened: 0 }))

const scoreOf = (of: { player: Player }, camp: number) => {
  const { layer, checkpoint } = progressOf(of, camp)
  return 100 * layer + checkpoint
}
/** The farthest of those whom nobody plays. */
const MOST = 1210
/** No layer has more waves. */
const tidy = (score: number) => (score % 100 > LAST ? score - (score % 100) + 1 + (score % LAST) : score)
/**
 * The curve is squared, so scores fall fast from 1210 and then flatten: a stranger halfway down
 * gets 302, which is layer 3 and wave 2. `tidy` turns waves that can't exist into real ones: 357
 * becomes 357 - 57 + 1 + 7 = 308.
 */
const others = new Map(strangers.map(({ playerId }, i) => [playerId, tidy(Math.floor(MOST * (1 - i / strangers.length) ** 2))]))
const most = ({ playerId }: { playerId: number }) => others.get(playerId) ?? 0
const { ranking } = rounds('chaseScore', clock.week, {
  // A row with a single rank covers just that place, as `max` falls back to `min`.
  placesOf: () =>
    Object.values(lszlRank[1]!.places).map(({ rank: [min = 0, max = min], reward }) => ({ ranking: [{ min, max }], need: 1, reward })),
  most,
  title: '乱世逐鹿',
  scoreOf: (of) => scoreOf(of, campNow()),
})

/**
 * How many of the battle's warriors stand in each wave, counted from the first.
 */
const WAVES = [2, 2, 3, 2, 3, 4, 3, 3, 4, 5]
const foesOf = (layer: number, wave: number): Team => {
  const { warriors, ...team } = grownBy(wave, holdersOf(battleOf(layer)))
  return { ...team, warriors: warriors.slice(0, WAVES[wave - 1]), wounds: {} }
}
/**
 * Advice adds up by attribute, so the same kind taken twice counts twice; kinds without an entry
 * in `RAISES` add nothing here. The wounds are the hunt's own object and not a copy, so what a
 * fight writes there carries over into the next wave.
 */
const advised = (me: Me, team: Team): Team => {
  const shares: Record<number, number> = {}
  for (const { key, value } of hunt(me).advice) {
    const id = RAISES[key]
    if (id) shares[id] = (shares[id] ?? 0) + 100 * lszlBuff[key]!.subId[value]!.value
  }
  return { ...team, wounds: hunt(me).wounds, warriors: team.warriors.map((one) => strengthened(one, shares)) }
}
/**
 * Strikes out kinds at random until three are left, so no kind is offered twice. Each gets a row
 * from 1 to 3.
 */
const draw = () => {
  const kinds = Object.values(lszlBuff).map(({ id }) => id)
  while (kinds.length > 3) kinds.splice(Math.floor(Math.random() * kinds.length), 1)
  return kinds.map((key) => ({ key, value: 1 + Math.floor(Math.random() * 3) }))
}

/** `param`: the wave. The first begins a new hunt. */
rivals[KIND] = (me, param) => {
  const wave = Number(param)
  const camp = campNow()
  const mine = progressOf(me, camp)
  if (isThrough(mine)) refuse('over')
  // This has to come before `now` is checked: with the wave back at 0, wave 1 counts as the next
  // one.
  if (wave === 1) Object.assign(hunt(me), { layer: layerOf(me), wave: 0, wounds: {}, advice: [], offers: [] })
  const now = hunt(me)
  // A lost hunt stands at `LAST`, so its next wave would be 11 and is refused too.
  if (wave !== now.wave + 1 || wave > LAST) refuse('unknown')
  const [own] = ranks.teamsOf(me, KIND)
  const [wanted, count] = lszl[camp]!.limit
  if (!own || countOf(own.warriors, wanted) < count) refuse('lineup')
  return {
    battleId: battleOf(now.layer),
    mine: [advised(me, own!)],
    teams: [foesOf(now.layer, wave)],
    // A win replaces the offers, so advice that wasn't chosen before the next won wave lapses.
    after(won) {
      const extraInfo = { challengerFinalScore: wave }
      if (!won) {
        now.wave = LAST // it is over
        return { extraInfo }
      }
      now.wave = wave
      now.offers = ADVISED.includes(wave) ? draw() : []
      // Waves played again change nothing. With layer 1 and wave 6 reached, a new hunt moves the
      // progress only from wave 7 on, so no prize is put down twice.
      if (now.layer > mine.layer || wave > mine.checkpoint) {
        Object.assign(mine, { layer: now.layer, checkpoint: wave })
        if (CHECKPOINTS.includes(wave)) mine.waiting[now.layer] = [...(mine.waiting[now.layer] ?? []), wave]
      }
      return { extraInfo, result: wave < LAST ? 2 : 1 }
    },
  }
}

opens(PC.CHASEDEER, KIND)
export default answers(PC.CHASEDEER, {
  LSZL_GET_INFO(me) {
    return {
      camp: campNow(),
      layer: layerOf(me),
      drawBox: box(me).opened,
      nextCamp: turnOf(clock.week() + 1),
      remainSeconds: clock.weekEnd() - clock.second(),
      firstList: TURNS.filter((camp) => progressOf(me, camp).layer).map((camp) => {
        const { layer, checkpoint, waiting } = progressOf(me, camp)
        const layerList = Object.entries(waiting).map(([at, checkpoints]) => ({ layer: Number(at), checkpoints }))
        return { camp, layer, checkpoint, layerList }
      }),
    }
  },
  // This week's camp goes through the contest's ranking. For another camp the board is built from
  // the scores and cut at 100 places.
  LSZL_GET_RANK_LIST: (_, camp) => ({
    list: (camp === campNow() ? ranking() : board((of) => scoreOf(of, camp), most).slice(0, 100)).map((one) => ({
      ...one,
      extend: `${one.fashionId}-${one.sex}`,
    })),
  }),
  LSZL_GET_LAYER_BUFF_LIST: (me) => ({ buffList: hunt(me).advice }),
  LSZL_GET_CHECKPOINT_BUFF_LIST: (me) => ({ buffList: hunt(me).offers }),
  LSZL_CHOOSE_BUFF(me, libId, subId) {
    const now = hunt(me)
    if (!now.offers.some(({ key, value }) => key === libId && value === subId)) refuse('unknown')
    now.offers = []
    now.advice.push({ key: libId, value: subId })
    // Only the healing kind gives anything: a value of 30 adds 0.3. The fallen, at 0, aren't
    // raised, and nobody gets above 1.
    const healed = libId === HEALS ? lszlBuff[libId]!.subId[subId]!.value / 100 : 0
    for (const [who, left] of Object.entries(now.wounds)) if (left > 0) now.wounds[Number(who)] = Math.min(1, left + healed)
    return { libId, subId }
  },
  // The camp comes from the request, so prizes of earlier weeks can still be collected.
  LSZL_RECEIVE_FIRST_REWARD(me, camp, layer, wave) {
    const { waiting } = progressOf(me, camp)
    if (!waiting[layer]?.includes(wave)) refuse('early')
    waiting[layer] = waiting[layer]!.filter((one) => one !== wave)
    // An empty layer is removed, or the info would list it without any waves.
    if (!waiting[layer]!.length) delete waiting[layer]
    const { id, num } = lszl[camp]!.layer[layer]!.rewardF.find(({ need }) => need === wave)!
    me.give([{ id, num }], SHOW.window)
    return { camp, layer, checkpoint: wave }
  },
  LSZL_DRAW_EVERY_DAY_BOX(me) {
    const { layer, checkpoint } = progressOf(me, campNow())
    // The box pays for the highest layer done to the end: layer 2 with wave 3 counts as 1, with
    // wave 10 as 2. An unfinished layer 1 gives 0 and is refused.
    const cleared = checkpoint >= LAST ? layer : layer - 1
    if (cleared < 1) refuse('early')
    if (box(me).opened) refuse('taken')
    box(me).opened = 1
    me.give(lszl[campNow()]!.layer[cleared]!.rewardD, SHOW.window)
    return {}
  },
})
