import { StringUtils, TimeUtils } from '#base'
import { panel } from '#framework/live'
import type { Component } from '#kit'
import { ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { countdown, GlobalFuc, steadyRows } from '#play'
import { attrLine, DB, tip } from '#state'
import { type Hero, legionBattelDetailViewUI, legionBattleChallengeViewUI, legionBattleViewUI } from './legion-battle.layout'
import type { Keep } from './legion-battle.store'
import { STARS } from './rules'
import { startText } from './texts'
import { WarMap } from './war-map'

const HELP = 1_010_001
const SHOP = 3121
const PODIUM = [1, 2, 3]
const db = DB.ins.legionBattleDB
const module = ModuleMgr.legionBattleModule
const colored = StringUtils.getColorHtmlString
const BRIGHT = '6dc9a4'
const GOOD = '4c8b72'
const RED = 'a5281d'
const short = StringUtils.numberToShortString
const starOf = (isTaken: boolean) => `legionBattle_json.lgb_star${isTaken ? 1 : 0}` as const
const serverText = (name?: string) => (name ? `[${name}]` : '')
const leftText = () => `挑战次数：${colored(db.leftNum, GOOD)}`

/** The war of two legions: a land with the keeps of one of them, or the eve of the next war. */
export class LegionBattleView extends panel(legionBattleViewUI) {
  static NAME = 'LegionBattleView'
  override isBare = true
  private map?: WarMap
  private isEnemy = true
  /** Nothing until the server has told it. */
  private best?: Reply<'GROUP_HEGEMONY_RANK_INFO'>['ranks']
  override init() {
    super.init()
    const { ui } = this
    ui.btnAchieve.setClickHandler(() => mvc.open('LegionBattleAchieveView'))
    ui.btnChallenge.setClickHandler(() => mvc.open('LegionBattleChallengeView'))
    ui.btnBattle.setClickHandler(() => mvc.open('LegionBattlePreView'))
    ui.btnLog.setClickHandler(() => mvc.open('LegionBattleLogView'))
    ui.btnRank.setClickHandler(() => mvc.open('LegionBattleRankWin'))
    ui.btnShop.setClickHandler(() => mvc.open('ShopMainView', SHOP))
    ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.btnArray.setClickHandler(module.setDefence)
    ui.btnReward.setClickHandler(() => {
      if (db.boxInfo.length) mvc.open('LegionBattleRewardView')
      else tip(db.isWar ? '争夺未结束' : '活动未开始')
    })
    ui.btnChange.setClickHandler(() => {
      this.isEnemy = !this.isEnemy
      ui.bgPanel.scrollTo(0, 0)
    })
    ui.imgBuff.setClickHandler(() => {
      if (db.buff.row) ui.buffContext.visible = !ui.buffContext.visible
      else tip('扫荡废墟提升增益等级')
    })
  }
  override onOpen() {
    mvc.on('LEGION_BATTLE_INFO', this.askBest, this)
    super.onOpen()
    module.getInfo()
  }
  private askBest() {
    MsgFun.group_GroupHegemonyRankInfo(({ ranks }) => {
      this.best = ranks
      if (this.isOpen) this.draw()
    })
  }
  override draw() {
    const { ui } = this
    const { info, isWar, nextWar } = db
    ui.maskBox.visible = !isWar
    for (const part of [ui.bgPanel, ui.warBar, ui.imgBuff, ui.btnChange, ui.btnChallenge]) part.visible = isWar
    ui.btnReward.redDot.visible = db.boxRed
    ui.btnAchieve.redDot.visible = db.achieveRed
    ui.versusBox.visible = !!info?.enemyGroupName
    ui.nameLeft.text = info?.groupName ?? ''
    ui.nameRight.text = info?.enemyGroupName ?? ''
    ui.serveL.text = serverText(info?.serverName)
    ui.serveR.text = serverText(info?.enemyServerName)
    ui.starLN.text = `x ${info?.legionHegemonyStar ?? 0}`
    ui.starRN.text = `x ${info?.enemyLegionHegemonyStar ?? 0}`
    ui.listRank.dataSource = (this.best ? PODIUM : []).map((place): Hero => {
      const hero = this.best?.find(({ extend2 }) => extend2 === place)
      return { place, name: hero?.playerName ?? '虚位以待', merit: `战绩 ${hero?.rank ?? 0}` }
    })
    ui.tips.text = nextWar ? `军团争霸未开始，请于\n${colored(startText(nextWar), RED)}\n准时参战` : ''
    if (!isWar) {
      ui.buffContext.visible = false
      return
    }
    ui.numLb.text = `挑战次数：${colored(db.leftNum, BRIGHT)}`
    countdown(ui.timeLb, info!.endTime, (left) => `结算剩余时间：${colored(TimeUtils.format5(left), BRIGHT)}`)
    this.drawBuff()
    this.drawMap()
  }
  private drawBuff() {
    const { ui } = this
    const { row, most } = db.buff
    ui.buffTitle.text = `军团增益：${row?.lv ?? 0}/${most}`
    ui.levelLb.text = `${row?.lv ?? 0}/${most}级`
    ui.attrLb.text = (row?.add ?? []).map((attr) => attrLine(attr, ': ')).join('\n')
  }
  private drawMap() {
    const { bgPanel } = this.ui
    const keeps = this.isEnemy ? db.info!.enemyData : db.ownStageInfo
    if (this.map?.points.length !== keeps.length) {
      this.map?.destroy()
      this.map = bgPanel.addChild(new WarMap(keeps.length))
    }
    this.map!.x = (bgPanel.width - 720) / 2
    for (const [i, point] of this.map!.points.entries()) this.drawPoint(point, keeps[i]!)
  }
  private drawPoint(point: WarMap['points'][number], keep: Keep) {
    const { id, challenge, fightValue, playerName } = keep
    const [side, key] = this.isEnemy ? (['A', `2_${id}`] as const) : (['B', `1_${id}`] as const)
    const isRuin = challenge >= STARS
    point.flagImg.skin = `legionBattle_json.lgb_flag${side}`
    point.flagImg.visible = !isRuin
    point.buildImg.skin = `legionBattle_json.lgb_${isRuin ? 'break' : 'build'}${side}`
    point.imgSign.visible = isRuin
    point.numLb.text = String(id + 1)
    point.legionLb.text = serverText(this.isEnemy ? db.info?.enemyServerName : db.info?.serverName)
    point.nameLb.text = playerName
    point.powerLb.text = `战:${fightValue}`
    for (const [k, star] of [point.star0, point.star1, point.star2].entries()) star.skin = starOf(challenge > k)
    point.setClickHandler(() => mvc.open('LegionBattleDetailView', key))
  }
}

/** A keep: who holds it, and how hard one may fight for it. */
export class LegionBattleDetailView extends panel(legionBattelDetailViewUI)<string> {
  static NAME = 'LegionBattleDetailView'
  /** Where one fought, one pays for a sweep once a comrade has taken the last star. */
  private readonly steady = steadyRows()
  override init() {
    super.init()
    this.ui.imgDetail.setClickHandler(() => mvc.open('LegionBattleRecordView', this.param))
  }
  override onOpen(param: string) {
    super.onOpen(param)
    module.getInfo() // its holder may have lined up anew
  }
  override draw() {
    const { ui, param } = this
    const keep = db.keepOf(param)
    if (!keep) return
    const { id, playerName, challenge, lineup, skins, defensiveNum, fightValue } = keep
    const isOwn = param.startsWith('1')
    const rows = db.getDifficulty()
    ui.rankLb.text = String(id + 1)
    ui.nameLb.text = playerName
    ui.showLb.text = `已成功防守${colored(defensiveNum, '3f8468')}次`
    ui.powerLb.text = `战力：${short(fightValue)}`
    ui.roleList.dataSource = lineup.map((hero) => ({ lineupData: hero, skinData: skins.find(({ key }) => key === hero.key) }))
    const isRuin = !isOwn && challenge >= rows.length
    const sweep = this.steady([Number(isRuin)])(() => module.stageSweep(id))
    for (const [k, { flag, star }] of [
      { flag: ui.flag0, star: ui.s0 },
      { flag: ui.flag1, star: ui.s1 },
      { flag: ui.flag2, star: ui.s2 },
    ].entries()) {
      const row = rows[k]
      star.visible = !!row
      flag.visible = !!row && (!isRuin || k === rows.length - 1)
      if (!row) continue
      flag.flagImg.skin = `legionBattle_json.lgb_flag${row.id as 1}`
      flag.phaseLb.text = row.name
      flag.valLb.text = `+${row.score}`
      flag.imgBreak.visible = challenge > k && !isRuin
      flag.btnGo.visible = !isOwn && challenge <= k
      flag.btnSweep.visible = isRuin
      flag.btnGo.setClickHandler(() => module.stageChallenge(id, row.id))
      flag.btnSweep.setClickHandler(sweep)
      star.skin = starOf(challenge > k)
    }
    this.spread()
    ui.numLb.text = isOwn ? '' : leftText()
    ui.tips.text = isRuin ? '扫荡废墟提升增益' : '难度越高，敌方属性加成越多'
    ui.list.dataSource = isRuin ? [] : GlobalFuc.showReward(rows.at(-1)?.rawer ?? [], false) // ruins have nothing left
  }
  /** The banners that show share the room, each beneath its star; over that of a ruin stand all stars. */
  private spread() {
    const { flag0, flag1, flag2, s0, s1, s2 } = this.ui
    const flags = [flag0, flag1, flag2].filter(({ visible }) => visible)
    const stars = [s0, s1, s2].filter(({ visible }) => visible)
    const room = flag0.parent!.width
    const share = room / flags.length
    const line = (row: readonly Component[], step: number) => {
      for (const [i, one] of row.entries()) one.x = room / 2 + (i - (row.length - 1) / 2) * step - one.width / 2
    }
    line(flags, share)
    line(stars, stars.length > flags.length ? s0.width : share)
  }
}

/** All keeps of the enemy, one below the other. */
export class LegionBattleChallengeView extends panel(legionBattleChallengeViewUI) {
  static NAME = 'LegionBattleChallengeView'
  private readonly steady = steadyRows()
  override draw() {
    const { enemyData = [] } = db.info ?? {}
    const steady = this.steady(enemyData.map(({ challenge }) => Number(challenge >= STARS)))
    this.ui.numLb.text = leftText()
    this.ui.list.dataSource = enemyData.map(({ id, playerName, fightValue, challenge }) => {
      const isRuin = challenge >= STARS
      return {
        id,
        player: `所属玩家：${playerName}`,
        power: `战力：${short(fightValue)}`,
        challenge,
        isRuin,
        go: steady(() => (isRuin ? module.stageSweep(id) : mvc.open('LegionBattleDetailView', `2_${id}`))),
      }
    })
  }
}
