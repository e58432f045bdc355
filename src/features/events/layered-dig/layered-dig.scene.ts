import '#cells/head-cell'
import { ModuleMgr, mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { charge } from '#realm/tables/charge'
import { secretTreasure, secretTreasureExcavate } from '#realm/tables/events/secretTreasure'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './layered-dig.module'
import * as views from './layered-dig.views'

mvc.reg(...Object.values(views))
sampleRows({ charge, itemNew, secretTreasure, secretTreasureExcavate })
const db = DB.ins.secretTreasureDB
server.answer = (sender) => (sender.startsWith('secretTreasure') ? { ...db.info } : {})
const finds = [2, 4, 5, 9, 10, 15].map((key, i) => ({ key, value: i === 2 ? { key: 23, value: 4 } : { key: 13, value: i + 2 } }))
const show =
  (name: keyof Views & `SecretTreasure${string}`, layers = 8, layersData = finds) =>
  () => {
    db.id = 2
    db.info = {
      activityId: 1,
      endTime: 2_591_940,
      layers,
      layersData,
      taskIds: [
        { key: 1, value: 0 },
        { key: 2, value: 1 },
      ],
      buyGift: [{ key: 1, value: 1 }],
    }
    mvc.open(name)
    return mvc.getView(name)!.container!
  }
const all = Array.from({ length: 16 }, (_, key) => ({ key, value: { key: key === 5 ? 21 : 11, value: 1 + (key % 4) } }))
export const LayeredDig = show('SecretTreasureMainView', 1, all)
export const LayeredDigDeep = show('SecretTreasureMainView')
export const LayeredDigGifts = show('SecretTreasureGift')
export const LayeredDigLayers = show('SecretTreasureReward')
export const LayeredDigPool = show('SecretTreasureRewardPreView')
export const LayeredDigPools = show('SecretTreasureRewardPreView2')
export const LayeredDigStrikes = () => {
  const ui = LayeredDigDeep()
  ModuleMgr.secretTreasureModule.drawn.reply({
    cell: { key: 6, value: { key: 21, value: 1 } },
    reward: [{ id: 1014, num: 1 }],
    isTreasure: true,
  })
  return ui
}
