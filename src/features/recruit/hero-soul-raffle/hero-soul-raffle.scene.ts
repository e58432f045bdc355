import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { charge } from '#realm/tables/charge'
import { factors } from '#realm/tables/factors'
import { functionOpen } from '#realm/tables/functionOpen'
import { itemNew } from '#realm/tables/itemNew'
import { fighterSoulGift, fighterSoulRaffle, fighterSoulShop } from '#realm/tables/recruit/fighterSoulRaffle'
import { sampleRows } from '#samples'
import { set } from '#set'
import { DB } from '#state'
import './hero-soul-raffle.module'
import * as views from './hero-soul-raffle.views'

mvc.reg(...Object.values(views))
sampleRows({ charge, factors, fighterSoulGift, fighterSoulRaffle, fighterSoulShop, functionOpen, itemNew })
const info = {
  guaranteedTimes: [{ key: 60, value: 7, valueStr: '' }],
  progress: 119,
  selfChosenSubId: 1,
  giftInfos: [{ key: 3, value: 3, valueStr: '' }],
  shopInfos: [{ key: 2, value: 2, valueStr: '' }],
}
const show =
  <N extends keyof Views & `FighterSoul${string}`>(name: N, more: Partial<typeof info> = {}) =>
  () => {
    const told = { ...info, ...more }
    set(DB.ins.fighterSoulRaffleDB, { id: 1, info: told })
    server.answer = () => told
    mvc.open(name as 'FighterSoulRaffleView')
    return mvc.getView(name)!.container!
  }
export const SoulRaffle = show('FighterSoulRaffleView')
export const SoulRaffleNone = show('FighterSoulRaffleView', { selfChosenSubId: 0 })
export const SoulRaffleSelect = show('FighterSoulRaffleSelectView')
export const SoulRaffleGifts = show('FighterSoulRaffleGiftView')
export const SoulRaffleShop = show('FighterSoulShopView')
