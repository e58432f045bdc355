import { TimeUtils } from '#base'
import { showFigure } from '#battle/scene/panel-figure'
import { drawChests } from '#cells/goals'
import { ImgUrlUtil } from '#cells/img-url-util'
import { follow } from '#cells/motion'
import { Glory } from '#features/pvp/hub/glory'
import { blocksOf, onPodium, PLACES, STANCE } from '#features/pvp/hub/podium'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { countdown, figureOf, getFighter, goal, nameColor, readLook } from '#play'
import { qualityOfStars } from '#play/heroes'
import { DB } from '#state'
import { NewArenaShowItemUI, NewArenaTabView1UI } from './ranked-arena.layout'
import type { ArenaEntry, ArenaHero } from './ranked-arena.store'
import { getArenaRobot } from './ranked-arena.tables'

const db = DB.ins.newArenaDB
const SHOP = 3123

const robotHeroes = (robot: number): ArenaHero[] =>
  (getArenaRobot(robot)?.appearance ?? []).map((tid) => ({ tid, stars: getFighter(tid)?.initialStar ?? 1, wearSkin: 0, camp: 0 }))
const shown = ({ tid, stars, wearSkin }: ArenaHero) => ({
  icon: ImgUrlUtil.getItemIcon(DB.ins.fighterSkinDB.getSkinRes(tid, wearSkin)),
  quality: qualityOfStars(stars) / 10 - 1,
  camp: getFighter(tid)?.camp ?? 1,
  stars,
})
const FIT = 3
const drawFirst = (ui: InstanceType<typeof NewArenaShowItemUI>, place: (typeof PLACES)[number], entry?: ArenaEntry) => {
  ui.visible = !!entry
  if (!entry) return
  const { type, robotId, playerId, playerName, vip, score, likeNum, extend } = entry
  ui.nameLab.text = playerName
  ui.nameLab.color = nameColor(vip)
  ui.capLab.text = `无双积分:${score}`
  ui.campList.dataSource = (type ? robotHeroes(robotId) : (db.relaPlayerInfo.get(playerId) ?? [])).slice(0, FIT).map(shown)
  ui.likeBtn.label = String(likeNum)
  ui.likeBtn.disabled = !!(db.likeState & (1 << (place - 1)))
  ui.likeBtn.setClickHandler(() => ModuleMgr.newArenaModule.like(place))
  showFigure(ui.bonesBox, figureOf(readLook(extend)).model, STANCE[place])
}

/** The first three, and one's own place below theirs. */
export class NewArenaTabView1 extends page(NewArenaTabView1UI) {
  private readonly first = blocksOf(NewArenaShowItemUI)
  override init() {
    super.init()
    const { ui } = this
    ui.gloryBox.ac(new Glory({ x: 360, y: 130 }))
    onPodium(ui.rankBox, this.first)
    ui.recordBtn.setClickHandler(() => mvc.open('NewArenaReportView'))
    ui.defenceBtn.setClickHandler(() => ModuleMgr.newArenaModule.editDefence())
    ui.shopBtn.setClickHandler(() => mvc.open('ShopMainView', SHOP))
    ui.addBtn.setClickHandler(() => ModuleMgr.newArenaModule.buyTickets())
    ui.challengeBtn.setClickHandler(() => {
      mvc.open('NewArenaContentView')
      ModuleMgr.guideModule?.goNextStep('CLICK_NEWARENA_CHALLENGE')
    })
  }
  /** Others may have beaten him since. */
  override onTabOpen() {
    super.onTabOpen()
    ModuleMgr.newArenaModule.askAll()
  }
  override draw() {
    const { ui } = this
    const { player, arenaInfo, rankingDatas } = db
    for (const [i, entry] of db.getFirstRank().entries()) drawFirst(this.first[i]!, PLACES[i]!, entry)
    countdown(
      ui.timeLabel,
      arenaInfo.seasonEndTime,
      (left) => `赛季剩余时间：<font color="#8df0b7">${TimeUtils.format4(left)}</font>`,
      rankingDatas ? '赛季已结束' : '',
    )
    const mine = rankingDatas && (player?.playerId ?? 0)
    follow(ui.myRankLabel, mine, db.getMyRank(), (rank) => {
      ui.myRankLabel.text = `我的排名：${rank || (rankingDatas ? '未上榜' : '')}`
    })
    follow(ui.myScoreLabel, mine, player?.score ?? 0, (score) => {
      ui.myScoreLabel.text = `我的积分：${score}`
    })
    ui.likeLabel.text = `被膜拜的次数:${player?.likeNum ?? 0}`
    ui.costLabel.text = `挑战券数：${DB.ins.bagDB.getItemNumById(db.ticket.id)}`
    ui.challengeBtn.showPoint = !db.checkPlayerFreeTimes()
    const { weekFightNum: value } = arenaInfo
    drawChests(
      ui,
      value,
      db.boxes().map((box) => ({
        ...goal({
          items: box.Reward,
          value,
          target: box.target,
          claimed: db.isTaken(box),
          claim: () => ModuleMgr.newArenaModule.requestArenaBoxReward(box.id),
        }),
        need: box.target,
        ahead: '宝箱奖励自动发放',
        tips: `挑战${box.target}次后，可领取奖励(<font color="${value < box.target ? '#d4383b' : '#116a00'}">${value}</font>/${box.target})`,
      })),
    )
  }
}
