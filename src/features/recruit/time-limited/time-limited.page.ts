import { ImgUrlUtil } from '#cells/img-url-util'
import { countsLine } from '#features/recruit/card-table/counts'
import { drawNextFree, drawPrices } from '#features/recruit/card-table/draw-bar'
import { greet } from '#features/recruit/card-table/host'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { getFighter } from '#play/players'
import { set } from '#set'
import { DB } from '#state'
import { drawTimeLeft } from '#windows/prize-win'
import { TimeDrawCardsViewUI } from './time-limited.layout'
import './time-limited.store'

const LIMITED = 3
const HELP = `限时招募消耗群英帖，选中的武将为主推武将，可随时更换。
每次招募都可能获得主推武将；累计达到提示的次数，必得主推武将。
活动期间招募达到指定次数，即可领取累计奖励。`
const db = DB.ins.timeDrawDB

/** Recruiting for some days, with a great hero whom the player chooses. */
export class TimeDrawCardsView extends page(TimeDrawCardsViewUI) {
  override init() {
    super.init()
    this.ui.tips.setClickHandler(() => mvc.open('TipsShow', { text: HELP }))
    this.ui.oneBtn.setClickHandler(() => ModuleMgr.recruitModule.drawNow(1))
    this.ui.tenBtn.setClickHandler(() => ModuleMgr.recruitModule.drawNow(10))
  }
  override onTabOpen() {
    const { recruitDB } = DB.ins
    db.curId = recruitDB.getRecruitTabList([LIMITED])[0]?.id ?? 0
    set(recruitDB, { id: db.curId, type: LIMITED })
    super.onTabOpen()
  }
  override draw() {
    const { ui } = this
    const { curId: id } = db
    const { recruitModule } = ModuleMgr
    const position = db.positionOf(id)
    const hero = getFighter(db.getTemp(position)?.fighterId ?? 0)
    greet(ui.imgRole, hero?.modelId)
    ui.txtName.text = hero?.name ?? ''
    drawTimeLeft(ui.timeLab, db.getRecruitInfo(id)?.endTime)
    const sure = db.getTimes(id)
    ui.txtResTimes.text = sure > 0 && hero ? `再招募${sure}次必得<font color='#ffd76a'>${hero.name}</font>` : ''
    ui.listCard.dataSource = db.positions().map(({ id: pos, fighterId: tid }) => ({
      tid,
      selected: pos === position,
      look: () => mvc.open('RoleDetailView2', { tid }),
      tap: () => {
        if (pos !== position) ModuleMgr.timeDrawCardsModule.requestChangeFighter(db.funcOf(id), pos)
      },
    }))
    const one = recruitModule.priceNow(id, 1)
    drawPrices(ui, one, recruitModule.priceNow(id, 10))
    drawNextFree(ui.freeLb, one?.isFree, DB.ins.recruitDB.recruitInfo[id]?.nextFreeTime)
    const rewards = db.getRewardTimes(id)
    const next = rewards.find(({ state }) => state !== 'done') ?? rewards.at(-1)
    ui.counts.dataSource = countsLine()
    const prize = ImgUrlUtil.getMiddleItemById(next?.items[0]?.id) as 'draw_json.chest' // any thing's picture
    ui.sides.dataSource = [
      { icon: 'drawcards_json.gift', name: '礼包', red: db.checkYBGift(id), tap: () => mvc.open('TimeLimitedRecruitGiftView', id) },
      {
        icon: prize,
        name: `累计${db.getRecruitInfo(id)?.recruitNum ?? 0}/${next?.need ?? 0}`,
        red: !!db.getLimitTimesReward(id),
        tap: () => mvc.open('TimeLimitedRecruitTimesRewardView', id),
      },
    ]
  }
}
