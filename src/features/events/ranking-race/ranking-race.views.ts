/*
 * Shows the ranking races: a main window with a tab for the announcements and one for each running
 * race, and smaller windows for rewards, packs and a change of place. The main window remembers
 * only the chosen kind. Turning to a tab asks the server for its ranking, the reply goes into the
 * store, and drawing reads tabs, places and scores from there afresh. A race may end while it is
 * on show, so each drawing first checks that the chosen tab still exists.
 */
import { TimeUtils } from '#base'
import { showFigure } from '#battle/scene/panel-figure'
import { celebrate } from '#cells/feast'
import { headOf } from '#cells/head-cell'
import type { HeadItemCell2UI } from '#cells/head-cell.layout'
import { type RankEntry, titleOf } from '#cells/rank-cell'
import { greet } from '#features/recruit/card-table/host'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { countdown, figureOf, nameColor, readLook, showPlayer } from '#play'
import { DB, GD, PC, tip } from '#state'
import { PlaceChangeWin } from '#windows/place-change'
import { NamedPack, prizeWin } from '#windows/prize-win'
import { race } from './race'
import { ActRankType } from './races'
import { ActRankMainViewUI, ActRankRewardWinUI, ActRankWinUI, type PlaceReward } from './ranking-race.layout'
import { PACKS, RUNS, SOON } from './ranking-race.store'

const { RANK_HERALD, RANK_CHARGE_NEW } = ActRankType

const db = DB.ins.actRankDB
/** What lies behind a race, by kind; the others have the second ground. */
const GROUNDS: Record<number, number> = { [RANK_HERALD]: 1, 1: 3, 2: 3, 3: 3, 8: 3, 12: 3, 15: 3, 18: 3, [RANK_CHARGE_NEW]: 4 }
const groundOf = (kind: number) => `actRank/bg/actRank_bg${GROUNDS[kind] ?? 2}.png` as const
const drawHead = (ui: InstanceType<typeof HeadItemCell2UI>, { playerHead, head, titleWear, wearHeadFrame = 0 }: Partial<RankEntry>) => {
  const cell = headOf(ui)
  // Entries may lack `playerHead`; then `head` stands in, which is also all that the player's own
  // row passes.
  cell.setDateByHead(playerHead ?? head, 0, titleWear, 0.5)
  cell.showFrame(wearHeadFrame)
  cell.setCanTouch(false) // the whole row answers
}
/** Who announces the races to come. */
const CRIER = 'diaochan'
const openGifts = () => mvc.open('ActRankGiftView')

export class ActRankMainView extends panel(ActRankMainViewUI)<number | undefined> {
  static NAME = 'ActRankMainView'
  static ID = PC.ACTRANK
  override lv = MvcConst.VIEW_LV
  private kind?: number

  /**
   * Puts the ground of the tab that will open first in place of the one named in the layout. With
   * no tab at all, the kind asked for decides.
   */
  override initialize(kind = RANK_HERALD) {
    super.initialize()
    this.swapUIRes('actRank/bg/actRank_bg1.png', groundOf(this.firstOf(kind) ?? kind))
  }
  override init() {
    super.init()
    const { ui } = this
    celebrate({ imgBg: ui.bg, airBox: ui.airBox }, 'leaf')
    race(ui.track)
    const { width, height } = ui.boneBox
    // Cuts off whatever is drawn beyond the edges of the box.
    ui.boneBox.scrollRect = { x: 0, y: 0, width, height }
    ui.rankBtn.setClickHandler(() => mvc.open('ActRankWin', this.kind ?? RANK_HERALD))
    ui.giftBtn.setClickHandler(openGifts)
    ui.typeList.selectHandler = (index: number) => this.turnTo(this.getTabs()[index]?.kind)
  }
  override onOpen(kind = RANK_HERALD) {
    // Forgetting the last kind lets turnTo go through even for the same race, so its ranking is
    // asked for again at each opening.
    this.kind = undefined
    this.turnTo(this.firstOf(kind)) // first, or it would ask for the race it was left with
    super.onOpen(kind)
    this.ui.typeList.hReveal(this.ui.typeList.selectedIndex)
    mvc.on('RECHARGE', this.ask, this) // packs are sold over it, and count at once
  }
  private ask() {
    if (this.kind) ModuleMgr.actRankModule.getRanking(this.kind)
  }
  private getTabs() {
    // The announcements lead, if there are any; the races follow, the first to end before the
    // others.
    const heralds = db.isHastHeraldList() ? [{ kind: RANK_HERALD, name: '冲榜预告', end: 0, desc: '' }] : []
    return [...heralds, ...db.getRaces()]
  }
  private firstOf(kind: number) {
    const tabs = this.getTabs()
    // The wanted race if it still has a tab, otherwise the first tab, and undefined if there are
    // none.
    return (tabs.find((tab) => tab.kind === kind) ?? tabs[0])?.kind
  }
  private turnTo(kind?: number) {
    // Choosing the tab that is already open neither asks the server again nor scrolls the list
    // back.
    if (kind === this.kind) return
    this.kind = kind
    mvc.askBy(this.ui.typeList, () => this.ask())
    this.ui.list.scrollTo()
    this.ui.typeList.hReveal(this.getTabs().findIndex((tab) => tab.kind === kind))
  }

  override draw() {
    const { ui } = this
    const tabs = this.getTabs()
    if (!tabs.length) return this.close()
    // This changes `this.kind` before the index is sought, so the search below finds a tab. If
    // race 5 ends while announcements remain, the window turns to these.
    if (!tabs.some(({ kind }) => kind === this.kind)) this.turnTo(tabs[0]!.kind) // its race is over
    const at = tabs.findIndex(({ kind }) => kind === this.kind)
    const { kind, end, desc } = tabs[at]!
    const isRace = kind !== RANK_HERALD
    ui.typeList.dataSource = tabs
    ui.typeList.selectedIndex = at
    ui.bg.skin = groundOf(kind)
    ui.img_banner.skin = `actRank/bg/img_banner${kind}.png`
    ui.rankBox.visible = ui.rankBtn.visible = isRace
    // Until the reply is there, the player's own row and the podium stay hidden; they would
    // otherwise show no place and free steps.
    const isKnown = isRace && !!db.getRanking(kind)
    ui.myBox.visible = isKnown
    ui.topThreeBox.visible = isKnown && kind === RANK_CHARGE_NEW
    ui.track.visible = isRace && kind !== RANK_CHARGE_NEW
    ui.heraldList.visible = ui.boneBox.visible = !isRace
    if (!isRace) greet(ui.crier, CRIER)
    ui.giftBtn.visible = db.hasGifts(kind)
    ui.giftRed.visible = db.hasGifts(kind) && db.checkRed()
    ui.timeBox.visible = isRace
    ui.descBox.visible = isRace && kind !== RANK_CHARGE_NEW && !!desc
    ui.desLb.text = desc
    const prefix = kind === RANK_CHARGE_NEW ? '1分钟刷新一次排名。' : ''
    countdown(ui.timeLab, end, (left) => `${prefix}剩余时间：${TimeUtils.format4(left)}`)
    if (isRace) this.drawPlaces(kind)
    else this.drawHeralds()
    if (kind === RANK_CHARGE_NEW) this.drawBest()
  }
  private drawHeralds() {
    this.ui.heraldList.dataSource = db.getActHeraldList().map(({ kind, pic, state, time }) => ({
      kind,
      pic,
      time,
      words: state === SOON ? '开启倒计时：' : '剩余时间：',
      tap: () => {
        // Reckoned at the tap, not when the list is drawn, so the tip tells the time left at that
        // moment. If the opening has passed meanwhile, it stops at 0.
        const left = time - DB.ins.serverTimeDB.nowServerSecond
        if (state === PACKS) openGifts()
        else if (state === RUNS) this.turnTo(kind)
        else tip(state === SOON ? `${TimeUtils.format4(Math.max(0, left))}后开启` : '活动未开启')
      },
    }))
  }
  private drawPlaces(kind: number) {
    const { ui } = this
    // A free place gets no name, level, head or tap; its `value` then holds what the place takes.
    ui.list.dataSource = db.getPlaces(kind).map(({ holder, ...place }) => ({
      ...place,
      ...(holder && {
        name: holder.playerName,
        level: holder.level,
        draw: (head: InstanceType<typeof HeadItemCell2UI>) => drawHead(head, holder),
        tap: () => showPlayer(holder.playerId ?? 0),
      }),
    }))
    // Without an entry of their own, players have rank 0 and the score the server sent beside the
    // list.
    const { rank = 0, score = db.getRanking(kind)?.myScore ?? 0 } = db.getOwn(kind) ?? {}
    const { playerInfo } = DB.ins
    const isBest = rank > 0 && rank < 4
    ui.RankImg.visible = isBest
    if (isBest) ui.RankImg.skin = `actRank_json.actRank_img${rank}`
    // Places 1 to 3 show a medal and no text, place 57 shows its number, and rank 0 reads as
    // unplaced.
    ui.rankTxt.text = isBest ? '' : rank ? String(rank) : '未上榜'
    ui.desTxt.text = db.tell(kind, score)
    ui.rewardList.dataSource = [...db.getActRankReward(kind, rank)]
    ui.nameTxt.text = playerInfo.name
    ui.lvTxt1.text = `${playerInfo.level}级`
    // Title and frame are simply left out while `leadDB` or its title info is missing.
    const { title: titleWear, wearHeadFrame } = DB.ins.leadDB?.titleInfo ?? {}
    drawHead(ui.myItem, { head: playerInfo.head, titleWear, wearHeadFrame })
  }
  /** The first three stand on their steps. */
  private drawBest() {
    // Three slots come back in the order of the places, with undefined for a free one, so a gap at
    // place 2 does not move the third holder up.
    const holders = db.getChargeRankTopThree()
    for (const n of [0, 1, 2] as const) {
      const one = this.ui[`item${n}`]
      const holder = holders[n]
      const { model, isHero } = figureOf(readLook(holder?.extend ?? ''))
      one.rankImg.skin = `actRank_json.actRank_img${n + 1}`
      one.nameLab.text = holder?.playerName ?? '虚位以待'
      one.nameLab.color = nameColor(holder?.vip ?? 0)
      const title = titleOf(holder ?? {})
      one.lvLab.text = holder ? `Lv.${holder.level} ${title && `<font color="#f88e32">${title}</font>`}` : ''
      showFigure(one.bonesBox, holder ? model : '', { dir: GD.ES, size: isHero ? 1.5 : 1.3 })
    }
  }
}

/** What each place of a race takes, and what it brings. */
export class ActRankWin extends panel(ActRankWinUI)<number> {
  static NAME = 'ActRankWin'
  override draw() {
    const { param: kind } = this
    this.ui.list.dataSource = db.getBands(kind).map(({ rank, need, items }) => ({ rank, items, need: db.tell(kind, need) }))
  }
}
/** What the places of any contest bring. */
export class ActRankRewardWin extends panel(ActRankRewardWinUI)<{ tip: string; list: PlaceReward[] }> {
  static NAME = 'ActRankRewardWin'
  override layer = MvcConst.TIP_LAYER
  override draw() {
    this.ui.tipTxt.text = this.param.tip
    this.ui.list.dataSource = this.param.list
  }
}
export class ActRankGiftView extends prizeWin(NamedPack, {
  title: '冲榜礼包',
  // A function, so the end is looked up when it is asked for and not once as the class is made.
  end: () => DB.ins.activityNewDB.endOf(PC.ACTRANKGIFT),
  lines: db.getGifts,
}) {
  static NAME = 'ActRankGiftView'
}
export class ActRankChangeWin extends PlaceChangeWin {
  static NAME = 'ActRankChangeWin'
}
