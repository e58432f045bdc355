/*
 * Writes what a city's window says about the city: its holder, the bonus for its garrison, its
 * income, and the loss once it is surrounded. Holder and encirclement are read from the store, the
 * rest from the table row; both functions return one string and change nothing.
 */
import { StringUtils } from '#base'
import { DB, getAttrName, getItemNew, type Item, percentText } from '#state'
import type { LandWarCityVo } from './land-war.store'
import type { CityRow } from './land-war.tables'

/**
 * Five full-width spaces, as many as the characters of 城池属性： and 城池收益：, so that further lines
 * stand under the first.
 */
const INDENT = '&#12288;'.repeat(5)
const bright = (words: string) => StringUtils.getColorHtmlString(words, '4c8b72')
const nameOf = (id: number) => getAttrName(id)?.name ?? '属性名字'
const goods = (items: readonly Item[]) => items.map(({ id, num }) => bright(`${num}${getItemNew(id)?.name ?? ''}`)).join('和')

/** Whose a city is, and what it is good for. */
export const describe = (row: CityRow, { alliance, id }: Pick<LandWarCityVo, 'alliance' | 'id'>) => {
  const db = DB.ins.landWarDB
  const holder = db.getFormationDataByCamp(alliance)?.serverName
  const left = db.isSurround(id) ? 10_000 : 0
  const attrs = row.garrisonAttr.map(({ id, add, low }, i) => {
    // With add 500 and low 2000 this gives 5, or 500 * 8000 / 1000000 = 4 once surrounded.
    const value = percentText((add * (10_000 - (left && low))) / 1_000_000) // divided last: shares would grow endless tails
    return `${i ? INDENT : '城池属性：'}该城池内驻防玩家${bright(`${nameOf(id)}:+${value}`)}`
  })
  const pays = [
    { items: row.rawer1, minutes: row.rawerTime1[0] },
    { items: row.rawer2, minutes: row.rawerTime2 },
  ].filter(({ items }) => items.length)
  // Without an alliance the city reads 暂无; with one whose server name isn't known, the line is
  // left out.
  return [
    ...(alliance ? (holder ? [`城池所属：[${holder}]`] : []) : ['城池所属：暂无']),
    ...attrs,
    ...pays.map(({ items, minutes }, i) => `${i ? INDENT : '城池收益：'}占领城池后，每${bright(`${minutes}分钟`)}获得${goods(items)}`),
  ].join('<br/>')
}
/** What enemies all around cost its garrison. */
export const warning = ({ garrisonAttr }: CityRow) =>
  `十面埋伏：${garrisonAttr.map(({ id, low }) => `${nameOf(id)}加成降低${percentText(low / 100)}`).join('，')}`
