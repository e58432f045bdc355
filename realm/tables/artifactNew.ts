import type { getArtifactNew } from '#battle/battle.tables'
import { artifactSkills } from '../fights/skills'
import type { Rows } from './rows'

export const artifactNew = Object.fromEntries(
  Object.entries(artifactSkills).map(([id, { artifact, cd, icon, quality }]) => [
    id,
    { id: Number(id), name: artifact, cd, showIcon: icon, quality },
  ]),
) satisfies Rows<typeof getArtifactNew>
