import { TimeUtils } from '#base'
import { panel } from '#framework/live'
import { InputEvent } from '#kit'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { set } from '#set'
import { DB, getItemNew, getSystem, ItemInfo, JsonTabs, tip } from '#state'
import { GetGoodsUI, TestViewUI } from './developer.layout'
import { gmCodeRows } from './developer.module'

const WORLD = 0
const send = (command: string) => MsgFun.chat_ChatByChannel(WORLD, command)

/** What developers tell the server: a tap on a command puts it into the field, where its numbers can be changed. */
export class TestView extends panel(TestViewUI) {
  static NAME = 'TestView'
  override layer = MvcConst.TOP_LAYER
  override isCloseDestroy = false
  override init() {
    super.init()
    const { ui } = this
    const typed = ({ text, tiplabel }: typeof ui.taskID) => (text === tiplabel ? '' : text)
    ui.list.dataSource = gmCodeRows().map(({ name, code }) => ({ name, code, tap: () => ui.inputLabel.type(code) }))
    ui.idLb.text = String(DB.ins.playerInfo.playerId)
    ui.sendBtn.setClickHandler(() => send(typed(ui.inputLabel)))
    ui.taskBtn.setClickHandler(() => {
      const task = typed(ui.taskID).trim()
      if (task) send(`/gm task setId ${task}`)
    })
    ui.jumpBtn.setClickHandler(() => {
      const way = Number.parseInt(typed(ui.jumpIdText), 10)
      if (!getSystem(way)) return tip('跳转ID不存在')
      ModuleMgr.noticeModule.jumpView(way)
      this.close()
    })
    ui.getBtn.setClickHandler(() => mvc.open('GetGoodsView'))
    ui.channelNoticeBtn.setClickHandler(() => mvc.open('loginRenewView'))
    ui.record.setClickHandler(() => mvc.open('LoginReadView'))
    mvc.on('View_onOpen', ({ target }) => void (target.name === 'battleMainView' && this.close()), this)
  }
  override onOpen() {
    super.onOpen()
    const { nowServerTime, serverOpenTime } = DB.ins.serverTimeDB
    this.ui.sysTimeLb.text = `服务器时间 ${TimeUtils.getServerTimeYmd2(nowServerTime)}`
    this.ui.openTimeLb.text = `开服时间 ${TimeUtils.getServerTimeYmd2(serverOpenTime * 1000)}`
  }
}

/** Any thing of the game, found by a part of its number or its name. */
export class GetGoodsView extends panel(GetGoodsUI) {
  static NAME = 'GetGoodsView'
  override lv = MvcConst.VIEW_LV_3
  override layer = MvcConst.TOP_LAYER
  override isCloseDestroy = false
  override init() {
    super.init()
    const { idLbl, numLbl, list } = this.ui
    set(numLbl, { restrict: '0-9', maxChars: 10 })
    idLbl.maxChars = 10
    idLbl.on(InputEvent.CHANGE, () => {
      const part = idLbl.text === idLbl.tiplabel ? '' : idLbl.text
      const ids = Object.keys(JsonTabs.getTabDatas('itemNew') ?? {}).filter(
        (id) => id.includes(part) || getItemNew(id)?.name.includes(part),
      )
      list.dataSource = part ? ids.map((id) => set(new ItemInfo(Number(id), 1), { showDetail: false })) : []
    })
    list.clickHandler = (index) => {
      const num = Number.parseInt(numLbl.text, 10)
      const item = list.dataSource[index] as ItemInfo | undefined
      if (!item) return
      if (num) send(`/gm item add ${item.itemId} ${num}`)
      else tip('请输入正整数！！！！！！！！')
    }
  }
}
