/*
 * Decides which dots an artifact gets, by asking the rules for the next cost and shortOf whether
 * it can be paid. The checks build on each other, from one kind of raising up to the entry of the
 * feature.
 */
import { shortOf } from '#play'
import { DB, PC } from '#state'
import type { ArtifactInfo } from './artifacts.store'
import { forgeCost, nextStep, stageOf } from './rules'

/** What of an artifact can be raised now. */
export const ArtifactRedPoint = {
  checkArtifactStengthRedPoint({ vo, growth }: ArtifactInfo) {
    // The next step may be an infusion, so this covers the talent too.
    const next = vo && nextStep(growth, vo)
    return !!next && !shortOf(next.cost)
  },
  checkArtifactStarRedPoint: ({ starCost }: ArtifactInfo) => starCost.length > 0 && !shortOf(starCost),
  checkArtifactForgingRedPoint({ vo, growth }: ArtifactInfo) {
    const cost = vo && forgeCost(growth, vo.forgeLevel)
    // A cost exists only where stageOf found a stage, so the assertion holds.
    return !!cost && vo.strengthenLevel >= stageOf(growth, vo.forgeLevel)!.levelLimit && !shortOf(cost)
  },
  checkArtifactSingleCardRedPoint(info?: ArtifactInfo) {
    if (!info) return false
    // Named through the object, not this, because callers pass these functions on detached.
    const { checkArtifactStengthRedPoint, checkArtifactStarRedPoint, checkArtifactForgingRedPoint } = ArtifactRedPoint
    return checkArtifactStengthRedPoint(info) || checkArtifactStarRedPoint(info) || checkArtifactForgingRedPoint(info)
  },
  checkArtifactCardsRedPoint(): boolean {
    const { artifactMapList, arrayRed } = DB.ins.artifactDB
    return artifactMapList.some(ArtifactRedPoint.checkArtifactSingleCardRedPoint) || arrayRed.length > 0
  },
  checkEntryRedPoint: () => DB.ins.isOpenFunc(PC.ARTIFACT) && ArtifactRedPoint.checkArtifactCardsRedPoint(),
}
