/*
 * Builds a ready fighter for the trial tests: a test player with five heroes of a given level, a
 * lineup and the features under test, with battles included. The fight helper sends a real fight
 * request and turns the reply into a single number.
 */
import { expect } from 'vitest'
import { BattleType } from '#battle/battle-type'
import type { Answers } from '../../server/play'
import { playerWith } from '../../server/test-player'
import battle from '../main/battle'
import '../main/lineups'

/** Somebody whose heroes have come so far, and what becomes of his fights. */
export const fighterWith = (id: number, level: number, ...features: Answers[]) => {
  const one = playerWith(id, battle, ...features)
  const tids = [201, 202, 203, 204, 206]
  // Hero ids are derived from the player's id, so two fighters in one test don't share any:
  // 1000282 gets 100028200 to 100028204.
  const pids = tids.map((_, i) => id * 100 + i)
  one.player.values[111] = level
  one.player.own.heroes = tids.map((tid, i) => ({ pid: pids[i], tid, level, stars: 9, fightValue: 0 }))
  // Five heroes and four zeros fill the nine places of the formation.
  one.player.own.lineups = { [BattleType.MAIN_INS_FIGHT]: [{ key: 1, formation: 1, list: [...pids, 0, 0, 0, 0] }] }
  /** 1: won, 0: lost; else refused. */
  const fight = (kind: number, param: string) => {
    const told = one.ask('NEW_FIGHT_RECORD', kind, param)
    return typeof told === 'object' ? (told as { result: number }).result : told
  }
  return { ...one, fight }
}
/**
 * For comparisons where it matters that a request was refused, not with which code.
 */
export const REFUSED = expect.any(Number)
