import { panel } from '#framework/live'
import { platform } from '#hosts/sdk'
import { InputEvent } from '#kit'
import { ModuleMgr, mvc } from '#mvc'
import { GlobalFuc, spots } from '#play'
import { ResVersion } from '#res'
import { DB, tip } from '#state'
import { ActiveCodeViewUI } from './gift-code.layout'
import { SettingViewUI } from './settings.layout'
import { join } from './tally'

export { SettingDressView } from './dress-up.views'

export class SettingView extends panel(SettingViewUI) {
  static NAME = 'SettingView'
  override init() {
    super.init()
    const { ui } = this
    const host = platform()
    ui.btnItem1.setClickHandler(DB.ins.settingDB.turnEffects)
    ui.btnItem2.setClickHandler(DB.ins.settingDB.turnMusic)
    ui.btnDress.setClickHandler(() => mvc.open('SettingDressView'))
    ui.btnCode.setClickHandler(() => mvc.open('ActiveCodeView'))
    ui.renewBtn.setClickHandler(() => mvc.open('loginRenewView'))
    ui.btnUseSerivce.setClickHandler(() => mvc.open('LoginUserServiceView'))
    ui.btnPrivacy.setClickHandler(() => mvc.open('LoginPrivacyView'))
    ui.zhuxiao.setClickHandler(GlobalFuc.reLoadGame)
    if (host?.isMini()) ui.zhuxiao.label = '退出游戏'
    ui.zhuxiao.visible = !host?.isOPPOMINI() && !host?.isOPPOMINI3()
    ui.papersBox.visible = !!host?.isLumoH5() || !!host?.isQQMini()
    ui.versionLb.text = `编号 ${DB.ins.playerInfo.playerId}　版本 ${ResVersion.version}`
  }
  override draw() {
    const { ui } = this
    ui.btn1.selected = DB.ins.settingDB.effect
    ui.btn2.selected = DB.ins.settingDB.music
    ui.btnDress.showPoint = spots.red('SettingDressView')
  }
}

export class ActiveCodeView extends panel(ActiveCodeViewUI) {
  static NAME = 'ActiveCodeView'
  override init() {
    super.init()
    const { activacode, confirm, showFont } = this.ui
    activacode.restrict = 'A-Z 0-9 a-z'
    activacode.on(InputEvent.CHANGE, () => {
      showFont.visible = !activacode.text
    })
    confirm.setClickHandler(() => {
      const code = activacode.text.trim()
      if (code) ModuleMgr.settingModule.requestCode(code, () => this.isOpen && this.redeemed(code))
      else tip('请输入礼包码!')
    })
  }
  private redeemed(code: string) {
    const { activacode } = this.ui
    if (activacode.text.trim() === code) activacode.type('') // else the next one stands there
    join(this.ui)
  }
}
