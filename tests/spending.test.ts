/*
 * Plays hundreds of rounds against the buttons that spend or change heroes. Each round shuffles
 * the roster on the server and pushes it to the client, lets one of the ways choose heroes through
 * the real windows, and presses the button. Before the press, the server's state and the chosen
 * heroes are noted; afterwards those who are gone are compared with them. Some rounds first let
 * the same press be refused or cut off, which must leave state and choice as they were.
 */
import { expect, test } from 'vitest'
import { pass } from '#base'
import { BattleType } from '#battle/battle-type'
import type { Display } from '#engine/display'
import type { TotemsView } from '#features/gear/totems/totems.views'
import type { TongquetaiDisplaceSelecteView, TongquetaiDisplaceView } from '#features/heroes/hub/exchange.views'
import type { TongquetaiMainView } from '#features/heroes/hub/hub.views'
import type { TongquetaiAlert, TongquetaiReliveView, TongquetaiXianJiView } from '#features/heroes/hub/return.views'
import type { TongquetaiOneKeyView, TongquetaiStarView } from '#features/heroes/hub/star.views'
import type { QuenchingMainView } from '#features/heroes/quenching/quenching.views'
import type { FighterInfo } from '#features/heroes/roster/fighter-info'
import { getGeneralStarPhase } from '#features/heroes/roster/heroes.tables'
import type { NewRoleStarSecondActiveView, NewRoleStarView } from '#features/heroes/star-up/star-up.views'
import type { FighterSwitchMainView } from '#features/heroes/transformation/transformation.views'
import type { FighterSoulMainView, FighterSoulSelectView } from '#features/heroes/war-soul/war-soul.views'
import { ModuleMgr, mvc } from '#mvc'
import type { Views } from '#names'
import { spots } from '#play'
import { rng } from '#realm/art/random'
import { heroes } from '#realm/features/heroes/heroes'
import { clock } from '#realm/server/clock'
import { LEVEL, lines, turn } from '#realm/server/play'
import { switches } from '#realm/server/switches'
import { errors } from '#realm/tables/error'
import { KIND } from '#realm/tables/itemNew'
import { DB } from '#state/db'
import type { HeroPickWin } from '#windows/hero-pick'
import type { Candidate } from '#windows/hero-pick.layout'
import { enterRealm, found, mainTeam, openWindow, sayYes, soon, tapRow, windowOf } from './realm.fixture'

interface Finger {
  tap(): void
}
/**
 * Climbs through the parents, because a visible button inside a hidden box can't be tapped. The
 * null above the topmost parent counts as seen and ends the climb.
 */
const isSeen = (one: Display | null): boolean => !one || (one.visible && isSeen(one.parent as Display | null))
/** What a feature has been made ready for: if all goes well, it spends heroes. */
interface Offer {
  press: () => unknown
  /**
   * Asked once before the press and again after a refusal, so it has to read the present choice
   * and not a stored one.
   */
  chosen: () => number[]
  /** He is made stronger, and stays. */
  raised?: number
}
/**
 * 701 has a part of its own in the shuffle: it is the one that gets linked to a partner.
 */
const TIDS = [201, 204, 206, 205, 101, 102, 104, 301, 701]
const MANY = 40
/** Two thousand go well, too, but take minutes. */
const ROSTERS = 330
const THINGS = [2, 10, 12, 1012, 1013, 1014, 1015, 1021]
/** Requests that take heroes. */
const SPENDING = [
  'PARTNER_GENERAL_STAR_UP',
  'PARTNER_GENERAL_STAR_UP_SECOND_STAGE',
  'PARTNER_GENERAL_COMPOUND',
  'PARTNER_GENERAL_RETURN',
  'PARTNER_GENERAL_DISPLACE',
  'REFINE_UP',
  'PARTNER_GENERAL_ACTIVE_SOUL',
  'PARTNER_GENERAL_SOUL_STAR_UP',
  'TOTEM_BREAK',
  'PARTNER_GENERAL_TRANSFORM',
  'PARTNER_GENERAL_TRANSFORM_CONFIRM',
]

test('whatever the roster, no button spends a hero who is kept, and a refusal or a cut changes nothing', async () => {
  const { player, act } = await enterRealm('spending', true)
  const chance = rng('spending')
  // Gives 1 or 0 and not a boolean, since the result is multiplied and written into fields of the
  // heroes.
  const one = (share: number) => Number(chance.range(0, 1) < share)
  const below = (most: number) => Math.floor(chance.range(0, most))
  // Gives undefined for an empty list, which tapRow takes as a tap on nothing.
  const any = <T>(all: readonly T[]) => all[below(all.length)]
  await act('value', { id: LEVEL, num: 99 })
  pass(10_000) // whatever has opened asks for its state, which may bring things of the day
  const refused: number[] = []
  DB.ins.otherDB.refused = (id) => void refused.push(id)
  sayYes()

  /** Everybody is somebody else, as is what the bag holds. */
  const shuffle = () => {
    turn(player, (me) => {
      const all = heroes(me)
      // Rounds use heroes up, so the roster is filled to 40 again before it is mixed.
      if (all.length < MANY) me.give([{ type: KIND.hero, id: TIDS[0]!, num: MANY - all.length, extra: 5 }])
      const first = any(TIDS)!
      for (const hero of all) {
        const isRaised = hero === all[0] || one(0.2)
        // Overwrites whatever the last round left behind. About a third share one tid and most
        // have 4 or 5 stars, so that costs asking for the same hero can be met. Each reason to be
        // kept falls on 6 or 8 heroes in a hundred, which mixes kept ones among those who may be
        // spent.
        Object.assign(hero, {
          tid: one(0.3) ? first : any(TIDS),
          stars: any([4, 4, 4, 4, 5, 5, 5, 5, 7, 9, 10]),
          star2: [],
          level: any([1, 1, 1, 60]),
          lock: one(0.08),
          linkPid: 0,
          resonance: one(0.08),
          failureTime: one(0.08) * (clock.second() + 1e6),
          potentialData: { id: 1, star: 0, hp: 9 * one(0.08), atk: 0, def: 0, skills: [] },
          treasureSkills: one(0.06) ? [{ key: 1, value: 1, valueStr: '' }] : [],
          ...(isRaised && one(0.5) ? { soulBranch: 1, soulLevel: 12, soulStar: 2 } : { soulBranch: 0, soulLevel: 0, soulStar: 0 }),
          skillRefine: isRaised ? [1, 2, 3, 4].map((key) => ({ key, value: 1, valueStr: '4' })) : [],
        })
      }
      // The first hero is the one that the ways try to raise, so he gets the shared tid and a high
      // level.
      Object.assign(all[0]!, { tid: first, level: 120, stars: any([4, 7, 9, 10]) })
      // The link is written on both sides and the stars are made equal; both heroes then count as
      // kept. Without a 701 or a partner for it there is no link in this round.
      const [spirit, partner] = [all.find(({ tid }) => tid === 701), all.findLast(({ tid }) => tid !== 701)]
      if (spirit && partner) Object.assign(spirit, { linkPid: partner.pid, stars: partner.stars })
      if (spirit && partner) partner.linkPid = spirit.pid
      const team = mainTeam(player)
      // Four places in ten get some hero's pid; for the others the product is 0, an empty place.
      team.list = team.list.map(() => one(0.4) * any(all)!.pid)
      me.player.own.totems = Object.fromEntries([1, 2, 3].map((camp) => [camp, { camp, level: 40, num: 0, breakThrough: 1 + below(3) }]))
      // Ids below 50 live among the player's values, the others in the bag. Each is a million, or
      // now and then 0, so that a lack of things is tried as well.
      for (const id of THINGS) (id < 50 ? me.player.values : me.player.bag)[id] = 1e6 * (1 - one(0.06))
      // The roster and the lineup were changed by hand on the server, so the client has to be
      // told, or it would choose from the roster of the round before.
      me.push('PARTNER_BASE_BO', { partnerInfos: all })
      me.push('LINEUP_INFO', { all: [{ type: BattleType.MAIN_INS_FIGHT, lineups: [team as never] }] })
    })
    ModuleMgr.totemsModule.requestTotemsInfos()
  }

  const opened = new Set<keyof Views>()
  mvc.on('View_onOpen', ({ target }) => void opened.add(target.name as keyof Views))
  /** A page of a window with tabs. */
  const page = async <P extends { ui: object }>(
    name: 'TongquetaiMainView' | 'NewRoleCultivateView' | 'NewRoleMainView',
    param: unknown,
  ) => {
    const { mc } = await openWindow<TongquetaiMainView>(name, param)
    if (!mc.childAt(0)) await found(() => mc.childAt(0))
    pass(33)
    return mc.childAt(0) as unknown as P['ui']
  }
  type Places = { picks: { of(slot: number): { vo: { pid: number } }[] }; slot: number }[]
  // Asks the picks for each slot at the time of the call, so a choice made or dropped later shows
  // up here.
  const pidsOf = (places: Places) => places.flatMap(({ picks, slot }) => picks.of(slot).map(({ vo }) => vo.pid))
  /** Heroes are chosen for each place: by hand, by the button, or both. */
  const choose = async (slots: readonly Finger[], picker: keyof Views) => {
    const places: Places = []
    for (const slot of slots) {
      slot.tap()
      if (!mvc.getView(picker)?.isOpen) continue // a thing, of which it was told more
      const { list, addBtn } = (await windowOf<HeroPickWin>(picker)) as HeroPickWin['ui']
      // Copies the window's parameters, so that the place stays known once the picker is closed or
      // opened for the next slot. The picks themselves are shared, not copied.
      places.push({ ...(mvc.getView(picker) as unknown as HeroPickWin).param })
      for (let i = below(4); i > 0; i--) tapRow(list, any(list.dataSource.filter(({ hero }) => hero)))
      // Nine times in ten the button fills up what up to three taps by hand have left open;
      // otherwise the choice may stay incomplete.
      if (!one(0.1)) addBtn?.tap()
      DB.ins.newRoleDB.closeAllFighterSelectView() // as a question does that leads to where a hero is freed
      expect(mvc.getView(picker)?.isOpen, picker).toBeFalsy()
    }
    pass(133)
    return places
  }
  const spends = (places: Places, go: Finger & Display, raised?: number): Offer => ({
    // A button that can't be seen is not pressed. Such a round goes on and has to leave everything
    // as it is.
    press: () => void (isSeen(go) && go.tap()),
    raised,
    chosen: () => pidsOf(places),
  })
  /** What is done after one more question in a window. */
  const after = (btnOk: Finger, cells: { dataSource: readonly Candidate[] }, isSpent: boolean): Offer => ({
    async press() {
      btnOk.tap()
      // With nobody selected there is no question to wait for, and the press ends with the first
      // button.
      if (cells.dataSource.some(({ selected }) => selected))
        (await windowOf<TongquetaiAlert>(isSpent ? 'TongquetaiAlert' : 'TongquetaiBackAlert')).btnOk.tap()
    },
    // Where heroes are given back and not spent, nobody is named, so the comparison of chosen and
    // gone is skipped, while the check on kept heroes still holds.
    chosen: () => cells.dataSource.flatMap(({ hero, selected }) => (hero && selected && isSpent ? hero.vo.pid : [])),
  })

  // Each way opens its window, chooses, and returns an offer that is ready to press, or undefined
  // where this roster offers nothing to do. Leaving early is normal, since a later round brings
  // another roster.
  const ways: Record<string, (hero: FighterInfo) => Promise<Offer | undefined>> = {
    async star(hero) {
      const ui = await page<NewRoleStarView>('NewRoleCultivateView', { info: hero, index: 2 })
      if (!ui.contentBox.visible) return
      return spends(await choose(ui.contentBox.dataSource, 'NewRoleStarSelectView'), ui.starBtn, hero.vo.pid)
    },
    async step(hero) {
      const step = 1 + below(4)
      const subTab = getGeneralStarPhase(DB.ins.newRoleDB.getStarLib2(hero.vo.tid, hero.vo.stars))?.step[step]
      // The step is drawn from 1 to 4 and may not exist for this hero and his stars. One with a
      // failureTime is passed over too.
      if (!subTab || hero.vo.failureTime) return
      const ui = await openWindow<NewRoleStarSecondActiveView>('NewRoleStarSecondActiveView', { info: hero, step, subTab })
      return spends(await choose(ui.contentBox.dataSource, 'NewRoleStarSelectView'), ui.okBtn, hero.vo.pid)
    },
    async terrace(hero) {
      const ui = await page<TongquetaiStarView>('TongquetaiMainView', 1)
      tapRow(
        ui.cellList,
        ui.cellList.dataSource.find((cell) => cell.hero === hero),
      )
      // How many places there are depends on the hero tapped before, so the hidden ones are left
      // out after that tap.
      const slots = [ui.cost0, ui.cost1, ui.cost2].filter(({ visible }) => visible)
      return spends(await choose(slots, 'TongquetaiSelectView'), ui.btnOK)
    },
    async batch() {
      const { list1, btnOK } = await openWindow<TongquetaiOneKeyView>('TongquetaiOneKeyView', 0)
      // This window chooses by itself: each row of list1 brings the heroes it would spend.
      return { press: () => btnOK.tap(), chosen: () => list1.dataSource.flatMap(({ spent }) => spent.map(({ vo }) => vo.pid)) }
    },
    async dismissal() {
      const { btnAll, btnOk, cellList } = await page<TongquetaiXianJiView>('TongquetaiMainView', 2)
      if (one(0.3)) btnAll.tap()
      for (let i = below(6); i > 0; i--) tapRow(cellList, any(cellList.dataSource))
      return after(btnOk, cellList, true)
    },
    async rebirth() {
      const { btnOk, cellList } = await page<TongquetaiReliveView>('TongquetaiMainView', any([3, 4]))
      for (let i = 3; i > 0; i--) tapRow(cellList, any(cellList.dataSource))
      return after(btnOk, cellList, false)
    },
    async displacement(hero) {
      const ui = await page<TongquetaiDisplaceView>('TongquetaiMainView', 5)
      tapRow(
        ui.cellList,
        ui.cellList.dataSource.find((cell) => cell.hero === hero),
      )
      ui.costItem.tap()
      if (!mvc.getView('TongquetaiDisplaceSelecteView')?.isOpen) return
      const { list } = await windowOf<TongquetaiDisplaceSelecteView>('TongquetaiDisplaceSelecteView')
      for (let i = 4; i > 0; i--) tapRow(list, any(list.dataSource.filter(({ hero }) => hero)))
      // The picks are fetched before the window closes and then wrapped as a single place with
      // slot 0, the shape that pidsOf reads.
      const { picks } = (mvc.getView('TongquetaiDisplaceSelecteView') as unknown as TongquetaiDisplaceSelecteView).param
      mvc.closeView('TongquetaiDisplaceSelecteView')
      pass(133)
      return spends([{ picks, slot: 0 }], ui.btnOK)
    },
    async quenching(hero) {
      spots.open('hero/growth/quenching', hero)
      // Ends the round here if level or stars don't suffice, before the wait for the window
      // begins.
      if (!DB.ins.newRoleDB.checkQcParas(hero.vo.level, hero.vo.stars)) return
      const ui = await windowOf<QuenchingMainView>('QuenchingMainView')
      if (!ui.contentBox.visible) return
      return spends(await choose(ui.contentBox.dataSource, 'QuenchingSelectView'), ui.goBtn, hero.vo.pid)
    },
    async soul(hero) {
      spots.open('hero/growth/soul', hero)
      const main = await windowOf<FighterSoulMainView>('FighterSoulMainView')
      // Without the paper box the tap on the cell may open the window for a first soul. The cost
      // list and the button are then taken from that window, otherwise from the main one.
      if (!main.paperBox.visible) main.mainCell.tap()
      const isNew = mvc.getView('FighterSoulSelectView')?.isOpen
      if (!main.paperBox.visible && !isNew) return
      const { costList, btnOK } = isNew ? await windowOf<FighterSoulSelectView>('FighterSoulSelectView') : main
      return spends(await choose(costList.dataSource, 'FighterSoulMaterialSelectView'), btnOK, hero.vo.pid)
    },
    async totem() {
      const ui = await page<TotemsView>('NewRoleMainView', { type: 4 })
      tapRow(ui.campList, any(ui.campList.dataSource))
      ui.stepTab.tap()
      pass(33)
      if (!ui.stepBox.visible) return
      return spends(await choose(ui.costListStep.dataSource, 'TotemsSelectView'), ui.stepBtn)
    },
    async transformation() {
      const ui = await openWindow<FighterSwitchMainView>('FighterSwitchMainView')
      for (let i = 4; i > 0; i--) tapRow(ui.cellList, any(ui.cellList.dataSource))
      // The change itself is asked for while the offer is being prepared. The press that is tested
      // is the saving of its result, and it is there to press if the waiting box has appeared.
      ui.btnSwitch.tap()
      pass(133)
      return ui.waitBox.visible ? { press: () => ui.btnSave.tap(), chosen: () => [DB.ins.fighterSwitchDB.usedFighterId] } : undefined
    },
  }

  const spent: Record<string, number> = {}
  /** They come by themselves: orders of the war, dice of an event. */
  const given = { 240001: 0, 240002: 0, 470001: 0, 470002: 0 }
  // The whole of what the server holds for him in heroes, bag and values, as one string to
  // compare. Things that arrive by themselves are set to 0 here, or they would look like a change.
  const state = () => JSON.stringify([heroes({ player }), { ...player.bag, ...given }, player.values])
  const names = Object.keys(ways)
  /** Some find what they need only now and then: they go on until they have spent somebody. */
  const waiting = () => names.filter((name) => !spent[name])
  // Eleven ways take turns through the first 330 rounds, 30 each. After that, those that have
  // changed nothing yet go on alone, up to round 990 at most.
  for (let round = 0; round < ROSTERS || (round < 3 * ROSTERS && waiting().length); round++) {
    const some = round < ROSTERS ? names : waiting()
    const name = some[round % some.length]!
    shuffle()
    // A copy, since the server's heroes change with the press and the check needs them as they
    // were before it.
    const all = structuredClone(heroes({ player }))
    const { list } = mainTeam(player)
    // One reason is enough to be kept: a lock, a link, a failureTime, resonance, potential, a
    // treasure's skill, or a place in the main lineup.
    const kept = all.filter(
      ({ pid, lock, linkPid, failureTime, resonance, potentialData, treasureSkills }) =>
        lock || linkPid || failureTime || resonance || potentialData?.hp || treasureSkills?.length || list.includes(pid),
    )
    const hero = DB.ins.roleDB.getFighterInfo(all[0]!.pid)!
    const offer = await ways[name]!(hero)
    if (offer) {
      const { press, chosen, raised = 0 } = offer
      const about = `${name}, round ${round}`
      // Taken after the way has done its choosing, so that what the preparation changed isn't
      // blamed on the press.
      const [before, picked] = [state(), chosen()]
      const go = async () => {
        await press()
        pass(name === 'quenching' ? 1200 : 150) // there it flares up first
      }
      const isLost = one(0.02)
      if (isLost || one(0.3)) {
        // The same switch serves both cases: with an error code the server refuses the request,
        // and with 0 the line is dropped afterwards. Either way the press must have no effect.
        for (const message of SPENDING) switches.refused.set(message, isLost ? 0 : errors.hero.code)
        await go()
        switches.refused.clear()
        pass(600) // a button doesn't hear two taps at once
        if (isLost) {
          lines.get(player.id)!.drop()
          await soon(() => expect(lines.has(player.id)).toBe(true)) // it comes back by itself
        }
        // These refusals were provoked, so they are forgotten before the real press, after which a
        // single one fails the test.
        refused.length = 0
        // The choice must have outlived the failure, since the same offer is pressed again just
        // below.
        expect([chosen(), state() === before], about).toEqual([picked, true])
      }
      await go()
      const now = heroes({ player })
      const gone = all.filter(({ pid }) => !now.some((one) => one.pid === pid)).map(({ pid }) => pid)
      expect(refused, `${about}: asked for what the server refuses`).toEqual([])
      expect(
        kept.filter(({ pid }) => gone.includes(pid)),
        about,
      ).toEqual([])
      // For a way that raises nobody this is 0, which is no hero's pid.
      expect(gone.includes(raised), about).toBe(false)
      // If anybody is gone, it must be exactly those who were chosen. Nobody gone is allowed, for
      // the button may have been hidden or something may have been lacking.
      if (gone.length && picked.length) expect(gone.sort(), about).toEqual(picked.sort())
      // Counts rounds that changed anything, so a way that spends no hero, such as rebirth, can be
      // satisfied too.
      if (state() !== before) spent[name] = (spent[name] ?? 0) + 1
    }
    // Closes what this round has opened, so that the next one doesn't find a window with the old
    // roster in it.
    for (const view of opened) if (mvc.getView(view)?.isOpen) mvc.closeView(view)
    opened.clear()
  }
  expect(Object.keys(spent).sort(), 'else it has shown nothing').toEqual(names.sort())
})
