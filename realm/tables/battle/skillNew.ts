import type { getSkillNew } from '#cells/cards'
import { allSkills, artsOfArtifacts, heroSkills } from '../../fights/skills'
import { table } from '../rows'

const ARTIFACT = 4
/** Rounds between two turns of an artifact. */
const rests = new Map(artsOfArtifacts.map(({ id, cd }) => [id, cd]))
const blows = new Set(Object.values(heroSkills).map(({ blow }) => blow.id))

/** `floatType`: the picture of its name, which a plain blow doesn't show. */
export const skillNew = table<typeof getSkillNew>()(
  Object.fromEntries(
    allSkills.map(({ id, name, des }) => {
      const rest = rests.get(id)
      const own =
        rest === undefined ? { type: 1, floatType: blows.has(id) ? '' : name } : { type: ARTIFACT, floatType: '', cd: [0, rest + 1] }
      return [id, { name, des, icon: name, ...own }]
    }),
  ),
)
