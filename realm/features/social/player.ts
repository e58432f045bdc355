import { set } from '#set'
import { faceWith, looks } from '../../server/boards'
import { clock, ZONE } from '../../server/clock'
import { vipLevel } from '../../server/credit'
import {
  answers,
  doneOf,
  EXP,
  gained,
  LAST_CURRENCY,
  LEVEL,
  lines,
  type Me,
  onArrival,
  onChange,
  own,
  refuse,
  tellPassing,
  today,
} from '../../server/play'
import { world } from '../../server/world'
import { firstHeroes } from '../../tables/factors'
import { KIND } from '../../tables/itemNew'
import { expLeader } from '../../tables/main/expLeader'
import { HOME, map } from '../../tables/main/map'
import { COUNT } from '../../tables/task'
import { playedToday } from '../commerce/online-rewards'
import { hallLevel } from '../gear/hero-souls'
import { freeRollBacks } from '../heroes/hub'
import { awakened } from '../heroes/wake'
import { tellStrength } from '../main/lineups'
import { unwanted } from '../recruit/recruit'

export const levelOf = ({ player }: Pick<Me, 'player'>) => player.values[LEVEL] ?? 1
gained[EXP] = (me) => {
  const { values } = me.player
  const before = levelOf(me)
  for (;;) {
    const row = expLeader[levelOf(me)]
    if (!row?.exp || values[EXP]! < row.exp) break
    values[EXP]! -= row.exp
    values[LEVEL] = levelOf(me) + 1
    me.give(row.reward)
    doneOf.ever(me)[COUNT.level] = levelOf(me)
    me.counted[COUNT.level] = (me.counted[COUNT.level] ?? 0) + 1 // tasks wait for it, whatever brought the experience
  }
  if (levelOf(me) > before) me.later.push(() => tellPassing(me.player.id))
}

const place = own('place', () => ({ scene: HOME }))
/** Who has logged in and isn't on any scene yet. Later he goes from one to the next. */
const arriving = new Set<number>()
const visit = today('visit', () => ({ counted: false }))
const countVisit = (me: Me) => {
  if (visit(me).counted) return
  visit(me).counted = true
  me.did(COUNT.login, 1)
}
/** Whoever stays past midnight is there on the new day, too. */
onChange.push((me) => void (lines.has(me.player.id) && countVisit(me)))
const taken = (name: string, me: Me) => Object.values(world.players).some((other) => other.id !== me.player.id && other.name === name)
export const MAN = 1
export const WOMAN = 2
const LONGEST_NAME = 6
/** Among them what nobody sees: a name could look like somebody else's, or like none. */
const ODD = /[\s\p{C}\p{M}\p{Default_Ignorable_Code_Point}\u2800'~!@#$%^&*()_+<>?:"{},.\\/;[\]]/u
/** Of a player or a legion. */
export const isName = (name: string) => !!name && [...name].length <= LONGEST_NAME && !ODD.test(name)
/** Refuses what is no name for a player, or somebody else's. */
export const checkName = (me: Me, name: string) => {
  if (!isName(name)) refuse('name')
  if (taken(name, me)) refuse('role')
}

export default answers({
  ENTER_GAME(me) {
    const { id, name, head, sex, values, created } = me.player
    countVisit(me)
    arriving.add(id)
    doneOf.ever(me)[COUNT.level] = levelOf(me)
    const now = clock.second()
    const currencies = Array.from({ length: LAST_CURRENCY + 1 }, (_, value) => values[value] ?? 0)
    return {
      playerId: id,
      playerName: name,
      timestamp: now,
      openTime: world.opened,
      timezoneOffset: ZONE,
      createTime: created,
      level: levelOf(me),
      exp: values[EXP] ?? 0,
      hp: 1000,
      hpMax: 1000,
      head,
      sex,
      fashionId: looks.lord(me).fashionId,
      vip: vipLevel(me),
      todayOnlineTime: playedToday(me),
      totalValue: tellStrength(me),
      currencies,
      sceneId: place(me).scene,
      createPlayerType: 1,
      hideVipLevel: looks.hideVipLevel(me),
      partnerResetFreeNum: freeRollBacks(me).left,
      awakenFreeNum: awakened(me).count,
      fighterSoulLevel: hallLevel(me),
      defaultDelete: unwanted(me),
    }
  },
  /** Names the role once. Later another name has its price, and a repeated request hears what he is called. */
  REGISTER_MODIFY_PLAYER(me, _user, sex, name, _sex, hero) {
    const { player } = me
    if (!player.registered) {
      checkName(me, name)
      const chosen = sex === WOMAN ? WOMAN : MAN
      set(player, { name, sex: chosen, head: `sex:${chosen}:`, registered: true })
      if (firstHeroes.includes(hero)) me.give([{ type: KIND.hero, id: hero, num: 1 }])
    }
    return { registerStatus: 1, playerName: player.name, sex: player.sex }
  },
  GET_PLAYER_INFO: (_me, id) => faceWith(id),
  TIME_SYNC: () => ({ timestamp: clock.second() }),
  ENTER_SCENE(me, _one, scene) {
    if (!map[scene]) refuse('unknown')
    place(me).scene = scene
    if (arriving.has(me.player.id)) for (const tell of onArrival) tell(me)
    arriving.delete(me.player.id)
    return { sceneId: scene }
  },
  /** What idle heroes earn doesn't depend on whom they beat. */
  KILL_SINGLE_MONSTER: () => ({}),
})
