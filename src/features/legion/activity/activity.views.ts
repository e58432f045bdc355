import { drawRate } from '#cells/goals'
import { panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { attrRows, attrText, DB, getAttrName, type Item, PC } from '#state'
import { prizeWin, SetLine } from '#windows/prize-win'
import { promotion } from '#windows/promotion'
import { type Deed, LegionHallActiveViewUI } from './activity.layout'
import { bianconeriactiveRows, bianconeritaskRows, getBianconeriactive } from './activity.tables'
import { builders } from './builders'

const db = DB.ins.legionActiveDB
const { requestActiveInfo, requestGetReward } = ModuleMgr.legionHallActiveModule
const GAINED = '#6dc9a4'
const SHOP_WAY = 61_501
const SHOP = 3121
const listed = (attributes: readonly Item[] = []) =>
  attributes.map(({ id, num }) => ({ name: getAttrName(id)?.name ?? '', value: attrText(id, num) }))

/** What members do each day for their legion, and what its liveliness brings them. */
export class LegionHallActive extends panel(LegionHallActiveViewUI) {
  static NAME = 'LegionHallActive'
  static ID = PC.LEGIONHALLACTIVE
  override init() {
    super.init()
    this.ui.buildersBox.ac(builders())
    this.ui.btnPreview.setClickHandler(() => mvc.open('LegionHallPreAward'))
    this.ui.btnGet.setClickHandler(requestGetReward)
  }
  override onOpen() {
    super.onOpen()
    requestActiveInfo()
  }
  private go(way: number) {
    if (way !== SHOP_WAY) return ModuleMgr.noticeModule.jumpView(way, 'LegionHallActive')
    mvc.open('ShopMainView', SHOP)
    this.close()
  }
  private get deeds() {
    return bianconeritaskRows().map(
      ({ id, type, describe, upperLimit, activeValue, jump }): Deed => ({
        icon: `legionactive_json.legionactive_img${type}`,
        describe,
        isDone: db.checkTaskMaxCount(id, upperLimit),
        count: `进度：${db.getTaskCount(id)}/${upperLimit}`,
        value: `活跃 +${activeValue}`,
        go: () => this.go(jump),
      }),
    )
  }
  override draw() {
    const { ui } = this
    const { level, currentExp, dailyExp, weeklyExp, nextRewardLevel } = db.legionActiveInfo
    const shown = level || 1
    const now = getBianconeriactive(shown)
    const next = getBianconeriactive(shown + 1) ?? now
    const reward = getBianconeriactive(nextRewardLevel) ?? getBianconeriactive(db.getMaxLevel())
    ui.levelLb.text = `活跃等级:${shown}`
    drawRate(ui, currentExp, next?.consume ?? 0)
    ui.nowList.dataSource = listed(now?.nature.map(({ id, num }) => ({ id, num: level ? num : 0 })))
    ui.nextList.dataSource = listed(next?.nature)
    ui.rewardList.dataSource = reward?.award ?? []
    const isOpen = db.checkReward()
    ui.btnGet.label = isOpen ? '领取' : `${nextRewardLevel}级可领取`
    ui.btnGet.disabled = !isOpen
    ui.btnGet.showPoint = isOpen
    const gained = (num: number) => `<font color="${GAINED}">${num}</font>`
    ui.pointLb.text = `今日已获活跃:${gained(dailyExp)}   本周已活跃:${gained(weeklyExp)}`
    ui.list.dataSource = this.deeds
  }
}

export class LegionHallPreAward extends prizeWin(SetLine, {
  title: '奖励预览',
  note: () => '每升一级可领取一次',
  lines: () =>
    bianconeriactiveRows().map(({ id, award }) => ({ name: `${id}级`, items: award, isNow: id === db.legionActiveInfo.nextRewardLevel })),
}) {
  static NAME = 'LegionHallPreAward'
  override isClickBlank = true
}

export class LegionActiveUpView extends promotion('buildLevelUp') {
  static NAME = 'LegionActiveUpView'
  override promoted() {
    const { preLevel, level } = db.legionActiveInfo
    const [from, to] = [preLevel, level].map((one) => getBianconeriactive(one)?.nature ?? [])
    return {
      from: { title: `活跃等级${preLevel}` },
      to: { title: `活跃等级${level}` },
      attrs: attrRows(from!, to!),
    }
  }
}
