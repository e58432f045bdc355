import { StringUtils } from '#base'
import { ImgUrlUtil } from '#cells/img-url-util'
import type { Advice } from '#features/pve/land/advice.layout'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { askForJade, pay } from '#play'
import { DB, GD, getItemNew, tip } from '#state'
import {
  type Hurt,
  MysteryBuffViewUI,
  MysteryBuyViewUI,
  MysteryFighterViewUI,
  MysteryGainViewUI,
  MysteryHelpViewUI,
  MysteryRecoverViewUI,
  MysteryRewardViewUI,
  MysteryUseMedViewUI,
} from './mystery-realm.layout'
import './mystery-realm.module'
import { getMystery, getMysteryLibSubId, heroOf, type Node, type Wounded } from './mystery-realm.store'
import { EVENT, MEDICINE, PASS, TAKE } from './rules'

const db = DB.ins.mysteryDB
const module = ModuleMgr.mysteryModule
type Pair = Node['keyValue'][number]
const adviceOf = ({ key, value }: Pair): Advice => {
  const { desc = '', icon = 1 } = getMysteryLibSubId(key, value) ?? {}
  return { background: icon, icon, camp: 0, text: desc }
}

/** The run waits until one of them is taken. */
export class MysteryBuffView extends panel(MysteryBuffViewUI) {
  static NAME = 'MysteryBuffView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    const { list, btnOK } = this.ui
    btnOK.setClickHandler(() => {
      const offer = db.info?.WaitCheckBuff[list.selectedIndex]
      if (offer) module.requestCheckBuff(offer.key, offer.value)
      else tip('请选择一个锦囊妙计')
    })
  }
  override onOpen() {
    this.ui.list.selectedIndex = -1
    super.onOpen()
  }
  override draw() {
    const { WaitCheckBuff: offers = [] } = db.info ?? {}
    if (!offers.length) return this.close() // taken, or the realm has begun anew
    this.ui.list.dataSource = offers.map(adviceOf)
  }
}
export class MysteryGainView extends panel(MysteryGainViewUI) {
  static NAME = 'MysteryGainView'
  override layer = MvcConst.TIP_LAYER
  override isClickBlank = true
  override draw() {
    const taken = db.info?.buff ?? []
    this.ui.noneLb.visible = !taken.length
    this.ui.list.dataSource = taken.map(adviceOf)
  }
}

/** A window about what lies on a node. Out of reach it only shows. */
export class MysteryBuyView extends panel(MysteryBuyViewUI)<Node> {
  static NAME = 'MysteryBuyView'
  override layer = MvcConst.TIP_LAYER
  override here() {
    return db.standing
  }
  override init() {
    super.init()
    const { list, btnGoOn, btnOK } = this.ui
    btnGoOn.setClickHandler(() => {
      module.requestEventhandle(this.param.cellId, 0, 0, PASS)
      this.close()
    })
    btnOK.setClickHandler(() => {
      const chosen = this.wares[list.selectedIndex]
      if (!chosen) return tip('请选择一件商品')
      const take = () => {
        module.requestEventhandle(this.param.cellId, chosen.key, chosen.value, TAKE)
        this.close()
      }
      pay([{ id: GD.Value_CCY, num: chosen.price }], take, { short: askForJade })
    })
  }
  override onOpen(node: Node) {
    this.ui.list.selectedIndex = -1
    super.onOpen(node)
  }
  private get wares() {
    return this.param.keyValue.flatMap(({ key, value }) => {
      const { item: [item] = [], price: [price = 0] = [], discount = 10_000 } = getMysteryLibSubId(key, value) ?? {}
      const cut = discount < 10_000 ? `${discount / 1000}折` : ''
      return item ? [{ key, value, item, coin: GD.Value_CCY, price: Number(price), cut }] : []
    })
  }
  override draw() {
    this.ui.row.visible = db.isCanOper()
    this.ui.list.dataSource = this.wares
  }
}

export class MysteryHelpView extends panel(MysteryHelpViewUI)<Node> {
  static NAME = 'MysteryHelpView'
  override layer = MvcConst.TIP_LAYER
  override here() {
    return db.standing
  }
  override init() {
    super.init()
    this.ui.btnOK.setClickHandler(() => {
      const { cellId, keyValue } = this.param
      const chosen = keyValue[this.ui.list.selectedIndex]
      if (!chosen) return tip('请选择一名武将')
      module.requestEventhandle(cellId, chosen.key, chosen.value, TAKE)
      this.close()
    })
  }
  private get guests() {
    return this.param.keyValue.map(({ key, value }) => getMysteryLibSubId(key, value)?.employId ?? 0)
  }
  override onOpen(node: Node) {
    this.ui.list.selectedIndex = -1
    super.onOpen(node)
    module.requestGetHireFightValue(this.guests)
  }
  override draw() {
    const level = db.getMaxLvlFighterInfo()?.vo.level ?? 1
    const stars = db.getMaxStarLvlFighterInfo()?.vo.stars ?? 1
    this.ui.btnOK.visible = db.isCanOper()
    this.ui.list.dataSource = this.guests.map((employId) => {
      const power = db.getHireFigtValue(employId)
      return { tid: heroOf(employId), level, stars, power: power ? StringUtils.numberToShortString(power) : '' }
    })
  }
}

const GREEN = '#3f8468'
const GOLD = '#b9753a'
const mark = (words: string, color: string) => `<font color='${color}'>${words}</font>`
const DOLL = `拥有${mark('神秘力量的玩偶', GREEN)}，拾取后<br/>可随机${mark('复活', GOLD)}一名已离场的武将,若无阵亡，则回复全体武将30%气血`
const CAMP = `发现一个${mark('破旧的军营', GREEN)}，主公是否<br/>在军营中修整一夜，可恢复所有<br/>武将${mark('50%生命值', GOLD)}。`
export class MysteryRecoverView extends panel(MysteryRecoverViewUI)<Node> {
  static NAME = 'MysteryRecoverView'
  override layer = MvcConst.TIP_LAYER
  override here() {
    return db.standing
  }
  private get isDoll() {
    return this.param.keyValue[0]?.key === EVENT.doll
  }
  override init() {
    super.init()
    const answer = (type: number, done?: () => void) => {
      module.requestEventhandle(this.param.cellId, 0, 0, type, done)
      this.close()
    }
    this.ui.btnCancel.setClickHandler(() => answer(PASS))
    this.ui.btnOK.setClickHandler(() => {
      const words = this.helps
      answer(TAKE, () => tip(words))
    })
  }
  /** What taking it does to the heroes as they are now. */
  private get helps() {
    if (!this.isDoll) return '经过一番休整，武将们回复了50%气血'
    return db.getWounded().some(({ hpRate }) => !hpRate) ? '一名已离场的武将复活了' : '全体武将气血回复30%'
  }
  override draw() {
    const { ui, isDoll } = this
    ui.txtContent.text = isDoll ? DOLL : CAMP
    ui.icon.skin = isDoll ? 'mystery_json.doll' : 'mystery_json.camp'
    ui.btnOK.label = isDoll ? '拾 取' : '休 整'
    ui.row.visible = db.isCanOper()
  }
}

const hurt = ({ hero: { vo }, hpRate, isGuest }: Wounded): Hurt => ({ ...vo, skin: vo.wearSkin, hpRate, isGuest })
export class MysteryUseMedView extends panel(MysteryUseMedViewUI) {
  static NAME = 'MysteryUseMedView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.btnOK.setClickHandler(() => {
      if (!db.getWounded().length) tip('暂无需要恢复的武将')
      else if (!DB.ins.bagDB.getItemNumById(MEDICINE)) mvc.open('ItemWayWin', MEDICINE)
      else module.requestAddHp()
    })
  }
  override draw() {
    const { ui } = this
    const held = DB.ins.bagDB.getItemNumById(MEDICINE)
    const wounded = db.getWounded()
    ui.txtTip.text = `使用1瓶【${getItemNew(MEDICINE)?.name}】后将恢复下列武将全部气血\n下场战斗中上阵武将的属性提升10%`
    ui.txtNone.visible = !wounded.length
    ui.list.dataSource = wounded.map(hurt)
    ui.icon.skin = ImgUrlUtil.getMiddleItemById(MEDICINE)
    ui.txtNum.text = `${held}/1`
    ui.txtNum.color = held ? '#07975d' : '#b64747'
  }
}
export class MysteryFighterView extends panel(MysteryFighterViewUI) {
  static NAME = 'MysteryFighterView'
  override layer = MvcConst.TIP_LAYER
  override draw() {
    const all = db.getWounded(true)
    this.ui.noneLb.visible = !all.length
    this.ui.list.dataSource = all.map(hurt)
  }
}

export class MysteryRewardView extends panel(MysteryRewardViewUI)<number> {
  static NAME = 'MysteryRewardView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.btnOK.setClickHandler(() => {
      module.requestBoxReward()
      this.close()
    })
  }
  override draw() {
    this.ui.list.dataSource = getMystery(this.param)?.box ?? []
    this.ui.btnOK.visible = db.isCanReceiveBoxReward(this.param)
  }
}
