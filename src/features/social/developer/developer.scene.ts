import { mvc } from '#mvc'
import { itemNew } from '#realm/tables/itemNew'
import { gmCode } from '#realm/tables/social/gmCode'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './developer.module'
import * as views from './developer.views'

mvc.reg(...Object.values(views))
sampleRows({ gmCode, itemNew })
Object.assign(DB.ins.serverTimeDB, { nowServerTime: 1.798e12, serverOpenTime: 1.797e9 })
const show = (name: 'TestView' | 'GetGoodsView') => () => {
  mvc.open(name)
  return mvc.getView(name)!.container!
}
export const Commands = show('TestView')
export const Things = () => {
  const ui = show('GetGoodsView')() as views.GetGoodsView['ui']
  ui.idLbl.type('10')
  return ui
}
