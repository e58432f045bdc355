import { storage, TimeUtils } from '#base'
import type { Reply } from '#net/messages'
import { spots } from '#play'
import { DB } from '#state'

const NOTICE = 'legionNotice'
const READERS = 'legionNoticePid'
export type LegionMaterialVo = Reply<'GROUP_GET_DONATION_INFO'>
export type LegionRedPackVo = Reply<'GROUP_GET_RED_PACKET_LIST'>['redPackets'][number]
export type LegionRedPackRankVo = Reply<'GROUP_GET_RED_PACKET_RANK_LIST'>['rankList'][number]

/** Where the tab of the main screen looks for what waits. The practice ground has its dot in the camp alone. */
const CALLS = [509, 510, '511/bandits', '511/war', 512, 518, 565, 580].map((place) => `legion/${place}`)

/** What the camp and its buildings share. */
export class LegionMainDB {
  readonly positionNames: Record<number, string> = { 1: '军团长', 2: '副军团长', 3: '普通成员' }
  /** The announcement hasn't been shown to this player today. */
  isFirst = false
  /** Nothing until the server has told it. */
  rankData?: Reply<'GROUP_GET_RANK_LIST'>['datas']
  /** Likes that he may still give, and those given, a bit for each place. */
  likeNum = 0
  likeState = 0
  /** What he has donated today; nothing until the server has told it. */
  legionMaterialVo?: LegionMaterialVo
  packData: LegionRedPackVo[] = []
  /** Nothing until the server has told it. */
  packRankData?: LegionRedPackRankVo[]
  /** How many red packets of each kind he has given today; nothing until the server has told it. */
  timesList?: Reply<'GROUP_GET_RED_PACKET_TIMES'>['timesList']

  get armyData() {
    return DB.ins.armyDB.armyData
  }
  hasAramy = () => DB.ins.armyDB.hasAramy()
  checkPackRed = () => this.packData.some(({ drawCount, totalCount, drawState }) => drawCount < totalCount && !drawState)
  /** Whether he has donated the n-th kind today, from 0 on. */
  hasGiven = (n: number) => !!((this.legionMaterialVo?.position ?? 0) & (1 << n))
  checkMaterialRed = () => this.legionMaterialVo?.position === 0
  checkAramyRed = () => this.hasAramy() && CALLS.some((place) => spots.red(place))

  /** The announcement is shown once a day to each player of this device; `isShown`: now. */
  setNoticePush(isShown = false) {
    const { nowServerSecond: now } = DB.ins.serverTimeDB
    const me = String(DB.ins.playerInfo.playerId)
    const [, last] = storage.get(NOTICE)?.split('_') ?? []
    const readers = last && TimeUtils.isSameDay(Number(last), now) ? (storage.get(READERS)?.split(':') ?? []) : []
    this.isFirst = !isShown && !readers.includes(me)
    if (!isShown) return
    storage.set(NOTICE, `1_${now}`)
    storage.set(READERS, [...readers, me].join(':'))
  }
}
