import { FanShape } from '#cells/fan-shape'
import type { SideDisc } from '#cells/side-discs'
import { getSuperPGift } from '#features/commerce/privilege-cards/privilege-cards.store'
import { countsLine } from '#features/recruit/card-table/counts'
import { drawNextFree, drawPrices } from '#features/recruit/card-table/draw-bar'
import { greet } from '#features/recruit/card-table/host'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { spots } from '#play'
import { set } from '#set'
import { DB, PC, tip } from '#state'
import { lanterns } from './lanterns'
import { choukaView1UI, RING } from './recruit.layout'
import { getRecruit, nameOf, priceOf, recruitPointRows, vipForPoints } from './recruit.tables'
import type { Goal } from './recruit.views'

const GOLD = 0xffc63a
const DARK = 0x3a1d14
const RIM = 9
const disc = (tint: number, radius: number) => {
  const one = set(new FanShape(radius), { tint })
  one.position.set(RING - radius)
  one.draw(1)
  return one
}
const CARDS = [1, 2]
const ADVANCED = 2
/** Who greets at each card. */
const HOSTS: Record<number, string> = { 1: 'liubei', 2: 'zhuge' }

const HELP = `普通招募消耗招贤令，高级招募消耗高级招贤令；不足时可用玉币补齐。
免费招募的冷却时间结束后，可再次免费招募一次。
高级招募累计达到提示的次数，必得五星武将。
每次招募都会增加招募积分，积分达到要求即可打开宝箱。`
/** Two cards: the common one, and the one that brings great heroes. */
export class ChoukaView extends page(choukaView1UI) {
  private readonly points = disc(GOLD, RING)
  override init() {
    super.init()
    const { oneBtn, tenBtn, tips, ring, boxBox } = this.ui
    for (const one of [disc(DARK, RING), this.points, disc(DARK, RING - RIM)]) ring.addChild(one)
    boxBox.setClickHandler(() => mvc.open('ChouKaRewardWin', this.goal()))
    tips.setClickHandler(() => mvc.open('TipsShow', { text: HELP }))
    oneBtn.setClickHandler(() => {
      ModuleMgr.recruitModule.drawNow(1)
      ModuleMgr.guideModule?.goNextStep('SINGLE_OPEN')
    })
    tenBtn.setClickHandler(() => {
      ModuleMgr.recruitModule.drawNow(10)
      ModuleMgr.guideModule?.goNextStep('CLICK_LEFFT_TEN')
    })
  }
  override onTabOpen() {
    const { recruitDB: db } = DB.ins
    const shown = db.getRecruitTabList(CARDS)
    const { id = ADVANCED } = shown[1] ?? shown.at(-1) ?? {}
    set(db, { id, type: getRecruit(id)?.type ?? 1 })
    super.onTabOpen()
    for (const step of ['MAIN_ZHOAMU_ENTER', 'RECRUIT_ENTRANCE']) ModuleMgr.guideModule?.goNextStep(step)
    const ten = priceOf(db.type, 10)
    if (DB.ins.bagDB.getItemNumById(ten.id) < ten.num) ModuleMgr.guideModule?.goNextStep('CLICK_LEFFT_TEN') // it would lead him to pay jade
    this.darken = lanterns(this.ui.effBox)
  }
  private darken = () => {}
  override onTabClose() {
    super.onTabClose()
    this.darken()
  }
  override draw() {
    const { ui } = this
    const { recruitDB: db } = DB.ins
    const pool = db.recruitInfo[db.id]
    ui.cardList.dataSource = db.getRecruitTabList(CARDS).map(({ id, type }) => ({
      skin: type === ADVANCED ? 'draw_json.banner2' : 'draw_json.banner1',
      name: nameOf(type),
      red: db.recuritRed(id),
      selected: id === db.id,
      tap: () => {
        set(db, { id, type })
        mvc.send('CHANGE_CURRENCY_ID', type)
      },
    }))
    ui.titleImg.skin = db.type === ADVANCED ? 'draw_json.title2' : 'draw_json.title1'
    greet(ui.stage, HOSTS[db.type] ?? HOSTS[1])
    ui.tipBox.visible = db.type === ADVANCED && db.gunaranteedTimes > 0
    ui.txtTip.text = `再招募${db.gunaranteedTimes}次必出5星武将`

    const [one, ten] = ([1, 10] as const).map((count) => ModuleMgr.recruitModule.priceNow(db.id, count))
    drawPrices(ui, one, ten)
    drawNextFree(ui.freeLb, one?.isFree, pool?.nextFreeTime)

    const { point, state } = this.goal()
    const score = pool?.score ?? 0
    ui.boxBox.visible = DB.ins.showActivity()
    ui.present.text = `${score}/${point}`
    ui.glowImg.visible = state
    ui.boxRed.visible = state && DB.ins.playerInfo.vip >= vipForPoints()
    this.fill(Math.min(1, point ? score / point : 0))
    ui.counts.dataSource = countsLine()
    ui.sides.dataSource = [
      ...this.gifts(),
      ...this.privilege(),
      { icon: 'draw_json.camps', name: '阵营', red: spots.red('city/shogun'), tap: () => spots.open('city/shogun') },
    ]
  }
  private share = 1
  private fill(share: number) {
    if (share === this.share) return
    this.share = share
    this.points.reset()
    this.points.draw(share)
  }
  /** Packs that came with a great draw. */
  private gifts(): SideDisc[] {
    const { recruitDB: db } = DB.ins
    return db.hasGifts() ? [{ icon: 'draw_json.gifts', name: '礼包', red: db.choukaGiftRed(), tap: () => mvc.open('ChouKaGiftView') }] : []
  }
  /** Ten draws of the higher kind, each day. */
  private privilege(): SideDisc[] {
    const { recruitDB: db, playerInfo, newrechargeDB } = DB.ins
    const tab = getSuperPGift(db.recruitPrivilegeId)
    if (db.type !== ADVANCED || !tab || !DB.ins.showActivity() || playerInfo.level < tab.lv || !DB.ins.isOpenFunc(PC.SUPERGIFT)) return []
    const tap = () => {
      if (newrechargeDB.getSuperGift(tab.id).state === 'done') tip('今日免费10连已领取')
      else mvc.open('CommonPrivilegePopView', { tab })
    }
    return [{ icon: 'draw_json.right', name: '特权', red: db.checkTQRed(), tap }]
  }
  /** The first box that waits, else the next one to be reached. */
  private goal(): Goal {
    const { recruitDB: db } = DB.ins
    const { score = 0, scoreRewards = [] } = db.recruitInfo[db.id] ?? {}
    const boxes = recruitPointRows().map(({ point }, i) => ({ id: i + 1, point })) // by their place, as the server counts them
    const open = boxes.find(({ id, point }) => point <= score && !scoreRewards.includes(id))
    const { id, point } = open ?? boxes.find((box) => box.point > score) ?? boxes.at(-1) ?? { id: 0, point: 0 }
    return { point, state: !!open, isDone: !open && score >= point, callBack: () => ModuleMgr.recruitModule.claimScore(db.id, id) }
  }
}
