/*
 * Runs the idle fight and the scene module against a fake server, with `pass` moving the clock on
 * by milliseconds. The fight tests share one scene, one fight and one lineup, so each of them ends
 * with clearScene; whatever stayed behind would disturb the next. The later tests work on the
 * module itself and on the global state in DB and Session, which beforeEach doesn't reset: they
 * set what they need themselves.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { App, pass } from '#base'
import '#battle/battle.module'
import { EffectScreen } from '#battle/scene/effect-util'
import { tapAt } from '#engine/finger.fixture'
import { STAGE } from '#engine/stage'
import { Box, Component } from '#kit'
import { type EffectPlayer, Media } from '#media'
import { ModuleMgr, mvc, RootContainer, View } from '#mvc'
import '#main/tasks/tasks.module'
import { server } from '#net/fake'
import '#said'
import '#startup/role/before-create-role'
import { set } from '#set'
import { DB, Session } from '#state'
import { Velmarch } from '#state/login'
import { HeroInfo } from '#state/player'
import { setTabDatas } from '#state/tables'
import { getDamage } from './damage'
import { GameScene } from './game-scene'
import { Route } from './route'
import { SceneFightMgr } from './scene-fight-mgr'
import './scene.module'
import { getSkillVO, Walker } from './walker'

class BattleMainView extends View {
  static NAME = 'BattleMainView'
  override init() {
    this.initContainer(new Box())
  }
}
mvc.reg(BattleMainView)
setTabDatas({
  mainIns: { 30101: { insId: 30101, chapter: 1 } },
  mainInsCha: { 1: { caseId: [{ id: 1, next: 2 }] } },
  onHook: {
    1: { resF: ['rebel1'], fighterNum: 4, talk: [{ talkType: 4, camp: 2, des: '好汉饶命！', id: '0' }] },
    2: { resF: ['rebel2'], resS: ['rebel1', 'rebel1'], fighterNum: 0, talk: [] },
  },
})
server.answer = () => ({})
vi.spyOn(console, 'debug').mockReturnValue()
DB.ins.playerInfo = set(new HeroInfo(), { level: 30 })

const scene = new GameScene()
scene.init()
scene.tab = { id: 90001, resId: 'M1', insId: 30101, initialPos: [{ posX: 5, posY: 17 }] }
const fight = new SceneFightMgr(scene)
let lineup = [0, 1, 2, 4, 7]
// Kinds 1 to 5 go to the five heroes in turn: two blades, two blows that fall on the foe and one
// that flies there. The function reads `lineup` at each call, so a test changes the lineup by
// assigning it.
fight.places = () => lineup.map((slot, i) => ({ slot, id: `hero${slot}`, key: 'zhaoyun', attack: 1234, skill: getSkillVO(i + 1) }))
const { mainLayer } = RootContainer.getInstance()
/**
 * Counts since beforeEach emptied the list, not since the fight began.
 */
const kills = () => server.asked.filter((one) => one === 'fight_KillSingleMonster').length
/** Whatever could be left behind. */
const held = () => [
  scene.unitMap.size(),
  App.timer.count,
  App.tick.count,
  mainLayer.numChildren,
  ...scene.children.map((one) => one.children.length),
]

const factors = { 7: { value: 'crit:2000;miss:500' }, 10: { value: '' } }
// Puts the factors back too, as some tests lay their own ways over them.
beforeEach(() => {
  setTabDatas({ factors })
  lineup = [0, 1, 2, 4, 7]
  server.asked.length = 0
})

// `held` is taken before the heroes are set out and again after the end, so a timer, a tick or a
// child left over by the fight shows as a difference.
test('an hour of marches and fights reports every group and leaves nothing behind', () => {
  const before = held()
  fight.initHeroPos()
  fight.startFight()
  let most = 0
  for (let minute = 0; minute < 60; minute++) {
    pass(60_000)
    // Seen once a minute. Five heroes and their foes stay below 16 only if the fallen are taken
    // out.
    most = Math.max(most, scene.unitMap.size())
  }
  expect(kills()).toBeGreaterThan(200)
  expect(most).toBeLessThan(16)
  // Goes on until effects and the top container are both in use, so that clearScene has something
  // to clear in each of them.
  while (!scene.effectContainer.numChildren || !scene.topContainer.numChildren) pass(33)
  fight.clearScene() // amid the blows
  // Time for whatever was still under way to run out, or to show itself by adding something.
  pass(5000)
  expect(held()).toEqual(before)
})

// Both films are looked at on the way: the first at 132 ms, the second at 759, and by 1459 the
// effect has destroyed itself and left the scene. One film is expected for each foe, so the count
// is taken before the clock moves.
test('films over all foes follow each other, and the fight goes on beneath them', () => {
  Session.getInstance().currentScene = scene
  fight.initHeroPos()
  fight.startFight()
  while (!scene.getAllMonster().length) pass(33)
  const storm = set(new EffectScreen(), { id: 'storm', effectInfo: { effurl: ['GJ1024_1', 'GJ1028_1'] } })
  scene.addUnit(storm)
  storm.setEffectUrl('GJ1024_1')
  const films = () => storm.children.map((one) => (one as EffectPlayer).url)
  const count = scene.getAllMonster().length
  pass(132)
  expect([films().length, films()[0]]).toEqual([count, 'GJ1024_1'])
  pass(627)
  expect(films()).toEqual(Array.from({ length: count }, () => 'GJ1028_1'))
  pass(700)
  expect([storm.destroyed, scene.getUnitById('storm')]).toEqual([true, undefined])
  fight.clearScene()
})

test('a battle stops it where it is, and it goes on from there; a new lineup joins at once', async () => {
  fight.initHeroPos()
  fight.startFight()
  pass(4000)
  const places = () => scene.unitMap.values().map(({ id, x, y }) => [id, x, y])
  mvc.open('BattleMainView', {} as never)
  // Opening may load code on demand; only after that is the fight known to stand still, and the
  // places worth noting.
  await vi.dynamicImportSettled()
  const before = places()
  pass(60_000)
  // No kill is expected from the first four seconds either, as the count runs from the start of
  // the test.
  expect([places(), kills()]).toEqual([before, 0])
  mvc.getView('BattleMainView')!.close()
  // Slot 1 was there before and slot 8 is new; the slots left out have to be gone as well.
  lineup = [1, 8]
  pass(1100)
  const heroes = scene.unitMap.values().filter((one) => (one as Walker).isHero)
  expect(heroes.map(({ id }) => id)).toEqual(['hero1', 'hero8'])
  pass(60_000)
  expect(kills()).toBeGreaterThan(1)
  fight.clearScene()
})

// Nodes are written as `id:x#y` and neighbours as `id:id#id`. In the second case node 1 has no
// entry among the neighbours, while 2 and 3 lead only to each other.
test.each([
  ['one node only', '1:5#17', '1:'],
  ['no way from the first node', '1:5#17;2:16#9;3:24#4', '2:3;3:2'],
])('%s: they fight all the same', (_, nodes, neighbours) => {
  setTabDatas({ factors: { ...factors, 30917: { value: nodes }, 30919: { value: neighbours } } })
  fight.initHeroPos()
  fight.startFight()
  pass(90_000)
  expect(kills()).toBeGreaterThan(3)
  fight.clearScene()
})

// The rates count in ten-thousandths: 500 makes 0.05, so a chance of 0.04 misses, 0.1 hits hard
// and 0.5 is a plain hit. A hard hit adds half: 1234 becomes 1851. A foe's blow takes a tenth of
// the hero's 1234, and is 123 before the half is added: 184.5 gives 184, where 123.4 would have
// led to 185.
test('a blow misses, hits or hits hard; heroes are hurt by a tenth of their own strength', () => {
  const [hero, foe] = [new Walker('a', true, 1), new Walker('b', false, 1)]
  set(hero, { attack: 1234 })
  set(foe, { hp: 500 })
  const rates = { critRate: 2000, missRate: 500 }
  const blows = (from: Walker, to: Walker) => [0.04, 0.1, 0.5].map((chance) => getDamage(from, to, rates, chance).attackValue)
  expect([blows(hero, foe), blows(foe, hero)]).toEqual([
    [0, 1851, 1234],
    [0, 184, 123],
  ])
  hero.attack = 0
  // Without any attack the blow takes all 500 points the foe has.
  expect(getDamage(hero, foe, rates, 0.5).attackValue).toBe(500) // else they would fight for ever
})

test('ways lead on, turn back only at a dead end, and start anew where a table leads nowhere', () => {
  const route = new Route('M1')
  route.begin({ x: 5, y: 17 })
  for (let i = 0, before = -1; i < 200; i++) {
    const from = route.at
    route.next()
    // `before` is the node he stood on two steps ago, so going from A to B and back to A would
    // fail here.
    expect(route.at).not.toBe(before)
    before = from
  }
  setTabDatas({ factors: { 30916: { value: '1:1#1;2:9#9;3:5#5' }, 30918: { value: '1:2;2:1#7' } } })
  const odd = new Route('BT102')
  odd.begin({ x: 1, y: 2 })
  // (1, 2) lies closest to node 1, whose only way leads to node 2 at (9, 9). From there node 7
  // doesn't exist, so he turns back to node 1, which is index 0.
  expect([odd.next(), odd.next(), odd.at]).toEqual([{ x: 9, y: 9 }, { x: 1, y: 1 }, 0])
  odd.begin({ x: 5, y: 5 })
  // Node 3 has no neighbours: `next` finds nothing, and `jump` has to lead elsewhere.
  expect(odd.next()).toBeUndefined()
  expect(odd.jump()).not.toEqual({ x: 5, y: 5 })
})

test('a story comes before the first choice, and goes with it; a broken line doesn’t begin it anew', () => {
  const asked = vi.spyOn(mvc, 'open').mockReturnValue(undefined as never)
  const { guideLayer } = RootContainer.getInstance()
  Session.getInstance().loadingView = { show() {} } as never
  DB.ins.playerInfo.createPlayerType = 2
  set(DB.ins, { isNewPerson: true })
  Velmarch.ins.registerStatus = 0
  // Forced, since the same land would else not be entered again. The second time the story is
  // still on, so no other one begins.
  for (const _ of ['arrives', 'comes back']) ModuleMgr.sceneModule.sendToEnter(1, true)
  pass(3000)
  expect([guideLayer.numChildren, asked.mock.calls]).toEqual([1, []])
  pass(4000)
  expect([guideLayer.numChildren, asked.mock.calls]).toEqual([0, [['CreateRoleView2']]])
  asked.mockRestore()
})

test('no finger is heard as the first land comes, but on a slow line the player goes on', () => {
  const { rootContainer, sceneLayer, topLayer } = RootContainer.getInstance()
  App.stage.addChild(rootContainer)
  const behind = sceneLayer.ac(set(new Component(), { width: STAGE.width, height: STAGE.height }))
  const heard = vi.fn()
  behind.setClickHandler(heard)
  const slow = vi.spyOn(GameScene.prototype, 'loadMap').mockReturnValue(new Promise(() => {}))
  vi.spyOn(console, 'error').mockReturnValue()
  Session.getInstance().isEnterGame = false
  ModuleMgr.sceneModule.startLoadMap()
  // startLoadMap has just put the land on top of the layer, and it would take the tap instead.
  sceneLayer.addChild(behind) // over the land
  const taps = [0, 1000].map((later) => {
    pass(later)
    tapAt(360, 640)
    return heard.mock.calls.length
  })
  // The count adds up: the first tap was lost to the blocker, the second came through after its
  // 1000 ms.
  expect(taps).toEqual([0, 1])
  // The map never comes, so the landing is due to the module's longest wait of 6000 ms.
  pass(6000)
  expect(topLayer.numChildren).toBe(0)
  slow.mockRestore()
  behind.destroy()
})

test('the heroes land even where the server or the map fails; a won stage leads on to its own land', async () => {
  Velmarch.ins.registerStatus = 1
  Session.getInstance().isEnterGame = false
  vi.spyOn(console, 'error').mockReturnValue()
  let landed = 0
  mvc.on('Hero_Added_Stage_Complete', () => void landed++)
  // No answer for land 1 makes the module enter it on its own; the other lands are answered with
  // the id that was asked for.
  server.answer = (sender, [, sceneId]) => (sender === 'aoi_EnterScene' && sceneId === 1 ? undefined : { sceneId })
  const { sceneModule } = ModuleMgr
  sceneModule.sendToEnter(1)
  await vi.waitFor(() => expect(landed).toBe(1))
  expect([Session.getInstance().isEnterGame, RootContainer.getInstance().topLayer.numChildren]).toEqual([true, 0])

  const maps = { 90001: {}, 30101: { insId: 30101 }, 30102: { insId: 30102 }, 30201: { insId: 30201, resId: 'M2' } }
  // A row lies in M1 unless it names its own resId, as only 30201 does.
  setTabDatas({ map: Object.fromEntries(Object.entries(maps).map(([id, row]) => [id, { id: Number(id), resId: 'M1', ...row }])) })
  const end = (result: number, nextMainInsId: number) => {
    set(DB.ins.taskDB.taskInfo, { data: { nextMainInsId } as never })
    mvc.send('BATTLE_END', { type: 1, result } as never)
    return DB.ins.scene.sceneId
  }
  // A lost fight leaves him in land 1, a won one leads to the land of the next stage.
  expect([end(0, 30101), end(1, 30101)]).toEqual([1, 30101])
  await vi.waitFor(() => expect(landed).toBe(2))
  const hero = RootContainer.getInstance().sceneLayer.getChildAt<GameScene>(0).unitMap.values()[0]!
  // The order counts: `end` runs first, and the landing and the hero are read after it.
  expect([end(1, 30102), landed, hero.destroyed]).toEqual([30102, 3, false]) // the same land: they march on
  // M2 is another land, so the old walkers go. Stage 30203 has no map and leads home to 90001.
  expect([end(1, 30201), hero.destroyed, end(1, 30203)]).toEqual([30201, true, 90001])
})

test('the music is that of what lies on top: a fight, the recruitment, the city, or else the land', () => {
  // Gives back the row number as text, so the expected names are the numbers in MUSIC.
  vi.spyOn(Media, 'soundOf').mockImplementation(String)
  DB.ins.scene = { sceneId: 1, cfg: { music: 'land' } as never }
  const musicAt = (isInBattleScene: boolean, isOpen: boolean, cityOpen: boolean) => {
    Object.assign(DB.ins, { isInBattleScene, recruitDB: { isOpen } })
    DB.ins.otherDB.cityOpen = cityOpen
    return Media.sceneMusic()
  }
  expect([musicAt(true, true, true), musicAt(false, true, true), musicAt(false, false, true), musicAt(false, false, false)]).toEqual([
    '8',
    '11',
    '7',
    'land',
  ])
})
