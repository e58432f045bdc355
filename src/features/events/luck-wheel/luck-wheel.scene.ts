import { ModuleMgr, mvc } from '#mvc'
import { items, sampleRows } from '#samples'
import { DB } from '#state'
import './luck-wheel.module'
import * as views from './luck-wheel.views'

mvc.reg(...Object.values(views))
sampleRows({ luckyTurntableN: Object.fromEntries([1, 2, 3, 4, 5, 6, 7, 8].map((n) => [n, { reward: [items[n]!], chance: 125 }])) })

export const LuckWheel = () => {
  DB.ins.luckWheelDB.info = { times: 99 }
  mvc.open('LuckWheelView')
  return mvc.getView('LuckWheelView')!.container!
}
export const LuckWheelRolls = () => {
  const ui = LuckWheel()
  ModuleMgr.luckWheelModule.drawn.reply({ id: 4 })
  return ui
}
