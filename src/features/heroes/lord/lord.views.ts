import { CostItem2 } from '#cells/costs'
import { ImgUrlUtil } from '#cells/img-url-util'
import { drawRaise } from '#cells/raise'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { pay, shortOf } from '#play'
import { set } from '#set'
import { AttributeUtils, attrRows, DB, PC } from '#state'
import { promotion } from '#windows/promotion'
import { LeadFashionViewUI, LeadMainViewUI, LeadRewardViewUI } from './lord.layout'
import { priceOf } from './lord.store'
import { roleOfficialRows } from './lord.tables'

const portraitOf = (fashion = 0) => `role/newbig/${DB.ins.leadDB.getModel(1, fashion)}.png`

export class LeadMainView extends panel(LeadMainViewUI) {
  static NAME = 'LeadMainView'
  static ID = PC.LEADMAIN
  override lv = MvcConst.VIEW_LV_1
  override init() {
    super.init()
    this.ui.rewardBtn.setClickHandler(() => mvc.open('LeadRewardView'))
    this.ui.fashionBtn.setClickHandler(() => DB.ins.isOpenFunc(PC.LEADFASHION, true) && mvc.open('LeadFashionView'))
  }
  override draw() {
    const { ui } = this
    const { leadDB: db } = DB.ins
    const { office, nextOffice: next } = db
    ui.roleImg.skin = portraitOf()
    ui.rewardBtn.showPoint = db.checkLeadRewardRed()
    ui.fashionBtn.showPoint = db.checkLeadFashionRed()
    ui.step.visible = !!office
    if (!office) return
    ui.officeLb.text = office.name
    const dressed = db.getOffice(db.getSkinLockId())
    const dress = dressed ? `升至${dressed.name}可得${db.getFashion(dressed.skin!)?.name ?? '时装'}` : ''
    ui.nextLb.text = next ? `下一官职：${next.name}\n${dress}` : '位极人臣'
    ui.rewardBox.visible = !!next
    ui.rewardList.dataSource = next?.reward ?? []
    drawRaise(ui.step, {
      of: db,
      now: office.attr,
      next: next?.attr,
      cost: office.cost?.slice(0, 1),
      refuse: db.checkCond() ? undefined : `主公等级达到${office.level}级可晋升`,
      send: ModuleMgr.leadModule.requestLeadOfficialUp,
      label: '晋 升',
      top: '已至最高官职',
    })
  }
}

export class LeadFashionView extends panel(LeadFashionViewUI) {
  static NAME = 'LeadFashionView'
  private chosen = 0
  override onOpen() {
    this.chosen = DB.ins.playerInfo.equipId || 1
    super.onOpen()
  }
  override draw() {
    const { ui, chosen } = this
    const { leadDB: db } = DB.ins
    const rows = db.getFashions()
    ui.skinList.dataSource = rows.map((row) => {
      const { id, name = '', icon = '', desc = '', time } = row
      const [isOwned, isWorn, price] = [db.checkFashionUnLock(id), db.checkFashionWear(id), priceOf(row)]
      const canBuy = !isOwned && price.length > 0 && !shortOf(price)
      return {
        name,
        icon,
        isOwned,
        isTimed: !!time,
        desc: isOwned ? '' : desc,
        flag: isOwned && isWorn ? 'leadskin_json.leadskin_img2' : canBuy ? 'leadskin_json.leadskin_img1' : '',
        end: isOwned ? db.getFashionTime(id) : 0,
        red: db.callsFor(row),
        tap: () => {
          db.removeNewAddTid(id)
          this.chosen = id
        },
      }
    })
    const index = rows.findIndex(({ id }) => id === chosen)
    const row = rows[index]
    ui.skinList.selectedIndex = index
    if (!row) return
    const isOwned = db.checkFashionUnLock(chosen)
    const isWorn = isOwned && db.checkFashionWear(chosen)
    const price = isOwned ? [] : priceOf(row)
    ui.roleImg.skin = portraitOf(chosen)
    ui.nameLb.text = row.name ?? ''
    const state = isOwned ? (row.time ? `有效期${row.time}小时` : '永久拥有') : (row.desc ?? '')
    const gains = AttributeUtils.attributeToString(row.skinAtrr ?? [], '　')
    ui.descLb.text = `${state}\n${gains ? `全体：${gains}` : '无属性加成'}`
    new CostItem2(ui.costBox).setData(price)
    ui.wornLb.visible = isWorn
    set(ui.opBtn, { visible: !isWorn && (isOwned || price.length > 0), label: isOwned ? '穿 戴' : '解 锁' })
    ui.opBtn.showPoint = !isOwned && price.length > 0 && !shortOf(price)
    const { requestFashionWear, requestFashionUnlock } = ModuleMgr.leadModule
    ui.opBtn.setClickHandler(() => (isOwned ? requestFashionWear(chosen) : pay(price, () => requestFashionUnlock(chosen))))
  }
}

/** What each office pays a day, and what it adds to all heroes. */
export class LeadRewardView extends panel(LeadRewardViewUI) {
  static NAME = 'LeadRewardView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.getBtn.setClickHandler(() => {
      if (DB.ins.leadDB.checkLeadRewardRed()) ModuleMgr.leadModule.requestLeadOfficialReward()
    })
  }
  override draw() {
    const { ui } = this
    const { office, checkLeadRewardRed } = DB.ins.leadDB
    const isPay = ui.tabBtn.selectedIndex === 0
    ui.titleLabel.text = isPay ? '俸禄奖励' : '官职属性'
    ui.pay.visible = isPay
    ui.attrList.visible = !isPay
    const rows = roleOfficialRows().map(({ id, name, dailyReward: items, attr }) => ({ name, items, attr, isNow: id === office?.id }))
    ui.contentList.dataSource = ui.attrList.dataSource = rows
    ui.descLab.text = `我的官职：${office?.name ?? ''}`
    ui.rewardList.dataSource = office?.dailyReward ?? []
    const isDue = checkLeadRewardRed()
    set(ui.getBtn, { gray: !isDue, label: isDue || !office ? '领 取' : '已领取', showPoint: isDue })
  }
}

export class LeadOfficialUpView extends promotion('official') {
  static NAME = 'LeadOfficialUpView'
  override promoted() {
    const { office, getOffice } = DB.ins.leadDB
    if (!office) return
    const former = getOffice(office.id - 1)
    return {
      from: former && { title: former.name },
      to: { title: office.name },
      attrs: attrRows(former?.attr ?? [], office.attr),
      rewards: office.reward,
      rewardTitle: '官职提升奖励',
    }
  }
}
export class LeadFashionUpView extends promotion('getReward')<{ fashionId: number }> {
  static NAME = 'LeadFashionUpView'
  override promoted() {
    const row = DB.ins.leadDB.getFashion(this.param.fashionId)
    if (!row) return
    return { to: { title: row.name ?? '', badge: ImgUrlUtil.getFashionHeadUrl(row.icon) }, attrs: row.skinAtrr ?? [] }
  }
}
