// Records that several features' messages hold. A number names a record of the server's own list.
import { list, num, record, text } from './kinds'
import { readers } from './messages'

/** A count or state by id. */
export const s_2 = record({ key: num, value: num })
/** The same with a text, which most messages leave empty. */
export const s_3 = record({ key: num, value: num, valueStr: text })
/** A reward: of type 2 an item, else a hero with `extra` stars. */
export const s_4 = record({ type: num, id: num, num, extra: num })
export const s_88 = record({ key: num, list: list(num) })

/** A hero as others see it. */
export const s_13 = record({
  fighterId: num,
  level: num,
  star: num,
  xfLevel: num,
  attrs: list(num),
  skills: list(num),
  position: num,
  fighterValue: num,
  equips: list(s_3),
  treasure: list(s_3),
})
/** A hero's potential. */
export const s_49 = record({ id: num, star: num, hp: num, atk: num, def: num, skills: list(s_3) })
/** A hero of the player's own. */
export const s_48 = record({
  pid: num,
  tid: num,
  level: num,
  wearSkin: num,
  activeSkins: list(num),
  stars: num,
  equips: list(s_3),
  treasure: list(s_3),
  status: num,
  teamStatus: num,
  breachLevel: num,
  fightValue: num,
  attributes: list(num),
  isFirstReward: num,
  resonance: num,
  resonanceLevel: num,
  resonanceBreachLevel: num,
  lock: num,
  gemItemIds: list(s_3),
  horseId: num,
  soulLevel: num,
  soulStar: num,
  soulBranch: num,
  skillRefine: list(s_3),
  stoneLv: num,
  stones: list(s_3),
  potentialData: s_49,
  treasureSkills: list(s_3),
  fighterSoulData: list(s_3),
  moves: list(s_3),
  mifa: list(s_3),
  linkPid: num,
  linkStatus: num,
  lingSkill: num,
  star2: list(num),
  wearAttendAnt: num,
  failureTime: num,
  flagId: num,
})

/** A piece of equipment. */
export const s_50 = record({
  mid: num,
  itemId: num,
  strengthLv: num,
  quaity: num,
  refineLv: num,
  zhuLv: num,
  stones: list(s_2),
  isWear: num,
  fightValue: num,
  artificeProcess: num,
  artificeLevel: num,
  artificeLucky: num,
  talismanRank: num,
  belondTo: num,
  star: num,
  exp: num,
  isWearPartnerId: num,
  newStar: num,
  professionDecide: num,
  professionAttr: s_3,
  randAttr: s_3,
  refineAttr: list(s_3),
})
export const s_52 = record({ treasureId: num, key: num, attrId: num, m: num, build: num })
/** A pendant. */
export const s_51 = record({
  treasureId: num,
  initialItemId: num,
  itemId: num,
  wear: num,
  attr: list(s_52),
  unselectedAttr: list(s_52),
  skill: list(s_3),
  unselectedSkill: list(s_3),
  stone: num,
  fightValue: num,
  refine: num,
  refineAttrValue: list(num),
})

/** A line of a board that tells most of its player. */
export const s_159 = record({
  rank: num,
  playerId: num,
  playerName: text,
  fightValue: num,
  level: num,
  head: text,
  sex: num,
  vip: num,
  value: num,
  titleId: num,
  fashionId: num,
  quality: num,
  blocName: text,
  mounts: num,
  time: num,
  fighterId: num,
  serverName: text,
})
/** A line of the boards that rank by score and can be liked. */
export const rankEntry = record({
  rank: num,
  playerId: num,
  playerName: text,
  playerHead: text,
  level: num,
  vip: num,
  score: num,
  likeTimes: num,
  extend: text,
  loadStage: num,
  titleWear: num,
  wearHeadFrame: num,
})
/** A line of the boards where `rank` is what is ranked and `extend2` the place. */
export const rankPlayer = record({
  playerId: num,
  playerName: text,
  head: text,
  titleWear: num,
  wearHeadFrame: num,
  loadStage: num,
  level: num,
  vip: num,
  sex: num,
  fashionId: num,
  rank: num,
  extend: text,
  extend1: text,
  extend2: num,
})
/** A hero of another player's team. */
export const teamHero = record({ refId: num, star: num, level: num })
/** An activity's task. */
export const task = record({ id: num, state: num, progress: num })

readers({ s_2, s_3, s_4, s_13, s_48, s_50, s_51, s_159 })
