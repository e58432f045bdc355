/*
 * Keeps a player's holy beast, with its level, stage, elixirs eaten, spirits, skins and hatching
 * eggs, in one state object. Its strengthener gives every hero the same attributes from that
 * state, so handlers that change them call everybodyGains afterwards. Spirits are also items: a
 * holder lets costs and rewards count, create and consume them, and a hatched egg relies on this
 * to become a spirit. For fights, beastOf hands out the worn skin and the skills of the active
 * spirits.
 */
import {
  ALL_EGGS,
  BY,
  EGGS_CARD,
  elixirGains,
  FACTOR,
  HASTE,
  hastePrice,
  PASSIVE,
  spiritGains,
  usesAt,
} from '#features/gear/holy-beast/rules'
import { PC } from '#state/function-ids'
import { heaped, priceIn } from '#state/items'
import { ranks } from '../../fights/rivals'
import { clock } from '../../server/clock'
import { answers, holders, keepTold, LEVEL, type Me, own, pick, refuse } from '../../server/play'
import { newId, type Player } from '../../server/world'
import { factors, SHOW } from '../../tables/factors'
import { functionOpen } from '../../tables/functionOpen'
import {
  godBeastDress,
  godBeastLing,
  godBeastLingHatch,
  godBeastLv,
  godBeastSlot,
  godBeastTalentSkill,
  hatches,
  newborn,
} from '../../tables/gear/godBeast'
import { KIND } from '../../tables/itemNew'
import { privilegeOf } from '../commerce/privilege-cards'
import { everybodyGains, strengtheners } from '../heroes/heroes'
import { vipRight } from '../main/idle'

interface Spirit {
  lingId: number
  configId: number
  /** 0: it rests. */
  wearPos: number
}
const FIRST_SKIN = 1
/** While its own star rises, a spirit is no material. */
const RISING = -1
/**
 * One skin must be worn from the start, as wornSkin relies on finding one. An egg place with
 * itemId 0 is empty.
 */
const beast = own('holyBeast', () => ({
  level: 1,
  stage: 1,
  danNum: 0,
  ling: [] as Spirit[],
  dresses: [{ dressId: FIRST_SKIN, unlock: 1, wear: 1, skillLevel: 1 }],
  eggs: [1, 2, 3].map(() => ({ itemId: 0, endTime: 0 })),
}))
const factor = (id: number) => factors[id]!.value
const elixir = priceIn(factor(FACTOR.elixir))
const told = keepTold('GOD_BEAST_GET_INFO', beast)

// Unlocked skins count whether worn or not, and their skill level does not count here. That is why
// switching a skin or raising its skill needs no everybodyGains.
strengtheners.push((me) => {
  const { level, danNum, ling, dresses } = beast(me)
  return [
    ...godBeastLv[level]!.attr,
    ...elixirGains(factor(FACTOR.gains), danNum),
    ...dresses.flatMap(({ dressId }) => godBeastDress[dressId]!.attr),
    ...ling.flatMap(({ configId, wearPos }) => spiritGains(godBeastLing[configId]!, wearPos)),
  ]
})
export const beastLevel = (me: { player: Player }) => beast(me).level
const wornSkin = (me: { player: Player }) => beast(me).dresses.find(({ wear }) => wear)!
ranks.beastOf = (me) => {
  if ((me.player.values[LEVEL] ?? 1) < functionOpen[PC.HOLY_BEAST]!.playerLv!) return undefined
  const { dressId, skillLevel } = wornSkin(me)
  // Places from 1 up to but without PASSIVE lend a skill, in order of place. The filter makes a
  // new array, so sorting leaves the stored order alone.
  const learned = beast(me)
    .ling.filter(({ wearPos }) => wearPos > 0 && wearPos < PASSIVE)
    .sort((a, b) => a.wearPos - b.wearPos)
  const talent = godBeastTalentSkill[godBeastDress[dressId]!.skill]!.lv[skillLevel]!.skill
  return { skin: dressId, skills: [talent, ...learned.map(({ configId }) => godBeastLing[configId]!.skill)] }
}

const resting = (me: Me, id: number) => beast(me).ling.filter(({ configId, wearPos }) => configId === id && !wearPos)
holders[KIND.spirit] = {
  count: (me, id) => resting(me, id).length,
  give: (me, configId, num) => void beast(me).ling.push(...Array.from({ length: num }, () => ({ lingId: newId(), configId, wearPos: 0 }))),
  take(me, id, num) {
    const gone = resting(me, id).slice(0, num)
    // The list is replaced here, so code that kept the old array across a me.take would go on with
    // a stale one.
    beast(me).ling = beast(me).ling.filter((one) => !gone.includes(one))
  },
}
const spiritOf = (me: Me, id: number) => beast(me).ling.find(({ lingId }) => lingId === id) ?? refuse('unknown')
const openPlace = (me: Me, place: number) => {
  if (beast(me).stage < (godBeastSlot[place] ?? refuse('unknown')).breakNum) refuse('early')
}
const eggAt = (me: Me, place: number) => {
  const egg = beast(me).eggs[place - 1]
  return egg?.itemId ? egg : refuse('unknown')
}

export default answers(PC.HOLY_BEAST, {
  GOD_BEAST_GET_INFO: told,
  GOD_BEAST_UP_LEVEL(me) {
    const state = beast(me)
    const { order, cost, breakCost } = godBeastLv[state.level]!
    if (!cost.length) refuse('full')
    // One request does one of two things: while the stage is behind the row's order it raises the
    // stage, otherwise the level. At level 10 and stage 1 the test gets stage 2 and still level
    // 10.
    const breaks = state.stage < order
    me.take(breaks ? breakCost : cost)
    if (breaks) state.stage++
    else state.level++
    everybodyGains(me)
    return {}
  },
  GOD_BEAST_USE_DAN(me, num) {
    const state = beast(me)
    me.take([elixir], num)
    if (state.danNum + num > usesAt(godBeastLv[state.level]!, elixir)) refuse('full')
    state.danNum += num
    everybodyGains(me)
    return { num }
  },
  GOD_BEAST_LING_STAR_UP(me, id) {
    const spirit = spiritOf(me, id)
    const { upCost, nextStar = refuse('full') } = godBeastLing[spirit.configId]!
    const { wearPos } = spirit
    // Without this mark a resting spirit could be taken as the copy that its own upCost asks for.
    spirit.wearPos = RISING
    me.take(upCost)
    Object.assign(spirit, { wearPos, configId: nextStar })
    if (wearPos) everybodyGains(me)
    return { configId: nextStar, lingId: id }
  },
  GOD_BEAST_SKILL_STAR_UP(me) {
    const skin = wornSkin(me)
    const { lv } = godBeastTalentSkill[godBeastDress[skin.dressId]!.skill]!
    if (!lv[skin.skillLevel + 1]) refuse('full')
    me.take(lv[skin.skillLevel]!.cost)
    skin.skillLevel++
    return {}
  },
  GOD_BEAST_UP_OR_DOWN_LING(me, id, pos) {
    const spirit = spiritOf(me, id)
    if (pos) openPlace(me, pos)
    // The place is cleared first, so that two spirits cannot share it. Position 0 means rest: it
    // needs no open place and displaces nobody.
    for (const one of beast(me).ling) if (pos && one.wearPos === pos) one.wearPos = 0
    spirit.wearPos = pos
    everybodyGains(me)
    return { pos, lingId: id }
  },
  GOD_BEAST_UP_LING_EXCHANGE(me, from, to) {
    const { ling } = beast(me)
    for (const place of [from, to]) openPlace(me, place)
    // Both are found before either moves; after the first write a search could find the same
    // spirit twice. With one place empty the other spirit simply moves over.
    const [a, b] = [from, to].map((place) => ling.find(({ wearPos }) => wearPos === place))
    if (a) a.wearPos = to
    if (b) b.wearPos = from
    everybodyGains(me)
    return {}
  },
  GOD_BEAST_LING_DECOMPOSE(me, ids) {
    const gone = ids.map((id) => spiritOf(me, id))
    // The same id twice gives the same object twice, which the set reveals; otherwise one spirit
    // would pay out double.
    if (!gone.length || new Set(gone).size < gone.length || gone.some(({ wearPos }) => wearPos)) refuse('unknown')
    beast(me).ling = beast(me).ling.filter((one) => !gone.includes(one))
    me.give(heaped(gone.flatMap(({ configId }) => godBeastLing[configId]!.resolve)), SHOW.window)
    return { lingIds: [...ids] }
  },
  GOD_BEAST_START_HATCH(me, place, itemId) {
    const { eggs } = beast(me)
    const { time } = godBeastLingHatch[itemId] ?? refuse('unknown')
    if (!eggs[place - 1]) refuse('unknown')
    if (place > Number(factor(FACTOR.eggs)) && !privilegeOf(me, EGGS_CARD, ALL_EGGS)) refuse('early')
    if (eggs[place - 1]!.itemId) refuse('taken')
    me.take([{ id: itemId, num: 1 }])
    eggs[place - 1] = { itemId, endTime: clock.second() + Math.max(0, time - vipRight(me, HASTE)) }
    return {}
  },
  GOD_BEAST_SPEED_UP(me, place) {
    const egg = eggAt(me, place)
    const left = egg.endTime - clock.second()
    if (left <= 0) refuse('taken')
    me.take([hastePrice(factor(FACTOR.hour), left)])
    egg.endTime = 0 // over also by a player's clock that is behind
    return {}
  },
  GOD_BEASTE_END_HATCH(me, place) {
    const egg = eggAt(me, place)
    if (egg.endTime > clock.second()) refuse('early')
    const configId = pick(newborn(pick(hatches[egg.itemId]!)))
    beast(me).eggs[place - 1] = { itemId: 0, endTime: 0 }
    me.give([{ id: configId, num: 1 }])
    // give has just added the spirit at the end of the list, so the last entry is the one hatched.
    return { configId, lingId: beast(me).ling.at(-1)!.lingId }
  },
  GOD_BEAST_UNLOCK_DRESS(me, id) {
    const { dresses, stage } = beast(me)
    const { breakCost, berakPara } = godBeastDress[id] ?? refuse('unknown')
    if (dresses.some(({ dressId }) => dressId === id)) refuse('taken')
    // berakPara is read in two ways: as a price when things are asked for, otherwise as the stage
    // that must be reached.
    if (breakCost === BY.things) me.take([priceIn(berakPara)])
    else if (stage < Number(berakPara)) refuse('early')
    dresses.push({ dressId: id, unlock: 1, wear: 0, skillLevel: 1 })
    everybodyGains(me)
    return {}
  },
  GOD_BEAST_SWITCH_DRESS(me, id) {
    const { dresses } = beast(me)
    if (!dresses.some(({ dressId }) => dressId === id)) refuse('unknown')
    // The check above makes sure that one skin matches; with an unknown id all would be taken off
    // and wornSkin would find none.
    for (const one of dresses) one.wear = Number(one.dressId === id)
    return {}
  },
})
