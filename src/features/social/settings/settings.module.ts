import { App } from '#base'
import { FASHION } from '#features/heroes/lord/kinds'
import { adapter } from '#hosts/page'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { GlobalFuc, spots } from '#play'
import { set } from '#set'
import { DB, PC, Session, tip } from '#state'
import '#features/heroes/lord/lord.module'
import '#features/heroes/roster/role.module'
import { SETTING_TYPE } from './kinds'
import { SettingDB } from './settings.store'
import { TALLY } from './tally'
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
  interface Views {
    SettingView: undefined
    ActiveCodeView: undefined
    SettingNameSexView: undefined
    /** Its tab. */
    SettingDressView: number | undefined
  }
}
mvc.later(() => import('./settings.views'), 'SettingView', 'ActiveCodeView', 'SettingNameSexView', 'SettingDressView')
spots.add('top/settings', { open: () => mvc.open('SettingView'), red: () => REDS.some((red, tab) => tab !== FACES && red()) })

const db = new SettingDB()
DB.ins.settingDB = db

/** From here on the game lies on the player's desktop. */
const ON_DESKTOP = 2
spots.add('icon/33', {
  shown: () => db.shortCut < ON_DESKTOP && !!Session.getInstance().platform?.isWanba() && !!adapter().addShortcut,
  open() {
    adapter().addShortcut?.()
    db.shortCut = ON_DESKTOP
  },
})

const { leadDB } = DB.ins
/** Every new hero brings one: nothing to call a player for. */
const FACES = 0
/** Whether a tab of the window in which players dress has something new. */
const REDS = [
  DB.ins.roleDB.settingHeadRedOnce,
  () => leadDB.showSettingSkinRed(FASHION.own),
  () => leadDB.showSettingSkinRed(FASHION.hero),
  () => DB.ins.isOpenFunc(PC.TITLE) && leadDB.canUnlockDressUp(),
  leadDB.showSettingTitleRed,
  leadDB.checkLeadFrameRed,
  leadDB.checkLeadWearInfoRed,
]
for (const [tab, red] of REDS.entries())
  spots.add(`SettingDressView/${tab}`, { red, page: () => import('./dress-up.views').then(({ PAGES }) => PAGES[tab]!) })

/** Small values by which the game remembers from one login to the next what it has shown. */
export class SettingModule extends Module {
  private kept = new Map<number, string>()
  /** On their way to the server: what a broken line has lost is sent again. */
  private readonly sent = new Map<number, string>()

  changeHead = (head: string) =>
    MsgFun.login_UpdatePlayerHead(0, 0, head, ({ head }) => {
      DB.ins.playerInfo.head = head
      mvc.send('HEAD_CHANGE')
      tip('头像切换成功')
      if (mvc.getView('ThreeBattleMainView')?.isOpen) ModuleMgr.threeBattleModule?.getMyTeamInfo()
    })
  requestName = (name: string, done: () => void) =>
    MsgFun.login_PlayerRename(name, ({ name }) => {
      DB.ins.playerInfo.name = name
      mvc.send('HEAD_CHANGE')
      tip('昵称修改成功')
      done()
    })
  requestSex = (done: () => void) =>
    MsgFun.login_PlayerChangeSex((changed) => {
      set(DB.ins.playerInfo, changed)
      mvc.send('HEAD_CHANGE')
      mvc.send('LEADFASHION_UPDATE_INFO')
      tip('性别更改成功')
      done()
    })
  /** `fits`: the code is good, and what it brings will show. */
  requestCode = (code: string, fits: () => void) =>
    MsgFun.welfare_ActiveCodeGet(code, ({ id, list }) => {
      if (!list.length) return tip('该礼包码不存在!')
      fits()
      App.timer.doOnce(TALLY, () => GlobalFuc.showReward(list, true, 0, true, id))
    })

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
