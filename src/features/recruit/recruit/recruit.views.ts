import { iconOf } from '#cells/draw-item'
import { Skeleton } from '#engine/skeleton'
import { fetchHero } from '#features/recruit/card-table/reveal'
import { panel } from '#framework/live'
import { SoundMgr } from '#media'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { countdown } from '#play'
import { DB, factorText, tip } from '#state'
import { ChouKaRewardWinUI, choukaMainViewUI } from './recruit.layout'
import { getRecruit, jadePriceOf, priceOf, recruitPointRows } from './recruit.tables'

interface Goal {
  point: number
  state: boolean
  callBack: () => void
}
declare module '#names' {
  interface Views {
    ChoukaMianView: { openType?: number; openInx?: number } | undefined
    ChouKaRewardWin: Goal
  }
}
const CARDS = [1, 2]
const ADVANCED = 2
const MUSIC = 4
/** Heroes whom the player may have dismissed unseen. */
const LESSER = [1, 3]
const VIP_FOR_POINTS = 824
/** Who greets at each card. */
const HOSTS: Record<number, string> = { 1: 'liubei', 2: 'zhuge' }

export class ChoukaMianView extends panel(choukaMainViewUI)<{ openType?: number; openInx?: number } | undefined> {
  static NAME = 'ChoukaMianView'
  override lv = MvcConst.VIEW_LV_1
  override viewType = MvcConst.VIEW_TYPE3
  override isCloseScene = true
  override isNeedSoundEffect = false
  private greets = 0
  override init() {
    super.init()
    const { ui } = this
    const { recruitDB: db } = DB.ins
    ui.closeBtn.setClickHandler(() => this.close())
    ui.oneBtn.setClickHandler(() => this.draws(1))
    ui.tenBtn.setClickHandler(() => this.draws(10))
    ui.check.setClickHandler(() => {
      db.isJump = ui.check.selected
    })
    ui.check2.setClickHandler(() => ModuleMgr.recruitModule.dismiss(ui.check2.selected ? LESSER : []))
    ui.boxBox.setClickHandler(() => mvc.open('ChouKaRewardWin', this.goal()))
  }
  private draws(count: 1 | 10) {
    DB.ins.recruitDB.isMoreTime = false
    ModuleMgr.recruitModule.draw(DB.ins.recruitDB.id, count)
  }
  override onOpen(param: { openType?: number; openInx?: number } | undefined) {
    const { recruitDB: db } = DB.ins
    const shown = db.getRecruitTabList(CARDS)
    const { id = ADVANCED } = shown[param?.openInx ?? 1] ?? shown.at(-1) ?? {}
    Object.assign(db, { id, type: getRecruit(id)?.type ?? 1, isOpen: true })
    super.onOpen(param)
    ModuleMgr.sceneModule?.playBgSound(true, MUSIC)
  }
  override draw() {
    const { ui } = this
    const { recruitDB: db, bagDB } = DB.ins
    const pool = db.recruitInfo[db.id]
    ui.cardList.dataSource = db.getRecruitTabList(CARDS).map(({ id, type }) => ({
      skin: type === ADVANCED ? 'draw_json.banner2' : 'draw_json.banner1',
      name: type === ADVANCED ? '高级招募' : '普通招募',
      red: db.recuritRed(id),
      selected: id === db.id,
      tap: () => {
        Object.assign(db, { id, type })
        this.draw()
      },
    }))
    ui.titleImg.skin = db.type === ADVANCED ? 'draw_json.title2' : 'draw_json.title1'
    this.greet()
    ui.tipBox.visible = db.type === ADVANCED && db.gunaranteedTimes > 0
    ui.txtTip.text = `再招募${db.gunaranteedTimes}次必出5星武将`

    const thing = priceOf(db.type, 1).id
    const jade = jadePriceOf(db.type, 1).id
    ui.costIcon.skin = iconOf(thing)
    ui.costIcon2.skin = iconOf(jade)
    ui.hasNum.text = String(bagDB.getItemNumById(thing))
    ui.hasNum2.text = String(bagDB.getItemNumById(jade))
    const [one, ten] = ([1, 10] as const).map((count) => ModuleMgr.recruitModule.priceNow(db.id, count))
    const isFree = !!pool?.freeTimes
    ui.icon1.visible = !isFree
    if (one) ui.icon1.skin = one.icon
    if (ten) ui.icon2.skin = ten.icon
    ui.onePrize.text = isFree ? '免费' : (one?.text ?? '')
    ui.tenPrize.text = ten?.text ?? ''
    ui.oneBtn.showPoint = isFree
    countdown(ui.freeTimedi, isFree ? 0 : (pool?.nextFreeTime ?? 0), (left) => `${clock(left)}后免费`)

    ui.check.selected = db.isJump
    ui.check2.selected = LESSER.every((star) => DB.ins.defaultDeleteStars.includes(star))
    const { point, state } = this.goal()
    ui.boxRed.visible = state
    ui.present.text = `${pool?.score ?? 0}/${point}`
  }
  /** The hero of the chosen card, once his figure has come. */
  private greet() {
    const { type } = DB.ins.recruitDB
    if (type === this.greets) return
    this.greets = type
    const { stage } = this.ui
    fetchHero(HOSTS[type] ?? HOSTS[1]!).then((pack) => {
      if (stage.destroyed || this.greets !== type) return
      for (const one of stage.removeChildren()) one.destroy()
      const hero = stage.addChild(new Skeleton(pack))
      hero.position.set(stage.width / 2 - 40, stage.height)
      hero.scale.set(0.74)
      hero.play('idle', 0)
    }, console.error)
  }
  /** The first box that waits, else the next one to be reached. */
  private goal(): Goal {
    const { recruitDB: db } = DB.ins
    const { score = 0, scoreRewards = [] } = db.recruitInfo[db.id] ?? {}
    const boxes = recruitPointRows()
    const open = boxes.find(({ id, point }) => point <= score && !scoreRewards.includes(id))
    const { id, point } = open ?? boxes.find((box) => box.point > score) ?? boxes.at(-1) ?? { id: 0, point: 0 }
    return { point, state: !!open, callBack: () => ModuleMgr.recruitModule.claimScore(db.id, id) }
  }
  override onClose() {
    super.onClose()
    DB.ins.recruitDB.isOpen = false
    ModuleMgr.guideModule?.goNextStep('BTN_BACK')
    SoundMgr.resetBgSound()
  }
}
const clock = (seconds: number) =>
  [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60]
    .map((part) => String(Math.floor(part)).padStart(2, '0'))
    .join(':')

/** What enough points of recruiting bring. */
export class ChouKaRewardWin extends panel(ChouKaRewardWinUI)<Goal> {
  static NAME = 'ChouKaRewardWin'
  override layer = MvcConst.TIP_LAYER
  override lv = MvcConst.VIEW_LV_2
  override isClickBlank = true
  override draw() {
    const { point, state, callBack } = this.param
    const { tips1, tips3, getBtn, IconImg } = this.ui
    const vip = Number(factorText(VIP_FOR_POINTS)) || 0
    const canTake = state && DB.ins.playerInfo.vip >= vip
    tips1.text = `达到${point}招募积分时可领取五星级奖励，\n必获得五星武将!`
    tips3.text = vip ? `VIP${vip}可领取` : ''
    IconImg.setClickHandler(() => tip('必得五星武将'))
    getBtn.label = canTake ? '领 取' : '未达到'
    getBtn.gray = !canTake
    getBtn.setClickHandler(() => {
      if (canTake) callBack()
      this.close()
    })
  }
}
