// Computes a fight from its seed: the same teams and seed give the same record, so that replays need keep no more.
import { BEAST, BEAUTY, beats, EDGE, ENEMY, PLAYER, type Side, sideOf } from '#battle/battle-type'
import { type BattleAction, BattleAttrType, type BattleEvent, BuffEvent, type EffectResult, Hit, type Report } from '#battle/events'
import { columnOf, rowOf } from '#battle/places'
import { ACTS_EVERY } from '#features/gear/holy-beast/rules'
import { set } from '#set'
import { AttributeType } from '#state/texts'
import { type Random, rng } from '../art/random'
import { npcNew } from '../tables/battle/npcNew'
import { fighter, SKILL_STEPS } from '../tables/fighter'
import { odds } from '../tables/parameter'
import {
  type Aim,
  artifactSkillAt,
  artifactSkills,
  BUFF,
  BUFFS,
  type BuffName,
  beastSkills,
  beautySkills,
  COUNTERS,
  cheer,
  heroSkillIn,
  heroSkills,
  type Skill,
  STRONGER,
  stronger,
  UNBOWED,
} from './skills'
import { attributesOf, bondOf, powerOfAttributes } from './strength'

export interface Warrior {
  tid: number
  /** Who he is, if he only fights like that hero; common soldiers know none of his arts. */
  npcId?: number
  isCommon?: boolean
  /** 1 to 9. */
  position: number
  level: number
  star: number
  pid?: number
  /** For which he counts, if not for his own: a linked spirit for that of his partner, whoever is lent for none (0). */
  camp?: number
  skin?: number
  breach?: number
  /** The class to which his skill has been quenched. */
  refined?: number
  /** By number, where level and stars alone don't make them. */
  attributes?: readonly number[]
  /** The grade of the flag that he carries, and the skill of his deputy. */
  flag?: number
  deputy?: number
  /** What he has of his life as it begins, from 0 to 1. */
  health?: number
}
/** What earlier fights have left of whom, from 0 to 1: of heroes by their pid, of others by their place. */
export type Wounds = Record<number, number>
export interface Team {
  warriors: Warrior[]
  /** Each fight reads it and writes what it leaves. Who keeps the record, a feature for a player, a legion or a server, heals and forgets. */
  wounds?: Wounds
  /** By slot; 0 for none. */
  artifacts?: number[]
  /** What each of them has come to; left out: as it is at first. */
  artifactsGrown?: Record<number, { star: number; skin: number; level?: number }>
  /** The holy beast's skin, and its skills in the order in which it uses them. */
  beast?: { skin: number; skills: number[] }
  /** The first one leads. */
  beauties?: number[]
  /** Hers. */
  beautySkill?: number
}

interface Buff {
  name: BuffName
  left: number
  count: number
  /** Whose strength it has: the damage of a fire counts for him. */
  by: number
  /** What a shield still bears, or a fire takes in each turn for each time that it was lit. */
  strength: number
}
interface Unit {
  id: number
  side: Side
  tid: number
  /** The one that he carries over his head. */
  camp: number
  skin: number
  isCommon: boolean
  position: number
  hp: number
  maxHp: number
  attack: number
  defence: number
  speed: number
  /** A share among his attributes, from 0 to 1. */
  share(id: number): number
  flag: number
  deputy: number
  /** How far his skill has grown. */
  step: number
  buffs: Map<BuffName, Buff>
}
type Events = BattleEvent[]

const COUNTER = { chance: 0.5, rate: 0.5 }
const RAGE = 0.2
const MORALE = 0.1
const BANNER = 0.02
const { LIFE, ATTACK, DEFENCE, SPEED, CRIT } = AttributeType
const BLOCK = 42
const HARM = 43
const GUARD = 44
const MORE_LIFE = 45
const MORE_ATTACK = 46
/** What is left of a blow that is parried. */
const PARRIED = 0.5
/** How much of a blow gets through: among equals nine tenths. */
const through = (attack: number, defence: number) => (2 * attack) / (2 * attack + defence)
/** Rounds between two uses of a hero's skill. */
const READY_EVERY = 2
const songOf = ({ beautySkill }: Team) => beautySkills.flat().find(({ id }) => id === beautySkill) ?? beautySkills[0]![0]!
/** The beast of those who have raised none. */
export const WILD = { skin: 1, skills: [beastSkills[0]!.id] }
/** Of the attack that the heroes have on average whom they accompany. */
const STRENGTH = { beast: 0.5, beauty: 0.44, artifact: 0.48 }

export const powerOf = (warrior: Warrior) => powerOfAttributes(warrior.attributes ?? attributesOf(warrior))
export const strengthOf = (teams: readonly Team[]) =>
  Math.round(teams.flatMap(({ warriors }) => warriors).reduce((sum, one) => sum + powerOf(one), 0))

const event = (type: number, unitId: number, value: number, extra = 0): BattleEvent => ({ type, unitId, value, extra, actionDataList: [] })

class Fight {
  private readonly random: Random
  readonly units: Unit[]
  private readonly actions: BattleAction[] = []
  private readonly revived = new Set<Side>()

  constructor(
    seed: string | number,
    private readonly teams: Record<Side, Team>,
  ) {
    this.random = rng(seed)
    this.units = ([PLAYER, ENEMY] as const).flatMap((side) => {
      const { warriors } = teams[side]
      const bond = bondOf(warriors.map(({ tid, npcId, camp = fighter[tid]!.camp }) => (npcId ? undefined : camp))) // soldiers form none
      return warriors.map((warrior): Unit => {
        const attributes = warrior.attributes ?? attributesOf(warrior)
        const { [LIFE]: life = 1, [ATTACK]: attack = 1, [DEFENCE]: defence = 0, [SPEED]: speed = 0 } = attributes
        const share = (id: number) => ((attributes[id] ?? 0) + (bond[id] ?? 0)) / 10_000
        const maxHp = Math.round(life * (1 + share(MORE_LIFE)))
        const hp = Math.round(maxHp * (warrior.health ?? 1))
        const id = warrior.position + (side === ENEMY ? 100 : 0)
        return {
          id,
          side,
          tid: warrior.tid,
          camp: npcNew[warrior.npcId ?? warrior.tid]!.camp,
          skin: warrior.skin ?? 0,
          isCommon: !!warrior.isCommon,
          position: warrior.position,
          hp,
          maxHp,
          attack: attack * (1 + share(MORE_ATTACK)),
          defence,
          speed,
          share,
          flag: warrior.flag ?? 0,
          deputy: warrior.deputy ?? 0,
          step: SKILL_STEPS.filter(({ lv, flv }) => (warrior.breach ?? 0) >= lv && (warrior.refined ?? 1) >= flv).length - 1,
          buffs: new Map(),
        }
      })
    })
  }
  /** In the order of their cells. */
  private alive = (side: Side) => this.units.filter((one) => one.side === side && one.hp > 0).sort((a, b) => a.position - b.position)
  private get isOver() {
    return !this.alive(PLAYER).length || !this.alive(ENEMY).length
  }

  private aimed(aim: Aim, side: Side, by?: Unit): Unit[] {
    const foes = this.alive(side === PLAYER ? ENEMY : PLAYER)
    const [front] = foes
    if (!front) return []
    const groups: Record<Aim, () => Unit[]> = {
      front: () => [front],
      row: () => foes.filter(({ position }) => rowOf(position) === rowOf(front.position)),
      column: () => foes.filter(({ position }) => columnOf(position) === columnOf(front.position)),
      weakest: () => [foes.reduce((weakest, one) => (one.hp < weakest.hp ? one : weakest))],
      last: () => [foes.at(-1)!],
      three: () => foes.slice(0, 3),
      all: () => foes,
      friends: () => this.alive(side),
      self: () => (by ? [by] : []),
    }
    return groups[aim]()
  }

  private addBuff(to: Unit, name: BuffName, by: number, strength = 0): Events {
    const { rounds, harms, most = 1 } = BUFFS[name]
    if (harms && to.buffs.has('unbowed')) return [event(BuffEvent.RESIST_BUFF, to.id, BUFF[name])]
    const known = to.buffs.get(name)
    if (!known) {
      to.buffs.set(name, { name, left: rounds, count: 1, by, strength })
      return [event(BuffEvent.ADDBUFF, to.id, BUFF[name])]
    }
    known.left = rounds
    if (strength > known.strength) set(known, { by, strength })
    if (known.count >= most) return [event(BuffEvent.UPDATE_BUFF_TIME, to.id, BUFF[name])]
    return [event(BuffEvent.UPDATE_BUFF_STACK, to.id, BUFF[name], ++known.count)]
  }
  private dropBuffs(of: Unit, dispelled: boolean): Events {
    const gone = [...of.buffs.keys()].filter((name) => !dispelled || (!BUFFS[name].harms && !BUFFS[name].stays))
    for (const name of gone) of.buffs.delete(name)
    return gone.map((name) => event(dispelled ? BuffEvent.REMOVEBUFF_UNNORMAL : BuffEvent.REMOVEBUFF, of.id, BUFF[name]))
  }

  /** Takes life, of which a shield bears the first part. */
  private hurt(to: Unit, amount: number, extra: number): Events {
    const events: Events = []
    const shield = to.buffs.get('shield')
    const borne = Math.min(amount, shield?.strength ?? 0)
    if (shield && borne) {
      shield.strength -= borne
      events.push(event(BuffEvent.ABSORB_DAMAGE, to.id, borne))
    }
    events.push(event(BattleAttrType.HP, to.id, -(amount - borne) || 0, extra))
    if (shield && !shield.strength) {
      to.buffs.delete('shield')
      events.push(event(BuffEvent.REMOVEBUFF, to.id, BUFF.shield))
    }
    to.hp = Math.max(0, to.hp - (amount - borne))
    if (!to.hp) events.push(...this.dropBuffs(to, false))
    return events
  }
  private heal(to: Unit, amount: number): Events {
    const value = Math.min(amount, Math.max(0, to.maxHp - to.hp))
    to.hp += value
    return value ? [event(BattleAttrType.HP, to.id, value, Hit.heal)] : []
  }
  private strike(to: Unit, attack: number, rate: number, by?: Unit): Events {
    const hasEdge = !!by && beats(by.camp, to.camp)
    const dodge = hasEdge ? Math.max(0, odds.dodge - EDGE.hit / 100) : odds.dodge
    const luck = this.random()
    if (luck < dodge) return [event(BattleAttrType.HP, to.id, 0, Hit.miss)]
    const critical = this.random() < odds.critical + (by?.share(CRIT) ?? 0)
    const parried = luck < dodge + to.share(BLOCK) ? PARRIED : 1
    const shares = (1 + (by?.share(HARM) ?? 0) + (hasEdge ? EDGE.harm / 100 : 0)) * Math.max(0.1, 1 - to.share(GUARD))
    const amount = attack * rate * through(attack, to.defence) * shares * parried * (critical ? odds.rate : 1)
    return this.hurt(to, Math.max(1, Math.round(amount)), critical ? Hit.critical : Hit.normal)
  }
  private attackOf = ({ attack, buffs, flag }: Unit) =>
    attack * (1 + RAGE * (buffs.get('rage')?.count ?? 0) + (buffs.has('morale') ? MORALE : 0) + (buffs.has('banner') ? BANNER * flag : 0))

  /** What a skill does to one of its targets. */
  private touch(skill: Skill, to: Unit, unitId: number, attack: number, by?: Unit): Events {
    const events: Events = []
    if (skill.weakens) {
      const value = -Math.round((to.maxHp * skill.weakens) / 100)
      to.maxHp += value
      events.push(event(BattleAttrType.HP_MAX, to.id, value))
    }
    if (skill.dispels) events.push(...this.dropBuffs(to, true))
    if (skill.heals) events.push(...this.heal(to, Math.round(attack * skill.rate)))
    else if (skill.rate) {
      const blow = this.strike(to, attack, skill.rate, by)
      events.push(...blow)
      if (blow.some(({ extra }) => extra === Hit.miss)) return events
    }
    if (skill.buff && !skill.self && to.hp && (!skill.chance || this.random() < skill.chance))
      events.push(...this.addBuff(to, skill.buff, unitId, Math.round(attack * (skill.buffRate ?? 0))))
    return events
  }
  /** Whoever strikes back does so within the event that struck him. */
  private answer(events: Events, by: Unit) {
    for (const one of events) {
      const struck = this.units.find(({ id }) => id === one.unitId)!
      if (one.type !== BattleAttrType.HP || one.value >= 0 || !struck.hp || !by.hp || !COUNTERS.includes(struck.tid)) continue
      if (struck.isCommon || struck.buffs.has('stun') || this.random() > COUNTER.chance) continue
      const back = this.strike(by, this.attackOf(struck), COUNTER.rate, struck)
      for (const hit of back) if (hit.type === BattleAttrType.HP && hit.value) hit.extra = -struck.id
      one.actionDataList.push({
        unitId: struck.id,
        skillId: heroSkills[struck.tid]!.blow.id,
        buffId: -1,
        effectResults: [{ effectId: 1, events: back }],
      })
    }
  }

  private act(unitId: number, skill: Skill, attack: number, by?: Unit) {
    const side = sideOf(unitId)
    const targets = this.aimed(skill.aim, side, by)
    const groups = skill.aim === 'three' ? targets.map((one) => [one]) : [targets]
    const effectResults: EffectResult[] = []
    for (const group of groups) {
      const events = group.flatMap((one) => (one.hp ? this.touch(skill, one, unitId, attack, by) : []))
      if (by && skill.revives && !this.revived.has(side)) {
        const fallen = this.units.find((one) => one.side === side && !one.hp)
        if (fallen) {
          this.revived.add(side)
          events.push(...this.heal(fallen, Math.round(fallen.maxHp * 0.3)))
          if (UNBOWED.includes(fallen.tid)) events.push(...this.addBuff(fallen, 'unbowed', fallen.id))
          if (fallen.flag) events.push(...this.addBuff(fallen, 'banner', fallen.id))
        }
      }
      if (by && skill.buff && skill.self) events.push(...this.addBuff(by, skill.buff, by.id))
      if (by) this.answer([...events], by)
      if (events.length) effectResults.push({ effectId: effectResults.length + 1, events })
      if (by && !by.hp) break // struck down in return
    }
    if (effectResults.length) this.actions.push({ unitId, skillId: skill.id, buffId: -1, effectResults })
    return effectResults.length > 0
  }
  private say = (unitId: number, skillId: number, events: Events, buffId = -1) =>
    void this.actions.push({ unitId, skillId, buffId, effectResults: [{ effectId: 1, events }] })
  /** What a buff does or how it ends is nobody's action. */
  private tell(name: BuffName, events: Events) {
    if (events.length) this.say(0, 0, events, BUFF[name])
  }

  private turn(unit: Unit, round: number) {
    if (!unit.hp || this.isOver) return
    const burn = unit.buffs.get('burn')
    if (burn) this.tell('burn', this.hurt(unit, burn.strength * burn.count, -burn.by))
    if (!unit.hp || this.isOver) return
    if (!unit.buffs.has('stun')) {
      const { blow } = heroSkills[unit.tid]!
      const skill = stronger(heroSkillIn(unit.tid, unit.skin), STRONGER * unit.step)
      const isReady = !unit.isCommon && (round + unit.position) % READY_EVERY === 0
      const attack = this.attackOf(unit)
      // His deputy steps in as soon as his own skill rests.
      const { deputy } = unit
      if (!isReady && deputy && !unit.buffs.has('deputy')) this.say(unit.id, deputy, this.addBuff(unit, 'deputy', unit.id))
      if (!isReady || !this.act(unit.id, skill, attack, unit)) this.act(unit.id, blow, attack, unit)
    }
    for (const buff of [...unit.buffs.values()]) {
      if (--buff.left > 0 || !unit.hp) continue
      unit.buffs.delete(buff.name)
      this.tell(buff.name, [event(BuffEvent.REMOVEBUFF, unit.id, BUFF[buff.name])])
    }
  }
  private artifacts(round: number) {
    for (const side of [PLAYER, ENEMY] as const)
      this.teams[side].artifacts?.forEach((artifact, slot) => {
        const { star, skin } = this.teams[side].artifactsGrown?.[artifact] ?? {}
        const skill = artifactSkillAt(artifact, star, skin)
        if (!skill || this.isOver || round < slot || (round - slot) % (skill.cd + 1)) return
        const { id } = artifactSkillAt(artifact, star)! // the client knows what its skin makes of it
        this.act(artifactUnit(slot, side), { ...skill, id }, STRENGTH.artifact * this.attackWith(side))
      })
  }
  /** Artifacts, beasts and beauties grow with the heroes beside them, whatever has made these strong. */
  private attackWith(side: Side) {
    const heroes = this.units.filter((one) => one.side === side)
    return heroes.reduce((sum, { attack }) => sum + attack, 0) / heroes.length
  }
  private companions(round: number) {
    for (const side of [PLAYER, ENEMY] as const) {
      if (this.isOver) return
      const { beast, beauties } = this.teams[side]
      const far = side === ENEMY ? 100 : 0
      if (beast && round % ACTS_EVERY === 0) {
        const id = beast.skills[(round / ACTS_EVERY - 1) % beast.skills.length]
        this.act(BEAST + far, beastSkills.find((skill) => skill.id === id)!, STRENGTH.beast * this.attackWith(side))
      } else if (beauties?.length && round % 3 === 1)
        this.act(BEAUTY + far, this.random() < 0.7 ? songOf(this.teams[side]) : cheer, STRENGTH.beauty * this.attackWith(side))
    }
  }

  run(roundLimit: number): Report {
    const [first, ...others] = this.units.map(({ hp, maxHp }) => ({ hp, maxHp }))
    const start = [first!, ...others]
    const rounds: Report['rounds'] = []
    for (let round = 0; round <= roundLimit && !this.isOver; round++) {
      this.actions.length = 0
      if (round) this.companions(round)
      else {
        const unbowed = this.units.filter(({ tid }) => UNBOWED.includes(tid))
        this.tell(
          'unbowed',
          unbowed.flatMap((one) => this.addBuff(one, 'unbowed', one.id)),
        )
        this.tell(
          'morale',
          this.units.flatMap((one) => this.addBuff(one, 'morale', one.id)),
        )
        this.tell(
          'banner',
          this.units.flatMap((one) => (one.flag ? this.addBuff(one, 'banner', one.id) : [])),
        )
      }
      this.artifacts(round)
      if (round) for (const unit of [...this.units].sort((a, b) => b.speed - a.speed || a.id - b.id)) this.turn(unit, round)
      rounds.push({ round, actions: [...this.actions] })
    }
    return {
      fighters: this.units.map(({ id, side, tid, position }, i) => {
        const { level, star, pid = 0, skin = 0, npcId = tid } = this.teams[side].warriors.find((one) => one.position === position)!
        return { unitId: id, refId: npcId, skinId: skin, instanceId: pid, level, star, ...start[i]!, battleCamp: side, position }
      }),
      artifacts: ([PLAYER, ENEMY] as const).flatMap((side) =>
        (this.teams[side].artifacts ?? []).flatMap((refId, slot) => {
          const skinId = this.teams[side].artifactsGrown?.[refId]?.skin ?? 0
          return artifactSkills[refId] ? { artifactId: artifactUnit(slot, side), refId, skinId, position: slot + 1, battleCamp: side } : []
        }),
      ),
      beasts: ([PLAYER, ENEMY] as const).flatMap((side) => {
        const { beast } = this.teams[side]
        return beast ? [{ unitId: BEAST + (side === ENEMY ? 100 : 0), skinId: beast.skin }] : []
      }),
      beauties: ([PLAYER, ENEMY] as const).flatMap((side) => {
        const beautyRefIds = this.teams[side].beauties ?? []
        return beautyRefIds.length
          ? [{ unitId: BEAUTY + (side === ENEMY ? 100 : 0), mainBeautySkill: songOf(this.teams[side]).id, beautyRefIds }]
          : []
      }),
      rounds,
      whoWin: this.alive(PLAYER).length && !this.alive(ENEMY).length ? PLAYER : ENEMY,
    }
  }
}
const artifactUnit = (slot: number, side: Side) => 21 + slot + (side === ENEMY ? 100 : 0)

export interface Outcome {
  report: Report
  /** What each unit has left. */
  left: Record<number, number>
}
/** The player loses what isn't decided in time. */
export const fight = (seed: string | number, own: Team, foe: Team, roundLimit = 20): Outcome => {
  const one = new Fight(seed, { [PLAYER]: own, [ENEMY]: foe })
  const report = one.run(roundLimit)
  return { report, left: Object.fromEntries(one.units.map(({ id, hp }) => [id, hp])) }
}

/** A fight in which everything happens, for tests and scenes. */
export const sampleFight = (seed: string | number) => {
  const team = (level: number, tids: number[]): Warrior[] =>
    tids.map((tid, i) => {
      const beside = i ? {} : { flag: 2, deputy: 85_001 }
      return { tid, position: [1, 2, 3, 5, 8][i]!, level, star: 1, pid: 1000 + tid, ...beside }
    })
  return fight(
    seed,
    { warriors: team(1, [204, 105, 101, 206, 401]), artifacts: [1, 2], beast: WILD, beauties: [1, 2] },
    { warriors: team(1, [201, 203, 103, 104, 202]), artifacts: [3], beast: WILD, beauties: [3] },
  )
}
