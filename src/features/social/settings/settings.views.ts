import { headOf } from '#cells/head-cell'
import { ImgUrlUtil } from '#cells/img-url-util'
import { panel } from '#framework/live'
import { canLeave } from '#hosts/leave'
import { platform } from '#hosts/sdk'
import { InputEvent } from '#kit'
import { ModuleMgr, mvc } from '#mvc'
import { GlobalFuc, pay, spots, whenClean } from '#play'
import { ResVersion } from '#res'
import { DB, factorPrice, tip } from '#state'
import { ActiveCodeViewUI } from './gift-code.layout'
import { PROVINCES, RENEWING } from './kinds'
import { SettingNameSexViewUI, SettingViewUI } from './settings.layout'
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
    ui.btnName.setClickHandler(() => mvc.open('SettingNameSexView'))
    ui.btnCode.setClickHandler(() => mvc.open('ActiveCodeView'))
    ui.renewBtn.setClickHandler(() => mvc.open('loginRenewView'))
    ui.btnUseSerivce.setClickHandler(() => mvc.open('LoginUserServiceView'))
    ui.btnPrivacy.setClickHandler(() => mvc.open('LoginPrivacyView'))
    ui.zhuxiao.setClickHandler(GlobalFuc.reLoadGame)
    if (host?.isMini()) ui.zhuxiao.label = '退出游戏'
    ui.zhuxiao.visible = canLeave()
    ui.papersBox.visible = !!host?.isLumoH5() || !!host?.isQQMini()
    const unfold = (isOpen: boolean) => {
      ui.provinces.visible = isOpen
      ui.provinceBox.btn.skin = isOpen ? 'common_json.foldUp' : 'common_json.foldDown'
    }
    ui.provinces.visible = false
    ui.provinces.dataSource = PROVINCES
    ui.provinces.clickHandler = (index) => {
      DB.ins.settingDB.onSelectP(index + 1)
      unfold(false)
    }
    ui.provinceBox.setClickHandler(() => unfold(!ui.provinces.visible))
    ui.versionLb.text = `编号 ${DB.ins.playerInfo.playerId}　版本 ${ResVersion.version}`
  }
  override draw() {
    const { ui } = this
    ui.btn1.selected = DB.ins.settingDB.effect
    ui.btn2.selected = DB.ins.settingDB.music
    ui.provinceBox.nameLab.text = PROVINCES[DB.ins.settingDB.province - 1] ?? '未设置'
    ui.btnDress.showPoint = spots.red('SettingDressView')
  }
}

const MAN = 1
const WOMAN = 2
/** Another name, or to be a man instead of a woman: both have their price. */
export class SettingNameSexView extends panel(SettingNameSexViewUI) {
  static NAME = 'SettingNameSexView'
  override init() {
    super.init()
    const { ui } = this
    ui.btnOK.setClickHandler(() => (ui.tab.selectedIndex ? this.changeSex() : this.rename()))
  }
  private rename() {
    const { text, tiplabel } = this.ui.txtInput
    const name = text.trim()
    if (text === tiplabel || !name) return tip('名字不能为空')
    const { requestName } = ModuleMgr.settingModule
    pay([factorPrice(RENEWING)], () => whenClean(name, 'name', () => requestName(name, () => this.close())))
  }
  private changeSex() {
    pay([factorPrice(RENEWING)], () => ModuleMgr.settingModule.requestSex(() => this.close()))
  }
  override here() {
    const { name, sex } = DB.ins.playerInfo
    return `${name} ${sex}`
  }
  override draw() {
    const { ui } = this
    const isSex = ui.tab.selectedIndex > 0
    const other = DB.ins.playerInfo.sex === WOMAN ? MAN : WOMAN
    const { id, num } = factorPrice(RENEWING)
    ui.nameBox.visible = !isSex
    ui.boxSex.visible = isSex
    headOf(ui.headItem).setDateByHead(`sex:${other}:`, 0)
    ui.txtTip.text = `是否更改为${other === MAN ? '男' : '女'}性?`
    ui.icon1.skin = ImgUrlUtil.getMiddleItemById(id)
    ui.onePrize.text = `${DB.ins.bagDB.getItemNumById(id)}/${num}`
    ui.btnOK.label = isSex ? '更改性别' : '更改昵称'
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
