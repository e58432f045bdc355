/*
 * Holds a temple of seats, where a challenge is a series of fights against a guardian who grows
 * with each win. The first fight is run by the battle feature; its outcome enters the callback
 * here, which plays the rest of the series itself, counts tries and wins, keeps a shared history
 * and pays for the wins. The player with the most wins at a seat holds it if he is past what
 * strangers have reached. Wins last, tries are counted per day, and later halls open through wins
 * in the hall before.
 */
import { BattleType } from '#battle/battle-type'
import { COUNTS, readChallenge } from '#features/pve/war-temple/rules'
import { PC } from '#state/function-ids'
import { grownBy, holdersOf, isKept, ranks, rivals, winsAgainst } from '../../fights/rivals'
import { board, looks } from '../../server/boards'
import { clock } from '../../server/clock'
import { answers, LEVEL, type Me, opens, ours, own, refuse, today } from '../../server/play'
import { world } from '../../server/world'
import { TIMES, warTemple, warTempleHall } from '../../tables/pve/warTemple'
import { winDress } from '../heroes/lord'
import { post } from '../social/mail'

const KIND = BattleType.WAR_TEMPLE
/** By seat, how often its guardian was beaten: he grows each time. */
const wins = own('warTemple', () => ({}) as Record<number, number>)
const fought = today('warTempleFights', () => ({ count: 0 }))
const left = (me: Me) => TIMES - fought(me).count

interface Challenge {
  playerName: string
  fightValue: number
  evolutions: number
  fightTime: number
  pkId: number
  fightPartnerInfo: { key: number; value: number; valueStr: string }[]
}
const RECORDS = 20
const records = ours('warTempleRecords', () => ({}) as Record<number, Challenge[]>)

const seats = Object.values(warTemple)
const seatOf = (id: number, num: number) => seats.find(({ key }) => key[0] === id && key[1] === num) ?? refuse('unknown')
/** The lower a seat, the further others have come. */
const STRANGERS = 12
const holderOf = (seat: number, hall: number) => {
  // Hall 1 gives 12, hall 2 gives 6 and hall 5 gives 2 (2.4 rounded).
  const most = Math.round(STRANGERS / hall)
  const all = board((of) => wins(of)[seat] ?? 0, most)
  const best = all.find(({ playerId }) => world.players[playerId])
  // Reaching the strangers' number isn't enough: with 12 in hall 1, a player needs 13 wins. Until
  // then a stranger is shown as the holder, with that number as his score.
  if (best && best.score > most) return best
  const veteran = all.filter(({ playerId }) => !world.players[playerId])[seat] // each seat has a master of its own
  return veteran && { ...veteran, score: most }
}
const isOpen = (me: Me, hall: number) => {
  const { lv, wins: needed } = warTempleHall[hall] ?? refuse('unknown')
  // Adds up the wins over all seats of the previous hall. For the first hall there are none, so
  // the sum is 0.
  const before = seats.reduce((sum, { id, key }) => sum + (key[0] === hall - 1 ? (wins(me)[id] ?? 0) : 0), 0)
  return (me.player.values[LEVEL] ?? 1) >= lv && before >= needed
}

rivals[KIND] = (me, param) => {
  const { id, num, count } = readChallenge(param)
  const { id: seat, battleId, reward, dressUpId, key } = seatOf(id, num)
  if (!COUNTS.some((one) => one === count)) refuse('badCount')
  if (!isOpen(me, id)) refuse('early')
  // The whole series has to be covered by the tries left, even though an early defeat would use
  // fewer.
  if (left(me) < count) refuse('spent')
  // A function, not a value, because the wins rise during a series: after 10 wins the next
  // guardian is grown by 20, after 11 by 22.
  const guards = () => grownBy(2 * (wins(me)[seat] ?? 0), holdersOf(battleId))
  return {
    battleId,
    teams: [guards()],
    after(won, _, pkId) {
      // Read before any win is counted, as the comparison at the end needs the holder from before
      // the series.
      const master = holderOf(seat, key[0])?.playerId
      let evolutions = 0
      fought(me).count++
      // Of a series of 5 that is lost in the third fight, 3 tries are counted and 2 wins. A series
      // won throughout leaves by the break before a further try is counted, so 5 wins cost 5.
      for (let goesOn = won; goesOn; ) {
        evolutions++
        wins(me)[seat] = (wins(me)[seat] ?? 0) + 1
        if (evolutions === count) break
        fought(me).count++
        goesOn = winsAgainst(me, KIND, guards(), battleId)
      }
      const { name } = me.player
      const heroes = ranks
        .teamsOf(me, KIND)[0]!
        .warriors.map(({ tid, level, star }) => ({ key: tid, value: level, valueStr: String(star) }))
      const about = { playerName: name, fightValue: looks.fightValue(me), fightTime: clock.second(), fightPartnerInfo: heroes }
      // Newest first, and the oldest entry drops out beyond 20. Lost series are recorded too, with
      // 0 wins.
      records()[seat] = [{ ...about, evolutions, pkId }, ...(records()[seat] ?? [])].slice(0, RECORDS)
      // The dress is handed out only if the seat changed to this player in this very series, and
      // the letter goes out only if that succeeded.
      if (master !== me.player.id && holderOf(seat, key[0])?.playerId === me.player.id && winDress(me, dressUpId))
        post(me, '战神殿;大将军府', '主公勇冠三军，已成为战神殿殿主。专属称号已送至装扮中，望主公佩戴。')
      return {
        extraInfo: { challengerFinalScore: evolutions },
        rewards: evolutions ? reward.map((one) => ({ id: one.id, num: one.num * evolutions })) : [],
      }
    },
  }
}

opens(PC.WARTEMPLE, KIND)
export default answers(PC.WARTEMPLE, {
  WAR_TEMPLE_INFO: (me) => ({
    times: left(me),
    seats: seats.map(({ id: seat, key: [id, num] }) => {
      const holder = holderOf(seat, id)
      return {
        id,
        num,
        evolved: wins(me)[seat] ?? 0,
        best: holder?.score,
        wearPlayerId: holder?.playerId,
        wearPlayerName: holder?.playerName,
      }
    }),
  }),
  // Entries whose fight is no longer kept are left out, though they still take up places among the
  // stored ones.
  WAR_TEMPLE_HISTORY_FIGHT: (_, id, num) => ({ data: (records()[seatOf(id, num).id] ?? []).filter(({ pkId }) => isKept(pkId)) }),
})
