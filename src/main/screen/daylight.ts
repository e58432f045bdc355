import { DB } from '#state'

const DUSK = 19
/** Over landscapes that are painted by day. */
export const NIGHT = 0x5068a4
export const isNight = () => new Date(DB.ins.serverTimeDB.nowServerSecond * 1000).getHours() >= DUSK
