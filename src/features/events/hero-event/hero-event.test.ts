import { expect, test } from 'vitest'
import { pass } from '#base'
import type { FighterInfo } from '#features/heroes/roster/fighter-info'
import { ModuleMgr, mvc, type View } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { shown } from '#said'
import { DB, PC, setTabDatas } from '#state'
import './hero-event.module'
import { FighterZuHeType } from './hero-event.module'

const STARS = 99
const camp = { displace: [101, 102], targetCamp: [1] }
setTabDatas({
  activityControl: { 7: { mainId: 1, funcId: PC.FIGHTERACT_STAR }, 8: { mainId: 2, funcId: PC.FIGHTERACT_STAR } },
  fighterActivity: { 1: { activityName: '', fighterActivityR: 2, star: 1, login: 1 }, 2: { activityName: '', fighterTry: 1 } },
  fighterActivityLogin: { 1: { days: Object.fromEntries([1, 2, 3, 4].map((day) => [day, { award: [{ id: 5, num: day }] }])) } },
  fighterActivityTry: { 1: { fighterId: 201, star: 5, limit: 3, camp: { 1: camp } } },
  starGift: { 1: { funcId: STARS, id: {} } },
  fixedBonus: { 2: { charge: 1, free: 0, select: [], goods: [], pool: [] } },
})
let event = 7
Object.assign(DB.ins, { activityConfigDB: { getSerialId: (func: number) => (func === PC.FIGHTERACT_STAR ? event : undefined) } })
server.answer = (sender) => ({
  ...(sender.includes('Login') ? { receivedDays: [1], day: 3 } : {}),
  endTime: 999,
  buyGift: [],
  present: [],
  maxDamege: 0,
  task: [],
  giftIds: [],
  buyTimes: [],
  recruitFighters: [],
})
const db = DB.ins.fighterActStarDB

test('the event has the pages that its row names; the next one has others, and no window of the last one stays', async () => {
  DB.ins.functionIds.push(PC.FIGHTERACT_STAR)
  ModuleMgr.fighterActStarModule.takeServer()
  pass(300)
  server.push('STAR_GIFT_INFO', { funcId: STARS, fighterId: 0, list: [] })
  expect(spots.row('hero-event')).toEqual([FighterZuHeType.wish, FighterZuHeType.stars, FighterZuHeType.login])
  expect([db.zengLiInfo.map(({ state }) => state), spots.red('icon/3070')]).toEqual([['done', 'take', 'take', 'shut'], true])
  mvc.open('NewFighterActGiftView', db)
  const packs = await shown<View>('NewFighterActGiftView')
  expect(packs.isOpen).toBe(true)
  event = 8
  mvc.send('ACTIVE_INFO')
  pass(300)
  expect([spots.row('hero-event'), db.zengLiInfo, packs.isOpen]).toEqual([[FighterZuHeType.trial], [], false])
})

test('who can be exchanged: as he came, on no loan, and never for himself', () => {
  const hero = (tid: number, stars: number, more = {}) => ({ camp: 1, tab: { initialStar: 5 }, vo: { tid, stars, ...more } }) as FighterInfo
  const fit = hero(101, 5)
  DB.ins.newRoleDB.getSortCards = () => [fit, hero(101, 6), hero(102, 5, { failureTime: 9 }), hero(103, 5)]
  expect([db.getExchangeable(), db.getExchangeable(2)]).toEqual([[fit], []])
  expect(db.getTargets(fit)).toEqual({ camps: [0, 1], heroes: [102] })
})
