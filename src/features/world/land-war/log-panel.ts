/*
 * Turns the war's reports into coloured sentences and lists them under two tabs, beside a box that
 * sets who may dispatch the player. Opening starts the redrawing and asks for the logs, again
 * whenever city news arrives; closing ends both. What is shown comes from the store, so a choice
 * is sent to the server rather than kept here.
 */
import { StringUtils, TimeUtils } from '#base'
import { Display } from '#engine/display'
import { keepDrawn } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { DB, plain } from '#state'
import { CAMPS } from './borders'
import { getLandWarCity } from './land-war.tables'
import { ORDERS, REPORT } from './rules'
import { LandWarLogPanelUI } from './windows.layout'

const db = DB.ins.landWarDB
const module = ModuleMgr.landWarModule
type Log = Reply<'LAND_WAR_LOGS'>['logs'][number]

/**
 * Unknown camps take the colour of camp 0. `slice(1)` drops the leading sign, as the colour is
 * wanted bare, like `6dc9a4` below.
 */
const colored = (words: string, camp: number) => StringUtils.getColorHtmlString(plain(words), (CAMPS[camp] ?? CAMPS[0]).slice(1))
/** A report in a sentence; names bear the colours of their camps. */
export const sentence = ({ type, isWin, playerName, camp, cityId, otherName, otherCamp }: Log) => {
  const who = colored(playerName, camp)
  const other = colored(otherName, otherCamp)
  const city = StringUtils.getColorHtmlString(getLandWarCity(cityId)?.name ?? '', '6dc9a4')
  // The beaten camp may have no data or no name; then the sentence ends after the city.
  if (type === REPORT.fall) {
    const { serverName = '' } = db.getFormationDataByCamp(otherCamp) ?? {}
    return `${who}攻占${city}${serverName ? `，${colored(serverName, otherCamp)}守军败退` : ''}`
  }
  if (type === REPORT.attack) return `${who}进攻${city}，${isWin ? '击败' : '不敌'}守将${other}`
  if (type === REPORT.defence) return `${who}驻守${city}，${isWin ? '击退了' : '不敌'}来犯的${other}`
  return `${who}调遣${other}前往${city}`
}

/**
 * The order counts: the box hands back a position, which is looked up here again.
 */
const OPTIONS = [
  { type: ORDERS.all, word: '所有人' },
  { type: ORDERS.legion, word: '军团成员' },
  { type: ORDERS.nobody, word: '不听调遣' },
]
const OWN = 0
/** What has happened in the war, and who may send the player somewhere. */
export class LandWarLogPanel extends Display {
  private readonly ui = this.addChild(new LandWarLogPanelUI())
  private stop?: () => void
  constructor() {
    super()
    const { tab, logList, comboBox } = this.ui
    // `close` also runs on destruction, so that no listener outlives the panel; its last step then
    // spares the destroyed widgets.
    this.once('destroyed', () => this.close())
    tab.selectHandler = () => logList.scrollTo(0)
    comboBox.list.dataSource = OPTIONS.map(({ word }) => word)
    comboBox.list.clickHandler = (at) => {
      this.choose(false)
      module.sendDispatchType(OPTIONS[at]!.type)
    }
    comboBox.bg.setClickHandler(() => this.choose(!comboBox.mc.visible))
  }
  /** Shows what there is to choose from. */
  choose(isOpen = true) {
    this.ui.comboBox.mc.visible = isOpen
    this.ui.logList.visible = !isOpen
  }
  /** Once it has slid in. */
  open() {
    // `??=` keeps a second `open` from starting another redraw while one is running.
    this.stop ??= keepDrawn(() => this.draw(), this.ui)
    mvc.on('LANDWAR_CITY_INFO_UPDATE', module.sendLogs, this)
    module.sendLogs()
  }
  close() {
    mvc.off('LANDWAR_CITY_INFO_UPDATE', module.sendLogs, this)
    this.stop?.()
    this.stop = undefined
    if (!this.destroyed) this.choose(false)
  }
  private draw() {
    const { tab, logList, noneLb, comboBox } = this.ui
    const logs = (tab.selectedIndex === OWN ? db.logs?.myLogs : db.logs?.logs) ?? []
    logList.dataSource = logs.map((log) => ({ time: TimeUtils.dateFormat('MM-dd hh:mm:ss', log.time), words: sentence(log) }))
    // Before the first answer `db.logs` is unset, and an empty list does not yet mean that nothing
    // has happened.
    noneLb.visible = !!db.logs && !logs.length && !comboBox.mc.visible
    comboBox.nameLab.text = OPTIONS.find(({ type }) => type === db.disType)?.word ?? ''
  }
}
