import { fuliMainViewUI } from '#features/commerce/welfare/welfare.views'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { thousandCarnival } from '#realm/tables/recruit/thousandCarnival'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './thousand-wish.module'
import { ThousandWishView as Page } from './thousand-wish.page'
import * as views from './thousand-wish.views'

mvc.reg(...Object.values(views))
sampleRows({ thousandCarnival })
const playerInfo = [1, 2, 3, 4, 5].map((playerId) => ({ playerId, name: '桃园结义大将军', head: '' }))
const info = { maxDay: 12, rewardDays: [1, 2, 3, 4, 5, 6, 7], wishData: [3, 7, 14].map((wishTime) => ({ times: 0, wishTime, playerInfo })) }
DB.ins.thousandWishDB.info = info
server.answer = () => info
export const ThousandWishView = () => {
  const [ui, page] = [new fuliMainViewUI(), new Page()]
  page.init()
  ui.mc.ac(page.container!)
  page.onTabOpen()
  return ui
}
const show = (name: 'ThousandWishRewardView' | 'ThousandWishRecordView') => () => {
  mvc.open(name)
  return mvc.getView(name)!.container!
}
export const ThousandWishRewardView = show('ThousandWishRewardView')
export const ThousandWishRecordView = show('ThousandWishRecordView')
