/*
 * Shows the main window and the four opened around the fights: opponents, ranking, reports and
 * rewards. Opening one asks the server through the module; the replies land in the shared store,
 * and draw turns what the store holds into texts and rows for the lists. The windows keep no game
 * state of their own. Both the store and the module are picked up while this code loads, so they
 * must have been set up before.
 */
import { StringUtils, TimeUtils } from '#base'
import { showFigure } from '#battle/scene/panel-figure'
import { drift } from '#cells/drift'
import { tellNone } from '#cells/places'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { countdown, figureOf, readLook } from '#play'
import { DB, GD, PC, rowsOf, tip } from '#state'
import { REWARD, SEATS, seats } from './rules'
import * as layouts from './team.layout'
import { drawMember, ThreeBattleMainViewUI, type ThreeBattleRoleItem1UI } from './three-player-battle.layout'
import { PHASE, type Report, type ThreePlayerVO, type ThreeTeamVO } from './three-player-battle.store'
import { getThreeTogetherReward } from './three-player-battle.tables'

const db = DB.ins.threeBattleDB
const module = ModuleMgr.threeBattleModule
const RULES = 219_001
const short = StringUtils.numberToShortString
const powerText = (power: number) => `战力：${short(power)}`
/**
 * A rank of 0 means no place yet and must not be shown as a number.
 */
const placeText = (rank: number) => String(rank || '未上榜')
const scoreText = (score: number) => `积分：${score}`
const bright = (left: number) => `<font color="#40ff31">${TimeUtils.format5(left)}</font>`
const PETALS = { count: 13, pace: [1.2, 9], sway: 30, turn: 5, size: [0.6, 1.2], area: [-60, 0, 780, 1000] } as const

/** The first stands a little larger. */
const drawRole = (ui: InstanceType<typeof ThreeBattleRoleItem1UI>, place: number, member?: ThreePlayerVO) => {
  // A team may have fewer members than there are stands; an empty one is hidden, so no figure
  // drawn earlier remains in sight.
  ui.visible = !!member
  if (!member) return
  ui.roleName.text = member.name
  ui.severName.text = member.severName
  const { model } = figureOf(readLook(member.showFighter))
  showFigure(ui.roleBox, model, { dir: place === 1 ? GD.ES : GD.SW, size: place ? 1.9 : 2.1 })
}
/** What is going on, the own team, and while they fight the one that leads. */
export class ThreeBattleMainView extends panel(ThreeBattleMainViewUI) {
  static NAME = 'ThreeBattleMainView'
  override lv = MvcConst.VIEW_LV_1
  override isBare = true
  override initialize() {
    super.initialize()
    if (db.isPhase(PHASE.team)) this.swapUIRes('threeBattle/bg/threeBattle_bg3.png', 'threeBattle/bg/threeBattle_bg4.png')
  }
  override init() {
    super.init()
    const { ui } = this
    drift(ui.petalBox, { skin: 'arena_json.petal1', ...PETALS }, { skin: 'arena_json.petal2', ...PETALS })
    // The phase is checked at the click, not when the handler is made, because the window can stay
    // open from one phase to the next.
    const duringBattle = (view: 'ThreeBattleRankView' | 'ThreeBattleReportView', none: string) => () => {
      if (db.isPhase(PHASE.battle)) mvc.open(view)
      else tip(none)
    }
    ui.duiWuBtn.setClickHandler(() => mvc.open('ThreeBattleTeamHallView'))
    ui.buZhenBtn.setClickHandler(() => {
      if (db.hasTeam) mvc.open('ThreeBattleZuDuiView')
      else tip('请先加入队伍')
    })
    ui.rewardBtn.setClickHandler(() => mvc.open('ThreeBattleRewardView'))
    ui.rankBtn.setClickHandler(duringBattle('ThreeBattleRankView', '暂无排行'))
    ui.recordBtn.setClickHandler(duringBattle('ThreeBattleReportView', '暂无战报'))
    ui.actBtn.setClickHandler(() => {
      if (db.info.limitActNum) mvc.open('ThreeBattleActView')
      else tip('挑战次数不足')
    })
    ui.tipsBtn.setClickHandler(() => mvc.open('TipsShow', RULES))
  }
  override onOpen() {
    // The listener is in place before getInfo sends its request, so the reply to it reaches ask.
    mvc.on('THREEBATTLE_INFO_UPDATE', this.ask, this)
    super.onOpen()
    module.getInfo()
  }
  /** What the phase brings with it. */
  private ask() {
    // Rest needs nothing further, forming needs the teams, and battle needs ranking and rewards
    // too. The info itself isn't requested here: its arrival calls this method, which would then
    // go round without end.
    if (db.isPhase(PHASE.rest)) return
    module.getMyTeamInfo()
    if (!db.isPhase(PHASE.battle)) return
    module.getRankList()
    module.getRewardInfo()
  }
  override draw() {
    if (ModuleMgr.battleNewModule.checkFunBattleExit(PC.THREE_BATTLE)) return // scores and places would tell who wins
    const { ui } = this
    const { battleType: phase, battleTypeEndTime, limitActNum, actAllNum } = db.info
    const [isTeam, isBattle] = [db.isPhase(PHASE.team), db.isPhase(PHASE.battle)]
    const { hasTeam } = db
    // The store says rest until the server has told, so the word for the phase waits for that.
    ui.typeImg.visible = db.isTold
    // The cast only satisfies the type of skin names; phases 1 to 3 each have a picture.
    ui.typeImg.skin = `threeBattle_json.threeBattle_Type${phase as 1}`
    ui.typeBg.visible = !isBattle
    ui.typeBg.skin = isTeam ? 'threeBattle/bg/threeBattle_bg4.png' : 'threeBattle/bg/threeBattle_bg3.png'
    countdown(ui.timeLb, battleTypeEndTime, (left) => `倒计时：${bright(left)}`)
    ui.actNumLb.text = db.isTold ? `挑战次数：${limitActNum}/${actAllNum}` : ''
    // nextChallenge is 0 when the player holds as many challenges as he can, and then nothing
    // recovers.
    ui.recoverBox.visible = isBattle && db.nextChallenge > 0
    countdown(ui.actNumLb1, db.nextChallenge, (left) => `次数恢复：${bright(left)}`)
    ui.btnBox1.visible = ui.btnBox2.visible = isTeam || isBattle
    // Once the fights are on, only those without a team keep the way into the hall.
    ui.duiWuBtn.visible = isTeam || !hasTeam
    ui.notTeamBox.visible = isTeam && !hasTeam
    ui.myTeamBox.visible = (isTeam || isBattle) && hasTeam
    // Set before drawFirst runs, which relies on it. Without a ranking there is no leader to show.
    ui.battleBox.visible = isBattle && !!db.rankInfo?.length
    ui.noneTeamLb.text = isBattle ? '您没有队伍，请等待下一轮组队' : '三英休整，静待下一轮组队'
    ui.noneTeamLb.visible = db.isTold && (db.isPhase(PHASE.rest) || (isBattle && !hasTeam))
    ui.myRankBox.visible = ui.haveTeamBox.visible = ui.battleBtnBox.visible = isBattle && hasTeam
    ui.duiWuBtn.redDot.visible = db.yaoQingRed || db.shenQingRed
    ui.rewardRed.visible = db.rewardRed
    this.drawOwn()
    this.drawFirst()
  }
  private drawOwn() {
    const { ui } = this
    const { name, actVue, rank, jiFen, myTeamInfo: members, isBaoMing } = db.myTeamInfo
    // With three seats and two members it says that one is lacking. Being registered outranks both
    // texts.
    const waits = db.isFull ? '已满员，将自动参战' : `还缺${SEATS - members.length}人，队长报名方可参战`
    ui.stateLb.text = isBaoMing ? '已报名，静候开战' : waits
    ui.stateLb.visible = db.isPhase(PHASE.team)
    ui.myTeamName.text = name
    ui.myTeamAct.text = short(actVue)
    ui.myRankLb.text = `排名：${placeText(rank)}`
    ui.myScroeLb.text = scoreText(jiFen)
    // Places beyond the last member pass undefined, so each head is drawn anew even when the team
    // has shrunk.
    for (const [i, head] of [ui.myTeamHead1, ui.myTeamHead2, ui.myTeamHead3].entries()) drawMember(head, members[i])
  }
  private drawFirst() {
    const { ui } = this
    const [first] = db.rankInfo ?? []
    // While the box is hidden the figures aren't drawn at all.
    if (!first || !ui.battleBox.visible) return
    ui.teamName.text = first.name
    ui.teamAct.text = short(first.actVue)
    for (const [i, role] of [ui.roleItem1, ui.roleItem2, ui.roleItem3].entries()) drawRole(role, i, first.myTeamInfo[i])
  }
}

/** Whom the own team can fight. */
export class ThreeBattleActView extends panel(layouts.ThreeBattleActViewUI) {
  static NAME = 'ThreeBattleActView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.btn.setClickHandler(module.getActList)
  }
  override onOpen() {
    // getActList empties the list at once, so calling it before the window opens keeps earlier
    // opponents from showing until the reply comes.
    module.getActList()
    super.onOpen()
  }
  override draw() {
    const { rank, jiFen } = db.myTeamInfo
    this.ui.lb.text = `我的排名：${placeText(rank)}     我的积分：${jiFen}`
    this.ui.list.dataSource = db.actList.map(({ id, name, actVue, jiFen: score, myTeamInfo: members }) => ({
      name,
      power: powerText(actVue),
      score: scoreText(score),
      members: seats(members),
      fight: () => {
        // The number left is read at the click, since fights may have used it up after the row was
        // made.
        if (!db.info.limitActNum) return tip('挑战次数不足')
        module.fight(id)
      },
    }))
  }
}

const placeOf = ({ rank, name, actVue, jiFen, myTeamInfo: members }: ThreeTeamVO) => ({
  rank,
  name,
  power: powerText(actVue),
  score: scoreText(jiFen),
  members: seats(members),
})
/** Between the ranking and the own team below it. */
const GAP = 16
/** All teams by their scores, and what places bring. */
export class ThreeBattleRankView extends panel(layouts.ThreeBattleRankUI) {
  static NAME = 'ThreeBattleRankView'
  override layer = MvcConst.TIP_LAYER
  override onOpen() {
    super.onOpen()
    module.getRankList()
  }
  override draw() {
    const { ui } = this
    const isRanking = ui.tabBtn.selectedIndex === 0
    ui.rankBox.visible = isRanking
    ui.rewardBox.visible = !isRanking
    ui.rankList.dataSource = (db.rankInfo ?? []).map(placeOf)
    ui.myItem.visible = db.hasTeam
    // With a team the list ends GAP above the own row: a row at 700 leaves it 684. Without one it
    // takes the full height of the box.
    ui.rankList.height = db.hasTeam ? ui.myItem.y - GAP : ui.rankBox.height
    layouts.drawRanked(ui.myItem, placeOf(db.myTeamInfo))
    // Each row shows the first range of places, so min 4 and max 10 read "4-10"; the row's id
    // serves as its rank.
    ui.reawrdList.dataSource = rowsOf(getThreeTogetherReward(REWARD.rank)?.subId).map(({ id, rank = [], reward }) => ({
      rank: id,
      str: `${rank[0]?.min}-${rank[0]?.max}`,
      itemInfos: reward,
    }))
    // An undefined list means that no reply has come yet, so only one that is really empty counts
    // as no ranking.
    tellNone(ui.noneBox, isRanking && db.rankInfo?.length === 0 ? '暂无排行' : '')
  }
}

/**
 * A negative number brings its own sign: 12 gives (+12), -5 gives (-5) and 0 gives (+0).
 */
const signed = (change: number) => `(${change < 0 ? '' : '+'}${change})`
/**
 * Heads and frames are parallel arrays matched by index, and captainPos counts from 0 in the same
 * order. The gain is the difference of the two scores: 100 to 112 reads (+12).
 */
const sideOf = ({ name, fighterValue, rankId, nowScore, nextScore, heads, wearHeadFrame, captainPos }: Report['attackData']) => ({
  name,
  power: powerText(fighterValue),
  rank: `排名：${placeText(rankId)}`,
  score: scoreText(nowScore),
  gain: signed(nextScore - nowScore),
  members: heads.map((head, i) => ({ head, farme: wearHeadFrame[i], isCap: i === captainPos })),
})
/** The own team's fights. */
export class ThreeBattleReportView extends panel(layouts.ThreeBattleReportViewUI) {
  static NAME = 'ThreeBattleReportView'
  override layer = MvcConst.TIP_LAYER
  override onOpen() {
    super.onOpen()
    module.getReportList()
  }
  override draw() {
    // The attacker always comes first in sides; isAttack and isAttackWon turn numeric flags into
    // booleans.
    this.ui.list.dataSource = (db.reportInfo ?? []).map(({ attackData, defendData, time, attackWin, attack }) => ({
      sides: [sideOf(attackData), sideOf(defendData)] as const,
      isAttack: !!attack,
      isAttackWon: !!attackWin,
      time: TimeUtils.dateFormat('yyyy-MM-dd hh:mm:ss', time),
    }))
    tellNone(this.ui.noneBox, db.reportInfo?.length === 0 ? '当前无战报' : '')
  }
}

/** What challenges bring, won or lost. */
export class ThreeBattleRewardView extends panel(layouts.ThreeBattleRewardViewUI) {
  static NAME = 'ThreeBattleRewardView'
  override layer = MvcConst.TIP_LAYER
  override onOpen() {
    super.onOpen()
    module.getRewardInfo()
  }
  override draw() {
    this.ui.list.dataSource = db.rewardInfo.map(({ id, needNum: need, curNum: count, itemInfos: items, stage }) => ({
      items,
      need,
      count,
      stage,
      // Only stage 0 can be claimed. Both -1 and 1 are truthy, so a reward not yet earned or
      // already claimed sends nothing.
      claim: () => (stage ? undefined : module.getReward(id)),
    }))
  }
}
