import { mvc } from '#mvc'
import { server } from '#net/fake'
import { interactLot, interactPrize, interactQues } from '#realm/tables/events/interact'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './mini-events.module'
import * as views from './mini-events.views'

mvc.reg(...Object.values(views))
sampleRows({ interactLot, interactPrize, interactQues, itemNew })
server.answer = () => ({})

const show = (type: number, id: number, step: number, values: number[]) => () => {
  const starTime = DB.ins.serverTimeDB.nowServerSecond
  const [one, other] = [
    { actId: 1, type, starTime, id, step, values },
    { actId: 2, type: 1 - type, starTime, id: 1, step: 0, values: [] },
  ]
  DB.ins.interactDB.setInfo({ answerGameDatas: [one], augruGameDatas: [other] })
  mvc.open('InteractMainView')
  return mvc.getView('InteractMainView')!.container!
}
export const WiseQuestion = show(0, 2, 1, [1])
export const WisePrizes = show(0, 2, 3, [1, 1, 1])
export const WiseLots = show(1, 0, 0, [3])
export const WiseLot = show(1, 1, 0, [2])
