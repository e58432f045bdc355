/*
 * Runs a timed event in which a player wins favour with presents, walks a board with dice, and
 * collects login, gift and shop rewards. Handlers read the current table row through row(), which
 * refuses when no event runs, and keep the player's state in mine. visit() brings that state up to
 * date by counting the day and returning due dice. A roll either pays the grid it lands on or
 * leaves a fight pending in needBattle, which blocks further rolls until the rival registered here
 * is beaten. Favour is kept by the contest, which also ranks the players.
 */
import { BattleType } from '#battle/battle-type'
import { FACES, FIGHT, FOUND, GOLDEN, onward, PLAIN } from '#features/events/beauty-event/rules'
import { PC } from '#state/function-ids'
import { rowsOf } from '#state/tables'
import { holdersOf, rivals } from '../../fights/rivals'
import { clock } from '../../server/clock'
import { packs } from '../../server/packs'
import { answers, claim, countUp, INGOT, keepTold, type Me, opens, own, pairs, refuse, today } from '../../server/play'
import { hongyan, hongyanRich } from '../../tables/events/beautyEvent'
import { factors, SHOW } from '../../tables/factors'
import { duringEvent, eventOf, isRunning, mailLeft } from './activity-control'
import { contest } from './contest'

const BY_COIN = 2
/**
 * SOLD is read by dice type, in the order of row().dice, and limits how many of that kind are sold
 * per day. STORED is the number of plain dice up to which they come back or can be bought.
 */
const [STORED, ...SOLD] = [60001, 60003, 60006].map((id) => Number(factors[id]!.value)) as [number, number, number]
/** Seconds in which a plain dice comes back. */
const BACK = 3600
/** Of each kind, to begin with. */
const FIRST = 5
/** What the best of those whom nobody plays has won of her favour by the last day. */
const RIVAL = 4000

const event = () => (isRunning(PC.HONGYAN) ? eventOf(PC.HONGYAN) : undefined)
const row = () => hongyan[(event() ?? refuse('over')).mainId]!
const thisEvent = duringEvent(PC.HONGYAN)
const begin = () => ({
  days: [] as number[],
  received: [] as number[],
  grid: 1,
  needBattle: 0,
  passed: [] as number[],
  /** The second at which a plain dice comes back; 0: all are there. */
  next: 0,
})
const mine = thisEvent('beautyEvent', begin)
// Mails the login rewards left unclaimed. Days are counted by visits, not by date: whoever came on
// three days gets the rewards of days 1 to 3 that are not in received.
mailLeft<ReturnType<typeof begin>>(PC.HONGYAN, 'beautyEvent', ({ days, received }, id) =>
  rowsOf(hongyan[id]!.login).flatMap(({ id: day, reward }) => (day <= days.length && !received.includes(day) ? reward : [])),
)
const boughtDice = today('beautyDice', () => [0, 0])
const goods = {
  now: thisEvent('beautyGoods', () => ({}) as Record<number, number>),
  ever: own('beautyGoods', () => ({}) as Record<number, number>),
}
/** Her favour. */
const love = contest('beautyLove', PC.HONGYAN, {
  placesOf: (id) => Object.values(hongyan[id]!.rank).map(({ limit, ...place }) => ({ need: limit, ...place })),
  most: RIVAL,
  title: '红颜好感排行',
})

/**
 * Gifts sold for coins get chargeId 0, because HONG_YAN_GIFT_BUY takes the coins itself; for the
 * others parm is the charge.
 */
const gifts = packs(
  'beautyGifts',
  Object.fromEntries(
    Object.entries(hongyan[1]!.gift).map(([id, { reward, times, buyType, type, parm }]) => [
      id,
      { reward, times, isDaily: buyType !== 2, chargeId: type === BY_COIN ? 0 : parm },
    ]),
  ),
  undefined,
  thisEvent,
)

// ---- What the client is told

/** Counts the day, and gives back the dice that are due. */
const visit = (me: Me) => {
  const { dice } = row()
  const state = mine(me)
  // An empty list marks the first visit, so the starting dice must be given before the day is
  // added below.
  if (!state.days.length) me.give(dice.map(({ item }) => ({ id: item, num: FIRST })))
  if (!state.days.includes(clock.day())) state.days.push(clock.day())
  const plain = dice[PLAIN]!.item
  // Gives one die per interval gone by while there is room. With next at 1000 and the clock at
  // 8300, dice are due at 1000, 4600 and 8200, so up to three are given and next becomes 11800.
  for (; state.next && state.next <= clock.second() && me.count(plain) < STORED; state.next += BACK) me.give([{ id: plain, num: 1 }])
  // Below the cap a running timer goes on or a new one starts; at the cap it is cleared, so time
  // spent with a full store earns nothing.
  state.next = me.count(plain) < STORED ? state.next || clock.second() + BACK : 0
  return state
}
const info = keepTold('HONG_YAN_INFO', (me) => {
  const now = event()
  if (!now) return { id: 0 }
  const [plain, golden] = row().dice.map(({ item }) => me.count(item))
  const { days, received } = mine(me)
  return {
    id: now.mainId,
    endTime: now.endTime,
    love: love.pointsOf(me),
    activityDays: days.length,
    receivedDays: received,
    normalDiceNum: plain,
    goldenDiceNum: golden,
  }
})

const gridOf = (grid: number) => hongyanRich[row().richId]!.subId[grid] ?? refuse('unknown')
// A fight is accepted only for the grid that is pending. A loss leaves needBattle as it is, so the
// fight can be tried again; a win must record the grid in passed before needBattle is cleared.
rivals[BattleType.HONGYAN_RICH] = (me, param) => {
  const { battle = 0, reward } = gridOf(Number(param))
  const state = mine(me)
  if (state.needBattle !== Number(param)) refuse('unknown')
  return {
    battleId: battle,
    teams: [holdersOf(battle)],
    after(won) {
      if (!won) return {}
      state.passed.push(state.needBattle)
      state.needBattle = 0
      return { rewards: reward }
    },
  }
}

opens(PC.HONGYAN, BattleType.HONGYAN_RICH)
export default answers(PC.HONGYAN, {
  HONG_YAN_INFO(me) {
    if (event()) visit(me)
    return info(me)
  },
  HONG_YAN_GIVE(me, present, count) {
    const { likes, give } = row()
    const { num } = likes.find(({ id }) => id === present) ?? refuse('unknown')
    me.take([{ id: present, num: 1 }], count)
    // Read before the add, since a level pays when the favour crosses it. Going from 90 to 120
    // pays a level at 100 but not one at 90, so no list of paid levels is needed.
    const before = love.pointsOf(me)
    love.add(me, num * count)
    const reached = Object.values(give).filter((level) => level.love > before && level.love <= love.pointsOf(me))
    me.give(
      reached.flatMap(({ reward }) => reward),
      SHOW.window,
    )
    return undefined
  },
  HONG_YAN_LOGIN_REWARD(me, day) {
    const { reward } = row().login[day] ?? refuse('unknown')
    if (day > mine(me).days.length) refuse('early')
    claim(mine(me).received, day)
    me.give(reward, SHOW.window)
    return undefined
  },
  HONG_YAN_RANK: () => ({
    rank: love.ranking().map((place) => ({ ...place, love: place.score, extend: `${place.fashionId}-${place.sex}` })),
  }),

  HONG_YAN_GIFT_LIST: (me) => ({ list: pairs(gifts.taken(me)) }),
  HONG_YAN_GIFT_BUY(me, id) {
    const { coin, gift } = row()
    const { type, parm } = gift[id] ?? refuse('unknown')
    if (type === BY_COIN && parm) me.take([{ id: coin, num: parm }])
    gifts.take(me, id)
    return { list: pairs(gifts.taken(me)) }
  },
  HONG_YAN_SHOP_LIST: (me) => ({ list: pairs({ ...goods.now(me), ...goods.ever(me) }) }),
  HONG_YAN_SHOP_BUY(me, id, count) {
    const { item, price, times, onlyType } = row().shop[id] ?? refuse('unknown')
    countUp((onlyType === 1 ? goods.now : goods.ever)(me), id, times, count)
    me.take(price, count)
    me.give(
      item.map(({ id, num }) => ({ id, num: num * count })),
      SHOW.window,
    )
    return { list: pairs({ ...goods.now(me), ...goods.ever(me) }) }
  },

  HONG_YAN_RICH_INFO(me) {
    const [plain, golden] = row().dice
    const { grid, needBattle, passed, next } = visit(me)
    const [normalBuyTimes, goldenBuyTimes] = boughtDice(me)
    return {
      grid,
      needBattle,
      passedGrids: passed,
      nextRecoveryTime: next,
      normalDiceNum: me.count(plain!.item),
      goldenDiceNum: me.count(golden!.item),
      normalBuyTimes,
      goldenBuyTimes,
    }
  },
  HONG_YAN_RICH_ROLL(me, type, point) {
    const { item } = row().dice[type] ?? refuse('unknown')
    const state = visit(me)
    if (state.needBattle) refuse('early')
    // With a golden die the client chooses the steps, so they must be a whole number from 1 to
    // FACES; for a plain die point is ignored.
    if (type === GOLDEN && !(Number.isInteger(point) && point >= 1 && point <= FACES)) refuse('unknown')
    me.take([{ id: item, num: 1 }])
    const num = type === GOLDEN ? point : 1 + Math.floor(Math.random() * FACES)
    state.grid = onward(state.grid, num)
    const { type: holds, reward } = gridOf(state.grid)
    // A fight that was won once does not stop the player again: landing there later pays the
    // grid's reward at once.
    if (holds === FIGHT && !state.passed.includes(state.grid)) state.needBattle = state.grid
    else me.push('REWARD_NOTICE', { type: FOUND, rewards: me.give(reward) }) // the board has it when the figure arrives
    return { type, num, grid: state.grid }
  },
  HONG_YAN_RICH_BUY(me, type) {
    const { item, prices } = row().dice[type] ?? refuse('unknown')
    const bought = boughtDice(me)
    if (bought[type]! >= SOLD[type]! || (type === PLAIN && me.count(item) >= STORED)) refuse('soldOut')
    // The price depends on how many were bought today, and the last one repeats: with three
    // prices, the fifth purchase reads index min(4, 2) = 2.
    me.take([{ id: INGOT, num: prices[Math.min(bought[type]!, prices.length - 1)]! }])
    bought[type]!++
    me.give([{ id: item, num: 1 }], SHOW.float)
    return undefined
  },
})
