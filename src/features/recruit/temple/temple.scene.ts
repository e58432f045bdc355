import { mvc } from '#mvc'
import { itemNew } from '#realm/tables/itemNew'
import { templeGod } from '#realm/tables/recruit/templeGod'
import { sampleRows } from '#samples'
import { set } from '#set'
import { DB } from '#state'
import './temple.module'
import * as views from './temple.views'

mvc.reg(...Object.values(views))
sampleRows({ itemNew, templeGod })
set(DB.ins.templeGodDB, { branch: 1, times: 9999, achieveIds: [1, 2] })
const show = (name: 'TempleGodMainView' | 'TempleGodSelectView' | 'TempleGodAchieveView' | 'TempleGodPreview') => () => {
  mvc.open(name as 'TempleGodPreview', 1)
  return mvc.getView(name)!.container!
}
export const TempleGodMainView = show('TempleGodMainView')
export const TempleGodSelectView = show('TempleGodSelectView')
export const TempleGodAchieveView = show('TempleGodAchieveView')
export const TempleGodPreview = show('TempleGodPreview')
