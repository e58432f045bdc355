import { mvc } from '#mvc'
import { Picks } from '#play/picks'
import { heroes } from '#samples'
import type { FighterInfo } from '#state/hero'
import { HeroPickWin as Win } from './hero-pick'

mvc.reg(Win)
const roster = [...heroes, ...heroes].map(
  ({ tid, camp, stars, level }, pid): FighterInfo => ({
    camp,
    tab: { id: tid, camp },
    vo: { pid, stars, level, linkPid: pid === 2 ? 9 : 0, failureTime: Number(pid === 5) },
  }),
)
export const HeroPickWin = () => {
  const picks = new Picks(
    [{ num: 3, fits: () => true, wants: () => '10星蜀武将' }],
    () => roster,
    ({ vo }) => vo.pid,
    ({ vo }) => !vo.linkPid && !vo.failureTime,
  )
  picks.fill()
  mvc.open('HeroPickWin', { picks, slot: 0 })
  return mvc.getView('HeroPickWin')!.container!
}
