import { TimeUtils } from '#base'
import { showFigure } from '#battle/scene/panel-figure'
import { Glory } from '#features/pvp/hub/glory'
import { blocksOf, onPodium, PLACES, STANCE } from '#features/pvp/hub/podium'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { countdown, figureOf, nameColor, readLook } from '#play'
import { DB } from '#state'
import { HegemonyMainViewUI, HegemonyShowItemUI } from './tournament.layout'
import { PHASE_NAMES, stageText } from './tournament.store'

const db = DB.ins.hegemonyDB
const TREE = 2
const FIGHT = 0
const NAMES_OF_PODIUM = 5

type Champion = NonNullable<typeof db.warArenaInfo>['topThreeList'][number]
const drawChampion = (ui: InstanceType<typeof HegemonyShowItemUI>, place: (typeof PLACES)[number], champion?: Champion) => {
  ui.visible = !!champion
  if (!champion) return
  const { playerId, playerName, likeNum, isLike, extend } = champion
  ui.nameLab.text = playerName
  ui.nameLab.color = nameColor(NAMES_OF_PODIUM)
  ui.likeBox.visible = playerId !== DB.ins.playerInfo.playerId
  ui.likeBtn.label = String(likeNum)
  ui.likeBtn.gray = !!isLike || db.isLike(playerId)
  ui.likeBtn.setClickHandler(() => ModuleMgr.hegemonyModule.requestWarArenaLike(playerId))
  showFigure(ui.bonesBox, figureOf(readLook(extend)).model, STANCE[place])
}
/** Its last winners, how far the present one is, and the way to it. */
export class HegemonyMainView extends page(HegemonyMainViewUI) {
  private readonly first = blocksOf(HegemonyShowItemUI)
  override init() {
    super.init()
    const { ui } = this
    ui.gloryBox.ac(new Glory({ x: 360, y: 130 }))
    onPodium(ui.rankBox, this.first)
    ui.enterBtn.setClickHandler(() => mvc.open('HegemonyContentView', FIGHT))
    ui.treeBtn.setClickHandler(() => mvc.open('HegemonyContentView', TREE))
    ui.prizeBtn.setClickHandler(() => mvc.open('HegemonyRewardView'))
  }
  override onTabOpen() {
    super.onTabOpen()
    ModuleMgr.hegemonyModule.requestWarArenaInfo()
  }
  override draw() {
    const { ui } = this
    const { warArenaInfo: info, arenaStageInfo } = db
    for (const [i, place] of PLACES.entries()) drawChampion(this.first[i]!, place, info?.topThreeList[i])
    const [text, end] = db.checkHegemongTime()
      ? [PHASE_NAMES[arenaStageInfo?.timeStage ?? 0] ?? '', arenaStageInfo?.time]
      : ['开启倒计时:', info?.starTime]
    countdown(ui.timeLabel, end ?? 0, (left) => `${text}<font color="#8df0b7">${TimeUtils.format5(left)}</font>`)
    ui.rankLabel.text = info ? `${info.state ? '当前' : '上届'}排名：${info.myRank || '未上榜'}` : ''
    ui.bestLabel.text = info ? `历史最高：${info.historyRank || '无'}` : ''
    ui.tipsLabel.text = info?.state ? `${stageText(arenaStageInfo ?? info)}正在进行` : info ? db.entrants : ''
  }
}
