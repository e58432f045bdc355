/*
 * Sets up the recruit that runs for a limited time and is paid with INVITATION. The id of that
 * item comes from the recruit module, but its name and picture are registered here. Both tables
 * use key 3, the same number as the recruit type whose draws leave nothing extra, so the three
 * must change together.
 */
import type { getRecruitLimit, getRecruitLimitGift } from '#features/recruit/time-limited/time-limited.tables'
import { charge, pack } from '../charge'
import { addEvent, rounds } from '../event'
import { MORE } from '../functionIcon'
import { item, itemNew } from '../itemNew'
import { extend, numbered, table } from '../rows'
import { CHEST, JADE, PLAQUE, TALLY } from '../things'
import { INVITATION } from './recruit'

/** Recruiting that lasts some days. */
export const LIMITED = 221
extend(itemNew, { [INVITATION]: item('群英帖', 'letter', 7, '限时招募期间，持此帖可邀群英共聚。') })
addEvent(LIMITED, {
  name: '限时招募',
  playerLv: 4,
  icon: [MORE, 2, 1, ['限时', 'letter-people']],
  gives: ['recruitLimitGift'],
  sells: [INVITATION],
  runs: rounds(14, 14),
})
extend(charge, { 121: pack('限时招募礼包·壹', 1200), 122: pack('限时招募礼包·贰', 6800) })

const tier = (time: number, id: number, num: number) => ({ time, reward: [{ id, num }] })
export const recruitLimit = table<typeof getRecruitLimit>()({
  3: {
    rewardTime: [tier(10, PLAQUE, 2), tier(30, TALLY, 10), tier(60, INVITATION, 10), tier(100, CHEST, 3), tier(150, CHEST, 6)],
    position: numbered([401, 203, 301, 101, 501].map((fighterId) => ({ fighterId, prob: 60 }))),
  },
})
const invited = (num: number) => ({ id: INVITATION, num })
/**
 * Type 2 is bought with jade and has charge 0; type 1 goes through a pack and has an empty cost.
 * Ten invitations at once cost 2500 jade, against 3000 for ten single ones.
 */
export const recruitLimitGift = table<typeof getRecruitLimitGift>()({
  3: {
    subId: {
      1: { limit: 5, type: 2, charge: 0, cost: [{ id: JADE, num: 300 }], reward: [invited(1)] },
      2: { limit: 1, type: 2, charge: 0, cost: [{ id: JADE, num: 2500 }], reward: [invited(10)] },
      3: { limit: 2, type: 1, charge: 121, cost: [], reward: [invited(6), { id: JADE, num: 120 }] },
      4: { limit: 2, type: 1, charge: 122, cost: [], reward: [invited(40), { id: JADE, num: 680 }, { id: CHEST, num: 1 }] },
    },
  },
})
