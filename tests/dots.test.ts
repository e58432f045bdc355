import { expect, test, vi } from 'vitest'
import { pass } from '#base'
import { BattleType } from '#battle/battle-type'
import { NewRoleStarItemUI } from '#cells/material.layout'
import type { Display } from '#engine/display'
import { GROWTH, TABS } from '#features/heroes/hero/hero.layout'
import { Button, Component, Image } from '#kit'
import { ModuleMgr, mvc } from '#mvc'
import { spots } from '#play'
import { rng } from '#realm/art/random'
import { heroes } from '#realm/features/heroes/heroes'
import { LEVEL, turn } from '#realm/server/play'
import { KIND } from '#realm/tables/itemNew'
import { PC } from '#state'
import { DB } from '#state/db'
import { enterRealm, mainTeam, sayYes } from './realm.fixture'

const TIDS = [201, 204, 206, 101, 102, 301, 203]
const MANY = 30
const FIGHTING = 5
const THINGS = [1, 2, 3, 10, 12, 1012, 1013, 1014, 1015, 1021, 1023, 100_001]
/** A dot, and what stands for one on the heroes of a bond. */
const MARKS = ['common_json.redDot', 'fighterAttach_json.active']
/** The last one presses the button. */
const TAPS = 4
const ROUNDS = 10

test('every red dot of the heroes leads in three taps to a button that can be pressed', async () => {
  const { player, act } = await enterRealm('dots', true)
  const chance = rng('dots')
  const one = (share: number) => Number(chance.range(0, 1) < share)
  const below = (most: number) => Math.floor(chance.range(0, most))
  const any = <T>(all: readonly T[]) => all[below(all.length)]
  await act('value', { id: LEVEL, num: 99 })
  sayYes()

  /** Some are further in one way, some in another; of each thing there is nothing, little or plenty. */
  const shuffle = () => {
    turn(player, (me) => {
      const { own, values, bag } = me.player
      const all = heroes(me)
      if (all.length < MANY) me.give([{ type: KIND.hero, id: TIDS[0]!, num: MANY - all.length, extra: 5 }])
      const first = any(TIDS)!
      for (const [i, hero] of all.entries()) {
        const isFighting = i < FIGHTING
        const soulStar = isFighting ? one(0.6) * (1 + below(5)) : 0
        const classes = [1, 2, 3, 4].map((key) => ({ key, value: 1 + below(4) }))
        Object.assign(hero, {
          tid: i < TIDS.length ? TIDS[i] : one(0.4) ? first : any(TIDS),
          star2: [],
          breachLevel: below(5),
          wearSkin: 0,
          mifa: [],
          stars: any(isFighting ? [4, 5, 6, 7, 9, 10] : [4, 5, 5]),
          level: any(isFighting ? [1, 20, 79, 80, 99, 120] : [1, 50]),
          lock: one(0.1),
          linkPid: 0,
          resonance: 0,
          failureTime: 0,
          potentialData: { id: 1, star: isFighting ? below(6) : 0, hp: 0, atk: 0, def: 0, skills: [] },
          soulStar,
          soulBranch: Number(soulStar > 0),
          soulLevel: soulStar && Math.min(6 * soulStar, 6 + 6 * below(5)),
          skillRefine: isFighting
            ? classes.map((at) => ({ ...at, valueStr: String(Math.min(below(7), [4, 5, 6, 0][at.value - 1]!)) }))
            : [],
        })
      }
      const team = mainTeam(player)
      team.list = team.list.map((_, i) => (i < FIGHTING ? all[i]!.pid : 0))
      own.skins = Object.fromEntries([1, 2, 3, 4, 5].flatMap((id) => (one(0.5) ? [[id, below(6)]] : [])))
      own.heroesWon = Object.fromEntries([...TIDS, 202, 304].map((tid) => [tid, below(9)]))
      Object.assign(own, { bonds: { bonds: {}, heroes: {} }, soulSkills: {} })
      for (const id of THINGS) (id < 50 ? values : bag)[id] = any([0, 5, 60, 1e6])!
      me.push('PARTNER_BASE_BO', { partnerInfos: all })
      me.push('LINEUP_INFO', { all: [{ type: BattleType.MAIN_INS_FIGHT, lineups: [team as never] }] })
    })
    const { fighterSkinModule, fighterAttachModule, resonanceModule, fighterBiogModule } = ModuleMgr
    fighterSkinModule.requestInfo()
    fighterAttachModule.getInfo()
    resonanceModule.getInfo()
    fighterBiogModule.takeServer()
    pass(300)
  }

  const parts = (root: Display): Display[] => [
    root,
    ...(root.children as Display[]).flatMap((child) => (child.visible ? parts(child) : [])),
  ]
  /** What a finger would touch where a dot shows. */
  const dotted = (root: Display) =>
    parts(root).flatMap((part) => {
      if (!(part instanceof Image && MARKS.includes(part.skin))) return []
      let owner = part as Display | null
      while (owner && owner !== root && !(owner instanceof Component && owner.tappable)) owner = owner.parent as Display | null
      return owner instanceof Component && owner.tappable ? [owner] : []
    })
  interface Open {
    isOpen: boolean
    name: string
    container: Display
    ui: { mc?: Display; addBtn?: { tap(): void } }
    close(): void
  }
  let opened: Open[] = []
  /** Tips, what has come with the new heroes, and what runs today. */
  const isNews = ({ name }: Open) =>
    ['msgView', 'recruitOneAlert', 'leadFashionUpView', 'timeDrawPopView', 'hegemonyBattleResultView'].includes(name)
  mvc.on('View_onOpen', ({ target }) => void opened.push(target as unknown as Open))
  const top = () => opened.findLast((view) => view.isOpen && !isNews(view))
  const settle = async () => {
    await vi.dynamicImportSettled()
    pass(400)
  }
  /** Chooses the heroes that are asked for. */
  const feed = async (root: Display) => {
    for (const place of parts(root)) {
      if (!(place instanceof NewRoleStarItemUI) || place.cardIcon.alpha === 1) continue
      const before = top()
      place.tap()
      await settle()
      const picker = top()
      if (picker === before) continue
      picker?.ui.addBtn?.tap()
      picker?.close()
      pass(200)
    }
  }
  const state = () => {
    const { skins, bonds, biography, resonance, totems } = player.own
    return JSON.stringify([heroes({ player }), skins, bonds, biography, resonance, totems])
  }

  /** The way from a dot to something that the server has done, or as far as it goes. */
  const follow = async (open: () => void, isPage: boolean) => {
    opened = []
    open()
    await settle()
    const way: string[] = []
    const before = state()
    const isDone = () => state() !== before || !!mvc.getView('FighterBiogInsView')?.isOpen // the player's fight begins there
    const tapped = new Set<Display>()
    const press = async (control: Component) => {
      tapped.add(control)
      control.tap()
      pass(1200) // discs flare up first
      await settle()
      return isDone()
    }
    let seen: Display[] = []
    let last: Component | undefined
    for (let taps = 0; taps <= TAPS; taps++) {
      const view = top()
      const root = isPage && view === opened[0] ? view?.ui.mc?.children[0] : view?.container
      if (!root) break
      await feed(root as Display)
      const dots = taps < TAPS ? dotted(root as Display).filter((control) => !tapped.has(control)) : []
      const buttons = dots.filter((control) => control instanceof Button && !control.isTab)
      const fresh = dots.filter((control) => !seen.includes(control))
      // The first one by chance, then on to what has come with it, or stands where the chosen tab leads.
      const elsewhere = dots.filter(({ parent }) => parent !== last?.parent)
      const target = taps ? (any(fresh) ?? any(buttons) ?? any(elsewhere) ?? dots.at(-1)) : any(buttons.length ? buttons : dots)
      seen = dots
      last = target
      way.push(`${view?.name} ${target?.constructor.name ?? ''} ${target instanceof Button ? target.label : ''}`)
      if (target && (await press(target))) return
      if (target && (top() !== view || fresh.length || !taps)) continue
      // What has been chosen, or only needs a word, has a plain button.
      for (const control of parts(root as Display))
        if (control instanceof Button && control.label && !control.gray && !control.isTab && (await press(control))) return
      break
    }
    return way.join(' > ')
  }

  const lost: string[] = []
  const found = new Set<string>()
  const check = async (name: string, open: () => void, isPage = false) => {
    const way = await follow(open, isPage)
    if (way !== undefined) lost.push(`${name}: ${way}`)
    found.add(name)
    for (const view of opened) if (view.isOpen) view.close()
  }
  await settle() // the city comes first
  for (let round = 0; round < ROUNDS; round++) {
    shuffle()
    for (const { pid } of heroes({ player }).slice(0, FIGHTING)) {
      const hero = () => DB.ins.roleDB.getFighterInfo(pid)!
      for (const name of Object.keys(GROWTH).map((id) => `hero/growth/${id}`))
        if (spots.red(name, hero())) await check(name, () => spots.open(name, hero()))
      for (const index of TABS)
        if (spots.red(`hero/tab/${index}`, hero()))
          await check(`hero/tab/${index}`, () => mvc.open('NewRoleCultivateView', { info: hero(), index }), true)
    }
    for (const type of [0, 3, 4])
      if (spots.red(`roster/${type}`)) await check(`roster/${type}`, () => mvc.open('NewRoleMainView', { type }), true)
    for (const name of [PC.RESONANCE, PC.FIGHTERBIOG].map((id) => `icon/${id}`))
      if (spots.red(name)) await check(name, () => spots.open(name))
  }
  expect(lost).toEqual([])
  expect(found.size, 'else it has shown nothing').toBeGreaterThan(11)
})
