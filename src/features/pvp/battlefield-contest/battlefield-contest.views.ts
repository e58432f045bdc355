import { StringUtils, TimeUtils } from '#base'
import { picturesOf } from '#battle/battle.tables'
import { nameOf } from '#battle/screen/names'
import { drift } from '#cells/drift'
import { ImgUrlUtil } from '#cells/img-url-util'
import { tellNone } from '#cells/places'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { countdown, getFighter } from '#play'
import { qualityOfStars } from '#play/heroes'
import { DB, PC } from '#state'
import { BattleFightListViewUI, BattleFightMainViewUI } from './battlefield-contest.layout'
import type { Target } from './battlefield-contest.store'
import './battlefield-contest.module'
import { HELP, LEGIONS } from './rules'

const db = DB.ins.battleFightDB
const module = ModuleMgr.battleFightModule
const short = (value: number) => StringUtils.numberToShortString(value)
const EMBERS = { count: 16, pace: [0.3, -9], sway: 18, size: [0.6, 1.2], area: [-60, 0, 780, 1000] } as const

/** The warlord on his plain, and who has won most from him and from each other. */
export class BattleFightMainView extends panel(BattleFightMainViewUI) {
  static NAME = 'BattleFightMainView'
  static ID = PC.BATTLE_FIGHT
  override lv = MvcConst.VIEW_LV_1
  private type = LEGIONS
  override init() {
    super.init()
    const { ui } = this
    drift(ui.emberBox, { skin: 'arena_json.ember', ...EMBERS })
    ui.infoBtn.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.awardBtn.setClickHandler(() => mvc.open('BattleFightRankAwardView'))
    ui.recordBtn.setClickHandler(() => mvc.open('BattleFightRecordView'))
    ui.arraytBtn.setClickHandler(module.editDefence)
    ui.challengeBtn.setClickHandler(module.fightBoss)
    ui.fightBtn.setClickHandler(() => db.checkFightStart(true) && mvc.open('BattleFightListView'))
    ui.tabBtn.selectHandler = (index) => this.turn(index + 1)
    mvc.on('BATTLEFIGHT_UPDATE_INFO', () => this.isOpen && module.requestRankType(this.type), this) // a fight or another week changes both
  }
  override onOpen() {
    this.ui.tabBtn.selectedIndex = 0
    super.onOpen()
    module.requestBattleFightInfo()
  }
  override onClose() {
    super.onClose()
    db.forgetRanking()
  }
  private turn(type: number) {
    this.type = type
    module.requestRankType(type)
  }
  override draw() {
    const { ui } = this
    const [isChallenge, isRob] = [db.checkChallengeStart(), db.checkFightStart()]
    const { challengeEndTime = 0, robEndTime = 0, npcId = 0 } = db.battleFightInfo ?? {}
    ui.timeBox.visible = isChallenge || isRob
    const phase = isChallenge ? '挑战' : '抢夺'
    countdown(
      ui.descLab,
      isChallenge ? challengeEndTime : robEndTime,
      (left) => `${phase}剩余时间:<font color='#6dc9a4'>${TimeUtils.format1(left)}</font>`,
    )
    ui.leftTime.text = `剩余次数:${isChallenge ? db.getChallengeTime() : db.getFightTime()}`
    ui.challengeBtn.gray = !isChallenge
    ui.challengeBtn.showPoint = isChallenge && module.isNotFull('boss')
    ui.fightBtn.gray = !isRob
    ui.arraytBtn.redDot.visible = module.isNotFull('defence')
    if (npcId) {
      ui.nameLab.text = nameOf(npcId)
      ui.modelBox.skin = `role/newbig/${picturesOf(npcId).portrait}.png`
    }
    this.drawRanking()
  }
  private drawRanking() {
    const { ui, type } = this
    ui.tabHeadNamelbl.text = type === LEGIONS ? '军团名称' : '个人名称'
    ui.rankList.dataSource = db
      .getRankData(type)
      .map(({ rank, playerId: id, playerName: name, score }) => ({ rank, id, name, score: short(score) }))
    const mine = db.getMyRankData(type)
    const { rank = 0, name = '', score = 0 } = mine ?? {}
    ui.rankImg.visible = rank > 0 && rank < 4
    if (ui.rankImg.visible) ui.rankImg.skin = `share_json.legionrank_rank${rank}`
    ui.rankLab.text = !mine || ui.rankImg.visible ? '' : rank ? String(rank) : '未上榜'
    ui.nameLab2.text = mine && !name && type === LEGIONS ? '尚未加入军团' : name
    ui.scoreLab.text = mine ? `总积分:${short(score)}` : ''
  }
}

export const heroesOf = (fighters: Target['fighters']) =>
  fighters.map(({ refId, star, level }) => {
    const { camp = 1, rid } = getFighter(refId) ?? {}
    const icon = ImgUrlUtil.getItemIcon(rid ?? DB.ins.fighterSkinDB.getSkinRes(refId, 0))
    return { icon, star, camp, quality: qualityOfStars(star) / 10 - 1, level: `${level}级` }
  })
/** Who can be robbed. */
export class BattleFightListView extends panel(BattleFightListViewUI) {
  static NAME = 'BattleFightListView'
  override layer = MvcConst.TIP_LAYER
  override onOpen() {
    super.onOpen()
    module.requestBattleFightListInfo()
  }
  override draw() {
    const targets = db.battleFightListData?.targets
    tellNone(this.ui.noneBox, targets?.length === 0 ? '暂无可抢夺的目标' : '')
    this.ui.list.dataSource = (targets ?? []).map((one, i) => ({
      id: i + 1,
      name: one.playerName,
      legion: one.groupName || '无',
      power: String(one.fightValue),
      score: String(one.totalScore),
      team: heroesOf(one.fighters),
      rob: () => {
        module.rob(one.playerId)
        this.close()
      },
    }))
  }
}
