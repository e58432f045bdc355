import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { items, player, sampleRows } from '#samples'
import { DB } from '#state'
import './luck-wheel.module'
import * as views from './luck-wheel.views'

mvc.reg(...Object.values(views))
sampleRows({ luckyTurntableN: Object.fromEntries([1, 2, 3, 4, 5, 6, 7, 8].map((n) => [n, { reward: [items[n]!], chance: 125 }])) })
const info = { times: 99, records: [1, 2, 3, 4].map((value) => ({ key: 0, value, valueStr: player })) }
server.answer = () => info

export const LuckWheel = () => {
  DB.ins.luckWheelDB.info = info
  mvc.open('LuckWheelView')
  return mvc.getView('LuckWheelView')!.container!
}
export const LuckWheelRolls = () => {
  const ui = LuckWheel()
  ModuleMgr.luckWheelModule.drawn.reply({ id: 4 })
  return ui
}
