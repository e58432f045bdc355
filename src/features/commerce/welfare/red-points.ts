import { acts } from '#features/commerce/wealth/wealth.store'
import { anyToTake, spots } from '#play'
import { DB } from '#state'
import { foreverCard, monthCard, weekCard } from './cards'
import { signDays } from './days'
import { fundBenefits, fundDays, fundLevels, GROWTH, SUPER } from './funds'
import { MONTH, SUPREME } from './welfare.store'

const waits = (lines: ReturnType<typeof fundLevels>, line: number) => lines.some(({ id, state }) => id === line && state === 'take')

/** What waits on the hall's own pages. */
export const FuliRedPoint = {
  checkSignRedPoint: () => signDays().some(({ ready }) => ready),

  // The month card, the supreme one, the card for good, and all three.
  checkGloryRedPoint: () => anyToTake([monthCard(MONTH)]),
  checkSupermeRedPoint: () => anyToTake([monthCard(SUPREME)]),
  checkForverRedPoint: () => anyToTake([foreverCard()]),
  checkMonThCardRedPoint: () =>
    FuliRedPoint.checkGloryRedPoint() || FuliRedPoint.checkSupermeRedPoint() || FuliRedPoint.checkForverRedPoint(),
  checkWeekCardRedPoint() {
    const { weekInfo, superWeekInfo } = DB.ins.fuliDB
    return anyToTake([weekInfo, superWeekInfo].flatMap((card) => (card ? weekCard(card) : [])))
  },

  // Single lines of the two funds: a level, and what others' purchases bring.
  checkSingleFundRedPoint: (line: number) => waits(fundLevels(GROWTH), line),
  checkSingleFundSupermeRedPoint: (line: number) => waits(fundLevels(SUPER), line),
  checkFundSingleWelfareRedPoint: (line: number) => waits(fundBenefits(GROWTH), line),
  checkFundSingleWelfareSupermeRedPoint: (line: number) => waits(fundBenefits(SUPER), line),

  // What a fund brings everybody because so many have bought it, and that or its levels.
  chckFundWelfareRedPoint: () => anyToTake(fundBenefits(GROWTH)),
  chckFundWelfareSuperMeRedPoint: () => anyToTake(fundBenefits(SUPER)),
  checkFundRedPoint: () => anyToTake(fundLevels(GROWTH)) || FuliRedPoint.chckFundWelfareRedPoint(),
  checkFundSupermeRedPoint: () => anyToTake(fundLevels(SUPER)) || FuliRedPoint.chckFundWelfareSuperMeRedPoint(),
  /** Of a month fund. */
  checkFundPoint: (func: number) => fundDays(func).some(({ state }) => state === 'take'),

  /** Of an act in which players gather points, by its function; it lies in the hub of events. */
  checkWealthyActPoint: (func: number) => acts.some((act) => act.func === func && act.checkWealthyActPoint()),
  checkFuliRedPoint: () => spots.red('welfare'),
}
