/*
 * Builds sample views of battle figures, heads and cards, every one on a fresh ground of 720 by
 * 1280. Fighters fills each figure's fightDataVO and lets takePlace() put it in position. The
 * views of actions go through stand(), which places a figure by plain coordinates, and everybody()
 * repeats that for the whole fighter table.
 */
import { fighter } from '#realm/tables/fighter'
import '#samples'
import '#battle/screen/battle.pictures'
import type { Fighter } from '#battle/events'
import type { Display } from '#engine/display'
import { Box, Image } from '#kit'
import { set } from '#set'
import { GD } from '#state'
import { CardEntity } from './card-entity'
import { takePlace } from './figure'
import { MonsterEntity, RoleEntity } from './game-entity'
import { HpHead, NameHead } from './heads'

/**
 * The order decides the ids: the first five get 1 to 5, the last five 101 to 105.
 */
const HEROES = [201, 202, 203, 101, 102, 301, 302, 401, 402, 204]
const ground = () => {
  const box = set(new Box(), { width: 720, height: 1280 })
  // Reaches past the box by 20 points left and right and by 36 above and below.
  box.ac(set(new Image('battle/BT102.jpg'), { x: -20, y: -36, width: 760, height: 1352 }))
  return box
}
/** Ten fighters at their places. */
export const Fighters = () => {
  const box = ground()
  for (const [i, tid] of HEROES.entries()) {
    // For i = 7 this is 100 + 2 + 1 = 103, at position 3.
    const unitId = (i < 5 ? 0 : 100) + (i % 5) + 1
    const figure = new MonsterEntity()
    const { modelId, name, camp } = fighter[tid]!
    figure.fightDataVO = { unitId, refId: tid, position: (i % 5) + 1, hp: 70, maxHp: 100 } as Fighter
    figure.scal = 1.3
    figure.setEntityInfo({ key: modelId, name, camp, level: 120 }, true)
    figure.head!.setNameHeadVisible(i % 5 === 1)
    // Falls by 9 a figure, from 100 for the first to 19 for the tenth.
    figure.initHp(100 - i * 9, 100)
    box.addChild(figure)
    takePlace(figure)
    figure.setAction(GD.Idle)
  }
  return box
}
const stand = (key: string, x: number, y: number, action: number, direction: number, pace = 1) => {
  const figure = new RoleEntity()
  figure.scal = 1.3
  figure.setEntityInfo({ key })
  figure.position.set(x, y)
  figure.setPace(pace)
  figure.changeActionAndDirection(action, direction) // again and again
  return figure
}
const SIDES = [GD.ES, GD.WN]
/** Every action, to both sides. */
export const Actions = () => {
  const box = ground()
  const actions = [GD.Idle, GD.Run, GD.Atk, GD.Skill, GD.Hit, GD.Dead]
  // Six rows, 190 apart, run from y = 260 to 1210 and so still fit the ground.
  for (const [i, action] of actions.entries())
    for (const [j, side] of SIDES.entries()) box.addChild(stand('zhaoyun', 200 + j * 320, 260 + i * 190, action, side))
  return box
}
/**
 * Returns a builder, not a box, so the figures are made only when the view is called.
 */
const everybody =
  (action: number, side: number, pace = 1) =>
  () => {
    const box = ground()
    // Four to a row: i = 5 comes to column 1 of row 1, at x = 272 and y = 420.
    for (const [i, { modelId }] of Object.values(fighter).entries())
      box.addChild(stand(modelId, 100 + (i % 4) * 172, 210 + Math.floor(i / 4) * 210, action, side, pace))
    return box
  }
/** Each hero's own blow and skill, and how much faster they get with the fight. */
export const Blows = everybody(GD.Atk, GD.WN)
export const Skills = everybody(GD.Skill, GD.ES)
export const BlowsAtDoubleSpeed = everybody(GD.Atk, GD.ES, 2)
export const BlowsAtTripleSpeed = everybody(GD.Atk, GD.ES, 3)
/** Heads for whom less matters, and figures that are pictures. */
export const Cards = () => {
  const box = ground()
  const life = set(new HpHead(), { x: 80, y: 120 })
  life.updateCamp(3)
  life.updateHp(60, 100, true)
  const plain = set(new NameHead(), { x: 300, y: 120 })
  plain.update('诸葛亮')
  const whole = set(new NameHead(), { x: 300, y: 180 })
  whole.update2('司马师', 2, 120)
  whole.setColor('#b58cff')
  const [small, large] = [set(new CardEntity(), { x: 200, y: 460 }), set(new CardEntity(), { x: 400, y: 880 })]
  small.showRid('guanyu')
  large.showRid('diaochan', 2)
  for (const one of [life, plain, whole, large, small]) box.addChild(one as Display)
  return box
}
