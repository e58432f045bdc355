import { drift } from '#cells/drift'
import { headOf } from '#cells/head-cell'
import { ImgUrlUtil } from '#cells/img-url-util'
import { tellNone } from '#cells/places'
import { page } from '#framework/live'
import { ModuleMgr } from '#mvc'
import { pay } from '#play'
import { DB, PC, tip, valueAt } from '#state'
import { tabWin } from '#windows/tab-win'
import { LegionRedPackTab1UI, LegionRedPackTab2UI, LegionRedPackTab3UI, LegionRedPackViewUI } from './red-packets.layout'
import { legionRedPacketRows } from './red-packets.tables'

const module = ModuleMgr.legionRedPackModule
const db = DB.ins.legionMainDB
const KINDS = 3
/** Pictures that the tables name in their order. */
const skinOf = (kind: number) => `legionredpack_json.redpack${kind as 1 | 2 | 3}` as const

/** Three kinds, of which the middle one is sent. */
export class LegionRedPackTab1 extends page(LegionRedPackTab1UI) {
  private chosen = 1
  override init() {
    super.init()
    const { ui } = this
    drift(ui.rainBox, { skin: 'legionredpack_json.coin', area: [30, 0, 540, 290], count: 12, pace: [0, 9], size: [0.5, 0.8], turn: 9 })
    const turn = (by: number) => () => {
      this.chosen = (this.chosen + by + KINDS) % KINDS
    }
    for (const left of [ui.btnLeft, ui.redpack1]) left.setClickHandler(turn(-1))
    for (const right of [ui.btnRight, ui.redpack3]) right.setClickHandler(turn(1))
  }
  override onTabOpen() {
    super.onTabOpen()
    module.requestLegionRedPackInfo()
  }
  override draw() {
    const { ui, chosen } = this
    const kinds = legionRedPacketRows()
    const kind = kinds[chosen]
    if (!kind) return
    for (const [i, picture] of [ui.redpack1, ui.redpack2, ui.redpack3].entries())
      picture.skin = skinOf(kinds[(chosen + i - 1 + KINDS) % KINDS]!.id)
    const { id, price, value, shares, text, award, limit } = kind
    const left = db.timesList && Math.max(0, limit - valueAt(db.timesList, id))
    ui.timesLb.text = left === undefined ? '' : `今日还可以发${left}次`
    for (const [icon, label, item] of [
      [ui.priceImg, ui.priceLb, price[0]],
      [ui.valueImg, ui.valueLb, value[0]],
    ] as const) {
      icon.skin = ImgUrlUtil.getMiddleItemById(item?.id)
      label.text = String(item?.num ?? 0)
    }
    ui.countLb.text = `红包数量：${shares}个`
    ui.desLb.text = text
    ui.list.dataSource = award
    ui.btnSend.gray = left === 0
    ui.btnSend.setClickHandler(() => {
      if (left) pay(price, () => module.requestSendLegionRedPack(id))
      else if (left === 0) tip('今日次数已用完')
    })
  }
}

export class LegionRedPackTab2 extends page(LegionRedPackTab2UI) {
  override onTabOpen() {
    super.onTabOpen()
    module.requestLegionRedPackList()
  }
  private take({ id, drawState, drawCount, totalCount }: (typeof db.packData)[number]) {
    if (drawState) return
    if (drawCount >= totalCount) tip('红包已经被抢完了,下次早点来哦')
    else module.requestGetLegionRedPack(id)
  }
  override draw() {
    const { list, noneBox } = this.ui
    list.dataSource = db.packData.map((packet) => ({
      ...packet,
      head: packet.playerHead,
      isTaken: packet.drawState > 0,
      take: () => this.take(packet),
    }))
    tellNone(noneBox, db.packData.length ? '' : '军团中暂无红包')
  }
}

export class LegionRedPackTab3 extends page(LegionRedPackTab3UI) {
  override init() {
    super.init()
    this.ui.btnLook.setClickHandler(() => tip('功能暂时未开启'))
  }
  override onTabOpen() {
    super.onTabOpen()
    module.requestLegionRedPackRankData()
  }
  override draw() {
    const { ui } = this
    const all = db.packRankData ?? []
    const [first] = all
    headOf(ui.headItem).setDateByHead(first?.playerHead, 0)
    ui.nameLb.text = first?.playerName ?? (db.packRankData ? '虚位以待' : '')
    ui.vipLb.text = first ? `V${first.playerVip}` : ''
    ui.list.dataSource = all.map(({ rank, playerName, totalPrice, totalCount }) => ({
      rank,
      playerName,
      value: String(totalPrice),
      count: String(totalCount),
    }))
  }
}

export class LegionRedPackView extends tabWin(LegionRedPackViewUI, 'legion/518', [0, 1, 2]) {
  static NAME = 'LegionRedPackView'
  static ID = PC.LEGIONREDPACK
  override isClickBlank = true
}
