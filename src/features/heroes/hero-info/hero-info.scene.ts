/*
 * Prepares sample tables and server answers, and exports functions that each open one hero window
 * and return its container. Every export goes through show, which first renews the stores and
 * opens the needed functions.
 */
import '#features/heroes/codex/codex.module'
import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { FighterSkinDB } from '#features/heroes/skins/skins.store'
import { mvc } from '#mvc'
import type { Views } from '#names'
import { server } from '#net/fake'
import { attrName } from '#realm/tables/attrName'
import { skillNew } from '#realm/tables/battle/skillNew'
import { fighter } from '#realm/tables/fighter'
import { generalBreach, generalStar } from '#realm/tables/heroes/generals'
import { sampleRows } from '#samples'
import { DB, ItemInfo, PC } from '#state'
import './hero-info.module'
import * as views from './hero-info.views'

// Registered at once: the module alone would load the views later, and show reads the window right
// after opening it.
mvc.reg(...Object.values(views))
/**
 * The first four values are long, to bring out how large figures are shortened.
 */
const attrs = Object.keys(attrName).map((id, i) => ({ id: Number(id), num: i < 4 ? 12_345_678 : 9999 }))
/**
 * Eight attributes at his best and four as won; neither list is empty, so hasForms holds for each
 * hero.
 */
const rows = Object.entries(fighter).map(([id, row]) => [id, { ...row, attrShow: attrs.slice(0, 8), attrShow1: attrs.slice(0, 4) }])
sampleRows({
  attrName,
  generalBreach,
  generalStar,
  skillNew,
  fighter: Object.fromEntries(rows),
  fighterTry: { 202: { time: 3, star: 9 } },
  fighterSkin: { 9: { fighter: 202, name: '卧龙', rid: 'zhuge', modelId: 'zhuge', cost: [], lv: {} } },
  factors: { 107: { value: '41;42;43;44;45;46' }, 30899: { value: '5:80:神将;4:60:名将;3:40:良将' } },
  itemNew: {
    8001: { id: 8001, name: '诸葛亮将魂碎片', icon: 'zhuge', itemQuality: 60, itemType: 2, bagType: 4, reward_cli: ['[4,202,1]'] },
  },
})
server.answer = () => ({ attrInfo: attrs.map(({ id, num }) => ({ key: id, value: num, valueStr: '' })) })

const show =
  <N extends keyof Views & string>(name: N, param: () => Views[N]) =>
  () => {
    // New stores keep heroes added by one scene out of the next.
    Object.assign(DB.ins, { roleDB: new RoleDB(), newRoleDB: new NewRoleDB(), fighterSkinDB: new FighterSkinDB() })
    DB.ins.functionIds.push(PC.FIGHTER_SKIN, 3060)
    DB.ins.rolesBookDB.choose()
    mvc.open(name as 'FighterInfoWin', param() as never)
    return mvc.getView(name)!.container!
  }
export const HeroDetail = show('RoleDetailView2', () => 202)
export const HeroAttributes = show('NewRoleAttrInfoView', () => ({ vo: { pid: 1 } }) as Views['NewRoleAttrInfoView'])
/**
 * Attributes are indexed by their number, so the array has gaps: the value of 31 stands at index
 * 31.
 */
const record = {
  tid: 202,
  level: 260,
  stars: 14,
  attributes: attrs.reduce<number[]>((all, { id, num }) => Object.assign(all, { [id]: num }), []),
}
/**
 * Places count from 1.
 */
const worn = [3003, 3004, 3005, 3002].map((value, i) => ({ key: i + 1, value }))
/**
 * Without a pid he is not among the player's own heroes, so the values of his things are read as
 * item numbers.
 */
export const HeroInfo = show(
  'FighterInfoView',
  () => ({ ...record, breachLevel: 9, equips: worn, treasure: worn.slice(0, 2) }) as unknown as HeroRecord,
)
export const HeroInfoEmpty = show('FighterInfoView', () => ({ ...record, level: 1, equips: [], treasure: [] }) as unknown as HeroRecord)
export const HeroPiece = show('FighterPreView', () => Object.assign(new ItemInfo(8001, 1), { local: 2 }))
