import { TimeUtils } from '#base'
import { drift } from '#cells/drift'
import { ImgUrlUtil } from '#cells/img-url-util'
import { SALES } from '#features/commerce/vip/vip.module'
import { campBar } from '#features/heroes/hub/hero-page'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { GlobalFuc, pay } from '#play'
import { DB, descriptionOf, GD, getPrivilegeGift, PC, tip } from '#state'
import { AdventureMainInfoViewUI, AdventureMainViewUI, AdventureTipsViewUI, type Errand } from './dispatch.layout'
import { type Entry, getAdventure, type Journey } from './dispatch.store'
import { HORSES, PLACES, SERVANTS } from './rules'

const db = DB.ins.adventureDB
const module = ModuleMgr.adventureModule
const step = (name: string) => ModuleMgr.guideModule?.goNextStep(name)
const HELP = 900_522
const cards = DB.ins.newrechargeDB

/** The inn at which they meet: what there is to do abroad, who is on his way, who is back. */
export class AdventureMainView extends panel(AdventureMainViewUI) {
  static NAME = 'AdventureMainView'
  static ID = 522
  override lv = MvcConst.VIEW_LV_1
  override init() {
    super.init()
    const { ui } = this
    drift(
      ui.airBox,
      { skin: 'weather_json.leaf', count: 12, pace: [3, 2.4], sway: 26, turn: 5, size: [0.7, 1.3], area: [-220, -200, 1160, 900] },
      { skin: 'weather_json.cloud', count: 4, pace: [0.8, 0], size: [0.8, 1.3], alpha: 0.5, area: [-300, -180, 1300, 260] },
    )
    ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.tips1.setClickHandler(() => mvc.open('AdventureTipsView', 1))
    ui.tips2.setClickHandler(() => mvc.open('AdventureTipsView', 2))
    ui.btnReset.setClickHandler(() => this.lookForMore())
    ui.btnAll.setClickHandler(() => (db.back.length ? module.requestCompleteTask(db.back) : tip('暂无归来的队伍')))
  }
  private lookForMore() {
    const { resetPrice: num, entries } = db
    if (entries.length >= PLACES && entries.every(({ endTime }) => endTime)) return tip('队伍都在途中，归来后再寻新任务')
    const ask = num ? `是否花费${num}玉币，另寻一批游历任务？` : undefined
    pay([{ id: GD.Value_CCY, num }], module.requestRefreshAdventure, { ask, once: 'adventureReset' })
  }
  private errandOf(entry: Entry, row: Journey): Errand {
    const { name, land, reward: items, needFighter } = row
    const [stars = 0, ...camps] = needFighter
    const state = db.isBack(entry) ? 'done' : entry.endTime ? 'runs' : 'waits'
    return {
      name,
      land,
      items,
      stars,
      camps,
      state,
      end: entry.endTime,
      seconds: db.timeOf(row),
      isFirst: entry === db.entries.find(({ endTime }) => !endTime),
      heroes: entry.pids.flatMap((pid) => {
        const hero = DB.ins.roleDB.getFighterInfo(pid)
        return hero ? { ...hero.vo, tid: hero.tab.id, camp: hero.camp, skin: hero.vo.wearSkin } : []
      }),
      tap: () =>
        state === 'done' ? module.requestCompleteTask([entry.onlyId]) : mvc.open('AdventureMainInfoView', { tab: row, info: entry }),
    }
  }
  override draw() {
    const { ui } = this
    const { entries, resetPrice } = db
    const [have, most] = db.tokens
    ui.costImg.skin = ImgUrlUtil.getMiddleItemById(db.getAdvenItem().id)
    ui.costLab.text = `游历值 ${have}/${most}`
    ui.tips1.parent!.visible = ui.tips2.parent!.visible = DB.ins.showActivity()
    ui.list.dataSource = entries.flatMap((entry) => {
      const row = getAdventure(entry.id)
      return row ? this.errandOf(entry, row) : []
    })
    ui.noneLb.visible = !entries.length
    ui.resetIcon.skin = ImgUrlUtil.getMiddleItemById(GD.Value_CCY)
    ui.resetLb.text = resetPrice ? String(resetPrice) : '免费'
    ui.btnAll.gray = !db.back.length
    ui.btnAll.showPoint = db.back.length > 0
  }
}

const STYLE = 9
/** Whom to send on a journey; while they are away, who they are. */
export class AdventureMainInfoView extends panel(AdventureMainInfoViewUI)<{ tab: Journey; info: Entry }> {
  static NAME = 'AdventureMainInfoView'
  private camp = 0
  override init() {
    super.init()
    const { ui } = this
    campBar(ui.campBox, STYLE, (camp) => {
      this.camp = camp
      ui.bagList.scrollTo(0, 0)
    })
    ui.oneUpBtn.guide = '点击奇遇一键上阵'
    ui.oneUpBtn.setClickHandler(() => this.fill())
    ui.opBtn.setClickHandler(() => this.go())
  }
  override onOpen(param: { tab: Journey; info: Entry }) {
    db.selectFightInfo.clear()
    super.onOpen(param)
    step('CLICK_ADVENTURE_RECEIVE')
  }
  override onClose() {
    super.onClose()
    db.selectFightInfo.clear()
  }
  private fill() {
    db.fill(this.param.tab)
    if (db.chosen.length) step('CLICK_ADVENTURE_ONEUP')
    else tip('没有满足条件的武将')
  }
  private go() {
    const { tab, info } = this.param
    if (!db.checkAllCond2(tab)) return tip('派遣的武将不满足条件')
    step('CLICK_ADVENTURE_EXECUE') // else the guide would lead who can't pay for it to the same refusal for ever
    if (!db.checkCost(true)) return
    const pids = db.chosen.map(({ vo }) => vo.pid)
    module.requestAcceptAdventure(info.onlyId, pids)
  }
  override draw() {
    const { ui } = this
    const { tab } = this.param
    const info = db.entries.find(({ onlyId }) => onlyId === this.param.info.onlyId) // they may have set out, though the line was cut before the answer
    if (!info) return this.close() // the day has brought other journeys
    const [stars = 0, ...camps] = tab.needFighter
    const isAway = info.endTime > 0
    const party = isAway ? info.pids.flatMap((pid) => DB.ins.roleDB.getFighterInfo(pid) ?? []) : db.chosen
    const met = isAway ? tab.needFighter.map(() => true) : db.isCond(tab)
    const { id, num } = db.getAdvenItem()
    ui.txtName.text = tab.name
    ui.condBox.dataSource = [
      { stars, isMet: met[0]!, tap: () => tip(`需要1个${stars}星武将`) },
      ...camps.map((camp, i) => ({ camp, isMet: met[i + 1]!, tap: () => tip(`需要1个${DB.ins.newRoleDB.nameDic[camp]}武将`) })),
    ]
    ui.rewardList.dataSource = tab.reward
    ui.contentBox.dataSource = Array.from({ length: tab.locations }, (_, i) => {
      const hero = party[i]
      if (!hero) return { id: 0 }
      const { stars: star, level, wearSkin: skinId } = hero.vo
      return { id: hero.tab.id, star, level, skinId, tap: isAway ? undefined : () => db.clear(hero) }
    })
    ui.timeLab.text = `时间：${TimeUtils.format5(db.timeOf(tab))}`
    ui.costImg.skin = ImgUrlUtil.getMiddleItemById(id)
    ui.costLab.text = `${DB.ins.bagDB.getItemNumById(id)}/${num}`
    ui.chooseBox.visible = !isAway
    ui.opBtn.guide = !isAway && db.checkAllCond(tab) ? '点击奇遇执行' : '' // else the guide leads on to a refusal
    if (isAway) return
    ui.bagList.dataSource = db.getFree(this.camp).map((hero) => ({
      hero,
      selected: db.isSelect(hero.vo.pid),
      kept: false,
      tap: () => {
        db.toggle(hero, tab)
      },
    }))
  }
}

/** Tells of a card that helps travellers, and leads to it. */
export class AdventureTipsView extends panel(AdventureTipsViewUI)<number> {
  static NAME = 'AdventureTipsView'
  override layer = MvcConst.TIP_LAYER
  private get card() {
    return this.param === 2 ? HORSES.id : SERVANTS.id
  }
  override init() {
    super.init()
    this.ui.blankImg.setClickHandler(() => this.close())
    this.ui.btnLab1.setClickHandler(() => this.buy())
  }
  private buy() {
    if (cards.superCardList[this.card] === -1 || !DB.ins.isOpenFunc(PC.SUPERCARD, true)) return
    this.close()
    cards.cardOpen = this.card
    ModuleMgr.vipModule.askVipView(SALES.cards)
  }
  override draw() {
    const { ui, card } = this
    const { name = '', reward = [] } = getPrivilegeGift(card) ?? {}
    ui.titleLab1.text = `[ ${name} ]`
    ui.descLab1.text = descriptionOf(GlobalFuc.showReward2(reward, false)[0]?.id ?? 0)
    ui.btnLab1.text = cards.superCardList[card] === -1 ? '已购买' : '前往购买'
  }
}
