import { CallBack } from '#base'
import { drift } from '#cells/drift'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { inOrder, setButton } from '#play'
import { DB, factorText, PC, priceIn, tip } from '#state'
import { prizeWin, TaskLine } from '#windows/prize-win'
import { CommonRankWin } from '#windows/rank'
import { tabWin } from '#windows/tab-win'
import {
  ImpMainViewUI,
  ninthTowerAddVewUI,
  ninthTowerBoxPreViewUI,
  ninthTowerGetViewUI,
  ninthTowerMainViewUI,
  ninthTowerTipsViewUI,
} from './ninth-tower.layout'
import { CHAPTERS, colored, STONES } from './ninth-tower.store'

const db = DB.ins.impDB
const module = ModuleMgr.impModule
/** What the first card of the palace shows. */
const PRIZES = 18_003

/** The palace above the clouds: of its challenges only the first has opened. */
export class ImpMainView extends panel(ImpMainViewUI) {
  static NAME = 'ImpMainView'
  static ID = PC.IMMORTAL_PALACE
  override lv = MvcConst.VIEW_LV_1
  override init() {
    super.init()
    drift(this.ui.skyBox, { skin: 'weather_json.cloud', count: 9, pace: [1.2, 0], size: [0.8, 1.7], alpha: 0.8 })
  }
  override draw() {
    this.ui.list.dataSource = ([1, 2, 3] as const).map((picture) => {
      const isOpen = picture === 1
      return {
        picture,
        isOpen,
        red: isOpen && db.checkRedPoint(),
        guide: isOpen ? '石兵八阵' : '',
        items: isOpen ? factorText(PRIZES).split(';').map(priceIn) : [],
        tap: () => (isOpen ? mvc.open('NinthTowerMainView') : tip('功能未开启')),
      }
    })
  }
}

/** Chapters on one page, the stones of one of them on the other. */
export class NinthTowerMainView extends tabWin(ninthTowerMainViewUI, 'ninth-tower', [CHAPTERS, STONES]) {
  static NAME = 'NinthTowerMainView'
  static ID = PC.IMMORTAL_PALACE_JUMP
  override isBare = true // its boxes stand where the currencies would
  override init() {
    super.init()
    drift(this.ui.skyBox, {
      skin: 'weather_json.mist',
      count: 9,
      pace: [1.1, 0],
      size: [1.6, 3],
      alpha: 0.4,
      area: [-700, 380, 1900, 900],
    })
    this.ui.btnRank.setClickHandler(() => mvc.open('NinthTowerRankView'))
  }
  /** By itself it begins with the furthest chapter. */
  override onOpen(page?: unknown) {
    const isTold = typeof page === 'number'
    if (!isTold) db.nowNinthChapter = 0
    super.onOpen(isTold ? page : STONES)
    const shown = db.nowNinthChapter
    module.getNinthTowerInfo(() => {
      if (!isTold && db.nowNinthChapter === shown && shown !== db.furthest) db.choose(db.furthest) // the story has opened another since
    })
  }
  override draw() {
    if (!db.nowNinthChapter && db.furthest) db.choose(db.furthest)
    super.draw()
    this.ui.bg.skin = `immortalPalace/bg/imp_bg${this.type + 1}.jpg`
  }
}

export class NinthTowerRewardView extends prizeWin<InstanceType<typeof TaskLine>, number>(TaskLine, {
  title: '星级奖励',
  note: (chapter) => `第${chapter}章　已得${db.starsOf(chapter)}颗星`,
  lines: (chapter) =>
    inOrder(
      db.boxesOf(
        chapter,
        (box) => module.getNinthReward(chapter, box),
        () => {
          mvc.closeView('NinthTowerRewardView')
          if (db.isOpen(chapter)) db.jumpNithTowerChapter(chapter)
          else mvc.open('NinthTowerTipsView', chapter)
        },
      ),
    ),
}) {
  static NAME = 'NinthTowerRewardView'
  override isClickBlank = true
}

/** What a box holds that can't be opened: its stars are missing, or it is empty already. */
export class NinthTowerBoxPreView extends panel(ninthTowerBoxPreViewUI)<number> {
  static NAME = 'NinthTowerBoxPreView'
  override isClickBlank = true
  override draw() {
    const { ui } = this
    const box = db.boxesOf(db.nowNinthChapter).find(({ id }) => id === this.param)
    if (!box) return
    const { items, value, target, state } = box
    ui.list.dataSource = items
    ui.barLb.text = `获得${target}星时可领取${colored(`(${value}/${target})`, value >= target)}`
    ui.imgGet.visible = state === 'done'
    ui.closeBtn.visible = value < target
    ui.closeBtn.gray = true
  }
}

/** What has to be done before a chapter opens, and how much of it is. */
export class NinthTowerTipsView extends panel(ninthTowerTipsViewUI)<number> {
  static NAME = 'NinthTowerTipsView'
  override layer = MvcConst.TOP_LAYER
  override isClickBlank = true
  override draw() {
    this.ui.contentLb.text = db.progressOf(this.param)
  }
}

/** What a whole chapter brings: nine things, each chosen among several. */
export class NinthTowerGetView extends panel(ninthTowerGetViewUI)<number> {
  static NAME = 'NinthTowerGetView'
  override isClickBlank = true
  override draw() {
    const { ui, param: chapter } = this
    const row = db.completionOf(chapter, () => module.ninthTowerExtraReward(chapter))
    const isOver = row.state === 'done'
    ui.list.dataSource = row.items.map((item, i) => ({ item, change: isOver ? undefined : () => this.choose(i) }))
    ui.tips.text = `达成通关可领取奖励（${row.value}/10）`
    ui.changeLb.visible = !isOver
    setButton(ui.btnGo, row)
  }
  private choose(place: number) {
    const { choices, chosen } = db.completionOf(this.param)
    const take = (index: number) =>
      module.ninthTowerExtraSel(
        this.param,
        chosen.map((one, i) => (i === place ? index + 1 : one)),
      )
    mvc.open('ItemSelectedView', {
      list: [...choices[place]!],
      useSelParm: true,
      selectIndex: chosen[place],
      titleName: '自选奖励',
      callBack: new CallBack(take, this),
    })
  }
}

/** One more sweep for today. The answer closes it. */
export class NinthTowerTimesAddView extends panel(ninthTowerAddVewUI) {
  static NAME = 'NinthTowerTimesAddView'
  override isClickBlank = true
  override draw() {
    const { ui } = this
    const { price, left, tap } = db.sale(module.ninthBuyTimes)
    ui.tips.text = `是否花费<font color='#49815b'>${price}</font>玉币购买1次扫荡次数？<br/>今日还可购买${left}次`
    ui.btnGo.setClickHandler(tap)
  }
}

export class NinthTowerRankView extends CommonRankWin {
  static override NAME = 'NinthTowerRankView'
  override onOpen() {
    super.onOpen()
    module.getNinthRankInfo((rank) => {
      // What the server calls a rank are the stars; the places are those of the list.
      const list = rank
        .filter((one) => one.rank > 0)
        .map(({ rank: score, fashionId: fashion, extend: _, ...one }, i) => ({ ...one, rank: i + 1, score, fashion }))
      this.show({ list, str: '总星数:' })
    })
  }
}
