import { StringUtils } from '#base'
import { showFigure } from '#battle/scene/panel-figure'
import { fill } from '#cells/feast'
import { CommonTitleItem } from '#cells/head-cell'
import { titleOf } from '#cells/rank-cell'
import { drawStars } from '#cells/stars'
import { getBlocLevel } from '#features/legion/membership/membership.tables'
import { Glory } from '#features/pvp/hub/glory'
import { PLACES, STANCE } from '#features/pvp/hub/podium'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { figureOf, getFighter, nameColor, readLook, showPlayer } from '#play'
import { DB, PC } from '#state'
import * as layouts from './leaderboards.layout'
import { CAMPS, LORDS, SORT } from './leaderboards.store'
import { getRankSort } from './leaderboards.tables'

const db = DB.ins.rankDB
const NAMES: Record<number, string> = { [LORDS]: '主公', [CAMPS]: '武将' }
/** "hero-stars[-skin]" */
const heroIn = (extend = '') => {
  const [tid = 0, stars = 0, skin = 0] = extend.split('-').map(Number)
  return { tid, stars, skin }
}
const short = (value: number) => StringUtils.numberToShortString(value)

/** The hall of all leaderboards, each with whoever leads it. */
export class RankView extends panel(layouts.RankViewUI)<number | undefined> {
  static NAME = 'RankView'
  static ID = PC.RANK_ID
  override lv = MvcConst.VIEW_LV_1
  private readonly kinds = [LORDS, CAMPS]
  private get kind() {
    return this.kinds[this.ui.tabList.selectedIndex] ?? LORDS
  }
  override init() {
    super.init()
    fill(this.ui.airBox, 'spark')
    const { tabList } = this.ui
    tabList.selectHandler = () => mvc.askBy(tabList, () => ModuleMgr.rankModule.getRankInfo(this.kind))
    this.ui.tipBtn.setClickHandler(() => mvc.open('TipsShow', 35_000 + this.kind))
  }
  override onOpen(tab?: number) {
    this.ui.tabList.selectedIndex = tab === 1 ? 1 : 0
    super.onOpen(tab)
  }
  override draw() {
    const { ui, kind } = this
    ui.tabList.dataSource = this.kinds.map((one) => ({ label: NAMES[one]!, isRed: db.isKindRed(one) }))
    const leaders = db.mains.get(kind)?.list
    ui.list.dataSource = db.sortsOf(kind).map(({ id, reward }) => {
      const { playerId = 0, playerHead, playerName, score, extend } = leaders?.find(({ rank }) => rank === id) ?? {}
      const hero = db.isOfHeroes(kind, id) && playerId ? heroIn(extend).tid : 0
      return {
        banner: `${kind}_${id}`,
        title: `${db.nameOf(kind, id)}榜`,
        head: hero ? String(hero) : (playerHead ?? ''),
        name: playerId ? (hero ? `${getFighter(hero)?.name}·${playerName}` : playerName!) : leaders ? '虚位以待' : '',
        value: db.getTypeValue(kind, id, score, false),
        isRed: reward ? db.isSortRed(kind, id) : undefined,
        tap: () => mvc.open('RankWin', { type: kind, id }),
      }
    })
  }
}

/** Somebody on one of the first places. */
interface Holder {
  name: string
  color: string | number
  title: string
  likes: number
  model?: string
  stars?: number
  titleWear?: number
}
/** Places of the main tower's board say how far somebody has come before they say how he looks. */
const lookOf = (sort: number, extend: string) => readLook(extend, sort === SORT.tower ? 1 : 0)

/** One leaderboard: its first three, whom one can like, everybody else, and the player himself. */
export class RankWin extends panel(layouts.RankWinUI)<{ type: number; id: number }> {
  static NAME = 'RankWin'
  private sort = 0
  private titles!: CommonTitleItem[]
  /** Which board the list was filled with last: another one begins at its top. */
  private filled = ''
  private get sorts() {
    return db.sortsOf(this.param.type)
  }
  private get isOfLegions() {
    return this.param.type === LORDS && this.sort === SORT.legions
  }
  override init() {
    super.init()
    const { ui } = this
    ui.gloryBox.ac(new Glory({ x: 360, y: 130 }))
    this.titles = PLACES.map((place) => new CommonTitleItem(ui[`titleItem${place}`]))
    ui.tabList.selectHandler = (index) => this.turnTo(this.sorts[index]?.id ?? 0)
    ui.tipBtn.setClickHandler(() => mvc.open('TipsShow', 35_004))
    ui.btnAward.setClickHandler(() => mvc.open('RankAwardWin', getRankSort(this.param.type, this.sort)!.reward))
    for (const place of PLACES) ui[`like${place}`].setClickHandler(() => ModuleMgr.rankModule.like(this.param.type, this.sort, place))
  }
  override onOpen(param: { type: number; id: number }) {
    this.param = param
    this.sort = 0
    this.filled = ''
    const at = Math.max(
      0,
      this.sorts.findIndex(({ id }) => id === param.id),
    )
    this.ui.tabList.dataSource = this.tabs()
    this.ui.tabList.selectedIndex = at
    this.turnTo(this.sorts[at]?.id ?? 0)
    super.onOpen(param)
    this.ui.tabList.hMoveToIndex(at)
  }
  private turnTo(sort: number) {
    if (sort === this.sort) return
    this.sort = sort
    mvc.askBy(this.ui.tabList, () => ModuleMgr.rankModule.getRankTypeInfo(this.param.type, sort))
  }
  private tabs = () => this.sorts.map(({ id }) => ({ label: db.nameOf(this.param.type, id), isRed: db.isSortRed(this.param.type, id) }))

  override draw() {
    const { ui, sort } = this
    const { type } = this.param
    const { reward = 0, praise = 0 } = getRankSort(type, sort) ?? {}
    ui.titleLabel.text = `${db.nameOf(type, sort)}榜`
    ui.tabList.dataSource = this.tabs()
    ui.tipBtn.visible = type === LORDS
    ui.btnAward.visible = reward > 0
    ui.btnAward.redDot.visible = db.isSortRed(type, sort)
    for (const place of PLACES) ui[`likeBox${place}`].visible = praise > 0
    ui.listBox.visible = !this.isOfLegions
    ui.legionBox.visible = this.isOfLegions
    if (this.isOfLegions) this.drawLegions()
    else this.drawBoard()
    if (this.filled === `${type}/${sort}`) return
    this.filled = `${type}/${sort}`
    for (const list of [ui.list, ui.heroList, ui.legionList]) list.vMoveToIndex(0)
  }
  /** `isTold`: the server has told who stands there, or that nobody does. */
  private drawHolders(holders: (Holder | undefined)[], likeState: number, isTold: boolean) {
    const { ui } = this
    for (const [i, place] of PLACES.entries()) {
      const holder = holders[i]
      ui[`fighter${place}`].visible = !!holder
      ui[`vacant${place}`].visible = isTold && !holder
      showFigure(ui[`role${place}`], holder?.model, STANCE[place])
      if (!holder) continue
      const { name, color, title, likes, stars = 0, titleWear = 0 } = holder
      ui[`nameTxt${place}`].text = name
      ui[`nameTxt${place}`].color = color
      ui[`titleTxt${place}`].text = title
      ui[`likeTxt${place}`].text = String(likes)
      ui[`like${place}`].disabled = !!(likeState & (1 << (place - 1)))
      drawStars(ui[`starBox${place}`], stars)
      this.titles[i]!.dataSource(titleWear, 0.6)
    }
  }

  // ---- Players and heroes

  /** The arena's board is its own, unless the player has come while it is closed. */
  private board() {
    const { type } = this.param
    const { newArenaDB } = DB.ins
    if (type !== LORDS || this.sort !== SORT.arena || !newArenaDB?.rankingDatas) return db.boardOf(type, this.sort)
    const { rankingDatas, likeState } = newArenaDB
    const list = rankingDatas.map((one) => ({
      ...one,
      playerId: newArenaDB.keyOf(one),
      playerHead: newArenaDB.getPlayerHead(one.type, one.robotId, one.head),
      likeTimes: one.likeNum,
    }))
    return { list, likeState }
  }
  private drawBoard() {
    const { ui, sort } = this
    const { type } = this.param
    const board = this.board()
    const { list = [], likeState = 0 } = board ?? {}
    const isOfHeroes = db.isOfHeroes(type, sort)
    const { maxRank = 0 } = getRankSort(type, sort) ?? {}
    const held = new Map(list.map((entry) => [entry.rank, entry]))
    const rows = Array.from({ length: board ? maxRank : 0 }, (_, i) => held.get(i + 1) ?? { rank: i + 1, playerId: 0 })
    this.drawHolders(
      PLACES.map((place): Holder | undefined => {
        const entry = held.get(place)
        if (!entry?.playerId) return undefined
        const { playerName: name, vip, level, likeTimes: likes, extend, titleWear } = entry
        const hero = isOfHeroes ? heroIn(extend) : undefined
        const { model } = figureOf(hero ? { fashion: 1, sex: 1, skin: hero.skin, hero: hero.tid } : lookOf(sort, extend))
        const title = hero ? (getFighter(hero.tid)?.name ?? '') : `Lv.${level}${titleOf(entry)}`
        return { name, color: nameColor(vip), title, likes, model, stars: hero?.stars, titleWear: type === LORDS ? titleWear : 0 }
      }),
      likeState,
      !!board,
    )
    ui.list.visible = !isOfHeroes
    ui.heroList.visible = isOfHeroes
    if (isOfHeroes)
      ui.heroList.dataSource = rows.map((row) => {
        const { playerId } = row
        const entry = 'extend' in row ? row : undefined
        return {
          rank: row.rank,
          ...(entry && heroIn(entry.extend)),
          owner: entry?.playerName ?? '',
          color: nameColor(entry?.vip ?? 0),
          power: db.getTypeValue(type, sort, entry?.score),
          tap: () => showPlayer(playerId),
        }
      })
    else
      ui.list.dataSource = rows.map((row) => ({
        ...row,
        str: db.getTypeValue(type, sort, 'score' in row ? row.score : 0),
        score: undefined,
      }))
    const own = list.find(({ playerId }) => playerId === DB.ins.playerInfo.playerId)
    const mine = db.getMyData(type, sort)
    ui.rankLv.text = board ? `我的排行：${own?.rank ?? '未上榜'}` : ''
    ui.powerTxt.text = own ? db.getTypeValue(type, sort, own.score) : mine.power || (board ? '暂无' : '')
    ui.roleName.text = type === CAMPS ? (own ? (getFighter(heroIn(own.extend).tid)?.name ?? '') : (mine.fighter ?? '')) : ''
  }

  // ---- Legions

  private drawLegions() {
    const { ui } = this
    const { rankData, likeState = 0 } = DB.ins.legionMainDB ?? {}
    const { maxRank = 0 } = getRankSort(LORDS, SORT.legions) ?? {}
    const held = new Map(rankData?.filter(({ id }) => id).map((legion) => [legion.rank, legion]))
    this.drawHolders(
      PLACES.map((place): Holder | undefined => {
        const legion = held.get(place)
        if (!legion) return undefined
        const { leaderName, name: title, likeTimes: likes, leaderFirstFighter } = legion
        return { name: leaderName, color: '', title, likes, model: figureOf(readLook(leaderFirstFighter)).model }
      }),
      likeState,
      !!rankData,
    )
    ui.legionList.dataSource = Array.from({ length: rankData ? maxRank : 0 }, (_, i) => {
      const legion = held.get(i + 1)
      if (!legion) return { rank: i + 1, leader: '', level: '', members: '', power: '', tap: () => {} }
      const { rank, name, leaderName: leader, level, size, totalFight, leaderId } = legion
      const members = `${size}/${getBlocLevel(level)?.personNum ?? size}`
      return { rank, name, leader, level: `${level}级`, members, power: short(totalFight), tap: () => showPlayer(leaderId) }
    })
    const { armyDB } = DB.ins
    const own = armyDB?.hasAramy() ? armyDB.armyData?.data : undefined
    ui.nullBox.visible = !own
    ui.legionRank.text = own ? (own.rank && own.rank <= maxRank ? `第${own.rank}名` : '未上榜') : ''
    ui.legionName.text = own?.groupName ?? ''
    ui.legionLv.text = own ? `${own.level}级` : ''
    ui.legionNum.text = own ? `${own.size}/${getBlocLevel(own.level)?.personNum ?? own.size}` : ''
    ui.legionPower.text = own ? short(own.fightValue) : ''
  }
}
