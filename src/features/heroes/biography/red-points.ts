import { DB, PC } from '#state'
import { flagOf, OPEN, type Place, READY, TO_TAKE } from './biography.store'
import { getMyType, myTypeRows } from './biography.tables'

/** What can be done now in the biographies, from a single stage up to the entrance. */
export const FighterBiogRedPoint = {
  /** It can be fought, though perhaps the attempt must be bought. What was won before calls nobody back. */
  fighterBiogByInsId(place: Place, insId: number) {
    const { biogDB: db } = DB.ins
    return !db.isWon(place, insId) && (db.checkChallengeTime() || !db.checkBuyTime()) && db.checkInsBattle(place, insId)
  },
  fighterBiogByChapter(place: Place & { contain: readonly number[] }) {
    const state = DB.ins.biogDB.getBiogChapterData(place)?.unLock
    return state === READY || (state === OPEN && place.contain.some((insId) => FighterBiogRedPoint.fighterBiogByInsId(place, insId)))
  },
  fighterBiogChapterReward: (type: number, hero: number) =>
    DB.ins.biogDB.chaptersOf(type, hero).some(({ chapterId }) => DB.ins.biogDB.getChapterAwardStatus(chapterId) === TO_TAKE),
  fighterBiogByFighterId: (type: number, hero: number) =>
    DB.ins.biogDB.getFighterLockState(type, hero) === READY ||
    DB.ins.biogDB.chaptersOf(type, hero).some(FighterBiogRedPoint.fighterBiogByChapter) ||
    FighterBiogRedPoint.fighterBiogChapterReward(type, hero),
  fighterBiogByType: (type: number) =>
    Object.keys(getMyType(type)?.fighter ?? {}).some((hero) => FighterBiogRedPoint.fighterBiogByFighterId(type, Number(hero))),
  /** The server says so before the list of what is new there has come. */
  checkFighterBiogRedPoint: (type: number) =>
    (DB.ins.biogDB.redFromServer & flagOf(type)) > 0 || FighterBiogRedPoint.fighterBiogByType(type),
  fighterBiogLvReward: () => DB.ins.biogDB.getAwardStatus(DB.ins.biogDB.baseInfo?.lv ?? 0),
  checkFighterBiogAllRedPoint: () =>
    DB.ins.isOpenFunc(PC.FIGHTERBIOG) &&
    (FighterBiogRedPoint.fighterBiogLvReward() || myTypeRows().some(({ type }) => FighterBiogRedPoint.checkFighterBiogRedPoint(type))),
}
