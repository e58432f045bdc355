/*
 * Raises one totem for each camp by payments and breakthroughs, and gives heroes the gains through
 * a strengthener. Payments lead to levels until the condition of the stage is met; then only a
 * breakthrough opens the way to more. Both kinds of progress end in everybodyGains, since a totem
 * serves more than one hero.
 */
import { bonusOf, gainsOf } from '#features/gear/totems/rules'
import { answers, type Me, own, refuse } from '../../server/play'
import { totems, totemsLv, totemsUp } from '../../tables/gear/totems'
import { campOf, everybodyGains, spendChosen, strengtheners } from '../heroes/heroes'

const FUNC = 418

/** By camp; those that inherit have none. */
const grown = own('totems', () =>
  Object.fromEntries(Object.keys(totemsUp).map((camp) => [camp, { camp: Number(camp), level: 0, num: 0, breakThrough: 0 }])),
)
strengtheners.push((me, hero) =>
  bonusOf(campOf(me, hero), Object.values(totems), (camp) => {
    const { level, breakThrough } = grown(me)[camp]!
    return gainsOf(level, totemsLv[level]!, totemsUp[camp]!.stage[breakThrough]!)
  }),
)

export const totemLevels = (me: Pick<Me, 'player'>) => Object.values(grown(me)).reduce((sum, { level }) => sum + level, 0)

const totemOf = (me: Me, camp: number) => {
  const totem = grown(me)[camp] ?? refuse('unknown')
  const { stage } = totemsUp[camp]!
  // The last stage is the one with none after it; it sets no bound on the level.
  return { totem, stage: stage[totem.breakThrough]!, isTop: !stage[totem.breakThrough + 1] }
}

export default answers(FUNC, {
  TOTEM_FUNC_INFO: (me) => ({ infos: Object.values(grown(me)) }),
  TOTEMS_UP(me, camp) {
    const { totem, stage, isTop } = totemOf(me, camp)
    const { expend, burst } = totemsLv[totem.level]!
    if (!totemsLv[totem.level + 1]) refuse('full')
    // The same condition bars levels here and permits the break in TOTEM_BREAK, so at that level
    // the break has to come first.
    if (!isTop && totem.level >= stage.condition) refuse('early')
    me.take(expend)
    totem.num++
    // With a burst of 3, the third payment raises the level and the count starts again at 0.
    if (totem.num >= burst) {
      Object.assign(totem, { level: totem.level + 1, num: 0 })
      everybodyGains(me)
    }
    return { camp, level: totem.level, num: totem.num }
  },
  TOTEM_BREAK(me, camp, pids) {
    const { totem, stage, isTop } = totemOf(me, camp)
    if (isTop) refuse('full')
    if (totem.level < stage.condition) refuse('early')
    me.take(stage.itemID)
    spendChosen(me, stage.expend, pids)
    totem.breakThrough++
    everybodyGains(me)
    return { camp, breakThrough: totem.breakThrough, pids: [...pids] }
  },
})
