import { expect, test } from 'vitest'
import { pass } from '#base'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { templeGod } from '#realm/tables/recruit/templeGod'
import { shown } from '#said'
import { setTabDatas } from '#state'
import './temple.module'
import type { TempleGodMainView, TempleGodSelectView } from './temple.views'

test('whoever is refused a hall goes on choosing', async () => {
  setTabDatas({ templeGod })
  mvc.open('TempleGodSelectView')
  const choice = await shown<TempleGodSelectView>('TempleGodSelectView')
  server.answer = () => undefined
  choice.ui.btnOK.tap()
  expect(choice.isOpen).toBe(true)
  server.answer = (_, [branch]) => ({ branch })
  pass(500)
  choice.ui.btnOK.tap()
  const hall = await shown<TempleGodMainView>('TempleGodMainView')
  expect([choice.isOpen, hall.isOpen]).toEqual([false, true])
})
