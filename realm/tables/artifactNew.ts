import type { getArtifactNew } from '#battle/battle.tables'
import { artifactSkills } from '../fights/skills'
import { table } from './rows'

export const artifactNew = table<typeof getArtifactNew>()(
  Object.fromEntries(
    Object.entries(artifactSkills).map(([id, { artifact, cd, icon, quality }]) => [id, { name: artifact, cd, showIcon: icon, quality }]),
  ),
)
