/*
 * Checks figures, their heads, walks, effects, the camera and the scene by letting a set time go
 * by with pass() and comparing what holds at that moment. make() supplies a monster with full life
 * whose unitId is also its position. The buff table, DB.ins, Setup and the timers of App are
 * shared by all tests, so a changed setting is put back and figures with running timers are
 * destroyed.
 */
import { expect, test } from 'vitest'
import { App, pass } from '#base'
import { ENEMY, PLAYER } from '#battle/battle-type'
import type { Fighter } from '#battle/events'
import { besides, places } from '#battle/places'
import { Display } from '#engine/display'
import { Setup } from '#res'
import { set } from '#set'
import '#battle/battle.module'
import { DB, GD, HeroInfo, setTabDatas } from '#state'
import { CameraTween } from './camera-tween'
import { CardEntity } from './card-entity'
import { EffectScreen, EffectUtil } from './effect-util'
import { type SkillShout, takePlace } from './figure'
import { MonsterEntity, RoleEntity } from './game-entity'
import { Scene } from './scene'

// Only buff 7 has efxpos 0; the test of the buff rows relies on it being the one that is not
// shown.
setTabDatas({ buffNew: Object.fromEntries([1, 2, 3, 4, 5, 6, 7].map((id) => [id, { icon: 'fire-燃', efxpos: id === 7 ? 0 : 1 }])) })
const make = (unitId = 3) => {
  const figure = new MonsterEntity()
  figure.fightDataVO = { unitId, position: unitId, hp: 100, maxHp: 100 } as Fighter
  figure.setEntityInfo({ key: 'guanyu' }, true)
  return figure
}

test('who falls lies behind the others and goes; who is raised stands at home again', () => {
  const place = new Display()
  const [first, figure] = [make(1), make(3)]
  for (const one of [first, figure]) place.addChild(one)
  takePlace(figure)
  // Moved off his cell on purpose: only then does the last check prove that raising him brings him
  // home.
  figure.x += 50
  figure.fightDataVO.hp = 0
  figure.hpChange()
  pass(1200)
  // He was the second child; index 0 means that he now lies behind the first.
  expect([figure.dieState, figure.visible, place.getChildIndex(figure)]).toEqual([1, false, 0])
  const fallen: unknown[] = []
  // Besides the figure the callback gets three more values, here 0, 0 and true, and isDie is
  // already set when it runs.
  make(2).playDie((one, ...rest) => fallen.push(one.isDie, ...rest))
  pass(800)
  expect(fallen).toEqual([true, 0, 0, true])
  figure.fightDataVO.hp = 30
  figure.hpChange()
  const { x, y } = places.cell(3, PLAYER)
  expect([figure.dieState, figure.visible, figure.alpha, figure.x, figure.y]).toEqual([0, true, 1, x, y])
  place.destroy()
})

test('buffs stand in rows of five, the newest kind first; those without a picture are not shown', () => {
  const { head } = make()
  const { buffHead } = head!
  expect(buffHead.getBuffCountObj()).toBeUndefined()
  for (const buff of [1, 2, 3, 4, 5, 6, 7]) buffHead.addBuff(buff)
  buffHead.updateBuffNum(1, 3)
  // Six of the seven count, so one of them has to start a second row.
  expect(buffHead.children.map(({ x, y }) => [x, y])).toContainEqual([4, -23])
  expect(buffHead.getBuffCountObj()![0]).toEqual({ buffId: 1, num: 3 })
  // Adding a buff that stood at 3 is expected to leave it at 1, not 4. Buff 7 was never removed,
  // yet it must be missing from the list.
  buffHead.addBuff(1)
  for (const buff of [2, 3, 4, 5, 6]) buffHead.removeBuff(buff)
  expect(buffHead.getBuffCountObj()).toEqual([{ buffId: 1, num: 1 }])
})

test('the name of a skill stands above who uses it, but never beneath the lives of both sides nor over the edge', () => {
  const figure = make()
  const nameAt = (x: number, y: number) => {
    figure.position.set(x, y)
    figure.showSkillName({ skillTab: { floatType: 'sweep' } } as SkillShout)
    return figure.head!.ui.skillBox.toGlobal({ x: 0, y: 0 })
  }
  const low = nameAt(360, 900).y
  // The name follows the figure by the same 100 points until the upper limit holds it at 92 or
  // more. Asking for 900 again shows that nothing of that limit sticks.
  expect([nameAt(360, 800).y, nameAt(360, 200).y >= 92, nameAt(360, 900).y]).toEqual([low - 100, true, low])
  const { skillBox } = figure.head!.ui
  // Near the left edge the box is held at 0, near the right one its far side ends at 720.
  expect([nameAt(75, 900).x, nameAt(645, 900).x]).toEqual([0, 720 - skillBox.width])
  figure.x = 75 // he runs to whom he strikes
  // The offset that suited x = 645 is wrong at 75, so the box must be placed anew without showing
  // the name again.
  figure.placeSkillName()
  expect(skillBox.toGlobal({ x: 0, y: 0 }).x).toBe(0)
  figure.destroy()
})

test('a scene knows its units by their ids and leaves alone what has moved on', () => {
  const scene = new Scene()
  // Creates the layers, so it has to come before addUnit().
  scene.init()
  const unit = set(new RoleEntity(), { id: 'lead' })
  // The second call finds the id known and only stores the unit again, so the layer keeps one
  // child.
  for (let i = 0; i < 2; i++) scene.addUnit(unit)
  expect([scene.roleContainer.numChildren, scene.getUnitById('lead')]).toEqual([1, unit])
  const elsewhere = new Display()
  elsewhere.addChild(unit)
  // The first call forgets the unit but leaves its parent alone, since that is no longer the
  // scene's layer; the second finds no entry.
  expect([scene.removeUnitById('lead'), scene.removeUnitById('lead'), unit.parent]).toEqual([unit, undefined, elsewhere])
  scene.destroy()
})

test('a hundred figures leave nothing behind', () => {
  const timers = App.timer.count + App.tick.count
  for (let i = 0; i < 100; i++) {
    const figure = make()
    figure.setAction(GD.Atk, 1)
    figure.showTalk('杀！')
    figure.fightDataVO.hp = 0
    figure.hpChange()
    // Short enough that blow, talk and fall are still under way when the figure is destroyed.
    pass(33)
    figure.destroy()
  }
  expect(App.timer.count + App.tick.count).toBe(timers)
})

test('on tall phones the armies stand further apart, and an attacker beside whom he strikes; all stay on the screen', () => {
  const reach = () => {
    const feet = ([PLAYER, ENEMY] as const).flatMap((side) => [1, 2, 3, 4, 5, 6, 7, 8, 9].map((cell) => places.cell(cell, side)))
    const struck = [1, 9].map((cell) => besides(places.cell(cell, ENEMY), ENEMY))
    const all = [...feet, ...struck]
    expect(all.every(({ x, y }) => x > 60 && x < 660 && y > 180 - Setup.hpx && y < 1100 + Setup.hpx)).toBe(true)
    // The spread counts only the feet, not the places beside those who are struck.
    return Math.max(...feet.map(({ y }) => y)) - Math.min(...feet.map(({ y }) => y))
  }
  const short = reach()
  Setup.hpx = 140
  // With hpx at 140 the allowed rows widen to between 40 and 1240.
  expect(reach()).toBeGreaterThan(short + 100)
  // Setup outlives this test, so the height must go back for those that follow.
  Setup.hpx = 0
})

test('figures walk to a point or after each other and tell when they are there; the dead stop', () => {
  const [leader, follower] = [new RoleEntity(), new RoleEntity()]
  const told: string[] = []
  const tell = (name: never) => told.push(name)
  leader.startMove(undefined, -60, 25, undefined, false, tell, undefined, 'leader')
  follower.position.set(60, 0)
  // With a leader given, the point -1, -1 is not used: each tick reads where the leader is now.
  follower.startMove(leader, -1, -1, undefined, false, tell, undefined, 'follower')
  pass(99)
  // Three ticks of 33 cover 18 points, about 6 a tick. Left and slightly down is an angle of 157,
  // which gives GD.SW.
  expect([leader.action, leader.direction, Math.round(Math.hypot(leader.x, leader.y)), told.length]).toEqual([GD.Run, GD.SW, 18, 0])
  pass(1000)
  // The last step lands exactly on the goal, and the tick after it finds no distance left and ends
  // the walk.
  expect([leader.x, leader.y, follower.x, follower.y, follower.action, ...told]).toEqual([-60, 25, -60, 25, GD.Idle, 'leader', 'follower'])
  leader.startMove(undefined, 600, 25, undefined, false, tell, undefined, 'dead', 1)
  expect(leader.action).toBe(GD.Esc)
  leader.setAction(GD.Dead, 1)
  pass(99)
  // The next tick sees GD.Dead before it moves anything, so x stays, but the callback is still
  // called.
  expect([leader.x, told.at(-1)]).toEqual([-60, 'dead'])
  for (const one of [leader, follower]) one.destroy()
})

test('a group moves by its point, and stays at the goal until it is stopped', () => {
  const lead = new RoleEntity()
  const seen: number[] = []
  // updatePos() must write the point back, because every tick reads it afresh; otherwise the group
  // would never arrive.
  const group = {
    entityGroupx: 0,
    entityGroupy: 0,
    setDir() {},
    setAction: (action: number) => seen.push(action),
    updatePos: (x: number, y: number) => set(group, { entityGroupx: x, entityGroupy: y }),
  }
  const timers = App.tick.count
  lead.startMove(undefined, 30, 0, group, true)
  pass(330)
  // Five of the ten ticks are enough for 30 points. The rest change nothing but keep the timer,
  // and the lead itself does not move.
  expect([lead.x, group.entityGroupx, seen, App.tick.count]).toEqual([0, 30, [GD.Run], timers + 1])
  lead.stopAction()
  expect(App.tick.count).toBe(timers)
  lead.destroy()
})

test('an eye that wanders tells of each step, and once of its end', () => {
  const camera = new CameraTween()
  const seen: number[] = []
  camera.moveCameraCallback = (x) => seen.push(Math.round(x))
  camera.moveCompleteCallback = () => seen.push(-1)
  camera.tweenToPositionFrom(0, 0, 99, 0, 99)
  pass(200)
  // The way takes 99, one call for each 33; the time beyond it must add neither a step nor a
  // second end.
  expect([seen, camera.isPlayOver]).toEqual([[33, 66, 99, -1], true])
})

test('a painted figure stands on its middle and comes back after a hit', () => {
  DB.ins.playerInfo = new HeroInfo()
  const card = new CardEntity()
  card.showRid('guanyu', 2)
  expect([card.image.skin, card.image.x, card.image.y]).toEqual(['role/newbig/guanyu.png', -380, -390])
  card.hit()
  pass(99)
  expect([Math.round(card.entityBox.y), card.entityBox.scaleX < 0.91]).toEqual([-20, true])
  pass(132)
  // The whole blow, there and back, is over within 231.
  expect([card.entityBox.y, card.entityBox.scaleX]).toEqual([0, 1])
  card.destroy()
})

test('what flies far lands before it goes; films over all foes follow each other to the last', () => {
  const [fromRole, toRole] = [new RoleEntity(), new RoleEntity()]
  toRole.x = 800
  const seen: number[] = []
  const shot = new EffectUtil()
  shot.effectInfo = { effurl: 'GJ1028_1', skillTab: { moveType: 2 } }
  shot.setAttackVo({ fromRole, toRole }, () => seen.push(shot.x))
  pass(1900)
  // Over 800 points the callback must not come at launch; it reads x itself, so 800 proves that it
  // was told at the goal.
  expect(seen).toEqual([])
  pass(200)
  expect([seen, shot.destroyed]).toEqual([[800], true])

  const films = new EffectScreen()
  films.effectInfo = { effurl: ['GJ1024_1', 'GJ1025_1', 'GJ1027_1'] }
  films.setAttackVo({ fromRole, toRole })
  pass(2000)
  // The three films together last between 2000 and 2200, and the effect must not go before the
  // last has ended.
  expect(films.destroyed).toBe(false)
  pass(200)
  expect(films.destroyed).toBe(true)
})

test('what is thrown flies in a bow and tells when it lands', () => {
  const [fromRole, toRole] = [new RoleEntity(), new RoleEntity()]
  toRole.x = 100
  const shot = new EffectUtil()
  shot.effectInfo = { effurl: 'GJ1028_1', skillTab: { moveType: 2, isCurve: true } }
  const seen: number[] = []
  shot.setAttackVo({ fromRole, toRole }, () => seen.push(shot.x, shot.y))
  pass(396)
  // Halfway along the 100 points it is 50 above the straight line, as y grows downwards.
  expect([Math.round(shot.x), Math.round(shot.y)]).toEqual([50, -50])
  pass(1000)
  expect([seen, shot.destroyed]).toEqual([[100, 0], true])
})
