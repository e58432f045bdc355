import { TimeUtils } from '#base'
import { FanShape } from '#cells/fan-shape'
import type { SideDisc } from '#cells/side-discs'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { countdown } from '#play'
import { set } from '#set'
import { DB, getItemNew } from '#state'
import { drawTimeLeft } from '#windows/prize-win'
import { COUNTS, LUCK, NUMBERS } from './rules'
import { largeOf, TreasureViewUI } from './treasure-hunt.layout'

const HELP = 51_601
const RING = 56
const GOLD = 0xffc63a
const DARK = 0x3a1d14
const db = DB.ins.treasureDB

const fan = (tint: number) => set(new FanShape(RING), { tint })

/** One kind of hunt. */
export class TreasureView extends page(TreasureViewUI) {
  private readonly luck = fan(GOLD)
  private share = 0
  private get type() {
    return this.openSecParam as number
  }
  override init() {
    super.init()
    const { btnWish, imgShow, btnHelp, btnScore, ring } = this.ui
    const track = fan(DARK)
    track.draw(1)
    ring.addChild(track)
    ring.addChild(this.luck)
    btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    const chooseWish = () => mvc.open('TreasureSelectView')
    btnWish.setClickHandler(chooseWish)
    imgShow.setClickHandler(() => (this.type === LUCK ? chooseWish() : ModuleMgr.treasureModule.preview(this.type)))
    btnScore.skin = this.type === LUCK ? 'treasure_json.cards' : 'treasure_json.luck'
    btnScore.setClickHandler(() => (this.type === LUCK ? mvc.open('TreasureCardCallView') : mvc.open('TreasureCallView', this.type)))
  }
  override onTabOpen() {
    super.onTabOpen()
    ModuleMgr.treasureModule.getInfo(db.getDrawIdToGetInfo(this.type))
  }
  override draw() {
    const { ui, type } = this
    const info = db.infoOf(type)
    for (const one of [ui.promise, ui.btnWish, ui.imgShow, ui.boxScore]) one.visible = !!info
    if (!info) return
    const wish = db.getWishTabData()
    const isReady = type !== LUCK || !!wish
    const best = type === LUCK ? wish?.item : db.getTreasureDrawTabListByType(type)[0]?.item
    ui.imgBigTitle.skin = `treasure_json.title${type}`
    drawTimeLeft(ui.txtTime, info.nextActStartTime)
    ui.promise.visible = !info.minimum
    ui.imgShow.visible = isReady
    if (best) ui.imgShow.skin = largeOf(best)
    ui.btnWish.visible = !isReady
    ui.txtName.text = type === LUCK && wish ? `心愿大奖：${getItemNew(wish.item.id)?.name}×${wish.item.num}` : ''
    ui.boxScore.visible = isReady && (type === LUCK || DB.ins.showActivity())
    this.fill(Math.min(1, info.luckyScore / db.luckNeeded))
    ui.txtProgress2.text = `${info.luckyScore}/${db.luckNeeded}`
    ui.scoreRed.visible = db.hasLuck(type)
    countdown(ui.txtRefreshTime, isReady ? info.nextFreeTimes : 0, (left) => `${TimeUtils.format4(left)}后可免费寻宝`)
    ui.txtResTimes.text = `今日剩余玉币寻宝次数：${db.getCcyResTimes(type)}`
    ui.hunts.dataSource = isReady ? this.hunts() : []
    ui.sides.dataSource = this.sides()
    ui.packs.dataSource = DB.ins.showActivity() && db.chargeInfo ? this.packs() : [] // until then nobody knows which are sold
  }
  private fill(share: number) {
    if (share === this.share) return
    this.share = share
    this.luck.reset()
    this.luck.draw(share)
  }
  private hunts = () =>
    COUNTS.filter((count) => count < 50 || db.offersFifty(this.type)).map((count) => ({
      label: `寻宝${NUMBERS[count]}次`,
      price: db.costOf(this.type, count),
      isFree: count === 1 && db.isFree(this.type),
      red: count === 1 ? db.isFree(this.type) : count === 5 && db.hasTokens(this.type),
      isMain: count === 5,
      tap: () => ModuleMgr.treasureModule.hunt(this.type, count),
    }))
  private sides = (): SideDisc[] => [
    { icon: 'treasure_json.pool', name: '奖池', tap: () => ModuleMgr.treasureModule.preview(this.type) },
    { icon: 'treasure_json.achieve', name: '成就', red: db.hasAchieved(), tap: () => mvc.open('TreasureAchieveView') },
  ]
  private packs = (): SideDisc[] => [
    { icon: 'treasure_json.gift', name: '礼包', red: db.haveFreeGift(), tap: () => mvc.open('TreasureGiftView') },
    { icon: 'treasure_json.single', name: '特惠', tap: () => mvc.open('TreasureBuyView') },
    { icon: 'treasure_json.great', name: '大礼', tap: () => mvc.open('TreasureBigGiftView') },
    { icon: 'treasure_json.right', name: '特权', tap: () => mvc.open('TreasureTQView') },
  ]
}
