import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { charge } from '#realm/tables/charge'
import { privilegeGift } from '#realm/tables/commerce/privileges'
import { vipAccess } from '#realm/tables/commerce/vipAccess'
import { factors } from '#realm/tables/factors'
import { functionOpen } from '#realm/tables/functionOpen'
import { artifactNew } from '#realm/tables/gear/artifactNew'
import { horse } from '#realm/tables/gear/mounts'
import { itemNew } from '#realm/tables/itemNew'
import { treasureCard, treasureDraw, treasureGift, treasureTask, treasureWish } from '#realm/tables/recruit/treasureHunt'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './treasure-hunt.module'
import * as views from './treasure-hunt.views'

mvc.reg(...Object.values(views))
sampleRows({ artifactNew, charge, factors, functionOpen, horse, itemNew, privilegeGift, vipAccess })
sampleRows({ treasureCard, treasureDraw, treasureGift, treasureTask, treasureWish })
const { treasureDB: db } = DB.ins
const info = {
  luckyScore: 620,
  nextFreeTimes: 0,
  nextActStartTime: DB.ins.serverTimeDB.nowServerSecond + 600_000,
  luckyTreasureNum: 4,
  checkWishNum: 1,
  minimum: 0,
  ccyNum: 3,
}
const SEAL = 1131
const BELL = 1132
const show =
  <N extends keyof Views & `Treasure${string}`>(name: N, param?: Views[N], wishId = '', tokens = 3) =>
  () => {
    db.infos = Object.fromEntries([1, 2, 31, 32].map((actId) => [actId, { ...info, actId, wishId, minimum: Number(actId > 1) }]))
    db.infos[2] = { ...db.infos[2]!, luckyScore: 1500, nextFreeTimes: DB.ins.serverTimeDB.nowServerSecond + 170_000 }
    db.chargeInfo = { luckyTreasureNum: 4, charges: [{ key: 11_012, value: 3 }] }
    db.tasks = { drawNum: 33, received: [1] }
    db.cardInfo = {
      luckyScore: 1500,
      wishId,
      luckyTreasureCard: [3, 0, 1, 0, 0, 2, 0, 0, 3].map((key, i) => ({ key, value: i + 1 })),
    }
    for (const itemId of [SEAL, BELL]) DB.ins.bagDB.updateItem({ itemId, num: tokens })
    server.answer = () => undefined
    mvc.open(name as 'TreasureMainView', param as number)
    return mvc.getView(name)!.container!
  }
export const TreasureArtifacts = show('TreasureMainView', 0)
export const TreasureMounts = show('TreasureMainView', 1, '', 9999)
export const TreasureLuckNone = show('TreasureMainView', 2)
export const TreasureLuck = show('TreasureMainView', 2, '32_5')
export const TreasurePreview = show('TreasurePreview', 1)
export const TreasureCallView = show('TreasureCallView', 2)
export const TreasureCardCallView = show('TreasureCardCallView', undefined, '32_5')
export const TreasureSelectView = show('TreasureSelectView', undefined, '32_5')
export const TreasureAchieveView = show('TreasureAchieveView')
export const TreasureGiftView = show('TreasureGiftView')
export const TreasureBuyView = show('TreasureBuyView')
export const TreasureBigGiftView = show('TreasureBigGiftView')
export const TreasureTQView = show('TreasureTQView')
