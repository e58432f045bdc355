import { App, RandomUtils } from '#base'
import { BattleType } from '#battle/battle-type'
import { Lib } from '#battle/lib'
import { EffectUtil } from '#battle/scene/effect-util'
import { SceneUtil } from '#battle/scene/scene-util'
import type { Point } from '#engine/display'
import { Ease, Tween } from '#engine/tween'
import { Image } from '#kit'
import { mvc, RootContainer } from '#mvc'
import { MsgFun } from '#net/messages'
import { figureOf } from '#play/players'
import { set } from '#set'
import { DB, factorText, GD, getMainIns } from '#state'
import { AttributeType } from '#state/texts'
import { getDamage } from './damage'
import type { GameScene } from './game-scene'
import { Route, slotOf } from './route'
import { getMainInsCha, getOnHook, type TalkRow } from './scene.tables'
import { getSkillVO, type SceneSkill, Walker } from './walker'
import '#main/idle/idle.messages'

/** Of heroes; foes are a little smaller. */
const SIZE = 1.4
/** Everything moves by steps of so many milliseconds. */
const STEP = 33
const SECOND = 1000
/** How far before their foes the heroes stop, in points. */
const GAP = 230
/** Between two blows of a hero, and of a foe. */
const HERO_REST = 1000
const FOE_REST = 1500
/** From the begin of a blow until it hurts, and until the arm is down again. */
const CONTACT = 330
const SWING = 700
/** After the last foe has fallen; until new ones are seen; until one who runs is gone; until a fallen one is. */
const PAUSE = 1300
const REVEAL = 1000
const FLIGHT = 3000
const FALL = 1200
const LIVES = 3
const TWO_NODES = 0.3
const DROPS = 6
/** Small soldiers go ahead of the others: their first place, how many there are of them, and the factor that says whom they follow. */
const AHEAD = 9
const SMALL = 2
const FOLLOWED = 12
/** They are soon done with, and do little harm. */
const WEAK = 5
/** So far they walk before dust rises again. */
const MARK_EVERY = 90
const MOST = 5
const PIECES = 10_000
/** A factor of the form "name:number;name:number". */
const numbersOf = (factor: number) =>
  factorText(factor)
    .split(';')
    .map((one) => Number(one.split(':')[1]) || 0)
/** Of small figures, and of foes. */
const sizeOf = (which: 1 | 2) => (numbersOf(10)[which] || PIECES) / PIECES
const pick = <T>(all: readonly T[]) => all[RandomUtils.random(0, all.length - 1)]

interface Place {
  slot: number
  id: string
  key: string
  attack: number
  skill?: SceneSkill
  /** Beside the others. */
  size?: number
}
type Phase = 'off' | 'form' | 'march' | 'fight' | 'rest'

/**
 * The fight without end under the main screen: the main lineup marches from node to node, meets foes, beats them and tells the server.
 * It has one clock. While a real battle is prepared or fought that clock stands still, and so does everything here.
 */
export class SceneFightMgr {
  private readonly heroes = new Map<number, Walker>()
  private readonly foes = new Set<Walker>()
  private phase: Phase = 'off'
  private now = 0
  private waits: { due: number; go: () => void }[] = []
  private timer = -1
  private route!: Route
  /** Where the group is, where it goes, and where its foes stand. */
  private readonly group = { x: 0, y: 0 }
  private stop = { x: 0, y: 0 }
  private born = { x: 0, y: 0 }
  /** Nodes that are only passed on the way to the next foes. */
  private passes = 0
  private event = { id: 0, next: 0 }
  private talk?: TalkRow
  private hasBegun = false
  private met = 0
  private walked = 0

  constructor(private readonly scene: GameScene) {}

  /** Puts the heroes where a map begins. */
  initHeroPos() {
    const { scene, group } = this
    this.clearScene()
    const { resId = '', initialPos } = scene.tab ?? {}
    const { posX: x = 0, posY: y = 0 } = initialPos?.[0] ?? {}
    this.route = new Route(resId)
    set(group, this.pointOf(this.route.begin({ x, y })))
    this.stop = { ...group }
    this.changeEntity()
    scene.dress()
    scene.look(group.x, group.y, 0, true)
    this.phase = 'rest'
    this.timer = App.tick.doLoop(STEP, this.step, this)
  }
  /** Nothing of it is left. */
  clearScene() {
    App.tick.clearTimer(this.timer)
    this.phase = 'off'
    this.waits = []
    this.passes = this.met = 0
    this.event = { id: 0, next: 0 }
    this.heroes.clear()
    this.foes.clear()
    this.scene.empty()
  }
  private pointOf = ({ x, y }: Point) => this.scene.getPixelPoint(x, y)
  private after(ms: number, go: () => void) {
    this.waits.push({ due: this.now + ms, go })
  }
  get isGoing() {
    return this.phase !== 'off'
  }
  /** While a main stage is prepared or fought. */
  private get stopAutoFight() {
    const isOpen = (name: string) => !!mvc.getView(name)?.isOpen
    return isOpen('BattleMainView') || (isOpen('ArrayingView') && DB.ins.arrayingDB?.arrayingType === BattleType.MAIN_INS_FIGHT)
  }
  private get isSeen() {
    return RootContainer.getInstance().sceneLayer.visible
  }

  private step() {
    const { scene, heroes, stopAutoFight } = this
    const isSeen = this.isSeen && !stopAutoFight
    scene.show(isSeen)
    for (const one of scene.walkers) one.show(isSeen)
    if (stopAutoFight) return
    this.now += STEP
    const due = this.waits.filter((one) => one.due <= this.now)
    this.waits = this.waits.filter((one) => one.due > this.now)
    for (const { go } of due) go()
    if (this.now % SECOND < STEP) {
      this.changeEntity()
      scene.dress()
    }
    if (this.phase === 'form' && [...heroes.values()].every(({ isStanding }) => isStanding)) this.phase = 'march'
    else if (this.phase === 'march') this.advance()
    else if (this.phase === 'fight') this.fight()
    for (const one of scene.walkers) one.step()
    if (isSeen && this.now % 500 < STEP) scene.sort()
  }

  // Who marches.
  /** The main lineup; whoever hasn't one yet sends his best heroes, or goes himself. */
  places(): Place[] {
    const { roleDB, newRoleDB, arrayingDB, fighterSkinDB, playerInfo } = DB.ins
    const saved = arrayingDB?.getParamData(BattleType.MAIN_INS_FIGHT, 1)?.pids
    const pids = saved ?? (newRoleDB?.getSortCards() ?? []).slice(0, MOST).map(({ vo }) => vo.pid)
    const placed = pids.flatMap((pid, slot): Place[] => {
      const hero = roleDB?.getFighterInfo(pid)
      if (!hero) return []
      const { tid, wearSkin, attributes } = hero.vo
      const key = fighterSkinDB?.getSkinRes(tid, wearSkin, 2) || 'bing'
      return [{ slot, id: `hero${tid}`, key, attack: attributes[AttributeType.ATTACK] ?? 0, skill: getSkillVO(hero.tab.fightType) }]
    })
    if (placed.length) return [...placed, ...this.followers(pids)]
    const { sex, equipId, serverAttrs } = playerInfo
    const { model = 'bing' } = figureOf({ fashion: equipId || 1, sex })
    const attack = roleDB?.getHasAttrInfo()?.vo.attributes[AttributeType.ATTACK] ?? serverAttrs[AttributeType.ATTACK] ?? 0
    return [{ slot: roleDB?.getFightIndexByPid() ?? 0, id: 'lord', key: model, attack }]
  }
  /** The soldiers of a lord: "101:wei_spearman;201:shu_spearman". */
  private followers(pids: readonly number[]): Place[] {
    const looks = new Map(
      factorText(FOLLOWED)
        .split(';')
        .map((one) => one.split(':') as [string, string]),
    )
    const lords = pids.map((pid) => DB.ins.roleDB.getFighterInfo(pid)).filter((one) => !!one && looks.has(String(one.vo.tid)))
    const [lord] = lords
    if (!lord) return []
    const { tid, attributes } = lord.vo
    const attack = (attributes[AttributeType.ATTACK] ?? 0) / WEAK
    return Array.from({ length: SMALL }, (_, i) => ({
      slot: AHEAD + i,
      id: `little${tid}_${i}`,
      key: looks.get(String(tid))!,
      attack,
      size: sizeOf(1),
    }))
  }
  /** Follows every change of the lineup, of a skin or of a hero's strength. */
  private changeEntity() {
    const { heroes, scene, group, stop } = this
    const known = new Map([...heroes.values()].map((one) => [one.id, one]))
    heroes.clear()
    for (const { slot, id, key, attack, skill = getSkillVO(), size = 1 } of this.places()) {
      let hero = known.get(id)
      known.delete(id)
      if (!hero) {
        hero = new Walker(id, true, SIZE * size)
        const { x, y } = slotOf(slot, stop.x - group.x, stop.y - group.y)
        hero.position.set(group.x + x, group.y + y)
        hero.setAction(GD.Idle)
        scene.addUnit(hero)
      }
      if (hero.rid !== key) hero.setEntityInfo({ key })
      set(hero, { attack, skill })
      heroes.set(slot, hero)
    }
    for (const id of known.keys()) scene.removeUnitById(id, true)
  }
  private get lead() {
    return this.heroes.values().next().value!
  }

  // The way to the next foes.
  startFight() {
    if (this.phase === 'rest') this.readyAutoFight()
  }
  private readyAutoFight() {
    const { route, group } = this
    if (!this.passes) this.passes = route.nodes.length > 1 && Math.random() < TWO_NODES ? 2 : 1
    const node = route.next()
    if (!node && route.nodes.length > 1) return this.jump()
    this.passes--
    this.born = this.pointOf(node ?? route.nodes[0]!)
    // Where there is only one node, foes come to the heroes.
    if (!node) this.born = { x: group.x + pick([-GAP, GAP])!, y: group.y + Math.random() * GAP - GAP / 2 }
    const far = Math.hypot(this.born.x - group.x, this.born.y - group.y)
    const share = this.passes ? 1 : Math.max(0, far - GAP) / far
    this.stop = { x: group.x + (this.born.x - group.x) * share, y: group.y + (this.born.y - group.y) * share }
    if (!this.passes) this.createMonster()
    this.adjustEntityPos()
  }
  /** A node from which no way leads on: they vanish, and go on from another one. */
  private jump() {
    const { scene, group, route } = this
    this.passes = 0
    this.phase = 'rest'
    for (const one of this.heroes.values()) one.playDoorEffect1()
    this.after(400, () => {
      set(group, this.pointOf(route.jump()))
      for (const [slot, one] of this.heroes) {
        const { x, y } = slotOf(slot, 1, 1)
        one.position.set(group.x + x, group.y + y)
        one.playDoorEffect2()
      }
      scene.look(group.x, group.y, 0, true)
      this.readyAutoFight()
    })
  }
  /** Everybody goes to his place for the new direction; only then the group sets out. */
  private adjustEntityPos() {
    const { group, born } = this
    const { playerAdjustSpeed, playerAdjustSpeed2 } = Lib.entity
    for (const [slot, one] of this.heroes) {
      const { x, y } = slotOf(slot, born.x - group.x, born.y - group.y)
      const to = { x: group.x + x, y: group.y + y }
      one.target = undefined
      one.walkTo(to.x, to.y, Math.hypot(to.x - one.x, to.y - one.y) > GAP ? playerAdjustSpeed2 : playerAdjustSpeed)
    }
    this.phase = 'form'
  }
  private advance() {
    const { group, stop, heroes, scene } = this
    const [dx, dy] = [stop.x - group.x, stop.y - group.y]
    const far = Math.hypot(dx, dy)
    const share = far ? Math.min(1, Lib.entity.playerSpeed / far) : 1
    set(group, { x: group.x + dx * share, y: group.y + dy * share })
    for (const one of heroes.values()) {
      one.position.set(one.x + dx * share, one.y + dy * share)
      if (share < 1) one.act(GD.Run, SceneUtil.getDirByParam(0, 0, dx, dy))
      else one.stand()
    }
    scene.look(group.x, group.y, dx)
    this.walked += Lib.entity.playerSpeed
    if (this.walked > MARK_EVERY) {
      this.walked = 0
      for (const one of heroes.values()) if (this.isSeen && Math.random() < 0.5) scene.addFootMark(one)
    }
    if (share < 1) return
    const [first] = this.foes
    if (!first) return this.readyAutoFight()
    this.phase = 'fight'
    if (this.isSeen) scene.showSceneWarn(first)
  }

  // Their foes.
  private createMonster() {
    const { scene, born, group } = this
    const row = this.updateActionEvt()
    this.talk = row?.talk?.[0]
    this.hasBegun = false
    const count = row?.fighterNum || RandomUtils.random(3, 5)
    const small = (row?.resS ?? []).slice(0, SMALL)
    const slots = [...Array.from({ length: count }, (_, slot) => slot), ...small.map((_, i) => AHEAD + i)]
    for (const slot of slots) {
      const isSmall = slot >= AHEAD
      const foe = new Walker(`fightMon${++this.met}`, false, SIZE * sizeOf(isSmall ? 1 : 2))
      const { x, y } = slotOf(slot, group.x - born.x, group.y - born.y)
      foe.position.set(born.x + x, born.y + y)
      foe.setEntityInfo({ key: (isSmall ? small[slot - AHEAD] : pick(row?.resF ?? [])) ?? 'bing' })
      foe.changeActionAndDirection(GD.Idle, SceneUtil.getDirByParam(born.x, born.y, group.x, group.y))
      foe.hp = (isSmall ? 1 : LIVES) * (this.lead.attack || 1)
      foe.alpha = 0
      scene.addUnit(foe)
      this.foes.add(foe)
    }
    scene.sort()
    this.after(REVEAL, () => {
      for (const foe of this.foes) foe.playDoorEffect2()
    })
  }
  /** Some meetings follow another; else one of the chapter's. */
  private updateActionEvt() {
    const { tab } = this.scene
    const stage = getMainIns(tab?.insId ?? 0) ?? DB.ins.worldMapDB.getCurInsTab()
    const { next } = this.event
    this.event = next ? { id: next, next: 0 } : (pick(getMainInsCha(stage?.chapter ?? 1)?.caseId ?? []) ?? { id: 1, next: 0 })
    return getOnHook(this.event.id)
  }

  // Blow by blow.
  private fight() {
    const { heroes, foes, now } = this
    const near = [...foes].sort((a, b) => this.far(a) - this.far(b))
    let i = 0
    for (const hero of heroes.values()) {
      if (!hero.target || !foes.has(hero.target)) {
        hero.target = near[i % near.length]
        hero.readyAt = Math.max(hero.readyAt, now + i * 140)
      }
      this.engage(hero, i++, HERO_REST)
    }
    for (const foe of foes) {
      if (foe.target?.destroyed) foe.target = this.lead // he has left the lineup
      if (foe.target) this.engage(foe, 0, FOE_REST)
    }
  }
  private far = ({ x, y }: Point) => Math.hypot(x - this.group.x, y - this.group.y)
  /** Who fights with a blade steps up to his foe first. */
  private engage(one: Walker, rank: number, rest: number) {
    const { target } = one
    if (!target || !one.isStanding) return
    const side = Math.sign(one.x - target.x) || 1
    const spot = { x: target.x + side * (112 + 14 * rank), y: target.y + (rank - 1) * 24 }
    const isFar = one.isHero ? Math.hypot(spot.x - one.x, spot.y - one.y) > 30 : Math.hypot(target.x - one.x, target.y - one.y) > 2 * GAP
    if (one.skill.isNear && isFar) return one.walkTo(spot.x, spot.y, Lib.entity.playerAdjustSpeed2)
    if (this.now < one.readyAt) return
    one.readyAt = this.now + rest
    this.useSkill(one, target)
  }
  private useSkill(one: Walker, target: Walker) {
    one.changeActionAndDirection(GD.Atk, SceneUtil.getDirByParam(one.x, one.y, target.x, target.y), 1)
    this.after(SWING, () => {
      if (!one.destroyed && one.isStanding && !one.dieState) one.setAction(GD.Idle)
    })
    this.after(CONTACT, () => this.toDamage(one, target))
    if (!one.isHero) return
    if (this.isSeen) this.showBlow(one, target)
    target.target ??= one
    if (this.hasBegun) return
    this.hasBegun = true
    this.actionEvt(2)
    this.after(SECOND, () => this.actionEvt(4))
  }
  private showBlow(one: Walker, target: Walker) {
    const blow = this.scene.effectContainer.addChild(new EffectUtil())
    blow.scale.set(target.x < one.x ? -0.8 : 0.8, 0.8)
    blow.effectInfo = { effurl: one.skill.res, skillTab: one.skill }
    blow.setAttackVo({ fromRole: one, toRole: target }, undefined, CONTACT)
  }
  private toDamage(one: Walker, target: Walker) {
    if (target.destroyed || (!target.isHero && !this.foes.has(target))) return
    const [critRate = 0, missRate = 0] = numbersOf(7)
    const hit = getDamage(one, target, { critRate, missRate })
    if (this.isSeen) this.scene.showHurt(hit, target)
    if (target.isHero) return // they never die
    target.hp -= hit.attackValue
    if (target.hp > 0) return
    target.die()
    this.after(FALL, () => this.scene.removeUnitById(target.id, true))
    this.showDie(target)
  }
  /** One foe less, be he dead or gone. */
  private showDie(foe: Walker) {
    this.foes.delete(foe)
    if (this.foes.size) return
    this.phase = 'rest'
    MsgFun.fight_KillSingleMonster()
    if (this.isSeen) this.addDropItemList(foe)
    this.actionEvt(3)
    this.after(PAUSE, () => this.readyAutoFight())
  }

  /** Somebody may have something to say at this moment. */
  private actionEvt(when: number) {
    const { talk, foes, lead } = this
    if (talk?.talkType !== when) return
    if (talk.camp === 1) return lead.showTalk(talk.des)
    const foe = [...foes].find(({ rid }) => rid === talk.id) ?? (talk.id === '0' ? [...foes][0] : undefined)
    foe?.showTalk(talk.des)
    if (foe && when === 4) this.esc(foe)
  }
  /** He runs away. */
  private esc(foe: Walker) {
    const [dx, dy] = [foe.x - this.lead.x, foe.y - this.lead.y]
    const far = Math.hypot(dx, dy) || 1
    foe.walkTo(foe.x + (dx / far) * 1500, foe.y + (dy / far) * 1500, Lib.entity.playerEscSpeed, GD.Esc)
    this.after(FLIGHT, () => this.scene.removeUnitById(foe.id, true))
    this.showDie(foe)
  }
  /** What they leave behind flies to where the main screen counts it. */
  private addDropItemList(at: Walker) {
    const { mainLayer } = RootContainer.getInstance()
    const place = mainLayer.toLocal(at.getGlobalPosition())
    const goal = mainLayer.toLocal(DB.ins.otherDB.goldPos)
    const aside = () => Math.random() * 128 - 64
    for (let i = 0; i < DROPS; i++) {
      const one = set(new Image(pick(['sceneFight_json.IT1001', 'sceneFight_json.IT1004'])), { width: 56, height: 56 })
      const [x, y] = [place.x + aside() - 28, place.y + aside() - 28]
      mainLayer.addChild(set(one, { x, y: y - 50 }))
      Tween.get(one)
        .to({ y }, 200, Ease.bounce.out)
        .wait(150 * (i + 1))
        .to({ x: goal.x, y: goal.y, alpha: 0.3 }, 800, Ease.circular.out)
        .call(() => one.destroy())
    }
  }
}
