import type { getSkillNew } from '#cells/cards'
import { ARTIFACT_STARS, allSkills, artifactSkillAt, artifactSkills, heroSkills } from '../fights/skills'
import { table } from './rows'

const ARTIFACT = 4
const ofArtifacts = new Set(
  Object.keys(artifactSkills).flatMap((id) => ARTIFACT_STARS.map((star) => artifactSkillAt(Number(id), star)!.id)),
)
const blows = new Set(Object.values(heroSkills).map(({ blow }) => blow.id))

/** `floatType`: the picture of its name, which a plain blow doesn't show. */
export const skillNew = table<typeof getSkillNew>()(
  Object.fromEntries(
    allSkills.map(({ id, name, des }) => [
      id,
      { name, des, icon: name, type: ofArtifacts.has(id) ? ARTIFACT : 1, floatType: blows.has(id) || ofArtifacts.has(id) ? '' : name },
    ]),
  ),
)
