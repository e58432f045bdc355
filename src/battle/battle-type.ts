import { GD } from '#state/constants'

/** The kinds of battle as the server numbers them: keys of lineups, requests and records. What each is, its feature tells `fights`. */
export const BattleType = {
  MAIN_INS_FIGHT: 1,
  NORMAL_FIGHT: 2,
  ARENA_FIGHT: 4,
  ARENA_FIGHT_DEF: 5,
  /** Every tower's floors; each camp's tower has a lineup of its own. */
  TOWER_FIGHT: 9,
  TOWER_WEI_FIGHT: 10,
  TOWER_SHU_FIGHT: 11,
  TOWER_WU_FIGHT: 12,
  TOWER_QX_FIGHT: 13,
  TOWER_SHEN_FIGHT: 14,
  TOWER_MO_FIGHT: 15,
  HEGEMONY_FIGHT: 17,
  NEWTEAM_COPY: 46,
  RELIC: 47,
  NINTH_TOWER: 48,
  FOREST: 49,
  LEGION_JIAOFEI: 50,
  MYTH_STORY: 52,
  BATTLEFIGHT_TYPE: 51,
  BATTLEFIGHT_TYPE_2: 53,
  FRIEND_FIGHT: 54,
  TOP_BATTLE: 55,
  TOP_BATTLE_DEF: 56,
  MYSTERY: 57,
  ACT_BOSS: 58,
  CHASE_DEER: 59,
  LEGION_PRACTICE: 60,
  SEVEN_DAYS_CELE_PASS: 61,
  SEVEN_DAYS_CELE_BOSS: 62,
  TOTEMFIGHT: 63,
  MINE_FIGHT: 64,
  INVADE_BOSS: 65,
  WAR_TEMPLE: 66,
  LEGION_BATTLE_DEF: 67,
  LEGION_BATTLE_ACK: 68,
  CRAZY_CHAMPION_DEF: 72,
  CULT_BATTLE: 70,
  LEVEL_TEST: 71,
  NEWFIGHTER_BAttle: 73,
  CRAZY_CHAMPION_ATK: 69,
  TIGER_BATTLE: 74,
  YUNMENG_BATTLE: 75,
  AFFAIR_JIAOFEI: 76,
  AFFAIR_LEVY: 77,
  HONGYAN_RICH: 78,
  LAND_WAR_ATK: 79,
  LAND_WAR_DEF: 80,
  THREE_BATTLE: 81,
  ESCORT_ASSIST: 82,
  ESCORT_ROB: 83,
  ESCORT_DEF: 84,
  ESCORT: 85,
  FIGHTERACTSTAR_AKT: 86,
  FACTION: 87,
  BATTLE_STORM: 88,
  SUBJECTACT: 89,
  /** Shows what a featured hero can do. */
  FIGHTERPUSH: 99998,
} as const

/** The sides of a fight: 1 stands at the upper left, 2 is the player's, at the lower right. */
export type Side = 1 | 2
export const ENEMY = 1
export const PLAYER = 2
const FIRST_ENEMY = 100
/** Units below 100 fight for the player. */
export const sideOf = (unitId: number): Side => (unitId < FIRST_ENEMY ? PLAYER : ENEMY)
/** Units that act without a figure on the ground; the enemy's have 100 more. */
export const BEAST = 30
export const BEAUTY = 40
export const isBeast = (unitId: number) => unitId % FIRST_ENEMY === BEAST
export const isBeauty = (unitId: number) => unitId % FIRST_ENEMY === BEAUTY
export const facing = (side: Side) => (side === PLAYER ? GD.WN : GD.ES)

/** Camps of which each beats the next, and the last one the first. */
export const RINGS = [
  [1, 2, 3, 4],
  [5, 6],
] as const
/** What that is worth, in hundredths: of the damage, and of the chance to hit. */
export const EDGE = { harm: 25, hit: 20 }
export const beats = (camp: number, other: number) =>
  RINGS.some((ring: readonly number[]) => ring.includes(camp) && ring[(ring.indexOf(camp) + 1) % ring.length] === other)
