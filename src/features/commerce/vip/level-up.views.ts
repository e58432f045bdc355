import { ModuleMgr, mvc } from '#mvc'
import { DB, getVipAccess } from '#state'
import { celebration } from '#windows/celebration'
import { VipLevelUpViewUI } from './level-up.layout'
import { SALES } from './vip.module'

const TURNING = 60
/** Payments have raised the player to a new level. */
export class VipLevelUpView extends celebration(VipLevelUpViewUI, 'vip', TURNING)<{ oldLevel: number; newLevel: number }> {
  static NAME = 'VipLevelUpView'
  override init() {
    super.init()
    this.ui.btnOK.setClickHandler(() => {
      ModuleMgr.vipModule.askVipView(SALES.vip)
      this.close()
    })
  }
  override draw() {
    const { ui, param } = this
    const { accessTimesDes = {}, vipReward = [] } = getVipAccess(param.newLevel) ?? {}
    ui.numVip1.value = param.oldLevel
    ui.numVip2.value = param.newLevel
    const rights = Object.values(accessTimesDes).map(({ type, value, tab }) => ({
      des: DB.ins.vipDB.getPrivilegeDesc(type, value),
      isNew: !!tab,
    }))
    ui.listDesc.dataSource = rights.filter(({ des }) => des)
    ui.listReward.dataSource = vipReward
    ui.btnOK.visible = DB.ins.showActivity()
  }
  override onClose() {
    super.onClose()
    ModuleMgr.guideModule?.goNextStep('LEVEL_UP_CLOSE')
    if (!this.param.oldLevel) ModuleMgr.guideModule?.whenQuiet(() => mvc.open('VipServiceView'))
  }
}
