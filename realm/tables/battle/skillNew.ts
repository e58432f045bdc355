import type { getSkillNew } from '#cells/cards'
import { allSkills, artsOfArtifacts, heroSkills } from '../../fights/skills'
import { table } from '../rows'

const ARTIFACT = 4
const ofArtifacts = new Set(artsOfArtifacts.map(({ id }) => id))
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
