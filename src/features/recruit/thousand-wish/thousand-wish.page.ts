import { drawItem } from '#cells/draw-item'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { tellItem } from '#play'
import { DB } from '#state'
import { ThousandWishViewUI } from './thousand-wish.layout'
import { ThousandWishDB } from './thousand-wish.store'

const db = DB.ins.thousandWishDB
/** A page of the welfare hall. */
export class ThousandWishView extends page(ThousandWishViewUI) {
  override init() {
    super.init()
    const { btnGet, btnRecord, btnPreview } = this.ui
    btnGet.setClickHandler(() => db.isGetAllNormalReward() || ModuleMgr.thousandWishModule.sendGetReward())
    btnRecord.setClickHandler(() => mvc.open('ThousandWishRecordView'))
    btnPreview.setClickHandler(() => mvc.open('ThousandWishRewardView'))
  }
  override onTabOpen() {
    super.onTabOpen()
    ModuleMgr.thousandWishModule.sendGetInfo(1)
  }
  override draw() {
    const { ui } = this
    const gift = db.getConf()?.reward[0]?.num ?? 0
    const all = gift * db.maxDay
    ui.list.dataSource = db.getDayList()
    ui.proTxt.text = `每天登录可累计领取${all}抽：${gift * db.rewardDays.length}/${all}`
    const isDone = db.isGetAllNormalReward()
    ui.btnGet.label = isDone ? '明天再来' : '一键领取'
    ui.btnGet.gray = isDone
    const wishes = db.getWishList()
    const next = wishes.find(({ soon }) => soon)
    const prize = (next ?? wishes.at(-1))?.wishReward1[0]
    for (const control of [ui.opendayDesc, ui.ball, ui.chatTxt, ui.btnRecord, ui.btnPreview]) control.visible = !!next
    ui.opendayDesc.text = next ? `${next.in ? `${next.in}天后` : '今天'}${ThousandWishDB.openRewardTime}:00许愿开奖` : ''
    drawItem(ui.ball, prize)
    ui.ball.setClickHandler(() => prize && tellItem(prize))
  }
}
