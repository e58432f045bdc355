import { Module, ModuleMgr } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { DB } from '#state'
import { SETTING_TYPE } from './kinds'
import { SettingDB } from './settings.store'
import './settings.messages'

declare module '#names' {
  interface Notices {
    /** The server has taken a setting. */
    SETVOICE: [answer: Reply<'CONSTANT_SETTING'>]
  }
  interface Modules {
    settingModule: SettingModule
  }
  interface Stores {
    settingDB: SettingDB
  }
}
DB.ins.settingDB = new SettingDB()

/** Small values by which the game remembers from one login to the next what it has shown. */
export class SettingModule extends Module {
  private kept = new Map<number, string>()
  /** On their way to the server: what a broken line has lost is sent again. */
  private readonly sent = new Map<number, string>()

  takeValues(values: Reply<'CONSTANT_INFO'>['values']) {
    this.kept = new Map(values.map(({ key, valueStr }) => [key, valueStr]))
    for (const [key, value] of this.sent) this.store(key, value)
  }
  /** Empty, and thus false, for what was never stored, and for 0. */
  getValue = (key: number) => this.sent.get(key) ?? this.kept.get(key) ?? ''
  saveClient(key: number, value: number | string) {
    const text = String(value || '')
    if (text === this.getValue(key)) return
    this.sent.set(key, text)
    this.store(key, text)
  }
  private store(key: number, text: string) {
    MsgFun.login_ConstantSetting(SETTING_TYPE.VALUE, key, text, () => {
      this.kept.set(key, text)
      if (this.sent.get(key) === text) this.sent.delete(key)
    })
  }
}
ModuleMgr.settingModule = new SettingModule()
