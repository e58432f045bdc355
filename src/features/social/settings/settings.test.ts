import { beforeEach, expect, test, vi } from 'vitest'
import { pass } from '#base'
import '#shared'
import { Platform } from '#hosts/platform'
import { SoundHelper } from '#media'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { hold, said, shown } from '#said'
import { DB, HeroInfo, Session, setTabDatas } from '#state'
import { RENEWING } from './kinds'
import './settings.module'
import type { SettingNameSexView, SettingView } from './settings.views'

const { settingDB: db } = DB.ins
const { settingModule: values } = ModuleMgr
const sounds = SoundHelper.getInstance()
const state = () => [db.music, db.effect, db.province, sounds._isStopMusic, sounds._isStopEffect, DB.ins.otherDB.isplated]

beforeEach(() => {
  server.asked.length = 0
  db.setClientSets('5_0,6_0,7_0')
})

test('what the player has set holds from the login on, and changes once the server has it', () => {
  db.setClientSets('6_1,,5_1,5_0,7_12&5_1')
  expect(state()).toEqual([true, false, 12, false, true, false])
  server.answer = () => ({ type: 5, strValue: '5_1,6_0,7_3,5_0' })
  db.turnMusic()
  expect(server.asked).toEqual(['login_ConstantSetting 5 5 1'])
  expect(state(), 'a fourth one is not for this client').toEqual([false, true, 3, true, false, true])
  server.answer = () => undefined
  db.turnEffects()
  server.answer = () => ({ type: 4, strValue: '6_1' })
  db.turnEffects()
  expect(db.effect, 'refused, and the answer to something else').toBe(true)
})

test('what the client remembers outlasts a broken line', () => {
  values.takeValues([{ key: 4, value: 0, valueStr: '1700000000000' }])
  expect([values.getValue(2), Number(values.getValue(2)), Number(values.getValue(4))]).toEqual(['', 0, 1_700_000_000_000])
  server.answer = () => undefined // lost
  values.saveClient(7, '2026-12-24')
  expect(values.getValue(7)).toBe('2026-12-24')
  server.answer = () => ({ type: 6 })
  values.takeValues([])
  expect([values.getValue(7), server.asked.at(-1)]).toEqual(['2026-12-24', 'login_ConstantSetting 6 7 2026-12-24'])
  values.saveClient(7, 0)
  expect(values.getValue(7) || 'unset').toBe('unset')
  server.asked.length = 0
  values.saveClient(7, 0)
  values.takeValues([])
  expect(server.asked).toEqual([])
})

test('a host that can put the game on the desktop is asked to, once', () => {
  const addShortcut = vi.fn()
  const { shown } = spots.get('icon/33')!
  const isOffered = [shown!()]
  vi.stubGlobal('wxplatform', { host: 'wanba', addShortcut })
  Session.getInstance().platform = new Platform()
  isOffered.push(shown!())
  spots.open('icon/33')
  expect([...isOffered, shown!(), addShortcut.mock.calls.length]).toEqual([false, true, false, 1])
  vi.unstubAllGlobals()
})

test('the player says where he comes from, and what he is called', async () => {
  DB.ins.playerInfo = new HeroInfo()
  mvc.open('SettingView')
  const { ui } = await shown<SettingView>('SettingView')
  server.answer = () => ({ type: 5, strValue: '7_2' })
  ui.provinceBox.tap()
  ui.provinces.cells[1]!.tap()
  expect([server.asked, ui.provinceBox.nameLab.text, ui.provinces.visible]).toEqual([['login_ConstantSetting 5 7 2'], '豫州', false])

  setTabDatas({ factors: { [RENEWING]: { value: '[1,2,200]' } } })
  hold({ 2: 200 })
  server.asked.length = said.length = 0
  server.answer = () => ({ name: '新名' })
  mvc.open('SettingNameSexView')
  const { ui: form } = await shown<SettingNameSexView>('SettingNameSexView')
  form.btnOK.tap()
  expect([said, server.asked]).toEqual([['名字不能为空'], []])
  form.txtInput.type(' 新名 ')
  pass(500)
  form.btnOK.tap()
  expect([server.asked, DB.ins.playerInfo.name, !!mvc.getView('SettingNameSexView')?.isOpen]).toEqual([
    ['login_PlayerRename 新名'],
    '新名',
    false,
  ])

  mvc.open('SettingNameSexView')
  const isOpen = () => !!mvc.getView('SettingNameSexView')?.isOpen
  const before = isOpen()
  DB.ins.playerInfo.sex = 2
  mvc.send('HEAD_CHANGE')
  pass(200)
  expect([before, isOpen()], 'after a lost answer a second tap would change it back').toEqual([true, false])
})
