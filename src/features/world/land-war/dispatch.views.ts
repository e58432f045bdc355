/*
 * Fills the dispatch window and sends the chosen player's order to the server. Opening clears
 * isTold, subscribes and asks for the players; once they are told, draw lists them as ordered
 * sorts them. A tapped row sends an event through mvc, and order checks it before it has the
 * module attack or move and closes the window.
 */
import { StringUtils } from '#base'
import { ImgUrlUtil } from '#cells/img-url-util'
import { tellNone } from '#cells/places'
import { panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { DB, getItemNew, tip } from '#state'
import { LandWarDispatchViewUI } from './dispatch.layout'
import type { LandWarPlayerData } from './land-war.store'
import { getLandWarCity } from './land-war.tables'

const db = DB.ins.landWarDB
const module = ModuleMgr.landWarModule
const ATTACK = 1

/**
 * A garrison that has no row counts as not at home.
 */
const isAtHome = ({ garrison }: LandWarPlayerData) => !!getLandWarCity(garrison)?.identify
/** Who can go at once, the strongest first; then who isn't where he could be sent from, then who rests. */
export const ordered = (players: readonly LandWarPlayerData[]) => {
  const others = players.filter(({ playerId }) => playerId !== DB.ins.playerInfo.playerId)
  const resting = others.filter(({ dispatchEndTime }) => db.isDispathCool(dispatchEndTime))
  const free = others.filter((one) => !resting.includes(one))
  // With 50 and 80 at home, 90 elsewhere and 100 resting, the list runs 80, 50, 90, 100. filter
  // has made a new array, so sort leaves the store's own order alone.
  const ready = free.filter(isAtHome).sort((a, b) => b.totalFightValue - a.totalFightValue)
  return [...ready, ...free.filter((one) => !isAtHome(one)), ...resting]
}

/** Sends somebody of the player's side out of a camp's home: 1 to attack a city, 2 to move into it. */
export class LandWarDispatchView extends panel(LandWarDispatchViewUI)<{ type: number; cityId: number }> {
  static NAME = 'LandWarDispatchView'
  /**
   * Tells an answer still awaited from an empty one: without it the window would say that nobody
   * is there before the server has spoken.
   */
  private isTold = false
  override onOpen(param: { type: number; cityId: number }) {
    this.isTold = false
    super.onOpen(param)
    // Listening comes before asking, so that the answer finds a listener.
    mvc.on('LANDWAR_UPDATE_DISPLAYER', this.fill, this)
    mvc.on('LANDWAR_CLICK_DISPATH_ITEM', this.order, this)
    module.sendDisplayers()
  }
  private fill() {
    this.isTold = true
  }
  override draw() {
    const { ui, param, isTold } = this
    // The items lie at type - 1: 0 for an attack, 1 for a move. Without a conf, desc keeps the
    // words it has.
    const order = db.activityConf?.battleItem[param.type - 1]
    if (order) ui.desc.text = `只可调遣大本营中的玩家，调遣需要消耗${getItemNew(order.id)?.name ?? '消耗道具'}`
    ui.itemIcon.skin = ImgUrlUtil.getMiddleItemById(order?.id)
    ui.itemCount.text = String(param.type === ATTACK ? db.attackReward : db.movementReward)
    const players = isTold ? ordered(db.landWarPlayerDatas) : []
    tellNone(ui.noneBox, isTold && !players.length ? '暂无可调遣的玩家' : '')
    ui.list.dataSource = players.map((one) => ({
      playerId: one.playerId,
      name: one.playerName,
      head: one.head,
      frame: one.wearHeadFrame,
      power: StringUtils.numberToShortString(one.totalFightValue),
      city: getLandWarCity(one.garrison)?.name ?? '',
      heroes: one.fighterData.map(({ tableId: id, star, level }) => ({ id, star, level })),
      rests: one.dispatchEndTime,
      go: () => mvc.send('LANDWAR_CLICK_DISPATH_ITEM', one.playerId, one.dispatchEndTime, one.garrison),
    }))
  }
  private order(player: number, rests: number, from: number) {
    // Both refusals leave the window open for another choice. Somebody resting is refused without
    // a word, as his row already shows the countdown.
    if (db.isDispathCool(rests)) return
    if (getLandWarCity(from)?.identify === 0) return tip('驻扎在大本营的玩家才能被调遣')
    const { type, cityId } = this.param
    // The player named here is the one who goes; the city window sends the same requests without a
    // name.
    if (type === ATTACK) module.sendAtkCity(cityId, player)
    else module.sendMoveCity(cityId, player)
    this.close()
  }
}
