/*
 * Plays the main loop on a client and its realm together: fight until beaten, raise the hero by
 * levels, a breach and a star, and fight again. After the steps of raising, agree() compares the
 * open page with the server's own hero. The fights go through one listener that collects results,
 * so they have to run one after another. At the end the raised hero must have won at least one
 * more fight.
 */
import { expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { painted } from '#cells/motion'
import type { NewRoleBreakView } from '#features/heroes/hero/break.views'
import type { NewRoleCultivateView } from '#features/heroes/hero/hero.views'
import type { NewRoleLevelView } from '#features/heroes/hero/level.page'
import type { NewRoleStarView } from '#features/heroes/star-up/star-up.views'
import { ModuleMgr, mvc } from '#mvc'
import { MsgConst } from '#net/messages'
import { Net } from '#net/socket'
import { heroes } from '#realm/features/heroes/heroes'
import { stage } from '#realm/features/main/stages'
import { DB } from '#state/db'
import { enterRealm, found, rest, soon } from './realm.fixture'

/**
 * This and STARS are page numbers within NewRoleCultivateView, while the constants below them are
 * ids of things.
 */
const LEVEL = 0
const STARS = 2
const COIN = 1
const HERO_EXP = 3
const PILL = 1013
const STONE = 100_001
const LIUBEI = 206
const TOP = 20

test('fight, raise a hero, fight further: each number on the screen is the one that the server reckons with', async () => {
  const { player, act } = await enterRealm('round')
  // This is the server's own object, not a copy: the waits below see its level, breach and stars
  // change in place.
  const hero = heroes({ player })[0]!
  const has = (id: number) => player.values[id] ?? player.bag[id] ?? 0
  const results: number[] = []
  Net.cmds.on(MsgConst.S_NEW_FIGHT_RECORD, ({ result }: { result: number }) => void results.push(result), results)
  const fight = async () => {
    const { next } = stage({ player })
    // Empties the array in place, because the listener holds on to this very one. A result left
    // from the last fight would end the wait too early.
    results.length = 0
    ModuleMgr.battleNewModule.requestBattle(BattleType.MAIN_INS_FIGHT, '', true)
    await soon(() => expect(results).toHaveLength(1))
    expect(stage({ player }).next !== next, 'only a victory leads on').toBe(results[0] === 1)
    return results[0] === 1
  }
  /** On to where he is beaten three times. */
  const fightOn = async () => {
    let won = 0
    // Defeats are added up and a victory doesn't reset them. Twenty victories end it as well, so a
    // strong hero can't fight on without end.
    for (let lost = 0; lost < 3 && won < 20; ) (await fight()) ? won++ : lost++
    return won
  }
  const screen = () => mvc.getView('NewRoleCultivateView') as NewRoleCultivateView | undefined
  const open = async <Page>(index: number) => {
    mvc.open('NewRoleCultivateView', { info: DB.ins.roleDB.getFighterInfo(hero.pid)!, index })
    return found(() => screen()?.ui?.mc.childAt(0) as Page | undefined)
  }
  const agree = ({ about, costList }: NewRoleLevelView['ui']) =>
    soon(() => {
      const { level, attributes = [], fightValue } = hero
      expect(about.levelLabel.text.split('/')[0]).toBe(String(level))
      // Goes by the attributes that the page lists, and asks for the server's number behind each
      // of them.
      expect(about.attrList.dataSource.map(({ id, num }) => [id, num])).toEqual(
        about.attrList.dataSource.map(({ id }) => [id, attributes[id]]),
      )
      expect(screen()!.ui.capNum.value).toBe(painted(fightValue))
      expect(costList.visible || level > 1).toBe(true)
    })

  await fightOn()
  const ui = await open<NewRoleLevelView['ui']>(LEVEL)
  await agree(ui)
  for (const id of [COIN, HERO_EXP, PILL, STONE]) await act('give', { id, num: 1e6 })
  while (hero.level < TOP) {
    // Level and price are read before the tap, since both move on with it. What has gone from the
    // purse afterwards must be exactly this price.
    const [level, cost] = [hero.level, DB.ins.newRoleDB.calGeneralCost(DB.ins.roleDB.getFighterInfo(hero.pid)!)]
    const held = cost.map(({ id }) => has(id))
    await rest() // a button is deaf for a moment after each tap
    ui.btnLevel.tap()
    await soon(() => expect(hero.level).toBeGreaterThan(level))
    await agree(ui)
    expect(cost.map(({ id }, i) => held[i]! - has(id))).toEqual(cost.map(({ num }) => num))
  }
  await rest()
  // At level 20 the same button no longer raises him but opens the question about the breach.
  ui.btnLevel.tap()
  const ask = await found(() => (mvc.getView('NewRoleBreakView') as NewRoleBreakView | undefined)?.ui)
  ask.btnBreak.tap()
  await soon(() => expect(hero.breachLevel).toBe(1))
  await agree(ui)
  const second = await fightOn()

  for (const level of [1, 1]) await act('hero', { id: LIUBEI, level, stars: 4 })
  const stars = await open<NewRoleStarView['ui']>(STARS)
  // The two new heroes must have reached the client before the one-key button looks for somebody
  // to spend.
  await soon(() => expect(DB.ins.roleDB._fighterList.size()).toBe(heroes({ player }).length))
  stars.btnOneKey.tap()
  stars.starBtn.tap()
  await soon(() => expect(hero.stars).toBe(5))
  await agree(await open<NewRoleLevelView['ui']>(LEVEL))
  const third = await fightOn()
  // Either run alone may bring no victory; the two together must bring one.
  expect(second + third, 'he was raised for something').toBeGreaterThan(0)
})
