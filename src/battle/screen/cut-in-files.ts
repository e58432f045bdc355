/*
 * Builds the paths of what a cut-in shows from table rows, and fetches those files for a whole
 * fight ahead of time. The views take their paths from the same helpers, so what was fetched is
 * what they ask for later.
 */
import { getArtifactNew, getArtifactSkin, getBeautyBase, getGodBeastDress, skillUnder } from '#battle/battle.tables'
import type { BattleCacheData } from '#battle/entry'
import type { Beauty } from '#battle/events'
import { getSkillNew } from '#cells/cards'
import { resources } from '#engine/resources'
import { fileOf } from '#framework/kit/settings'
import { DBPlayer } from '#media'
import { DB } from '#state/db'
import { beautyPicture } from './cut-ins.layout'

/** The films of the two bands that a cut-in draws across the screen. */
export const BANDS = ['artifactSkillWarn_01', 'artifactSkillWarn_02'] as const
export const wordsOf = (skillId: number) => `battleNew/artifactSkill/skillName/${getSkillNew(skillId)?.name ?? ''}.png`
/**
 * The row of the skin wins over that of the artifact; with neither, or without an icon in the row,
 * the sword is shown.
 */
export const artifactOf = (skinId: number, artifactId: number) =>
  `battleNew/artifactSkill/skillIcon/${(getArtifactSkin(skinId) ?? getArtifactNew(artifactId))?.showIcon ?? 'sword'}.png`
export const beastWordsOf = (skillId: number) => `battleNew/godBeastSkill/skillName/${getSkillNew(skillId)?.icon}.png`
export const beastFilmOf = (skinId: number) => getGodBeastDress(skinId || 1)?.battleBone
/**
 * An id without a row gives '' instead of dropping out, so the number of icons stays that of the
 * ids.
 */
export const beautiesOf = (one?: Beauty) => one?.beautyRefIds.map((id) => getBeautyBase(id)?.icon ?? '') ?? []

/** Has there what the cut-ins of a fight show: they pass within a second, and would be over before it comes. */
export const fetchCutIns = (entry: BattleCacheData) => {
  const { battleDB } = DB.ins
  // Sets, because the same unit and skill come back round after round.
  const pictures = new Set<string>()
  const films = new Set<string>()
  for (const { unitId, skillId } of entry.report.rounds.flatMap(({ actions }) => actions)) {
    const artifact = battleDB.getBattleArtiactCacheData(entry, unitId)
    const beast = battleDB.getBeastData(entry, unitId)
    const beauty = battleDB.getBeaautyData(entry, unitId)
    if (artifact) pictures.add(artifactOf(artifact.skinId, artifact.refId)).add(wordsOf(skillUnder(artifact.skinId, skillId)))
    // Other skills of that unit bring no beauties on, so their pictures are not fetched.
    if (beauty?.mainBeautySkill === skillId) for (const icon of beautiesOf(beauty)) pictures.add(beautyPicture(icon)).add(wordsOf(skillId))
    if (artifact || beauty) for (const band of BANDS) films.add(band)
    if (beast) pictures.add(beastWordsOf(skillId))
    const film = beast && beastFilmOf(beast.skinId)
    if (film) films.add(film)
  }
  // A picture that fails is logged by itself and leaves the others coming.
  for (const one of pictures) Promise.resolve(resources.picture(fileOf(one))).catch(console.error)
  for (const one of films) DBPlayer.fetch(one)
}
