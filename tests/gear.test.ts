/*
 * Takes one hero through all his gear and checks at each step that the price and gain on the
 * screen match what changed on the server. Each step reads the screen first, then runs a tap
 * through `after`, which compares the player's goods and the hero's attributes before and after.
 * Prices are compared as text of icon and number, gains as sums by attribute id. The steps build
 * on each other: the axe that is combined is later worn, refined and reforged, and the pendant is
 * worn before it is recast, so their order matters.
 */
import { expect, test } from 'vitest'
import { StringUtils } from '#base'
import { ImgUrlUtil } from '#cells/img-url-util'
import type { RaiseUI } from '#cells/raise.layout'
import type { BlacksmithTab1 } from '#features/gear/divine-smith/divine-smith.views'
import type { EquipInfoView2, NewEquipChangeView } from '#features/gear/equipment/equipment.views'
import type { ForgeCombineTipsView, ForgeSubPage1, ForgeSubPage3 } from '#features/gear/forge/forge.views'
import type { PreciousStoneEmbedView } from '#features/gear/pendants/gems.views'
import type { PreciousChangeView, PreciousInfoView } from '#features/gear/pendants/pendants.views'
import type { PreciousSubPage2 } from '#features/gear/pendants/recast.views'
import { skillOf, stoneAt } from '#features/gear/star-stones/star-stones.store'
import type { GemChangeView, GemMainView } from '#features/gear/star-stones/star-stones.views'
import { ModuleMgr, mvc, type View } from '#mvc'
import { equips } from '#realm/features/gear/bag'
import { heroes } from '#realm/features/heroes/heroes'
import { gainOfGem } from '#realm/tables/gear/gemUpgrade'
import { gainOfStoneSkill, stoneOfKind } from '#realm/tables/gear/star-stones'
import { gainsOfSkills } from '#realm/tables/gear/treasureSkill'
import { AttributeUtils, DB, type GemDataVo, getStone, type Item } from '#state'
import type { AlertPanel } from '#windows/alert'
import { enterRealm, found, rest, soon } from './realm.fixture'

const COIN = 1
const LEVEL = 111
const LOCK = 3102
const SAND = 5101
const SWORD = 3001
const AXE = 3012
const BI = 5001
const AMBER = 5201
type Cost = InstanceType<typeof RaiseUI>['cost']

test('combined, worn, refined, recast, set with stones: each price and each gain on the screen is the one that the server reckons with', async () => {
  const { player, act } = await enterRealm('gear')
  const give = async (things: Record<number, number>) => {
    for (const [id, num] of Object.entries(things)) await act('give', { id, num })
  }
  await act('value', { id: LEVEL, num: 99 })
  await act('hero', { id: 201, level: 95, stars: 5 })
  await give({ [COIN]: 1e8, 1021: 999, 3101: 99, 3102: 99, 5101: 999, 5102: 99, 5104: 99, 4200: 99, 3201: 99 })
  // The hero just given is the last in the list. He is looked up anew at each call, so that no
  // reading rests on an old record.
  const { pid } = heroes({ player }).at(-1)!
  const hero = () => heroes({ player }).find((one) => one.pid === pid)!
  const view = <V>(name: string) => found(() => (mvc.getView(name)?.isOpen ? (mvc.getView(name) as V) : undefined))
  // Closes the window first, so that it opens anew with the wanted tab. Then it waits until the
  // window reports that type and has a page; without this the page of another tab might be
  // returned.
  const page = async <P extends { ui: unknown }>(name: 'NewForgeView' | 'BlacksmithMainView', type: number): Promise<P['ui']> => {
    mvc.closeView(name)
    mvc.open(name as 'NewForgeView', type)
    const window = await view<{ type: number; pages: { now?: P } }>(name)
    return found(() => (window.type === type ? window.pages.now?.ui : undefined))
  }

  // Currencies and goods in one table by id, in a new object at each call, so that an earlier
  // reading stays as it was.
  const held = () => ({ ...player.values, ...player.bag }) as Record<number, number>
  // Writes a price as the screen does, icon and shortened number, so that the server's numbers can
  // be compared with what is drawn.
  const priced = (id: number, num: number) => `${ImgUrlUtil.getMiddleItemById(id)} ${StringUtils.numberToShortString(num)}`
  const written = (ui: Cost) =>
    ([1, 2, 3] as const).flatMap((n) => (ui[`c${n}`].visible ? `${ui[`c${n}`].skin} ${ui[`n${n}`].text.split('/').at(-1)}` : []))
  const sum = (...lists: readonly Item[][]) => {
    const all: Record<number, number> = {}
    for (const { id, num } of lists.flat()) all[id] = (all[id] ?? 0) + num
    // Zeros are dropped, so that an attribute that did not change does not upset the comparison: 5
    // and -5 for id 1 with 3 for id 2 give { 2: 3 }.
    return Object.fromEntries(Object.entries(all).filter(([, num]) => num))
  }
  // The place in the array of attributes is the id of the attribute.
  const asItems = (values: readonly number[]): Item[] => values.map((num, id) => ({ id, num }))
  // Turns the signs round, so that sum(a, less(b)) is the difference of a and b.
  const less = (all: readonly Item[]) => all.map(({ id, num }) => ({ id, num: -num }))
  /** What the step has cost, and what it has made of the hero's attributes. */
  const after = async (step: () => void, done: () => boolean) => {
    await rest() // a button is deaf for a moment after each tap
    // Both are copied before the step, as the server may change its records in place.
    const [before, had] = [held(), [...hero().attributes!]]
    step()
    // `done` is asked until it holds, and its source text serves as the message if it does not.
    await soon(() => expect(done(), done.toString()).toBe(true))
    const now = held()
    // Only what has become less is a price; an id that is gone counts as 0, and goods that were
    // won are passed over.
    const paid = Object.keys(before).flatMap((id) => (before[+id]! > (now[+id] ?? 0) ? priced(+id, before[+id]! - (now[+id] ?? 0)) : []))
    // Sorted, as callers sort the prices of the screen: the order of the slots does not matter.
    return { paid: paid.sort(), gained: sum(asItems(hero().attributes!), less(asItems(had))) }
  }
  // A row without `next` falls back to its own number and so rises by 0, which `sum` drops. From
  // 100 to 120 gives 20.
  const rises = (ui: InstanceType<typeof RaiseUI>) =>
    ui.attrs.dataSource.map(({ id, num, next = num }: Item & { next?: number }) => ({ id, num: next - num }))

  // Nine swords become an axe.
  await give({ [SWORD]: 9 })
  const axe = () => equips({ player }).find(({ itemId }) => itemId === AXE)
  const combining = await page<ForgeSubPage1>('NewForgeView', 0)
  // Nine entries must have reached the page before the button can combine them all.
  await soon(() => expect(combining.list.dataSource.length).toBeGreaterThan(8))
  combining.btnAll.tap()
  const { ui: plan } = await view<ForgeCombineTipsView>('ForgeCombineTipsView')
  const prices = [plan.c1, plan.c2].flatMap(({ visible, skin }, i) => (visible ? `${skin} ${[plan.n1, plan.n2][i]!.text}` : []))
  const products = plan.list.dataSource
  const combined = await after(
    () => plan.btnGo.tap(),
    () => !!axe(),
  )
  expect([combined.paid, products.map(({ id, num }) => [id, num])]).toEqual([prices.sort(), [[AXE, 1]]])

  // It is worn and refined.
  const { mid } = axe()!
  // `axe()` reads the server's record and `piece()` the client's. After each step the test waits
  // for the client too, before it reads the screen again.
  const piece = () => DB.ins.bagDB.getEquipByMid(mid)!
  await soon(() => expect(piece()).toBeTruthy())
  const part = piece().etab!.type
  mvc.open('NewEquipChangeView', { type: 3, pid, part })
  const change = await view<NewEquipChangeView>('NewEquipChangeView')
  // Found by identity: the row must hold the very object that the bag returns.
  const row = change.ui.list.dataSource.find(({ item }) => item === piece())
  const worn = await after(
    () => row!.tap!(),
    () => axe()!.belondTo === pid,
  )
  await soon(() => expect(piece().vo!.belondTo).toBe(pid))
  mvc.open('EquipInfoView2', { itemInfo: piece(), type: 3, pid, part })
  const { ui: about } = await view<EquipInfoView2>('EquipInfoView2')
  for (const [id, num] of Object.entries(worn.gained)) expect(about.descLb.text).toContain(AttributeUtils.oneToStr({ id: +id, num }))

  const refining = await page<ForgeSubPage3>('NewForgeView', 1)
  // The piece to refine is set directly, and the event after it tells the page.
  ModuleMgr.newForgeModule.refining = mid
  mvc.send('BAG_UPDATE_EQUIP')
  for (const level of [1, 2, 3]) {
    await soon(() => expect(refining.attrLb.text).toBe(`精炼${level - 1} → ${level}`))
    // Read before the tap, since the page moves on to the next level. `cells` remembers how many
    // attributes had been rolled.
    const [costs, rows, cells] = [written(refining.raise.cost), rises(refining.raise), piece().rolled.length]
    const refined = await after(
      () => refining.raise.upBtn.tap(),
      () => axe()!.refineLv === level,
    )
    await soon(() => expect(piece().vo!.refineLv).toBe(level))
    // A level may also roll new attributes: with one before and two after, slice(1) adds just the
    // new one to the gain.
    expect(refined).toEqual({ paid: costs.sort(), gained: sum(rows, piece().rolled.slice(cells)) })
  }
  refining.tabBtn.selectedIndex = 1
  refining.e1.imgLock.tap()
  // The lock adds a second cost, so the price has to be read after its box appears.
  await soon(() => expect(refining.costBox2.visible).toBe(true))
  const { rolled: before, vo: record } = piece()
  const price = [refining.costBox, refining.costBox2].flatMap(written)
  const reforged = await after(
    () => refining.btnGo.tap(),
    () => player.bag[LOCK]! < 99,
  )
  // The client puts a new record in place of the old one; until then `piece()` would still show
  // the former rolls.
  await soon(() => expect(piece().vo !== record).toBe(true))
  expect(reforged).toEqual({ paid: price.sort(), gained: sum(piece().rolled, less(before)) })

  // A pendant is worn, recast and refined; a gem stands beside it.
  await give({ [BI]: 1 })
  const { treasureId } = (await found(() => DB.ins.bagDB.getAllPrecious().find(({ itemId }) => itemId === BI)))!.vo!
  const pendant = () => DB.ins.bagDB.getPreciousByMid(treasureId)!
  // What the skills of the pendant give is reckoned apart, as the attribute lines alone do not
  // make up the whole gain.
  const skills = () => gainsOfSkills(pendant().vo!.skill.map(({ value }) => value))
  mvc.open('PreciousChangeView', { type: 3, pid, part: 5 })
  const { ui: pendants } = await view<PreciousChangeView>('PreciousChangeView')
  const pendantWorn = await after(
    () => pendants.list.dataSource.find(({ name }) => name === pendant().name)!.tap!(),
    () => hero().treasure?.[0]?.value === treasureId,
  )
  mvc.open('PreciousInfoView', { itemInfo: pendant(), type: 3, pid, part: 5 })
  const { ui: aboutPendant } = await view<PreciousInfoView>('PreciousInfoView')
  type Lines = (typeof aboutPendant)['attrList']['dataSource']
  const valuesOf = (lines: Lines): Item[] => lines.flatMap(({ attr }) => (attr ? { id: attr.id, num: attr.num } : []))
  expect(pendantWorn).toEqual({ paid: [], gained: sum(valuesOf(aboutPendant.attrList.dataSource), skills()) })

  // The pendant is named before the page opens, and the page counts as ready once it lists three
  // attributes.
  const bench = async (type: number) => {
    DB.ins.preciousDB.jumpInfo = treasureId
    const ui = await page<PreciousSubPage2>('NewForgeView', type)
    await soon(() => expect(ui.attrList1.dataSource).toHaveLength(3))
    return ui
  }
  const recasting = await bench(11)
  const recastPrice = written(recasting.costBox)
  const recast = await after(
    () => recasting.btnGo.tap(),
    () => player.bag[SAND]! < 999,
  )
  // A recast costs at once but changes nothing on the hero until it is saved.
  expect(recast).toEqual({ paid: recastPrice.sort(), gained: {} })
  await soon(() => expect(recasting.btnSave.visible).toBe(true))
  // Read before saving: the old lines, the offered ones and what the old skills gave.
  const [former, next, known] = [valuesOf(recasting.attrList1.dataSource), valuesOf(recasting.attrList2.dataSource), skills()]
  recasting.btnSave.tap()
  const { container: questions } = await view<View>('alertView')
  // The save button just raises a question; the tap on its second button does the saving, so that
  // is the step to measure.
  const kept = await after(
    () => (questions!.childAt(0) as AlertPanel)._mainView!.btn2.tap(),
    () => !recasting.btnSave.visible,
  )
  // `skills()` is asked again here, after saving, so new minus known is the change that the skills
  // make.
  expect(kept).toEqual({ paid: [], gained: sum(next, less(former), skills(), less(known)) })
  const refiningPendant = await bench(12)
  const refinePrice = written(refiningPendant.costBox)
  const [plain, better] = [valuesOf(refiningPendant.attrList1.dataSource), valuesOf(refiningPendant.attrList2.dataSource)]
  const pendantRefined = await after(
    () => refiningPendant.btnGo.tap(),
    () => pendant().vo!.refine === 1,
  )
  expect(pendantRefined).toEqual({ paid: refinePrice.sort(), gained: sum(better, less(plain)) })

  await give({ [AMBER]: 1 })
  mvc.open('PreciousStoneEmbedView', { pid, part: 7 })
  const { ui: gems } = await view<PreciousStoneEmbedView>('PreciousStoneEmbedView')
  await soon(() => expect(gems.list.dataSource[0]!.id).toBe(AMBER))
  // The gem leaves the bag as well, so one of it belongs to the price.
  const gemPrice = [...gems.cost.dataSource.map(({ item = 0, num }) => priced(item, num)), priced(AMBER, 1)]
  const inlaid = await after(
    () => gems.btnUp.tap(),
    () => hero().gemItemIds?.[0]?.value === AMBER,
  )
  expect(inlaid).toEqual({ paid: gemPrice.sort(), gained: sum([gainOfGem(AMBER)!]) })

  // Stones open places, which two of them fill: that makes a skill.
  await give({ [stoneOfKind(1, 2)]: 1, [stoneOfKind(2, 3)]: 1 })
  mvc.open('GemMainView', pid)
  const { ui: stones } = await view<GemMainView>('GemMainView')
  for (const level of [1, 2]) {
    await soon(() => expect(stones.levelLb.text).toBe(`等级：${level - 1}/20`))
    const [costs, rows] = [written(stones.raise.cost), rises(stones.raise)]
    const risen = await after(
      () => stones.raise.upBtn.tap(),
      () => hero().stoneLv === level,
    )
    expect(risen).toEqual({ paid: costs.sort(), gained: sum(rows) })
  }
  for (const place of [1, 2]) {
    mvc.open('GemChangeView', { pid, place })
    const { ui: choice } = await view<GemChangeView>('GemChangeView')
    await soon(() => expect(choice.list.dataSource.length).toBeGreaterThan(0))
    const [{ item, lines, tap }] = choice.list.dataSource as [{ item: GemDataVo; lines: string[]; tap: () => void }]
    const put = await after(tap, () => !!hero().stones?.[place - 1]?.value)
    // The window must be gone before the next place is opened, or `view` would find the old one
    // still open.
    await soon(() => expect(mvc.getView('GemChangeView')?.isOpen).toBeFalsy())
    // The second stone completes the pair, so its gain includes the skill that both make; the
    // first brings its own attributes alone.
    const skill = place === 2 ? gainOfStoneSkill(skillOf(stoneAt(DB.ins.roleDB.getFighterInfo(pid)!, 1), item)!.id) : []
    expect(put).toEqual({ paid: [], gained: sum(getStone(item.itemId)!.attr, skill) })
    expect(lines[0]).toBe(AttributeUtils.attributeToString(getStone(item.itemId)!.attr))
  }

  // A master makes all of them stronger.
  const masters = await page<BlacksmithTab1>('BlacksmithMainView', 0)
  await soon(() => expect(masters.raise.attrs.dataSource).toBeTruthy())
  for (let step = 0; step < 6; step++) {
    // A function, because the rows are read before the step and again after it; the difference is
    // the expected gain.
    const given = () => masters.raise.attrs.dataSource.map(({ id, num }) => ({ id, num }))
    const [costs, now, rate] = [written(masters.raise.cost), given(), masters.rateLb.text]
    const forged = await after(
      () => masters.raise.upBtn.tap(),
      () => masters.rateLb.text !== rate,
    )
    expect(forged).toEqual({ paid: costs.sort(), gained: sum(given(), less(now)) })
  }
})
