import { RandomUtils } from '#base'
import { BattleType } from '#battle/battle-type'
import { RoleEntity } from '#battle/scene/game-entity'
import { SceneUtil } from '#battle/scene/scene-util'
import type { Display } from '#engine/display'
import { Tween } from '#engine/tween'
import { Image } from '#kit'
import { figureOf, getFighter, getFighterSkin, readLook } from '#play'
import { set } from '#set'
import { DB, GD } from '#state'
import { CORRECT, type QuizPlayer } from './live-quiz.store'
import { MIDDLE } from './stage'

type Place = { readonly x: number; readonly y: number }
const ROWS = [568, 654, 740, 826, 912]
const placesIn = (...columns: number[]): Place[] => columns.flatMap((x) => ROWS.map((y) => ({ x, y })))
/** Places next to the middle are taken first, those between the others only by players for whom these don't suffice. */
const leftPosList = placesIn(244, 104, 174)
const rightPosList = placesIn(478, 618, 548)
const ROOMY = 10
const placesOf = (answer: number) => (answer === CORRECT ? leftPosList : rightPosList)

const SIZE = 0.75
/** How long whoever crosses the whole stage walks, and how far he comes in a thousandth of a second. */
export const WALK = 1000
const PACE = 0.5
/** The player always finds himself. */
const FRONT = 10_000

/** His leading hero, unless he is dressed as one. */
const getShowModelId = () => {
  const { sex, equipId: fashion } = DB.ins.playerInfo
  const look = figureOf({ fashion, sex })
  const [pid] = (DB.ins.arrayingDB?.getParamData(BattleType.MAIN_INS_FIGHT, 1)?.pids ?? []).filter((one) => one > 0)
  const leader = look.isHero || !pid ? undefined : DB.ins.roleDB.getFighterInfo(pid)?.vo
  return (leader && (getFighterSkin(leader.wearSkin) ?? getFighter(leader.tid))?.modelId) || look.model
}
/** "fashion-sex[-skin]", or the name of a figure itself. */
const modelOf = (look: string) => (look.includes('-') ? figureOf(readLook(look)).model : look)

interface Person {
  figure: RoleEntity
  place: Place
  answer: number
  isMe: boolean
  isWalking: boolean
}
/** The players of a match on the two halves of its stage. */
export class Crowd {
  private readonly roleCache = new Map<number, Person>()
  constructor(private readonly box: Display) {
    box.sortableChildren = true
  }

  get isMoveing() {
    return !!this.roleCache.get(DB.ins.playerInfo.playerId)?.isWalking
  }
  /** Whoever is new takes the next place of his half; whoever is no longer in the match has gone. */
  initRole(players: readonly QuizPlayer[]) {
    for (const id of [...this.roleCache.keys()]) if (!players.some(({ playerId }) => playerId === id)) this.deleteRole(id)
    for (const player of players) {
      const { playerId, answer } = player
      const known = this.roleCache.get(playerId)
      if (known) known.answer = answer
      else this.createRole(player, this.getRandomPosList(answer)[0]!)
    }
  }
  private createRole({ playerId, answer, fashionInfo }: QuizPlayer, place: Place) {
    const isMe = playerId === DB.ins.playerInfo.playerId
    const figure = this.box.addChild(new RoleEntity())
    figure.scal = SIZE
    figure.setEntityInfo({ key: isMe ? getShowModelId() : modelOf(fashionInfo), isUI: true })
    const person = { figure, place, answer, isMe, isWalking: false }
    this.roleCache.set(playerId, person)
    if (isMe) figure.addChild(set(new Image(), { skin: 'funAnswer_json.me', x: -24, y: -150 }))
    figure.position.set(place.x, place.y)
    this.stand(person)
  }
  private stand(person: Person) {
    person.isWalking = false
    person.figure.zIndex = person.isMe ? FRONT : person.figure.y
    person.figure.changeActionAndDirection(GD.Idle, person.figure.x < MIDDLE ? GD.ES : GD.SW)
  }
  /** The places of a half that nobody holds. More players than there are share them. */
  private getRandomPosList(answer: number) {
    const taken = [...this.roleCache.values()].map(({ place }) => place)
    const all = placesOf(answer)
    const free = all.filter((place) => !taken.includes(place))
    const roomy = free.filter((place) => all.indexOf(place) < ROOMY)
    return [roomy, free, all].find(({ length }) => length)!
  }
  private walk(person: Person, places: readonly Place[]) {
    const place = places[RandomUtils.random(0, places.length - 1)]
    if (!place) return
    const { figure } = person
    const dx = place.x - figure.x
    const dy = place.y - figure.y
    set(person, { place, isWalking: true })
    Tween.removeTweens(figure)
    if (!person.isMe) figure.zIndex = place.y
    figure.changeActionAndDirection(GD.Run, SceneUtil.getDirByParam(figure.x, figure.y, place.x, place.y))
    Tween.get(figure as Display)
      .to({ x: place.x, y: place.y }, Math.min(WALK, Math.hypot(dx, dy) / PACE))
      .call(() => this.stand(person))
  }

  /** The player has chosen a side. */
  myWalk(answer: number) {
    const me = this.roleCache.get(DB.ins.playerInfo.playerId)
    if (!me) return
    me.answer = answer
    if (!placesOf(answer).includes(me.place)) this.walk(me, this.getRandomPosList(answer))
  }
  /** Somebody else makes up his mind, or only stretches his legs. */
  randomWalk() {
    const others = [...this.roleCache].filter(([id, { isWalking }]) => id !== DB.ins.playerInfo.playerId && !isWalking)
    const [, person] = others[RandomUtils.random(0, others.length - 1)] ?? []
    if (person) this.walk(person, this.getRandomPosList(Number(Math.random() < 0.5)))
  }
  /** Time is up: all go where their answers are. Returns how long it takes. */
  walkByAnswer() {
    const astray = [...this.roleCache.values()].filter(({ place, answer }) => !placesOf(answer).includes(place))
    for (const person of astray) this.walk(person, this.getRandomPosList(person.answer))
    return [...this.roleCache.values()].some(({ isWalking }) => isWalking) ? WALK : 0
  }
  /** Those who stand on a half, to fall with it. */
  on(answer: number) {
    return [...this.roleCache.values()].filter(({ place }) => placesOf(answer).includes(place)).map(({ figure }) => figure as Display)
  }
  gone(figure: Display) {
    for (const [id, person] of this.roleCache) if (person.figure === figure) this.deleteRole(id)
  }
  private deleteRole(id: number) {
    this.roleCache.get(id)?.figure.destroy()
    this.roleCache.delete(id)
  }
  clear() {
    for (const id of [...this.roleCache.keys()]) this.deleteRole(id)
  }
}
