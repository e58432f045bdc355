/*
 * Keeps the levels of each player's artifacts and answers the requests that raise or reset them. A
 * request reads the stored levels, checks them against the growth tables, takes the cost and
 * passes the new levels to one function that stores them and refreshes the heroes. The heroes get
 * their share through the strengthener registered here, which reads the same stored levels. An
 * artifact has no record until its first star, and the other upgrades refuse it until then.
 */
import { ASLEEP, allAttrs, forgeCost, type Growth, infused, type Levels, nextStep, refundOf, stageOf } from '#features/gear/artifacts/rules'
import { powerOfAttributes } from '../fights/strength'
import { answers, type Me, own, refuse } from '../server/play'
import type { Player } from '../server/world'
import { artifactforge, artifactNew, artifactstar, artifactstrengthen, artifacttalent } from '../tables/artifactNew'
import { factors } from '../tables/factors'
import { everybodyGains, strengtheners } from './heroes'

const artifacts = own('artifacts', () => ({}) as Record<number, Levels>)
const growthOf = (id: number): Growth => ({
  stars: artifactstar[id]!.starLevel,
  stages: artifactforge[id]!.sonid,
  talents: artifacttalent[id]!.level,
  strengthen: (level) => artifactstrengthen[level],
})
const awake = (me: { player: Player }) => Object.entries(artifacts(me)).map(([id, levels]) => ({ id: Number(id), levels }))
/** Of each that the player has. */
export const starsOfArtifacts = (me: { player: Player }): Record<number, number> =>
  Object.fromEntries(awake(me).map(({ id, levels }) => [id, levels.starLevel]))

const gainsOf = (id: number, levels: Levels) => allAttrs(growthOf(id), levels)
strengtheners.push((me) => awake(me).flatMap(({ id, levels }) => gainsOf(id, levels)))
const powerOf = (gains: ReturnType<typeof gainsOf>) => {
  const values: number[] = []
  for (const { id, num } of gains) values[id] = (values[id] ?? 0) + num
  // The list has holes where no gain has that id, and Array.from visits them where a plain map
  // would skip them. Gains of 10 and 5 for id 1 and 2 for id 3 become 0, 15, 0, 2.
  return powerOfAttributes(Array.from(values, (value) => value ?? 0))
}
export const powerOfArtifacts = (me: { player: Player }) => powerOf(awake(me).flatMap(({ id, levels }) => gainsOf(id, levels)))
const recordOf = (id: number, levels: Levels) => {
  const gains = gainsOf(id, levels)
  return {
    ...{ ...levels, id, order: 0, skinId: 0, activatedSkins: [], fightValue: powerOf(gains) },
    attrs: gains.map(({ id: key, num: value }) => ({ key, value, valueStr: '' })),
  }
}

const levelsOf = (me: Me, id: number) => artifacts(me)[id] ?? refuse('unknown')
/** Everybody is stronger for it. */
const change = (me: Me, id: number, levels: Levels) => {
  // Stored before the heroes are refreshed, because the strengthener above reads the levels from
  // here.
  artifacts(me)[id] = levels
  everybodyGains(me)
  return { data: [recordOf(id, levels)] }
}
/** As many steps as are asked for, each paid by itself, or none. */
const steps = (me: Me, id: number, times: number, step: (levels: Levels, growth: Growth) => Levels) => {
  // Written as a negation so that a count which is not a number is refused too.
  if (!(times > 0 && times <= 1000)) refuse('badCount')
  let levels = levelsOf(me, id)
  // The levels stay local until the last step has passed, so a refusal on the way never stores
  // half of them.
  for (let i = 0; i < times; i++) levels = step(levels, growthOf(id))
  return change(me, id, levels)
}

export default answers({
  ARTIFACT_LIST: (me) => ({ artifacts: awake(me).map(({ id, levels }) => recordOf(id, levels)) }),
  ARTIFACT_STAR_UP(me, id) {
    const levels = artifacts(me)[id] ?? ASLEEP
    const { sensitize } = artifactNew[id] ?? refuse('unknown')
    // The first star is paid with the price for waking the artifact, later ones with the price in
    // the row of the present star. An empty price marks the last star.
    const cost = levels.starLevel ? growthOf(id).stars[levels.starLevel]!.cost : sensitize
    if (!cost.length) refuse('full')
    me.take(cost.slice(0, 1))
    return change(me, id, { ...levels, starLevel: levels.starLevel + 1 })
  },
  ARTIFACT_STRENGTHEN: (me, id, times) =>
    steps(me, id, times, (levels, growth) => {
      const next = nextStep(growth, levels)
      // Strengthening and talents take turns: when the next step is a talent, this request is
      // refused until the talent request has made it, and the other way round.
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
      // The present stage must be strengthened to its limit first: with a limit of 30, level 29 is
      // refused and level 30 may be forged.
      if (levels.strengthenLevel < stageOf(growth, levels.forgeLevel)!.levelLimit) refuse('early')
      me.take(cost)
      return { ...levels, forgeLevel: levels.forgeLevel + 1 }
    }),
  ARTIFACT_BACK_LEVEL(me, id) {
    const levels = levelsOf(me, id)
    const refund = refundOf(growthOf(id), levels)
    if (!refund.length) refuse('early')
    // The first number in the text is skipped, the second is the item to pay with and the third
    // the amount: "1_2_300" would take 300 of item 2.
    const [, fee = 0, num = 0] = factors[1619]!.value.match(/\d+/g)!.map(Number)
    // The fee is taken before the refund arrives, so the refund can't pay for it.
    me.take([{ id: fee, num }])
    me.give(refund, 30)
    return change(me, id, { ...ASLEEP, starLevel: levels.starLevel })
  },
})
