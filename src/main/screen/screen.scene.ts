import { functionIcon } from '#realm/tables/functionIcon'
import { expLeader } from '#realm/tables/main/expLeader'
import '#realm/tables/events/hoardReward'
import { App, pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { type Spot, spots } from '#play'
import { functionOpen } from '#realm/tables/functionOpen'
import { mainIns } from '#realm/tables/main/mainIns'
import { practice, practice2, trialMain } from '#realm/tables/main/practice'
import { task } from '#realm/tables/task'
import { items, sampleRows } from '#samples'
import { set } from '#set'
import { DB, PC } from '#state'
import '#main/campaign/campaign.store'
import { SceneHelp } from '#main/scene/scene-help'
import '#main/tasks/stage-rewards.module'
import '#battle/battle.module'
import { MainCityView } from './city.views'
import * as hubs from './hubs.views'
import * as offers from './offers'
import * as rise from './rise'
import './screen.module'

// The module registers these names with `mvc.later`, whose import cannot be finished within one
// call. A scene asks for the view's container right after `mvc.open`, so the classes have to be
// there already.
mvc.reg(MainCityView, rise.LevelUpAlert, ...Object.values(offers), ...Object.values(hubs))
sampleRows({ functionIcon, functionOpen, mainIns, practice, practice2, task, trialMain })
// Factor 88 is a flat list in groups of three: a function, the end of a `stopTip_json` picture's
// name and a number. The three rows of `expLeader` speak of the levels 67, 68 and 70, so for a
// rise from 66 to 68 two lie within it and one is still ahead.
sampleRows({
  privilegeGift: { 4: { chargeId: 7, reward: items.slice(0, 4) } },
  factors: { 88: { value: `${PC.BAG_ID},T_001,3,${PC.TASK},T_002,3,${PC.MISSION},T_003,3,${PC.RECHARGE_ID},T_004,4` } },
  expLeader: {
    66: { ...expLeader[66], info: ['rice', '封地', '自己的封地：养马铸兵，探寻珍宝。', '67级开启'] },
    67: { ...expLeader[67], info: ['banner', '副将', '每位武将都可带上一名副将，共享其一身本领，再上沙场。', '68级开启'] },
    68: { ...expLeader[68], info: ['flame', '神兽入侵', '合力击退来犯的神兽，夺取稀有的灵石与兽魂，越早到场奖励越多', '主公70级开启'] },
  },
})
/**
 * Rows whose id is a multiple of four are left out, so their functions are not among those given a
 * row below.
 */
const gathered = [...Object.values(practice), ...Object.values(practice2)].filter(({ id }) => id % 4).map(({ funs }) => funs)
sampleRows({
  functionOpen: Object.fromEntries(
    [...gathered, 51601, 180001, 301001, PC.ARTIFACT, PC.RESONANCE, 57101].map((func) => [func, { name: '' }]),
  ),
})
for (const name of ['three-kingdoms', 'artifact', 'beauty', 'affair']) spots.standIn(`mansion/${name}`, { open: () => {} })
// The three lines differ: 1 has a red dot and a corner, 2 has both with a note of two lines and is
// under way, and 3 is merely under way.
for (const id of [1, 2, 3])
  spots.standIn(`trial/${id}`, {
    func: practice[id]!.funs,
    red: () => id < 3,
    note: () => (id === 2 ? '今日开启：魏\n层数：999层' : ''),
    corner: () => (id < 3 ? '双倍' : ''),
    underWay: () => id > 1,
  })
// Any request gets an empty answer, so the state has to be filled by hand below.
server.answer = () => ({})
set(DB.ins.playerInfo, { name: '桃园结义大将军', level: 68, vip: 12, fightValue: 128_650_000, head: 'sex:1' })
set(DB.ins, { coin: 86_234_567, ccy: 3280 })
DB.ins.taskDB.setInfo({ ...DB.ins.taskDB.taskInfo.data!, id: 1, guideId: 0, chapter: 30101, nextMainInsId: 30102 })
DB.ins.taskDB.passRewardInfo = []
const latest = { channel: '私聊', text: '桃园结义大将军：今晚军团战，主公可别忘了带上粮草' }
// This replaces the whole `chatDB`. A view that reads a further member of it needs that member
// here, too.
Object.assign(DB.ins, { chatDB: { unRead: { 3: 120 }, getLatest: () => latest, chatRed: () => false } })

/** Every building is open, and everything that an old player has. */
const NAMES = 'tower tongquetai epic arena shogun forge recruit wander shop steward road'
// Red dots fall on the indexes 2, 5 and 8: `epic`, `forge` and `shop`.
for (const [i, name] of NAMES.split(' ').entries())
  spots.standIn(`city/${name}`, { open: () => {}, red: () => i % 3 === 2, rate: () => [4999, 5000] })
for (const name of ['vip', 'road', 'coin', 'settings', 'chat']) spots.standIn(`top/${name}`, { open: () => {} })
/**
 * Six entrances may sit in seats 1 and 2 and fill the city's top row. The last 5 times 14 have
 * seat 20 alone and wait behind the plus. Their ids step by 20 a page, from 5000 to 5093, so pages
 * of 14 cannot collide.
 */
const icons: [id: number, name: string, icon: string, seat: number[]][] = [
  [630, '月卡', 'jade-wealth', [1, 2, 20]],
  [26, '日充', 'ingot-wealth', [1, 2, 20]],
  [295, '转盘', 'wheel-feast', [1, 2, 20]],
  [537, '礼包', 'chest-wealth', [1, 2, 20]],
  [534, '战令', 'tally-wealth', [1, 2, 20]],
  [290, '冲榜', 'medal-war', [1, 2, 20]],
  [33, '邮件', 'letter-people', [3, 5]],
  [702, '好友', 'cups-people', [3]],
  [35, '排行', 'crown-people', [3]],
  [546, '超值', 'packet-wealth', [3]],
  [146, '签到', 'calendar-feast', [8]],
  [531, '福利', 'packet-wealth', [8]],
  [522, '差遣', 'horse-land', [8]],
  ...Array.from({ length: 5 }, (_, page) => page).flatMap((page) =>
    [
      'sword-war',
      'banner-people',
      'coin-wealth',
      'star-feast',
      'slips-people',
      'gourd-wealth',
      'jade-wealth',
      'duel-war',
      'target-war',
      'book-people',
      'helmet-people',
      'lotus-feast',
      'brush-feast',
      'cart-wealth',
    ].map((icon, i): [number, string, string, number[]] => [5000 + 20 * page + i, ['试锋', '招贤', '基金', '连登'][i % 4]!, icon, [20]]),
  ),
]
/**
 * An object lists whole-number keys in ascending order, whatever order they were added in, so
 * `sort` is what keeps the order of `icons`.
 */
const rows = Object.fromEntries(
  icons.map(([id, name, icon, seat], sort) => [
    id,
    { id, functionId: 0, displayLevel: 1, seat, sort: sort + 3, effect: Number(id === 290), name, icon },
  ]),
)
sampleRows({ functionIcon: rows })
/** What an entrance may say of its feature. */
const signs: Record<number, Partial<Spot>> = {
  290: { end: () => DB.ins.serverTimeDB.nowServerSecond + 359_999 },
  295: { corner: () => '特惠' },
  522: { rate: () => [999, 999] },
  33: { count: () => 128, red: () => true },
  146: { bubble: () => '今日签到有双倍好礼' },
}
// Here `i` counts the ids in ascending order, 26, 33, 35 and so on, not as `icons` lists them.
// `signs` is spread last and so wins over the general `red`.
for (const [i, id] of Object.keys(rows).entries())
  spots.standIn(`icon/${id}`, { red: () => i % 4 === 1, open: () => {}, ...signs[Number(id)] })

/**
 * Hour and fold are set before the tab opens, because the city draws itself from them. The
 * container returned belongs to the bars, whichever tab is chosen.
 */
const open = (tab: number, hour = 12) => {
  // The fixed day makes a scene look the same whenever it is run. The hour is local time, and the
  // division turns milliseconds into seconds.
  Object.assign(DB.ins.serverTimeDB, { nowServerSecond: new Date(2000, 0, 1, hour).getTime() / 1000 })
  pass(200) // after the window has changed
  ModuleMgr.changeViewModule.endCloudEff() // the scene before may have begun it
  DB.ins.otherDB.cityTopIconFold = false
  set(DB.ins, { isNewRole: false })
  mvc.open('MainMenuView')
  mvc.send('CHANGE_MAIN_VIEW', tab, true, false)
  return mvc.getView('MainTopView')!.container!
}
/**
 * `levelAlert` holds the level before the rise and must be set before the window opens. Zero would
 * mean that there is nothing to celebrate.
 */
const pop = (name: 'LevelUpAlert' | 'QuickPrivilegePopView' | 'QuickPrivilegeTip' | 'StopTipsView') => () => {
  DB.ins.otherDB.levelAlert = 66
  mvc.open(name)
  return mvc.getView(name)!.container!
}
export const LevelUpAlert = pop('LevelUpAlert')
export const QuickPrivilegePopView = pop('QuickPrivilegePopView')
export const QuickPrivilegeTip = pop('QuickPrivilegeTip')
export const StopTipsView = pop('StopTipsView')
/** The fight value has just changed. */
export const Roll = () => {
  const ui = open(0)
  // `show` takes the difference, not the new value.
  App.timer.doOnce(500, () => rise.MainAttrChangeAlert.getInstance().show(4567))
  return ui
}
/**
 * The city is opened first, since a hub lies over it, but the container returned is the hub's own.
 */
const hub = (name: 'TrialMainView' | 'EpicMainView' | 'FiefMainView' | 'MansionMainView') => () => {
  open(0)
  mvc.open(name)
  return mvc.getView(name)!.container!
}
export const TrialMainView = hub('TrialMainView')
export const EpicMainView = hub('EpicMainView')
export const FiefMainView = hub('FiefMainView')
export const MansionMainView = hub('MansionMainView')
export const MainCity = () => open(0)
export const MainField = () => open(6)
/** Half a second on the way to the city. */
export const Clouds = () => {
  const ui = open(6)
  App.timer.doOnce(850, () => ModuleMgr.changeViewModule.showCloudEff('MainCityView', () => {}))
  return ui
}
/** Almost closed over a land that the heroes leave. */
export const CloudsOverLand = () => {
  const ui = open(6)
  App.timer.doOnce(300, () => SceneHelp.ins().showCloud())
  // `open` ends just the clouds of `changeViewModule`. These belong to the shared `SceneHelp`, so
  // they have to go when the scene leaves the stage.
  ui.once('removed', () => SceneHelp.ins().hideCloud())
  return ui
}
/** The plus above has been tapped. */
export const MainCityMore = () => {
  const ui = open(0)
  // The city has already been drawn by now, so the change shows only through the `draw()` that
  // follows.
  DB.ins.otherDB.cityTopIconFold = true
  ;(mvc.getView('MainCityView') as MainCityView).draw()
  return ui
}
export const MainCityNight = () => open(0, 22)
