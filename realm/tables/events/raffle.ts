/*
 * Sets up a weekly raffle paid for with tickets or jade, along with its login gifts, daily packs
 * and weekly cards. The ticket and the charges are added to shared tables first, since the
 * raffle's own tables refer to their ids. The single row of raffle holds the ids that lead to the
 * login gifts, the packs and the cards, all of them 1 here.
 */
import type {
  getRaffle,
  getRaffleGift,
  getRaffleLib,
  getRaffleLonon,
  getRaffleWeeklyCard,
  Slot,
} from '#features/events/raffle/raffle.tables'
import { PC } from '#state/function-ids'
import { charge, pack } from '../charge'
import { addEvent, rounds } from '../event'
import { TOP } from '../functionIcon'
import { item, itemNew } from '../itemNew'
import { extend, table } from '../rows'
import { CHEST, COIN, JADE, PEACH, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, TONIC, things } from '../things'

const TICKET = 1193
/**
 * Sets the length of a run, its spacing and the days a card lasts. The login gifts are written out
 * for seven days and do not grow with it.
 */
export const DAYS = 7
extend(itemNew, { [TICKET]: item('夺宝劵', 'talisman', 6, '灯市上的彩票，可参与花灯夺宝一次。') })
addEvent(PC.LUCK_REWARD, {
  id: 1090,
  name: '花灯夺宝',
  playerLv: 7,
  icon: [TOP, 3, 1, ['花灯', 'lantern-war']],
  gives: ['raffleLib', 'raffleLonon', 'raffleGift', 'raffleWeeklyCard'],
  runs: rounds(DAYS, 2 * DAYS),
  help: {
    109001:
      '每次夺宝消耗一张夺宝劵；没有夺宝劵时，每日可用玉币夺宝五十次。<br/>所有主公的每次夺宝都会为奖池添彩，抽中“奖池”者可得其中一成。<br/>活动期间每日登录可领取礼物，亦可购买每日礼包与周卡。',
  },
})
const SMALL = 62_011
const GREAT = 62_012
const GRAND = 62_013
const WEEK = 62_014
const SUPER = 62_015
const BOTH = 62_016
// Both cards together cost 11800 instead of 3000 + 9800 = 12800, so the double card saves 1000.
extend(charge, {
  [SMALL]: pack('花灯小礼', 600),
  [GREAT]: pack('花灯大礼', 3000),
  [GRAND]: pack('夺宝至尊礼', 9800),
  [WEEK]: pack('夺宝周卡', 3000),
  [SUPER]: pack('夺宝至尊周卡', 9800),
  [BOTH]: pack('夺宝双周卡', 11_800),
})

/**
 * Whatever stands in `more` is spread last and so wins over the fields before it.
 */
const slot = (prob: number, tag: number, id: number, num: number, more: Partial<Slot> = {}) => ({
  prob,
  tag,
  reward: things([id, num]),
  ...more,
})
/**
 * A chargeId of 0 marks a pack that costs no money; the others need a row in charge.
 */
const gift = (name: string, look: string, times: number, chargeId: number, ...reward: [number, number][]) => ({
  name,
  look: `gift-${look}`,
  times,
  chargeId,
  reward: things(...reward),
})
/** Its winner gets a share of the pot. */
export const POT = 1
export const raffle = table<typeof getRaffle>()({
  1: { cost1: things([JADE, 100], [JADE, 950]), cost2: things([TICKET, 1]), lononId: 1, giftId: 1, weeklyCardId: 1 },
})
/**
 * The probs add up to 1000, so the pot's 2 means 0.2 percent and the coins' 230 means 23 percent.
 * Whoever changes one should balance it with another to keep that reading.
 */
export const raffleLib = table<typeof getRaffleLib>()({
  1: {
    subId: {
      [POT]: slot(2, 3, JADE, 2000, { rewardType: 1, rewardIcon: 'raffle01' }),
      2: slot(230, 0, COIN, 15_000),
      3: slot(20, 1, PLAQUE, 1),
      4: slot(210, 0, TONIC, 2),
      5: slot(8, 2, CHEST, 1),
      6: slot(260, 0, SCROLL, 4),
      7: slot(30, 1, TALLY, 1),
      8: slot(240, 0, PILL, 2),
    },
  },
})
/**
 * Tickets come on days 1, 3 and 5, nine in all for someone who logs in each day.
 */
export const raffleLonon = table<typeof getRaffleLonon>()({
  1: {
    day: {
      1: { reward: things([TICKET, 2]) },
      2: { reward: things([SUMMONS, 1]) },
      3: { reward: things([TICKET, 3]) },
      4: { reward: things([TALLY, 1]) },
      5: { reward: things([TICKET, 4]) },
      6: { reward: things([SUMMONS, 3]) },
      7: { reward: things([CHEST, 1]) },
    },
  },
})
export const raffleGift = table<typeof getRaffleGift>()({
  1: {
    subId: {
      1: gift('今日灯彩', 'green', 1, 0, [TICKET, 1], [COIN, 5000]),
      2: gift('花灯小礼', 'blue', 3, SMALL, [TICKET, 5], [JADE, 60]),
      3: gift('花灯大礼', 'plum', 2, GREAT, [TICKET, 25], [JADE, 300], [SUMMONS, 2]),
      4: gift('夺宝至尊礼', 'gold', 2, GRAND, [TICKET, 90], [JADE, 980], [PLAQUE, 2]),
    },
  },
})
/**
 * Under `bind` stands the charge that covers both cards at once.
 */
export const raffleWeeklyCard = table<typeof getRaffleWeeklyCard>()({
  1: {
    bind: BOTH,
    type: {
      1: { chargeId: WEEK, day: DAYS, reward1: things([JADE, 300], [TICKET, 5]), reward2: things([TICKET, 3], [SCROLL, 5]) },
      2: { chargeId: SUPER, day: DAYS, reward1: things([JADE, 980], [TICKET, 15], [PEACH, 1]), reward2: things([TICKET, 10], [TALLY, 1]) },
    },
  },
})
