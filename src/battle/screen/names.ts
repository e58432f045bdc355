import {
  getLongevityTempleTier,
  getMineRobber,
  getMythIns,
  getNpcNew,
  getPersonalInsNew,
  getSendarmed,
  getTowerNum,
} from '#battle/battle.tables'
import { BattleType as B, ENEMY } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { getFighter } from '#play/players'
import { DB } from '#state/db'
import { getMainIns } from '#state/functions.tables'

declare module '#names' {
  interface Asked {
    battleNames: {
      actBossDB: { funCfg?: { name: string } }
      arenaDB: { targetInfo?: { playerName: string }; player?: { score: number } }
      battleFieldDB: { getBossTab(): { npcId: number } | undefined }
      factionDB: { battleName: string[] }
      forestDB: { monsterInfo?: { key: number } }
      friendDB: { getFriend(id: number): { playerName: string } | undefined }
      hegemonyDB: { battleName: string[] }
      mineDB: { mineRobs: number[]; getFightName(mine: string): string }
      mysteryDB: { getEnemyName(): string }
      newteamDB: { selectCopy?: { showFighter: number } }
      relicDB: { enemy: number }
      warTempleDB: { showFighter: number }
    }
  }
}
const nameOf = (fighter?: number | string) => getFighter(Number(fighter))?.name ?? getNpcNew(Number(fighter))?.name
const numbers = (param: string) => param.split(/[-_]/).map(Number)

/** Whom the player fights, by kind of battle. */
const enemies: Record<number, (entry: BattleCacheData) => string | undefined> = {
  [B.MAIN_INS_FIGHT]({ param }) {
    const { name = '', chapter, ins } = getMainIns(Number(param)) ?? {}
    return name.endsWith(`·${ins}`) ? name : `${name}${chapter}-${ins}`
  },
  [B.TOWER_FIGHT]({ param }) {
    const [type = 0, floor = 0] = numbers(param)
    return nameOf(getTowerNum(type, floor)?.model)
  },
  [B.NORMAL_FIGHT]: ({ param }) => nameOf(getPersonalInsNew(Number(param))?.showFighter),
  [B.LEGION_JIAOFEI]: ({ param }) => nameOf(getSendarmed(Number(param))?.icon),
  [B.MYTH_STORY]: ({ param }) => getMythIns(numbers(param).at(-1) ?? 0)?.name,
  [B.NEWTEAM_COPY]: () => nameOf(DB.ins.newteamDB?.selectCopy?.showFighter),
  [B.FOREST]: () => nameOf(DB.ins.forestDB?.monsterInfo?.key),
  [B.NINTH_TOWER]({ param }) {
    const [chapter = 0, tier = 0] = numbers(param)
    return nameOf(getLongevityTempleTier(chapter, tier)?.icon)
  },
  [B.BATTLEFIGHT_TYPE]: () => nameOf(getNpcNew(DB.ins.battleFieldDB?.getBossTab()?.npcId ?? 0)?.model),
  [B.ARENA_FIGHT]: () => DB.ins.arenaDB?.targetInfo?.playerName,
  [B.FRIEND_FIGHT]: ({ param }) => DB.ins.friendDB?.getFriend(Number(param))?.playerName,
  [B.RELIC]: () => nameOf(DB.ins.relicDB?.enemy),
  [B.FIGHTERPUSH]: (entry) => nameOf(DB.ins.battleDB.getBattleFighterList(entry, false)[0]?.refId),
  [B.TOP_BATTLE]: ({ targetName }) => targetName,
  [B.MYSTERY]: () => DB.ins.mysteryDB?.getEnemyName(),
  [B.ACT_BOSS]: () => DB.ins.actBossDB?.funCfg?.name,
  [B.WAR_TEMPLE]: ({ targetName }) => targetName || getNpcNew(DB.ins.warTempleDB?.showFighter ?? 0)?.name,
  [B.MINE_FIGHT]({ targetName, param }) {
    const [mine = ''] = param.split('-')
    const parts = mine.split('_')
    const { mineDB } = DB.ins
    return (
      targetName ||
      (parts.length === 3 ? getMineRobber(mineDB?.mineRobs[Number(parts[2]) - 1] ?? 0)?.name : mineDB?.getFightName(parts[0]!))
    )
  },
}
/** Of the left side, which is the player's unless he defends, and of the right one. */
export const sideNames = (entry: BattleCacheData): [string, string] => {
  const { type } = entry
  const both = type === B.HEGEMONY_FIGHT ? DB.ins.hegemonyDB?.battleName : type === B.FACTION ? DB.ins.factionDB?.battleName : undefined
  if (both?.length) return [both[0] ?? '', both[1] ?? '']
  const own = DB.ins.playerInfo?.name ?? ''
  const enemy = enemies[type]?.(entry) || entry.targetName
  return entry.battleCamp === ENEMY || type === B.SEVEN_DAYS_CELE_PASS ? [enemy, own] : [own, enemy]
}
