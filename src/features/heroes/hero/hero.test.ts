/*
 * Drives the real hero window and its level page against the fake server: records are pushed,
 * buttons tapped, and then labels, messages and requests compared. The roster, tables, held items
 * and added spots live on from test to test; the two logs are what is emptied before each. A test
 * must therefore push the records it relies on, and put back what a later one needs.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { pass } from '#base'
import { BoneMgr, SoundHelper } from '#media'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { generalBreach, generalStar, generalStarPhase, generalUp } from '#realm/tables/heroes/generals'
import { hold, noteOpenings, said, shown } from '#said'
import { DB, setTabDatas } from '#state'
import '#features/gear/bag/bag.module'
import './hero.module'
import { STARS } from './hero.layout'
import { NewRoleCultivateView } from './hero.views'
import type { NewRoleLevelView } from './level.page'
import { gearAt, lockOf } from './places'

setTabDatas({
  factors,
  fighter,
  generalUp,
  generalBreach,
  generalStar,
  generalStarPhase,
  itemNew: { 1: { name: '银币' }, 3: { name: '经验' } },
})
// A fixed clock keeps results equal from run to run. The day count of 2 also matters to the test
// of places, where one place waits for day 3.
DB.ins.serverTimeDB = { getNowDayTime: () => 2, nowServerSecond: 0 } as typeof DB.ins.serverTimeDB
noteOpenings()
BoneMgr.ins().load = async () => undefined // nothing is drawn here
SoundHelper.getInstance()._isStopEffect = true
mvc.reg(NewRoleCultivateView)
// Enough of everything for levels to be limited by rules and not by price; the test that lowers
// item 3 sets it back at its end.
hold({ 1: 1e9, 3: 1e9, 1015: 99, 100001: 1e4 })
const { roleDB } = DB.ins
const record = { tid: 201, stars: 5, level: 1, breachLevel: 0, fightValue: 100 }
/**
 * Pids follow the order of arguments, so `put({}, {})` updates heroes 1 and 2. Fields not named
 * fall back to `record`, not to what an earlier push had set.
 */
const put = (...heroes: object[]) =>
  server.push('PARTNER_UPDATE_LIST', { partnerInfos: heroes.map((one, i) => ({ ...record, pid: i + 1, ...one })) })
const LEVEL = 'partnergeneral_PartnerGeneralLevelOrBreak'
/**
 * Cuts off the name of the request and the one character after it. What is left reads as pid, kind
 * and target level, so '1 0 6' raises hero 1 to level 6.
 */
const asked = () => server.asked.filter((one) => one.startsWith(LEVEL)).map((one) => one.slice(LEVEL.length + 1))

beforeEach(() => {
  // Both arrays are imported and shared, so they are emptied in place and not replaced.
  said.length = server.asked.length = 0
})
const open = async (pid: number) => {
  mvc.open('NewRoleCultivateView', { info: roleDB.getFighterInfo(pid)! })
  const view = await shown<NewRoleCultivateView>('NewRoleCultivateView')
  await shown('NewRoleCultivateView') // its page comes after it
  return { view, page: view.ui.mc.childAt(0) as NewRoleLevelView['ui'] }
}

test('the red button says what it does, and does just that', async () => {
  // One tap raises up to five levels but stops at a limit: from 1 to 6, but from 18 to 20 and from
  // 37 to 40. At the limit itself the button leads on: to the breakthrough at 20, to the stars at
  // 60 with four of them.
  const cases: [hero: object, label: string, what: string[]][] = [
    [{ level: 1 }, '升5级', ['1 0 6']],
    [{ level: 18 }, '升2级', ['1 0 20']],
    [{ level: 20 }, '突 破', ['NewRoleBreakView']],
    [{ level: 60, breachLevel: 3, stars: 4 }, '前往升星', ['NewRoleCultivateView']],
    [{ level: 70, breachLevel: 3 }, '升 级', ['1 0 71']],
    [{ level: 37, breachLevel: 2, stars: 3 }, '升3级', ['1 0 40']],
    [{ level: 28, breachLevel: 1 }, '升2级', ['1 0 30']],
    [{ level: 30, breachLevel: 1 }, '升 级', ['需要2个武将达到20级才能升级']],
    [{ level: 120, breachLevel: 9, stars: 6 }, '已满级', []],
  ]
  put({})
  const { view, page } = await open(1)
  for (const [hero, label, what] of cases) {
    put(hero)
    pass(200)
    // Cleared after the record was pushed and before the tap, so that what opening and pushing
    // left behind isn't counted as the button's doing.
    said.length = server.asked.length = 0
    expect(page.btnLevel.label).toBe(label)
    page.btnLevel.tap()
    expect([...said, ...asked()].filter((one) => !one.startsWith('GetReward'))).toEqual(what)
    pass(200)
  }
  view.close()
  // Closing has to forget the hero: opening the window for the same pid would otherwise skip all
  // that turning to him does.
  expect(roleDB.fighterPid).toBe(0)
})

test('a tap raises no more levels than can be paid for', async () => {
  // The price in item 3 of going from level 1 to 4. Exactly that much offers three levels, one
  // less offers two, and with nothing the label falls back to the plain one.
  const exp = [1, 2, 3].reduce((all, level) => all + generalUp[level]!.cost.find(({ id }) => id === 3)!.num, 0)
  put({ level: 1 })
  const { view, page } = await open(1)
  for (const [held, label] of [
    [exp, '升3级'],
    [exp - 1, '升2级'],
    [0, '升 级'],
  ] as const) {
    hold({ 3: held })
    mvc.send('UPDATE_NEWROLE_PARTENER_INFO')
    pass(200)
    expect(page.btnLevel.label).toBe(label)
  }
  hold({ 3: 1e9 })
  view.close()
})

test('all levels at once are offered only to whom nothing stops on the way', () => {
  const offered = () => DB.ins.newRoleDB.checkIsCanOneKeyUp(roleDB.getFighterInfo(1)!)
  put({ level: 18 })
  // Taken before the second hero exists. At level 18 he is stopped on the way when alone, and no
  // longer once another stands at 20.
  const alone = offered()
  put({ level: 18 }, { level: 20 })
  expect([alone, offered()]).toEqual([false, true])
  // Takes the second hero out again, since the roster outlives this test.
  server.push('PARTNER_REMOVE_NOTICE', { pids: [2] })
})

test('quick taps are counted, and each is sent once the one before it is answered; a refusal or a cut ends them', async () => {
  put({})
  const { view, page } = await open(1)
  const { newRoleModule } = ModuleMgr
  // Requests land here instead of going out, so the test decides when one is answered or refused.
  const sent: { target: number; refused?: () => void }[] = []
  const request = vi
    .spyOn(newRoleModule, 'requestPartnerLevelOrBreak')
    .mockImplementation((_pid, _kind, target, refused) => void sent.push({ target, refused }))
  const answer = () => newRoleModule.responsePartenrLevelOrBreak({ pid: 1, type: 0, level: sent.at(-1)!.target, fightValue: 9 })
  const targets = () => sent.map(({ target }) => target)
  // The first tap asks for level 6 and the other two wait. Each answer then sends the next from
  // the level just reached: 11, then 16.
  for (const _ of [1, 2, 3]) page.btnLevel.tap()
  expect(targets()).toEqual([6])
  answer()
  answer()
  answer()
  expect(targets()).toEqual([6, 11, 16])
  page.btnLevel.tap()
  page.btnLevel.tap()
  // The refusal also throws away the tap that waited behind the request for 20, so the answer
  // after it sends nothing more.
  sent.at(-1)!.refused?.()
  answer()
  expect(targets()).toEqual([6, 11, 16, 20])
  put({ level: 20, breachLevel: 1 })
  page.btnLevel.tap()
  put({ level: 20, breachLevel: 1 }) // the line was cut, and all records come anew
  page.btnLevel.tap()
  // Both taps ask for 25. Without the push between them the second would have waited behind the
  // first, which was never answered.
  expect(targets().slice(4)).toEqual([25, 25])
  request.mockRestore()
  view.close()
})

test('a way to grow is away only while the page that shows it again is open', async () => {
  spots.add('hero/growth/talent', {})
  spots.add(`hero/tab/${STARS}`, {})
  put({})
  const { view } = await open(1)
  const { tabs, growthList } = view.ui
  const away = [0, 1, 0].map((at) => {
    // `at && STARS` gives type 0 for 0 and the stars for 1, so the window goes from the first type
    // to the stars and back.
    tabs.selectedIndex = tabs.dataSource.indexOf(at && STARS)
    return !growthList.dataSource.some(({ id }) => id === 'talent')
  })
  expect(away).toEqual([false, true, false])
  view.close()
})

test('places open by level, stars and day, and show what he wears', () => {
  // A rule reads place, kind, amount and perhaps a day: place 1 needs level 30, place 2 five
  // stars, place 3 level 30 and day 3, and place 4 level 1, which he has.
  const slots = '[1,1,30];[2,2,5];[3,1,30,3];[4,1,1]'
  setTabDatas({ factors: { ...factors, 2714: { value: slots } } })
  put({ stars: 4 })
  const hero = roleDB.getFighterInfo(1)!
  expect([1, 2, 3, 4].map((place) => lockOf(hero, place))).toEqual(['30级解锁', '5星解锁', '30级且\n开服3天解锁', ''])
  put({ level: 30, equips: [{ key: 1, value: 7 }] })
  server.push('ADD_EQUIP_NOTICE', { equips: [{ mid: 7, itemId: 3001, quaity: 50, newStar: 2, refineLv: 3 }] })
  // `hero` was fetched before the pushes, so this also demands that the roster updates a record in
  // place. Quality 50 shows as 5.
  expect(gearAt(hero, 1)).toMatchObject({ q: 5, stars: 2, mark: '精炼+3', lock: '' })
  expect(lockOf(hero, 3)).toBe('开服3天解锁')
})

test('a breakthrough names the skill that it opens or raises', () => {
  const step = (id: number, lv: number, flv = 0) => ({ id, lv, type: 1, flv })
  setTabDatas({
    fighter: { ...fighter, 201: { ...fighter[201], skill1: [step(1, 0), step(2, 2)], skill2: [step(3, 1)], skill3: [step(4, 3, 2)] } },
  })
  // Level 1 finds the step with id 3, level 2 the one with id 2. The step at level 3 carries an
  // `flv` and isn't named, and level 4 has none; the status stays at 3.
  const told = [1, 2, 3, 4].map((breachLevel) => {
    put({ breachLevel })
    const hero = roleDB.getFighterInfo(1)!
    return [DB.ins.newRoleDB.skillOfBreach(hero, breachLevel), DB.ins.newRoleDB.getSkillStatus(hero)]
  })
  expect(told).toEqual([
    [{ id: 3, lv: 1 }, 1],
    [{ id: 2, lv: 2 }, 2],
    [undefined, 3],
    [undefined, 3],
  ])
})
