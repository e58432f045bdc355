/*
 * Turns a stored team of the player, or the server's answer about an opponent's team, into one
 * Lineup that a view can draw. Each path makes a lookup from cell number to hero and a list of
 * artifacts by slot, and hands both to the same builder. The builder adds the formation's name and
 * picture and tells empty cells from closed ones.
 */
import { getArtifactNew, getCampRanks } from '#battle/battle.tables'
import { CELLS, openCells } from '#battle/formation/lineups'
import { painted } from '#cells/motion'
import { ArtifactInfo } from '#features/gear/artifacts/artifacts.store'
import { ASLEEP, SLOTS } from '#features/gear/artifacts/rules'
import type { Reply } from '#net/messages'
import { DB } from '#state'
import type { Artifact, Lineup, Place } from './lineups.layout'

type Told = Reply<'TEAMS_PVP_CHECK_TARGET_LINEUP'>
const FIRST_FORMATION = 1

/**
 * A hero from heroAt wins over the formation's own cells; without one, an open cell gets refId 0
 * and a closed one -1. A formationId of 0 falls back to the first formation.
 */
const lineup = (formationId: number, heroAt: (cell: number) => Place | undefined, power: number, artifacts: Artifact[]): Lineup => {
  const formation = getCampRanks(formationId || FIRST_FORMATION)
  const open = openCells(formation)
  return {
    places: Array.from({ length: CELLS }, (_, i) => heroAt(i + 1) ?? { refId: open.includes(i + 1) ? 0 : -1 }),
    artifacts,
    power: painted(power),
    formation: formation?.name ?? '',
    icon: formation ? `arraying/${formation.icon}.png` : '',
  }
}
/** The artifacts of all the player's teams for a kind of battle, three for each. */
export const artifactsOf = (type: number) => DB.ins.artifactDB?.lineups[type] ?? []
/** One of the player's teams, from 1, as it is kept. */
export const ownLineup = (type: number, team: number): Lineup => {
  const { arrayingDB, artifactDB } = DB.ins
  // The list is flat, team after team. With three slots, team 2 takes slice(3, 6); a missing id
  // later reads as 0.
  const ids = artifactsOf(type).slice(SLOTS * (team - 1), SLOTS * team)
  const kept = arrayingDB.getParamData(type, team)
  const heroes = arrayingDB.heroesOf(kept)
  const owned = Array.from({ length: SLOTS }, (_, i) => artifactDB?.getArtifactInfoById(ids[i] ?? 0)).map((info) =>
    info?.vo ? { info, isOwn: true } : {},
  )
  const heroAt = (cell: number) => {
    const { tid, level, stars, wearSkin } = heroes[cell - 1]?.vo ?? {}
    return tid ? { refId: tid, level, star: stars, skin: wearSkin } : undefined
  }
  // An opponent's total comes ready from the server, but here the artifacts' fight values are
  // added to the team's own power.
  const power = arrayingDB.getTeamPower(kept) + owned.reduce((sum, { info }) => sum + (info?.vo?.fightValue ?? 0), 0)
  return lineup(kept?.campId ?? 0, heroAt, power, owned)
}
/** One of an opponent's. */
export const theirLineup = ({ lineup: formation, fightValue, artifacts, fighters }: Told): Lineup => {
  const heroAt = (cell: number) => {
    const { refId, level, star, skinId } = fighters.find(({ position }) => position === cell) ?? {}
    return refId ? { refId, level, star, skin: skinId } : undefined
  }
  const owned = Array.from({ length: SLOTS }, (_, i) => {
    const { artifactId = 0, star = 0, level = 0 } = artifacts.find(({ position }) => position === i + 1) ?? {}
    const row = getArtifactNew(artifactId)
    if (!row) return {}
    const info = new ArtifactInfo(row)
    // ASLEEP is spread first so that the told id, star and level overwrite its values.
    info.vo = { ...ASLEEP, id: artifactId, starLevel: star, strengthenLevel: level } as NonNullable<ArtifactInfo['vo']>
    return { info }
  })
  return lineup(formation, heroAt, fightValue, owned)
}
