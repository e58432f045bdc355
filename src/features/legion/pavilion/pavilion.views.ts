import { TimeUtils } from '#base'
import { drawItem } from '#cells/draw-item'
import { SkyLamps } from '#cells/drift'
import { ImgUrlUtil } from '#cells/img-url-util'
import { tellNone } from '#cells/places'
import { FighterCampView, SiftConfig } from '#cells/sift'
import '#features/heroes/codex/codex.store'
import { panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { pay, steadyRows } from '#play'
import { getFighter } from '#play/players'
import { ask, DB, getItemNew, PC, tip } from '#state'
import { plain } from '#state/texts'
import { CommonRankWin } from '#windows/rank'
import { type Choice, JuxianMainViewUI, JuxianPrayViewUI, JuxianRecordViewUI, type Wish } from './pavilion.layout'
import type { Prayer } from './pavilion.store'
import { getJuxianPavilion, type WishRow } from './pavilion.tables'

const db = DB.ins.juxianDB
const module = ModuleMgr.juxianModule
const HELP = 500_010
const heroOf = (id: number) => getJuxianPavilion(id)?.generals ?? 0
const nameOf = (tid: number) => getFighter(tid)?.name ?? ''
const officeOf = (position: number) => DB.ins.legionMainDB.positionNames[position] ?? ''

/** One's own wish, and those of the others, which everybody can help along. */
export class JuxianMainView extends panel(JuxianMainViewUI) {
  static NAME = 'JuxianMainView'
  static ID = PC.JUXIAN
  private barWidth = 0
  override init() {
    super.init()
    const { ui } = this
    ui.skyBox.ac(new SkyLamps(7, 560))
    this.barWidth = ui.imgBar.width
    ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.btnRank.setClickHandler(() => mvc.open('JuxianRankView'))
    ui.btnRecord.setClickHandler(() => mvc.open('JuxianRecordView'))
    ui.btnOK.setClickHandler(() => {
      if (db.isScheduleMax()) module.requestReward()
      else ask('本次祈愿进度未满，是否确认领取', { yes: module.requestReward })
    })
    ui.itemCell.setClickHandler(() => this.pray())
  }
  override onOpen() {
    super.onOpen()
    module.requestInfo()
  }
  private pray() {
    if (db.canPray()) mvc.open('JuxianPrayView')
    else if (db.info) tip(db.info.mydata.id > 0 ? '请先领取奖励再进行祈愿' : '今日已祈愿，无法再次祈愿')
  }
  private readonly steady = steadyRows()
  private wishOf = ({ id, playerId, playerName, position, schedule }: Prayer, help: (playerId: number) => void): Wish => ({
    playerName,
    position: officeOf(position),
    item: { id: heroOf(id), num: 1 },
    fighterName: nameOf(heroOf(id)),
    schedule,
    full: db.full,
    isHelper: db.isHelper(playerName),
    assist() {
      if (schedule < db.full) help(playerId)
    },
  })
  override draw() {
    const { ui } = this
    const { cost, full, info } = db
    for (const [icon, label, id] of [
      [ui.icon1, ui.txtCount1, cost.id],
      [ui.icon2, ui.txtCount2, db.GET_ITEMID],
    ] as const) {
      icon.skin = ImgUrlUtil.getMiddleItemById(id)
      label.text = String(DB.ins.bagDB.getItemNumById(id))
    }
    if (!info) return
    const { id, schedule } = info.mydata
    const isHeld = id > 0
    const progress = isHeld ? schedule : 0
    drawItem(ui.itemCell, isHeld ? { id: heroOf(id), num: 1 } : undefined)
    ui.imgAdd.visible = !isHeld
    ui.txtName.text = isHeld ? `已祈愿：${nameOf(heroOf(id))}` : '未祈愿'
    ui.imgBar.width = this.barWidth * Math.min(1, progress / full)
    ui.imgBar.visible = progress > 0
    ui.txtProgress.text = `${progress}/${full}`
    ui.btnOK.visible = progress > 0
    ui.btnOK.showPoint = db.isScheduleMax()
    const wishes = info.data.filter((one) => one.id > 0 && one.schedule < full)
    const help = this.steady(wishes.map(({ playerId }) => playerId))((playerId: number) =>
      pay([db.cost], () => module.requestAssist(playerId), { short: ({ id }) => mvc.open('ItemWayWin', id) }),
    )
    ui.list.dataSource = wishes.map((one) => this.wishOf(one, help))
    tellNone(ui.noneBox, ui.list.dataSource.length ? '' : '军团中暂无祈愿')
  }
}

/** Who has helped the player. */
export class JuxianRecordView extends panel(JuxianRecordViewUI) {
  static NAME = 'JuxianRecordView'
  override isClickBlank = true
  override onOpen() {
    super.onOpen()
    module.requestAssistData()
  }
  override draw() {
    const { list, noneBox } = this.ui
    list.dataSource = db.records.map(({ time, name = '' }) => ({
      time: TimeUtils.dateFormat('MM-dd hh:mm', time),
      text: `<font color="#a5281d">${plain(name)}</font>为你助愿`,
    }))
    tellNone(noneBox, db.recordInfo && !list.dataSource.length ? '暂无助愿记录' : '')
  }
}

const CAMPS = 11
/** The hero whose pieces are wished for. */
export class JuxianPrayView extends panel(JuxianPrayViewUI) {
  static NAME = 'JuxianPrayView'
  override isClickBlank = true
  private camp = 0
  override init() {
    super.init()
    SiftConfig.ins.setSiftCampArr(CAMPS, [0, ...db.getCampIdList()])
    const bar = this.ui.siftBox.ac(new FighterCampView(CAMPS))
    bar.ui.y = 0
    bar.selectHandler = ({ campIndex }) => {
      this.camp = campIndex
      this.ui.list.scrollTo()
    }
    this.ui.btnOK.setClickHandler(() => this.confirm())
  }
  override onOpen() {
    super.onOpen()
    MsgFun.fighterHandbook_FighterHandBookInfo((reply) => {
      DB.ins.rolesBookDB.bookMsg = reply
      if (this.isOpen) this.draw()
    })
  }
  private confirm() {
    const { curSelectedData: chosen } = db
    if (!chosen) return tip('请选择祈愿武将')
    ask(`是否祈愿${getItemNew(chosen.item)?.name}，确认后本日内无法更改`, {
      yes: () => {
        module.requestCheck(chosen.id)
        this.close()
      },
    })
  }
  private choiceOf = (row: WishRow): Choice => {
    const { generals: tid, item } = row
    const level = DB.ins.roleDB.getInfoByTID(tid)?.vo.level
    const isKnown = !!level || !!DB.ins.rolesBookDB.bookMsg?.tableIds.includes(tid) // whoever serves him, before the server has told
    return {
      id: tid,
      name: nameOf(tid),
      level: level ? `${level}级` : '',
      isKnown,
      isChosen: db.curSelectedData?.id === row.id,
      pieces: `碎片：${DB.ins.bagDB.getItemNumById(item)}/${getItemNew(item)?.usePara ?? 0}`,
      tap: () => {
        if (!isKnown) return tip('暂未获得该武将')
        db.curSelectedData = row
      },
    }
  }
  override draw() {
    if (!db.canPray()) return this.close() // his wish was still on its way as he came back
    this.ui.list.dataSource = db.getTabList(this.camp).map(this.choiceOf)
  }
}

/** Who has helped most. */
export class JuxianRankView extends CommonRankWin {
  static override NAME = 'JuxianRankView'
  override init() {
    super.init()
    this.ui.titleLabel.text = '助愿排行'
  }
  override onOpen() {
    super.onOpen()
    mvc.on('JUXIAN_RANK', this.fill, this)
    module.requestAssistRank()
  }
  private fill() {
    const list = (db.rankInfo?.data ?? []).map(({ rank: score, position, ...one }, i) => ({
      ...one,
      score,
      rank: i + 1,
      office: officeOf(position),
    }))
    this.show({ list, len: Math.max(list.length, 10) - 1, str: '积分：' })
  }
}
