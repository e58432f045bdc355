/*
 * Keeps the levels and the worn skins of a player's artifacts and answers the requests that change
 * them. A request checks the state, takes the price, and hands new levels to `change`, which
 * stores them, lets all heroes gain and returns the fresh record. The attributes reach the heroes
 * through `allGains`, registered with the strengtheners, so nothing is written to a hero here.
 * Refusals end a request at once, which is why the helpers can use `?? refuse(...)` in place of a
 * value.
 */
import {
  ASLEEP,
  allAttrs,
  forgeCost,
  type Growth,
  GUIDE,
  infused,
  type Levels,
  nextStep,
  refundOf,
  stageOf,
} from '#features/gear/artifacts/rules'
import type {} from '#main/tasks/tasks.messages'
import { PC } from '#state/function-ids'
import { powerOfAttributes } from '../../fights/strength'
import { answers, type Me, own, pairs, refuse } from '../../server/play'
import type { Player } from '../../server/world'
import { numbersOf } from '../../tables/factors'
import { artifactforge, artifactNew, artifactSkin, artifactstar, artifactstrengthen, artifacttalent } from '../../tables/gear/artifactNew'
import { everybodyGains, strengtheners } from '../heroes/heroes'
import { outfits } from '../heroes/outfits'

/**
 * By artifact id. An entry appears with the first star, so a missing one means that the artifact
 * still sleeps.
 */
const artifacts = own('artifacts', () => ({}) as Record<number, Levels>)
/**
 * Gathers the table rows that the growth rules work on. It expects an id with rows in the tables,
 * so callers first make sure that the player has the artifact.
 */
const growthOf = (id: number): Growth => ({
  stars: artifactstar[id]!.starLevel,
  stages: artifactforge[id]!.sonid,
  talents: artifacttalent[id]!.level,
  strengthen: (level) => artifactstrengthen[level],
})
const awake = (me: { player: Player }) => Object.entries(artifacts(me)).map(([id, levels]) => ({ id: Number(id), levels }))
const skins = outfits('artifactSkins', artifactSkin)
/** By artifact: the skin that it wears. */
const worn = own('artifactLooks', () => ({}) as Record<number, number>)
/** Of each that the player has. */
export const grownArtifacts = (me: { player: Player }): Record<number, { star: number; skin: number; level: number }> =>
  Object.fromEntries(
    awake(me).map(({ id, levels }) => [id, { star: levels.starLevel, skin: worn(me)[id] ?? 0, level: levels.strengthenLevel }]),
  )

const gainsOf = (id: number, levels: Levels) => allAttrs(growthOf(id), levels)
/**
 * Goes by the skins that the player has, not by `worn`: a skin strengthens even while another one
 * is shown.
 */
const gainsOfSkins = (me: { player: Player }) =>
  Object.entries(skins.levels(me)).flatMap(([id, level]) => artifactSkin[Number(id)]!.lv[level]!.attrLv)
/**
 * Takes no notice of the hero it is called for, so everybody gets the same.
 */
const allGains = (me: { player: Player }) => [...awake(me).flatMap(({ id, levels }) => gainsOf(id, levels)), ...gainsOfSkins(me)]
strengtheners.push(allGains)
const powerOf = (gains: ReturnType<typeof gainsOf>) => {
  const values: number[] = []
  for (const { id, num } of gains) values[id] = (values[id] ?? 0) + num
  // `Array.from` also visits the holes, which `map` would skip. Gains of 10 and 2 for attribute 1
  // and 5 for attribute 3 become `[0, 12, 0, 5]`.
  return powerOfAttributes(Array.from(values, (value) => value ?? 0))
}
export const powerOfArtifacts = (me: { player: Player }) => powerOf(allGains(me))
const recordOf = (me: Me, id: number, levels = levelsOf(me, id)) => {
  const gains = gainsOf(id, levels)
  const own = Object.entries(skins.levels(me)).filter(([skin]) => artifactSkin[Number(skin)]!.link === id)
  // `fightValue` and `attrs` cover the artifact's own levels; what its skins add is counted in
  // `powerOfArtifacts` but not here.
  return {
    ...levels,
    id,
    order: 0,
    skinId: worn(me)[id] ?? 0,
    activatedSkins: pairs(Object.fromEntries(own)),
    fightValue: powerOf(gains),
    attrs: gains.map(({ id: key, num: value }) => ({ key, value, valueStr: '' })),
  }
}

const levelsOf = (me: Me, id: number) => artifacts(me)[id] ?? refuse('unknown')
/** Everybody is stronger for it. */
const change = (me: Me, id: number, levels: Levels) => {
  // Stored before the heroes gain, because `allGains` reads the saved levels.
  artifacts(me)[id] = levels
  everybodyGains(me)
  return { data: [recordOf(me, id)] }
}
/** As many steps as are asked for, each paid by itself, or none. */
const steps = (me: Me, id: number, times: number, step: (levels: Levels, growth: Growth) => Levels) => {
  // Written as a negation so that NaN is refused too; the upper bound keeps one request from
  // looping for long.
  if (!(times > 0 && times <= 1000)) refuse('badCount')
  let levels = levelsOf(me, id)
  // Works on a local value, and `change` saves just the last one, so a step that refuses leaves
  // the stored levels alone.
  for (let i = 0; i < times; i++) levels = step(levels, growthOf(id))
  return change(me, id, levels)
}

export default answers(PC.ARTIFACT, {
  ARTIFACT_LIST: (me) => ({ artifacts: awake(me).map(({ id }) => recordOf(me, id)) }),
  ARTIFACT_STAR_UP(me, id) {
    const levels = artifacts(me)[id] ?? ASLEEP
    const { sensitize } = artifactNew[id] ?? refuse('unknown')
    // A sleeping artifact is woken at the price in `sensitize`; from the first star on, the row of
    // the current star names the price of the next. An empty price means that there is no further
    // star.
    const cost = levels.starLevel ? growthOf(id).stars[levels.starLevel]!.cost : sensitize
    if (!cost.length) refuse('full')
    me.take(cost.slice(0, 1))
    // Has to come before `change`: afterwards the list would not be empty, and the player's first
    // artifact would go unnoticed.
    if (!awake(me).length) me.push('TASK_GUIDE_TRIGGER', { guideId: GUIDE })
    return change(me, id, { ...levels, starLevel: levels.starLevel + 1 })
  },
  ARTIFACT_STRENGTHEN: (me, id, times) =>
    steps(me, id, times, (levels, growth) => {
      const next = nextStep(growth, levels)
      // Strengthening stops where a talent is due. At level 5 in the test the next step is a
      // talent, so a sixth one is refused until the talent is complete.
      if (!next || next.isTalent) return refuse('early')
      me.take(next.cost)
      return { ...levels, strengthenLevel: levels.strengthenLevel + 1 }
    }),
  ARTIFACT_TALENT: (me, id, times) =>
    steps(me, id, times, (levels, growth) => {
      const next = nextStep(growth, levels)
      if (!next?.isTalent) return refuse('early')
      me.take(next.cost)
      return infused(growth, levels)
    }),
  ARTIFACT_FORGE: (me, id, times) =>
    steps(me, id, times, (levels, growth) => {
      const cost = forgeCost(growth, levels.forgeLevel) ?? refuse('full')
      // The stage of the current forge level sets how far the artifact must be strengthened, so a
      // run of many steps can fail midway when it enters the next stage.
      if (levels.strengthenLevel < stageOf(growth, levels.forgeLevel)!.levelLimit) refuse('early')
      me.take(cost)
      return { ...levels, forgeLevel: levels.forgeLevel + 1 }
    }),
  ARTIFACT_BACK_LEVEL(me, id) {
    const levels = levelsOf(me, id)
    const refund = refundOf(growthOf(id), levels)
    // Refused before the fee is taken, so nobody pays for an artifact that has nothing to return.
    if (!refund.length) refuse('early')
    const [, fee = 0, num = 0] = numbersOf(1619)
    me.take([{ id: fee, num }])
    me.give(refund, 30)
    // The star stays; strengthening, talent and forging start again from `ASLEEP`.
    return change(me, id, { ...ASLEEP, starLevel: levels.starLevel })
  },
  ARTIFACT_SKIN_ACTIVATE(me, skinId) {
    const { link } = skins.rowOf(skinId)
    // Called for its refusal alone: a skin cannot be unlocked while its artifact sleeps. It stands
    // before `unlock` so that the check precedes the change.
    levelsOf(me, link)
    skins.unlock(me, skinId)
    worn(me)[link] = skinId
    return { data: recordOf(me, link), skinId, wearSkin: skinId }
  },
  ARTIFACT_SKIN_LEVELUP(me, skinId) {
    const level = skins.raise(me, skinId)
    return { data: recordOf(me, skins.rowOf(skinId).link), skinId, level }
  },
  ARTIFACT_SKIN_WEAR(me, id, skinId) {
    // Skin 0 takes the current one off and skips these checks. A level below 0 means that the
    // player lacks the skin, while 0 is a skin he has and hasn't raised yet.
    if (skinId && (skins.levelOf(me, skinId) < 0 || skins.rowOf(skinId).link !== id)) refuse('unknown')
    levelsOf(me, id)
    worn(me)[id] = skinId
    return { id, skinId }
  },
  ARTIFACT_SKIN_DECOMPOSE(me, skinId) {
    const { link } = skins.rowOf(skinId)
    skins.decompose(me, skinId)
    // Another skin may be worn at the time, and that one stays on.
    if (worn(me)[link] === skinId) delete worn(me)[link]
    return { skinId }
  },
})
