import { ImgUrlUtil } from '#cells/img-url-util'
import { counts } from '#features/heroes/roster/red-points'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, request } from '#net/messages'
import { Net } from '#net/socket'
import { GlobalFuc, type Hero, keepFresh, oneByOne, spots } from '#play'
import { BagConst, DB, type DeputyRow, PC, tip } from '#state'
import './deputies.messages'
import './deputies.store'
import { type AttendantData, starsNeeded } from './deputies.store'
import { AttendantWearType } from './rules'

declare module '#names' {
  interface Notices {
    ATTENDANT_LIST_INIT: []
    ATTENDANT_DATA_ADD: []
    ATTENDANT_DATA_UPDATE: []
    ATTENDANT_DATA_STAR_UP: []
    ATTENDANT_DATA_DELETE: []
    ATTENDANT_WEAR_ON: []
    ATTENDANT_WEAR_OFF: []
    ATTENDANT_CONVERT: []
    /** What a deputy shall turn into. */
    ATTENDANT_CONVERT_CHOICE: [target: DeputyRow]
  }
  interface Modules {
    attendantModule: AttendantModule
  }
  interface Views {
    AttendantMainView: Hero
    AttendantChoiceView: Hero
    /** One of the player's, or any there is. `isBag`: with all that can be done with him; `showMax`: with all his stars. */
    AttendantShowTipsView: { data?: AttendantData; conf?: DeputyRow; isBag?: boolean; showMax?: boolean }
    AttendantDelTipsView: AttendantData
    AttendantChangePreView: AttendantData
    AttendantChangeView: AttendantData
    AttendantBookView: undefined
  }
}
mvc.later(
  () => import('./deputies.views'),
  'AttendantMainView',
  'AttendantChoiceView',
  'AttendantShowTipsView',
  'AttendantDelTipsView',
  'AttendantChangePreView',
  'AttendantChangeView',
  'AttendantBookView',
)
const db = () => DB.ins.attendantDB
const lockOf = ({ vo }: Hero) => (vo.stars < starsNeeded() ? `${starsNeeded()}星解锁` : '')
spots.add('hero/slot/deputy', {
  func: PC.ATTENDANT,
  shown: ({ vo }) => !vo.failureTime,
  red: (hero) => counts(hero) && db().showRedPoint(hero),
  worn(hero) {
    const { id, quality, star, camp } = db().getAttendantData(hero.vo.wearAttendAnt ?? 0)?.config ?? {}
    return id
      ? { icon: ImgUrlUtil.getMiddleItemById(id), q: quality, stars: star, camp: camp === hero.camp ? camp : 0 }
      : { lock: lockOf(hero) }
  },
  open: (hero) => (lockOf(hero) && !hero.vo.wearAttendAnt ? tip(lockOf(hero)) : mvc.open('AttendantMainView', hero)),
})

const show = (id: number) => GlobalFuc.showReward([{ type: BagConst.ItemType_Addtendant, id, num: 1 }])
/** Of the server's news: these have come, others have changed. */
const NEW = 1

export class AttendantModule extends Module {
  private readonly step = oneByOne()
  override init() {
    Net.cmds.on(
      MsgConst.S_ATTENDANT_MSG_DATA,
      ({ type, data }) => {
        db().updateAttentData(data)
        mvc.send(type === NEW ? 'ATTENDANT_DATA_ADD' : 'ATTENDANT_DATA_UPDATE')
      },
      this,
    )
  }
  sendAttendantList = () =>
    MsgFun.attendant_AttendantList(({ list }) => {
      db().initList(list)
      mvc.send('ATTENDANT_LIST_INIT')
    })
  override takeServer = keepFresh({ func: PC.ATTENDANT, ask: this.sendAttendantList })
  sendStarUp = (aid: number) =>
    this.step(request(MsgFun.attendant_AttendantStarUp, aid), ({ data, delPids }) => {
      db().updateAttentData([data])
      db().delAttendantData(delPids)
      show(data.tableId)
      mvc.send('ATTENDANT_DATA_STAR_UP')
    })
  private wear(pid: number, aid: number, action: number) {
    const told = () => db().getAttendantData(aid)?.vo
    const before = told()
    this.step(request(MsgFun.attendant_AttendantFighterWear, pid, aid, action), (reply) => {
      const isOn = reply.type === AttendantWearType.ON
      // A record that has come meanwhile is newer than a late answer. It needn't tell who makes way for him.
      if (isOn && (told() === before || told()?.wearId === reply.pid)) db().wearOn(reply)
      else if (told() === before) db().wearOff(reply)
      mvc.send(isOn ? 'ATTENDANT_WEAR_ON' : 'ATTENDANT_WEAR_OFF')
    })
  }
  sendWearOn = (pid: number, aid: number) => this.wear(pid, aid, AttendantWearType.ON)
  sendWearOff = (pid: number, aid: number) => this.wear(pid, aid, AttendantWearType.OFF)
  sendDelete = (ids: number[]) =>
    MsgFun.attendant_AttendantDel(ids, ({ aids }) => {
      db().delAttendantData(aids, true)
      mvc.send('ATTENDANT_DATA_DELETE')
    })
  sendConvert = (aid: number, targetRowId: number) =>
    this.step(request(MsgFun.attendant_AttendantConvert, aid, targetRowId), ({ targetTableId }) => {
      show(targetTableId)
      mvc.send('ATTENDANT_CONVERT')
    })
}
ModuleMgr.attendantModule = new AttendantModule()
