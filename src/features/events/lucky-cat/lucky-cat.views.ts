import { App, engineTime, RandomUtils, StringUtils } from '#base'
import { drawItem } from '#cells/draw-item'
import { fill } from '#cells/feast'
import { drawRate } from '#cells/goals'
import { ImgUrlUtil } from '#cells/img-url-util'
import { Ease, Tween } from '#engine/tween'
import { panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { pay } from '#play'
import { DB, getItemNew, PC, tip } from '#state'
import { plain } from '#state/texts'
import { drawTimeLeft } from '#windows/prize-win'
import { LuckyCatViewUI } from './lucky-cat.layout'

const HELP = 214_001
/** Others draw, too. */
const LOOK_AGAIN = 15_000
const db = DB.ins.luckyCatDB
const module = ModuleMgr.luckyCatModule
const nameOf = (id: number) => getItemNew(id)?.name ?? ''
const gold = (words: string | number) => StringUtils.getColorHtmlString2(words, '#b4541c')

/** When a wheel stops: each a second after the one at its right. */
const stopOf = (wheel: number) => 1000 * wheel + 1700
/** It turns ever slower: how long a digit stays when so much time is left. */
const staysFor = (left: number) => (left > 900 ? 30 : 130)
const another = (digit: number) => (digit + RandomUtils.random(1, 9)) % 10

export class LuckyCatView extends panel(LuckyCatViewUI) {
  static NAME = 'LuckyCatView'
  static ID = PC.LUCKYCAT

  private get wheels() {
    const { txtNum1, txtNum2, txtNum3, txtNum4, txtNum5 } = this.ui
    return [txtNum1, txtNum2, txtNum3, txtNum4, txtNum5]
  }
  override init() {
    super.init()
    fill(this.ui.airBox, 'spark')
    const { btnOK, btnHelp, txtRecharge, catImg } = this.ui
    btnOK.setClickHandler(() => this.onDraw())
    btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    txtRecharge.setClickHandler(() => ModuleMgr.rechargeModule?.askChargeView())
    catImg.setClickHandler(module.drawn.skip)
  }
  override onOpen() {
    super.onOpen()
    module.drawn.play = ({ rewardInfos: [won] }, end) => this.roll(won?.value ?? 0, end)
    this.every(LOOK_AGAIN, () => void (module.drawn.isBusy || module.luckyCatInfoReq())) // else the news tell what the digits are still to show
  }
  override onClose() {
    super.onClose()
    module.drawn.close()
  }
  private onDraw() {
    if (module.drawn.isBusy) return
    if (db.left > 0) pay(db.getInfoValue()?.cost.slice(0, 1) ?? [], module.LuckyCatDraw)
    else tip(db.info && db.getUseTimes() >= db.getInfoTimes() ? '招财次数已用完!' : '去充值获得招财次数吧!')
  }
  private write(amount: number) {
    const digits = [...db.addZero(amount)].reverse()
    for (const [i, wheel] of this.wheels.entries()) wheel.value = digits[i]!
  }
  /** The digits roll, the cat waves; the first digit stops last. */
  private roll(amount: number, end: () => void) {
    this.ui.boxWheel.visible = true
    this.ui.txtNone.visible = false
    this.write(0)
    const start = engineTime()
    const rolling = [...String(amount)]
      .reverse()
      .slice(0, this.wheels.length)
      .map((digit, i) => ({ digit, wheel: this.wheels[i]!, stop: stopOf(i), turn: 0 }))
    const turn = () => {
      const time = engineTime() - start
      for (const one of rolling) {
        if (time < one.turn) continue
        one.wheel.value = time < one.stop ? another(Number(one.wheel.value)) : one.digit
        one.turn = time + staysFor(one.stop - time)
      }
      if (time > rolling.at(-1)!.stop + 200) end()
    }
    const timer = App.timer.doLoop(30, turn)
    const { pawImg } = this.ui
    Tween.get(pawImg, { loop: true }).to({ rotation: 14 }, 180, Ease.sine.inOut).to({ rotation: 0 }, 180, Ease.sine.inOut)
    return () => {
      App.timer.clearTimer(timer)
      Tween.removeTweens(pawImg)
      pawImg.rotation = 0
      this.write(amount)
    }
  }
  override draw() {
    const { info, tier, left } = db
    if (!info) return
    const tiers = db.getInfoTimes()
    const { ui } = this
    drawTimeLeft(ui.txtTime, info.endTime)

    const prize = db.getLuckyReward()
    ui.luckyBox.visible = !!prize
    drawItem(ui.item1, prize)
    drawRate(ui, info.useTimes, tiers)
    ui.gotImg.visible = info.luckyRewardState === 1
    ui.proBox.visible = !ui.gotImg.visible

    if (!module.drawn.isBusy) {
      ui.boxWheel.visible = info.lastItemNum > 0
      ui.txtNone.visible = !ui.boxWheel.visible
      this.write(info.lastItemNum)
    }
    const best = db.getBestReward()
    const [cost] = db.getInfoValue()?.cost ?? []
    const need = db.getNextNeedMoney()
    ui.txtGet.text = best ? `第${gold(`${tier}/${tiers}`)}次招财：招财最高可获得${gold(`${best.max}${nameOf(best.id)}`)}` : ''
    ui.txtsec.text = need ? `（活动期间，再累计充值${need}元可获得一次机会，` : '（获取次数已达上限）'
    ui.txtRecharge.visible = ui.txtsec1.visible = need > 0
    ui.costImg1.skin = ImgUrlUtil.getMiddleItemById(cost?.id)
    ui.costLb1.text = String(cost?.num ?? '')
    ui.btnOK.gray = left <= 0
    ui.btnOK.showPoint = left > 0
    ui.txtTimes.text = `拥有的招财次数：${left}次`
    ui.contentList.dataSource = db
      .getrecordList()
      .map(({ playerName, id, num }) => `${plain(playerName)}招财获得${gold(`${num}${nameOf(id)}`)}`)
      .reverse()
  }
}
