/*
 * Sets up sample scenes of the terrace's windows, on a fake server and a made-up roster. Each
 * scene pushes the roster, opens its window and returns the container to be looked at. Two of them
 * go on after a wait, because they need the page inside the window, which comes later.
 */
import { Tween } from '#engine/tween'
import { ModuleMgr, mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { generalBreach, generalStar, generalStarPhase } from '#realm/tables/heroes/generals'
import { fighterDisplace } from '#realm/tables/heroes/hub'
import { heroes, items, sampleRows } from '#samples'
import { DB } from '#state'
import { RETURN } from './hub.module'
import { exchangeOf } from './hub.store'
import {
  TongquetaiAlert as Alert,
  TongquetaiBackAlert as BackAlert,
  TongquetaiMainView as Main,
  TongquetaiOneKeyView as OneKey,
  TongquetaiDisplaceSelecteView as Other,
  TongquetaiSelectView as Select,
  type TongquetaiDisplaceView,
} from './hub.views'

type Name = keyof Views & `Tongquetai${string}`
mvc.reg(Main, Alert, BackAlert, OneKey, Other, Select)
sampleRows({ fighterDisplace, generalBreach, generalStar, generalStarPhase })
server.answer = () => ({ rewards: items.slice(0, 7) })

/**
 * The first fifteen are grown and keep their sample stars. The rest are at level 1 with four or
 * five stars in turn: pid 16 has four, pid 17 five. Pid 5 is locked.
 */
const roster = [...heroes, ...heroes, ...heroes].map(({ tid, stars }, i) => ({
  pid: i + 1,
  tid,
  level: i < 15 ? 120 : 1,
  stars: i < 15 ? stars : i % 2 ? 4 : 5,
  lock: Number(i === 4),
}))
const come = () => server.push('PARTNER_BASE_BO', { partnerInfos: roster })
/**
 * `param` is a function because it may look up heroes, who are there only once `come` has run.
 */
const show =
  <N extends Name>(name: N, param: () => Views[N]) =>
  () => {
    come()
    mvc.open(name as 'TongquetaiMainView', param() as never)
    return mvc.getView(name)!.container!
  }
const page = (type: number) => show('TongquetaiMainView', () => type)
export const HubStars = page(1)
export const HubDismissal = page(2)
export const HubRebirth = page(3)
export const HubRollBack = page(4)
/** So long after a window has opened its page is there. */
const THERE = 1300
export const HubDisplacement = () => {
  const ui = page(5)()
  Tween.get(ui)
    .wait(THERE)
    .call(() => {
      const { now } = (mvc.getView('TongquetaiMainView') as unknown as { pages: { now: TongquetaiDisplaceView } }).pages
      // Pid 2 is to be exchanged, and his materials are filled in without the picker.
      now.choose(DB.ins.roleDB.getFighterInfo(2)!).picks.fill()
      now.draw()
    })
  return ui
}
export const HubBatch = show('TongquetaiOneKeyView', () => 0)
export const HubReturns = show('TongquetaiAlert', () => ({ kind: RETURN.dismissal, heroes: DB.ins.roleDB.getAllFighter().slice(15, 20) }))
/** One hero begins anew. */
export const HubReturnsOfOne = show('TongquetaiBackAlert', () => ({ kind: RETURN.rebirth, heroes: [DB.ins.roleDB.getFighterInfo(1)!] }))
export const HubExchange = show('TongquetaiDisplaceSelecteView', () => exchangeOf(DB.ins.roleDB.getFighterInfo(1)!))
/** His materials fly into him. */
export const HubRise = () => {
  // Must come first: it brings the roster from which the next line takes its hero.
  const ui = HubStars()
  const [first] = DB.ins.tongquetaiDB.getFighterInfoList()
  // Goes to `rise` directly and not through `risen`, so the effect plays while no hero gains a
  // star or is spent.
  Tween.get(ui)
    .wait(THERE)
    .call(() => ModuleMgr.tongquetaiModule.rise.reply({ list: [{ pid: first!.vo.pid }] } as never))
  return ui
}
