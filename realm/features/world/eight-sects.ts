/*
 * Lets players beat the elders of one sect, which changes with the week, in a fixed order. `way`
 * keeps each player's next elder for the week, and a victory in `after` moves it on. Beating the
 * last one also hands a record to `remember`, which keeps up to two for everybody: the first, and
 * the weakest of those after. `told` puts both into the answer and notes that the call was heard.
 */
import { BattleType } from '#battle/battle-type'
import { strengthOf } from '../../fights/fight'
import { holdersOf, ranks, rivals } from '../../fights/rivals'
import { clock } from '../../server/clock'
import { answers, LEVEL, type Me, ours, refuse, thisWeek } from '../../server/play'
import { battleOf, eightSects, STAGES } from '../../tables/world/eightSects'

const KIND = BattleType.FACTION
/** Another one calls each week. */
const sectNow = () => 1 + (clock.week() % Object.keys(eightSects).length)
const way = thisWeek('sects', () => ({ next: 1, isKnown: false }))

interface Film {
  pid: number
  name: string
  head: string
  level: number
  power: number
  report: number
}
/** Who came through first, and who did it with the least strength. */
const films = ours('sectFilms', () => ({ week: 0, all: [] as Film[] }))
const remember = (film: Film) => {
  const kept = films()
  // The records are cleared by the first film of a new week, not by the change of week itself.
  if (kept.week !== clock.week()) Object.assign(kept, { week: clock.week(), all: [] })
  const [first, least] = kept.all
  if (!first) kept.all = [film]
  else if (!least || film.power < least.power) kept.all = [first, film]
}

rivals[KIND] = (me, param) => {
  const stage = Number(param)
  const mine = way(me)
  if (stage !== mine.next) refuse(stage > mine.next ? 'early' : 'taken')
  const { sid, reward1 } = eightSects[sectNow()]!
  // After the last elder `next` is one past the end, so the check above lets that stage by and the
  // missing row refuses it.
  const { reward2 } = sid[stage] ?? refuse('unknown')
  return {
    battleId: battleOf(sectNow(), stage),
    teams: [holdersOf(battleOf(sectNow(), stage))],
    after(won, _, report) {
      if (!won) return {}
      mine.next++
      // `reward1` comes on top for the last elder alone.
      if (stage < STAGES) return { rewards: reward2 }
      const { id: pid, name, head, values } = me.player
      remember({ pid, name, head, level: values[LEVEL] ?? 1, power: strengthOf(ranks.teamsOf(me, KIND)), report })
      return { rewards: [...reward2, ...reward1] }
    },
  }
}
const nobody: Film = { pid: 0, name: '', head: '', level: 0, power: 0, report: 0 }
const told = (me: Me) => {
  const mine = way(me)
  const { week, all } = films()
  // Records of an earlier week may still lie there, so they are passed over; empty places are
  // filled with `nobody`.
  const [one = nobody, two = nobody] = week === clock.week() ? all : []
  const info = {
    id: sectNow(),
    sId: mine.next,
    status: Number(!mine.isKnown),
    pid_s_1: one.pid,
    name_s_1: one.name,
    head_s_1: one.head,
    level_s_1: one.level,
    fv_s_1: one.power,
    battle_s_1: one.report,
    pid_s_2: two.pid,
    name_s_2: two.name,
    head_s_2: two.head,
    level_s_2: two.level,
    fv_s_2: two.power,
    battle_s_2: two.report,
  }
  // Set after `info` is built, so the first answer of the week still says 1.
  mine.isKnown = true
  return info
}
export default answers({
  EIGHT_SECTS_INFO: (me) => ({ info: [told(me)], endTime: clock.weekEnd() }),
})
