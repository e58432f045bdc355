import { expect, test, vi } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { shown } from '#said'
import '#features/recruit/recruit/recruit.module'
import { DB } from '#state'

test('the opening of a draw can be shown alone, and then gives way', async () => {
  Object.assign(DB.ins, { playerInfo: { level: 30 } })
  const goOn = vi.fn()
  ModuleMgr.recruitModule.playCardEffect(goOn)
  await shown('CardEffectView')
  for (let ms = 0; ms < 5000; ms += 100) pass(100)
  expect([goOn.mock.calls.length, mvc.getView('CardEffectView')?.isOpen]).toEqual([1, undefined])
})
