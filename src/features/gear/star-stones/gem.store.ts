import { mvc } from '#mvc'
import { DB, getStone, stoneRows } from '#state'
import { pairOf } from './rules'
import { checkRed, fillable } from './star-stones.store'
import { stoneSRows } from './star-stones.tables'

declare module '#names' {
  interface Notices {
    UPDATE_GEM_RED: []
  }
  interface Stores {
    gemDB: GemDB
  }
}

/** By kind, from 1 on. */
const STONE_NAMES = ['攻击星石', '防御星石', '生命星石', '速度星石']
const stone = (mid: number) => DB.ins.bagDB.getGemByMid(mid)
const hero = (pid: number) => DB.ins.roleDB?.getFighterInfo(pid)

/** Star stones, for features that know stones, kinds and heroes only by their numbers. */
export class GemDB {
  getStoneName = (kind: number) => STONE_NAMES[kind - 1] ?? ''
  getGemTab = (mid: number) => getStone(stone(mid)?.itemId ?? 0)
  getGemTabByType = (kind: number) => stoneRows().find(({ type }) => type === kind)
  /** What two kinds make. */
  getGemSkillByType(a: number, b: number, starLv = 0) {
    const row = pairOf(stoneSRows(), a, b)
    return row && { ...row, starLv }
  }
  /** The same of two stones, at the stars of the lesser one. */
  getGemSkillByMid(a: number, b: number) {
    const [one, other] = [stone(a), stone(b)]
    return one && other && this.getGemSkillByType(one.type, other.type, Math.min(one.star, other.star))
  }

  checkRedByPId(pid: number) {
    const one = hero(pid)
    return !!one && checkRed(one)
  }
  /** Whether there is a stone for an empty place; 0: for any. */
  checkGemLoadRed(pid: number, place = 0) {
    const one = hero(pid)
    const empty = one ? fillable(one) : []
    return place ? empty.includes(place) : empty.length > 0
  }
  /** Whom of the main lineup a dot calls to his stones. */
  get gemRedArr() {
    return (DB.ins.roleDB?.battlePids ?? []).filter((pid) => this.checkRedByPId(pid))
  }
  /** Whoever shows dots looks again. */
  checkGemRed() {
    mvc.send('UPDATE_GEM_RED')
  }
}
DB.ins.gemDB = new GemDB()
