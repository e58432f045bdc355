/*
 * Builds a scene for each cart screen out of made-up rows, carts and comrades. Loading it
 * registers the views and fills the sample tables; the work of a scene waits until its function is
 * called. Then show sets the player, puts prepared answers behind the fake server, asks for the
 * main info, opens the view and returns its container. The answers have to be in place before that
 * first request, or it would meet whatever the server answered before.
 */
import { ModuleMgr, mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { charge } from '#realm/tables/charge'
import { privilegeGift, privilegeNew } from '#realm/tables/commerce/privileges'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { itemNew } from '#realm/tables/itemNew'
import { escort, escortRank } from '#realm/tables/world/escort'
import { heroes, player, sampleRows } from '#samples'
import { DB } from '#state'
import './escort.module'
import * as carts from './carts.views'
import type { Cart } from './escort.store'
import * as main from './escort.views'
import * as helpers from './helpers.views'
import * as reports from './reports.views'

mvc.reg(...Object.values(main), ...Object.values(carts), ...Object.values(helpers), ...Object.values(reports))
sampleRows({ charge, escort, escortRank, factors, fighter, itemNew, privilegeGift, privilegeNew })
const POWER = 99_999_990_000
const OWN = 12
const HOUR = 3_600_000
const teamInfo = heroes.slice(0, 3).map(({ tid, stars }) => `${tid},${stars},999`)
/**
 * The quality serves as cart id, as index of the head and as part of the owner's id: cart(5)
 * belongs to 1000005. The extras are spread last and so win over all of these.
 */
const cart = (quality: number, more: Partial<Cart> = {}): Cart => ({
  playerId: 1_000_000 + quality,
  playerName: player,
  assist: 1,
  fightValue: POWER,
  teamInfo,
  head: heroes[quality]!.head,
  endTime: DB.ins.serverTimeDB.nowServerTime + 2 * HOUR,
  quality,
  cartId: quality,
  incomeBuff: 0,
  robberyPlayerIds: [],
  ...more,
})
const own = { playerId: OWN, incomeBuff: 10 }
/**
 * A function, so that end times are reckoned from the moment of the scene. The first cart ends at
 * 0 and thus has arrived, the second has been robbed once.
 */
const OWN_CARTS = () => [cart(5, { ...own, endTime: 0 }), cart(3, { ...own, robberyPlayerIds: [1] }), cart(1, { ...own, incomeBuff: 0 })]
/**
 * Two own carts go first on the road, which leaves room for three of these.
 */
const PREY = () => [cart(5, { robberyPlayerIds: [1] }), cart(3), cart(4), cart(1), cart(2)]
const GOODS = [
  { type: 1, id: 1, num: 99_999, extra: 0 },
  { type: 2, id: 1012, num: 120, extra: 0 },
]
/**
 * The remainder lets i run past the number of heroes.
 */
const face = (i: number) => ({ playerId: 1_000_000 + i, playerName: player, head: heroes[i % heroes.length]!.head })
const record = (battleType: number, win: number, i: number) => ({
  battleType,
  win,
  reward: GOODS,
  ...face(i),
  time: 86_400_000 * 300,
})
const RECORDS = [record(2, 1, 1), record(2, 0, 2), record(1, 1, 3), record(1, 0, 4), record(0, 1, 5), record(0, 0, 6)]
/**
 * Unlike the carts' end times, this hour is counted from loading.
 */
const INFO = {
  remainTimes: 3,
  remainRobberyTimes: 5,
  nowQuality: 3,
  unlockQuality: 3,
  nextRefRobberyTime: DB.ins.serverTimeDB.nowServerTime + HOUR,
  battlerecords: RECORDS,
}
const fighters = heroes.slice(0, 5).map(({ tid: id, stars: star }) => ({ id, star, level: 999 }))
/**
 * Three states of asking: 0 for nobody asked, a far-off time for one who still thinks, -1 for one
 * who agreed.
 */
const HELPERS = [0, 9e12, -1].map((assistTime, i) => ({ ...face(i), score: POWER, assistCount: 3, fighter: fighters, assistTime }))
const ranks = Array.from({ length: 20 }, (_, i) => ({
  ...face(i),
  rank: i + 1,
  score: 99_999 - i,
  serverId: 3,
  level: 99,
  vip: 12,
  sex: 1 + (i % 2),
  fashionId: 1,
  loadStage: 3,
  titleWear: 0,
  wearHeadFrame: 0,
}))

interface World {
  /**
   * Laid over INFO, so a scene names just the fields that differ, while own and prey replace their
   * whole lists.
   */
  info?: Partial<typeof INFO>
  own?: Cart[]
  prey?: Cart[]
  /** To which quality the tabs are turned. */
  tab?: number
}
const show =
  <N extends keyof Views & `Escort${string}`>(
    name: N,
    param?: () => Views[N],
    { info, own = OWN_CARTS(), prey = PREY(), tab }: World = {},
  ) =>
  () => {
    // The main view knows the player's carts by comparing ids, so this must be the id that
    // OWN_CARTS uses.
    Object.assign(DB.ins.playerInfo, { playerId: OWN, fightValue: POWER, head: 'liubei' })
    const answers: Record<string, object> = {
      MainInfo: { ...INFO, ...info },
      OwnCartList: { carts: own },
      PreyList: { carts: prey },
      HelperList: { helpers: HELPERS },
      GetAssistInfo: { ...face(2), score: POWER, fighter: fighters, fighterPos: [2, 4, 5, 6, 8] },
      Rank: { ranks, myRank: ranks[0] },
    }
    // 'escort_EscortPreyList' is cut to 'PreyList' and looked up; a request without an entry gets
    // an empty object.
    server.answer = (sender) => answers[sender.replace('escort_Escort', '')] ?? {}
    ModuleMgr.escortModule.sendMainInfo()
    ;(mvc.open as (name: string, param: unknown) => void)(name, param?.())
    const view = mvc.getView(name)!
    // Tabs count from zero: tab 5 becomes index 4. Without a tab the view's own choice stands.
    if (tab) (view as unknown as main.EscortMainView).ui.tab.selectedIndex = tab - 1
    return view.container!
  }
/** The next run takes a cart of the third quality, and a better one can be had. */
export const EscortMain = show('EscortMainView')
/** Nobody is on his way, and the cart on show must be unlocked first. */
export const EscortLocked = show('EscortMainView', undefined, { own: [], prey: [], info: { nowQuality: 1 }, tab: 5 })
/**
 * Quality 2 lies above the current 1 but within the unlocked 3, so the note that it is unlocked
 * shows.
 */
export const EscortUnlocked = show('EscortMainView', undefined, { info: { nowQuality: 1 }, tab: 2 })
export const EscortBest = show('EscortMainView', undefined, { info: { nowQuality: 5, remainTimes: 0 } })
export const EscortPrivilege = show('EscortPrivilegeView')
export const EscortCars = show('EscortCarView')
export const EscortRob = show('EscortRobView')
export const EscortRobNone = show('EscortRobView', undefined, { prey: [] })
export const EscortDetail = show('EscortDetailView', () => cart(5))
export const EscortAlert = show('EscortAlertView', () => ({ member: face(1), data: { quality: 4 } }))
export const EscortAssistance = show('EscortAssistanceView')
export const EscortAssistanceChoice = show('EscortAssistanceChoiceView', () => 5)
export const EscortReports = show('EscortReportView', () => RECORDS as never)
export const EscortRank = show('EscortRankView')
