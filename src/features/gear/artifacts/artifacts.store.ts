import { type ArtifactRow, artifactNewRows, getArtifactNew, getArtifactSkin, skillUnder } from '#battle/battle.tables'
import { BattleType } from '#battle/battle-type'
import { getSkillNew } from '#cells/cards'
import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { DB } from '#state'
import { getArtifactforge, getArtifactstar, getArtifactstarStarLevel, getArtifactstrengthen, getArtifacttalent } from './artifacts.tables'
import { ArtifactRedPoint } from './red-points'
import { ASLEEP, baseAttrs, type Growth, SLOTS, stageOf } from './rules'

declare module '#names' {
  interface Stores {
    artifactDB: ArtifactDB
  }
}
type ArtifactRecord = Reply<'ARTIFACT_LIST'>['artifacts'][number]
const MAIN = BattleType.MAIN_INS_FIGHT

/** An artifact, owned or not; for one of another player its row is enough. */
export class ArtifactInfo {
  vo?: ArtifactRecord
  /** In the window of a lineup: below 0 it sleeps, 0 it is free, above 0 it stands there. */
  arrangeState = 0
  /** Its place in that window's list. */
  sortIdx = 0
  /** As a card: below 4 with a sign, below 5 with its stars, above 4 with its pieces. */
  state = 0
  constructor(readonly tab: ArtifactRow) {}
  /** How many of its pieces the player holds. */
  get piece() {
    return DB.ins.bagDB.getItemNumById(this.tab.sensitize[0]?.id ?? 0)
  }
  /** What it shows: that of the skin that it wears, or its own. */
  get look() {
    return getArtifactSkin(this.vo?.skinId ?? 0) ?? this.tab
  }
  get quality() {
    return this.tab.quality
  }
  get levels() {
    return this.vo ?? ASLEEP
  }
  /** Whether there is anything but its stars to undo. */
  get canGoBack() {
    const { strengthenLevel, forgeLevel, talentLevel } = this.levels
    return strengthenLevel + forgeLevel + talentLevel > 0
  }
  get growth(): Growth {
    const { id } = this.tab
    return {
      stars: getArtifactstar(id)?.starLevel ?? {},
      stages: getArtifactforge(id)?.sonid ?? {},
      talents: getArtifacttalent(id)?.level ?? {},
      strengthen: getArtifactstrengthen,
    }
  }
  getArtifactSkillId = (star: number, skin = this.vo?.skinId ?? 0) => skillUnder(skin, this.growth.stars[Math.max(1, star)]?.skill ?? 0)
  skillAt = (star: number) => getSkillNew(this.getArtifactSkillId(star))
  /** Wakes it, or gives it its next star; nothing at the highest. */
  get starCost() {
    return ((this.vo ? this.growth.stars[this.vo.starLevel]?.cost : this.tab.sensitize) ?? []).slice(0, 1)
  }
}

export class ArtifactDB {
  private readonly known = new Map<number, ArtifactInfo>()
  /** By kind of battle: three for each team, 0 for an empty place. */
  readonly lineups: Record<number, readonly number[]> = {}
  /** Which one its window shows; it comes back to it. */
  seletArtifactId = 0
  getArtifactInfoById(id: number) {
    const row = getArtifactNew(id)
    if (!row) return
    if (!this.known.has(id)) this.known.set(id, new ArtifactInfo(row))
    return this.known.get(id)
  }
  get artifactMapList() {
    return artifactNewRows().flatMap(({ id }) => this.getArtifactInfoById(id) ?? [])
  }
  /** Owned ones first, then the better ones. */
  getListBySort = () => this.artifactMapList.sort((a, b) => Number(!!b.vo) - Number(!!a.vo) || b.quality - a.quality || a.tab.id - b.tab.id)
  get selArtifactInfo() {
    return this.getArtifactInfoById(this.seletArtifactId) ?? this.getListBySort()[0]
  }
  /** The one on display; nothing while the hall is closed. */
  get curSelArtifactInfo() {
    return (mvc.getView('ArtifactForgeMainView')?.isOpen && this.selArtifactInfo) || null
  }
  getStarTabByLv = getArtifactstarStarLevel
  /** The stage in which the next level is forged. */
  getForgeTabByLv(id: number, level: number) {
    const info = this.getArtifactInfoById(id)
    return info && stageOf(info.growth, level)
  }
  getStrengthenTabByLv = (level: number) => getArtifactstrengthen(level) ?? null
  geTalentTabByLv = (id: number, level: number) => getArtifacttalent(id)?.level[level]
  /** What its stars and its strengthening give, now or with other stars. */
  getArtifactAttr(id: number, info = this.getArtifactInfoById(id), _kind = 0, star = info?.levels.starLevel ?? 0) {
    return info ? baseAttrs(info.growth, star, info.levels.strengthenLevel) : []
  }
  /** Whoever follows a dot finds the artifact that has it; else the hall shows the one that it showed last. */
  turnToRed() {
    const { selArtifactInfo: shown } = this
    const isRed = ArtifactRedPoint.checkArtifactSingleCardRedPoint
    const red = isRed(shown) ? undefined : this.getListBySort().find(isRed)
    if (red) this.seletArtifactId = red.tab.id
    return this.selArtifactInfo
  }
  update(records: readonly ArtifactRecord[]) {
    for (const vo of records) {
      const info = this.getArtifactInfoById(vo.id)
      if (info) info.vo = vo
    }
  }
  /** Kinds of battle that are fought with an empty place while an artifact is free; only the main stages call for it. */
  get arrayRed() {
    const ids = this.lineups[MAIN]?.slice(0, SLOTS) ?? []
    const placed = ids.filter(Boolean).length
    return placed < SLOTS && this.artifactMapList.some(({ vo, tab }) => vo && !ids.includes(tab.id)) ? [MAIN] : []
  }
}
DB.ins.artifactDB = new ArtifactDB()
