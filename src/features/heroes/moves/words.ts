// What players read of moves.

import { getSkillNew } from '#cells/cards'
import { ImgUrlUtil } from '#cells/img-url-util'
import type { MovesItemVo } from '#cells/moves-cell'
import type { Hero } from '#play'
import { AttributeUtils, attrText, DB, type Item } from '#state'
import { getMoves, getMovesAttrSid, getMovesSuit, getMovesWake } from './moves.tables'
import { AWAKENS, gainsOf, TIERS } from './rules'

const green = (text: string) => `<font color="#6dc9a4">${text}</font>`
const attrLine = ({ id, num, more }: Item & { more: number }) =>
  `${AttributeUtils.getAttrName(id)}：+${attrText(id, num - more)}${more ? green(`（+${attrText(id, more)}）`) : ''}`

/** The main attribute, the lesser ones and that of awakening, a line each. */
export const attrLines = (move: MovesItemVo) => {
  const [main = '', ...more] = gainsOf(move, move.strongLv, getMovesAttrSid).map(attrLine)
  const lesser = move.arrList.length
  return { main, lesser: more.slice(0, lesser), waking: more[lesser] ?? '' }
}
/** The same of one that the player doesn't have. */
export const bookLines = ({ tableId }: MovesItemVo) => ({ main: getMoves(tableId)?.book ?? '', lesser: ['可随机获取一条属性'], waking: '' })
/** Of what awakening may bring it, or has brought it; nothing: it can't awaken. */
export const wakingLibrary = ({ tableId }: MovesItemVo) => getMovesWake(tableId)?.wake ?? getMoves(tableId)?.wake
export const wakingHint = ({ star }: MovesItemVo) => (star < AWAKENS ? '五星招式可觉醒' : '觉醒后可随机获得一条觉醒属性')

/** A suit: its name, what two and four of it give (`gains` beside one move), and its skill. Green is what the hero has. */
export const suitWords = (suit: number, hero?: Hero | null) => {
  const had = hero ? DB.ins.movesDB.suitsOf(hero) : []
  const tiers = getMovesSuit(suit)?.sId ?? {}
  const isOn = (tier: number) => had.some((one) => one.suit === suit && one.tier === tier)
  const told = (write: (tier: number, name: string, value: string) => string) =>
    TIERS.map((tier) => {
      const [attr] = tiers[tier]?.suitAttr ?? []
      const text = attr ? write(tier, AttributeUtils.getAttrName(attr.id), attrText(attr.id, attr.num)) : ''
      return isOn(tier) ? green(text) : text
    })
  const lines = told((tier, name, value) => `${tier}件套：${name}+${value}`)
  const gains = told((tier, name, value) => `${name}：+${value}(${tier}件套)`)
  const skillId = tiers[4]?.skill ?? 0
  const { icon = '', name = '', des = '' } = getSkillNew(skillId) ?? {}
  return {
    name: tiers[2]?.name ?? '',
    lines,
    gains,
    skill: { id: skillId, icon: ImgUrlUtil.getSkillUrl(icon), text: `${name}：${des}`, isOn: isOn(4) },
  }
}
export const suitOf = ({ tableId }: MovesItemVo) => getMoves(tableId)?.type ?? 0
