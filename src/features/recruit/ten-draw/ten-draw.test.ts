import { expect, test } from 'vitest'
import type { Preview } from '#features/recruit/card-table/card-table.views'
import { ModuleMgr, mvc, View } from '#mvc'
import { server } from '#net/fake'
import { DB, setTabDatas } from '#state'
import './ten-draw.module'

setTabDatas({ fighter: {}, methodofTriads: { 1: { fighterId: 201, order: { 1: { condition: [{ cond: 2, num: 1 }] } } } } })
Object.assign(DB.ins, { playerInfo: { level: 30 } })

let lying: number[] = []
class RecruitPreview extends View<Preview> {
  static NAME = 'RecruitPreview'
  override onOpen({ rewards }: Preview) {
    lying = rewards.map(({ id }) => id)
  }
}
mvc.reg(RecruitPreview)

test('the ten on the table are those that can be taken home, though the line broke as they were drawn', () => {
  const { tenRepeatModule: module } = ModuleMgr
  let heroes = [201]
  const entry = () => ({ id: 1, status: 1, fighterIds: heroes.map((key) => ({ key, value: 0, valueStr: '' })) })
  server.answer = (sender) => (sender.endsWith('Info') ? { dataList: [entry()] } : { data: entry() })
  module.requestTenRepeatRecruit(1)
  expect(lying).toEqual([201])
  heroes = [202, 203]
  module.getInfo()
  expect(lying).toEqual([202, 203])
})
