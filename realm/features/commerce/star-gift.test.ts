import { afterEach, expect, test } from 'vitest'
import { PC } from '#state/function-ids'
import { clock } from '../../server/clock'
import { pay } from '../../server/credit'
import { goTo, playerWith } from '../../server/test-player'
import { starGift as rows } from '../../tables/commerce/starGift'
import mail from '../social/mail'
import starGift from './star-gift'

const FUNC = PC.STARGIFT_1
const ZHANGLIAO = 103
const CAOCAO = 101
const GUANYU = 201
const refused = expect.any(Number)
const step = (star: number) => {
  const [id, row] = Object.entries(rows[1]!.id).find(([, one]) => one.fighterId === ZHANGLIAO && one.star === star)!
  return { id: Number(id), ...row }
}
afterEach(() => {
  clock.shift = 0
})

test('the stars of the hero whom the player has chosen for good bring a gift each, and a pack that can be bought so often', () => {
  goTo(15)
  const { ask, give, player } = playerWith(1_000_561, starGift, mail)
  give([ZHANGLIAO, 1, 6], [CAOCAO, 1, 6])
  const choose = (hero: number) => ask('STAR_GIFT_FIGHTER', FUNC, hero)
  expect([choose(CAOCAO), choose(GUANYU), ask('STAR_GIFT_REWARD', FUNC, step(5).id)], 'not offered, not owned, nobody chosen').toEqual([
    ...[refused, refused, refused],
  ])
  expect(choose(ZHANGLIAO)).toMatchObject({ fighterId: ZHANGLIAO })
  expect(choose(ZHANGLIAO)).toEqual(refused)

  const { id, free, chargeId, gift } = step(6)
  expect(ask('STAR_GIFT_REWARD', FUNC, id)).toEqual({ funcId: FUNC, id })
  expect([ask('STAR_GIFT_REWARD', FUNC, id), ask('STAR_GIFT_REWARD', FUNC, step(7).id)]).toEqual([refused, refused])
  pay(player, chargeId)
  pay(player, chargeId)
  expect(() => pay(player, chargeId)).toThrow()
  expect(() => pay(player, step(7).chargeId), 'not reached').toThrow()
  expect([player.bag[free.id], player.bag[gift[0]!.id]]).toEqual([free.num, 2 * gift[0]!.num])
  expect(ask('STAR_GIFT_INFO', FUNC)).toMatchObject({ list: expect.arrayContaining([{ id, freeStatus: 1, exclusiveGift: 2 }]) })
  goTo(29)
  const [letter] = (ask('MAIL_LIST') as { mails: object[] }).mails
  expect(letter, 'what he has left when it ends').toMatchObject({ title: '猛将升星奖励;三国书吏', rewards: [step(5).free] })
})
