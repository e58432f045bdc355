import { mvc } from '#mvc'
import { everyoneUp, everyoneUpBox } from '#realm/tables/everyoneUp'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './everyone-up.module'
import * as views from './everyone-up.views'

mvc.reg(...Object.values(views))
sampleRows({ everyoneUp, everyoneUpBox, itemNew })
const tasks = Object.values(everyoneUp).map(({ id: type, TaskId }) => ({
  type,
  tasks: Object.keys(TaskId).map((id, i) => ({ id: Number(id), progress: i ? 1 : 99_999, state: Number(i === 1) })),
}))
export const EveryoneUp = () => {
  Object.assign(DB.ins.everyOneUpDB, { id: 1, info: { tasks, star: 28, boxs: [1] } })
  mvc.open('EveryOneUpView')
  return mvc.getView('EveryOneUpView')!.container!
}
