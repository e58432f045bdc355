import { expect, test } from 'vitest'
import { charge } from './charge'
import { firstTopupNew } from './commerce/firstTopup'
import { shopNormal } from './commerce/market'
import { postGift } from './commerce/pushedOffers'
import { funAnswersTask } from './events/funAnswers'
import { OLD_COINS, vestige } from './pve/vestige'
import { recruitGift } from './recruit/recruit'
import { VERSE } from './things'
import { timesWorth } from './worth'

test('of packs that are offered together the dearer one is never the worse bargain', () => {
  const gifts = Object.values(recruitGift).map((gift) => ({ chargeId: gift.charge, reward: gift.reward }))
  for (const packs of [gifts, Object.values(firstTopupNew)]) {
    const rates = packs.flatMap(({ chargeId, reward }) => (chargeId ? timesWorth(reward, charge[chargeId]!.rmb / 100) : []))
    expect(rates.length).toBeGreaterThan(2)
    expect(rates).toEqual([...rates].sort((a, b) => a - b))
  }
})

test('what is offered to the player by itself is worth twice its price at least', () => {
  expect(Object.values(postGift).filter(({ title }) => Number(title) < 200)).toEqual([])
})

test('heroes for verses and old coins take who saves for them two weeks and three', () => {
  const priceIn = (coin: number) => Object.values(shopNormal).find(({ costType }) => costType === coin)!.costNum!
  const won = (rewards: { id: number; num: number }[], coin: number) =>
    rewards.reduce((sum, { id, num }) => sum + (id === coin ? num : 0), 0)
  const quiz = won(
    Object.values(funAnswersTask[1]!.subId).flatMap(({ reward }) => reward),
    VERSE,
  )
  const [first, second] = [1, 2].map((way) =>
    won(
      Object.values(vestige[way]!.tier).flatMap(({ rewards }) => rewards),
      OLD_COINS,
    ),
  ) as [number, number]
  expect([Math.ceil(priceIn(VERSE) / quiz), 1 + Math.ceil((priceIn(OLD_COINS) - first) / second)]).toEqual([2, 3])
})
