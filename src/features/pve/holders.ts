import { getBattle, getMonsterNew } from '#battle/battle.tables'

/** Who holds a row of the battle table, as lineups list heroes. */
export const holdersOf = (battleId: number) =>
  (getBattle(battleId)?.wave[1]?.monShow ?? []).flatMap((text) => {
    const monster = getMonsterNew(Number(text.match(/\d+/g)?.[1]))
    return monster ? { key: monster.npcId, value: monster.level, valueStr: String(1 + Math.floor(monster.level / 10)) } : []
  })
