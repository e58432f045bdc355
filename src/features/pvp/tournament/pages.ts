import '#battle/formation/formation.pictures'
import { StringUtils, TimeUtils } from '#base'
import { getCampRanks } from '#battle/battle.tables'
import { headOf } from '#cells/head-cell'
import { ImgUrlUtil } from '#cells/img-url-util'
import { drawMedal } from '#cells/medal'
import { tellNone } from '#cells/places'
import type { Component } from '#kit'
import { ModuleMgr, mvc } from '#mvc'
import { countdown } from '#play'
import { DB } from '#state'
import { oddsOf, PHASE, QUIZ_COIN } from './rules'
import * as layouts from './tournament.layout'
import type { Competitor, Match } from './tournament.store'
import { HegemonyTop32View } from './tree.page'

/** A page of the tournament's screen. */
export interface Leaf {
  ui: Component
  draw: () => void
  /** Asks for what it shows: when it is turned to, and at each new phase. */
  ask: () => void
  /** What stands at the upper right. */
  corner?: () => string
}

const db = DB.ins.hegemonyDB
const module = ModuleMgr.hegemonyModule
const CELLS = 9
const drawCard = (ui: InstanceType<typeof layouts.HegemonyBattleMyCardUI>, one: Competitor, winnerId: number) => {
  const formation = getCampRanks(one.formation)
  ui.markImg.visible = winnerId > 0
  ui.markImg.skin = winnerId === one.playerId ? 'arena_json.won' : 'arena_json.lost'
  headOf(ui.headImg).setDateByHead(one.head, one.playerId)
  headOf(ui.headImg).showFrame(one.headFrame)
  ui.nameLab.text = one.playerName
  ui.levelLab.text = `${one.level}级`
  ui.campLab.text = formation?.name ?? ''
  ui.arrayImg.skin = formation ? `arraying/${formation.icon}.png` : ''
  ui.capLine.value = one.fightValue
  ui.arrayList.dataSource = Array.from({ length: CELLS }, (_, i) => one.heroes.find(({ position }) => position === i + 1))
}
const watch = ({ matchId, competitors }: Match) => module.requestWarArenaWatch(matchId, competitors)

const HegemonyMyBattleView = (): Leaf => {
  const ui = new layouts.HegemonyMyBattleViewUI()
  ui.recordBtn.setClickHandler(() => mvc.open('HegemonyBattleRecordView'))
  const draw = () => {
    const isOver = !!db.warArenaInfo && !db.checkHegemongTime()
    const match = isOver ? undefined : db.battleInfo
    const [mine, other] = db.sidesOf(match?.competitors ?? [])
    ui.fightBox.visible = !!mine
    tellNone(ui.noneBox, isOver ? '赛季已结束' : match && !mine ? '主公本回合没有对决' : '')
    ui.lookBtn.visible = !!mine && !!match?.matchId
    if (!(match && mine && other)) return
    drawCard(ui.myCard, mine, match.winnerId)
    drawCard(ui.armyCard, other, match.winnerId)
    ui.lookBtn.setClickHandler(() => watch(match))
  }
  return { ui, draw, ask: module.requestWarArenaMyFight }
}

const HegemonyMyQuizView = (): Leaf => {
  const ui = new layouts.HegemonyQuizPageUI()
  const { bets, none } = ui
  bets.costImg.skin = ImgUrlUtil.getMiddleItemById(QUIZ_COIN)
  const sides = [
    { card: bets.myCard, name: bets.myName, rate: bets.myRate, btn: bets.quizBtn1 },
    { card: bets.armyCard, name: bets.armyName, rate: bets.armyRate, btn: bets.quizBtn2 },
  ]
  const draw = () => {
    const match = db.matchInfo
    none.visible = !!db.warArenaInfo && !db.checkHegemongTime()
    bets.visible = !none.visible && !!match?.competitors.length
    none.descLab.text = db.entrants
    countdown(none.timeLab, db.warArenaInfo?.starTime ?? 0, (left) => `开启倒计时:${TimeUtils.format5(left)}`)
    if (!match || !bets.visible) return
    const { totals, competitors, winnerId } = match
    for (const [i, { card, name, rate, btn }] of sides.entries()) {
      const one = competitors[i]!
      const bet = db.getBetData(one.playerId)
      drawCard(card, one, winnerId)
      name.text = one.playerName
      rate.text = `赔率:${oddsOf(totals, i).toFixed(2)}`
      btn.label = bet ? `已押 ${bet}` : '支 持'
      btn.gray = !db.isPhase(PHASE.bet)
      btn.setClickHandler(() => module.requestWarArenaBet(one.playerId))
    }
    const whole = 2 * layouts.ODDS
    const share = (totals[0] ?? 0) / ((totals[0] ?? 0) + (totals[1] ?? 0) || 1)
    bets.proImg.width = whole * share
    bets.proImg2.x = bets.proImg.x + whole * share
    bets.proImg2.width = whole * (1 - share)
    bets.countLab.text = String(DB.ins.bagDB.getItemNumById(QUIZ_COIN))
    bets.lookBtn.visible = !!match.matchId
    bets.lookBtn.setClickHandler(() => watch(match))
  }
  return { ui, draw, ask: module.requestWarArenaMatchInfo }
}

const HegemonyRankView = (): Leaf => {
  const ui = new layouts.HegemonyMyRankViewUI()
  const draw = () => {
    const { rankList = [], myRank: { rank = 0, score = 0, fightValue = 0 } = {} } = db.rankInfo ?? {}
    const { playerInfo } = DB.ins
    ui.rankList.dataSource = rankList.map(({ playerId, playerName, ...one }) => ({
      rank: one.rank,
      id: one.isRobot ? 0 : playerId,
      head: one.head || DB.ins.newArenaDB.getPlayerHead(one.isRobot, playerId),
      name: playerName || '虚位以待',
      score: String(one.score),
      likes: one.likeNum,
      power: StringUtils.numberToShortString(one.fightValue),
      isLiked: db.isLike(playerId),
      like: playerId && playerId !== playerInfo.playerId ? () => module.requestWarArenaLike(playerId, '不能再点赞该玩家') : undefined,
    }))
    drawMedal(ui.imgRank, ui.rankLb, rank, db.rankInfo ? undefined : '')
    headOf(ui.headImg).setDateByHead(playerInfo.head, 0)
    ui.nameLb.text = playerInfo.name
    ui.pointLab.text = db.rankInfo ? `分数:${score}` : ''
    ui.powerTxt.text = db.rankInfo ? `战斗力:${fightValue}` : ''
  }
  return { ui, draw, ask: module.requestWarArenaRankInfo }
}
/** In the order of their tabs. */
export const PAGES: readonly (() => Leaf)[] = [HegemonyMyBattleView, HegemonyMyQuizView, HegemonyTop32View, HegemonyRankView]
