import { getSkillNew } from '#cells/cards'
import { drawItem } from '#cells/draw-item'
import { heroPage } from '#cells/hero-stage.layout'
import { ItemCellUI } from '#cells/item-cell.layout'
import { RaiseUI } from '#cells/raise.layout'
import { drawStars } from '#cells/stars'
import '#features/gear/pendants/pendants.pictures'
import { exhibit, sheet, tip } from '#framework/layout/frames'
import { box, button, cell, column, hint, icon, image, layout, line, list, name, redDot, row, tab, text, use } from '#layout'
import { DB, type GemDataVo } from '#state'
import './gem.store'
import './star-stones.pictures'
import type { getStoneS } from './star-stones.tables'

const pictureOf = (skill: number) => (skill ? `stoneSkill/${getSkillNew(skill)?.icon}.png` : '')
export interface Place {
  stone?: GemDataVo
  /** What opens it. */
  lock: string
  red: boolean
  tap: () => void
}
const gemCellUI = layout(92, 92, {
  item: use(ItemCellUI, { scale: 0.8, touch: 'none' }),
  imgAdd: image('common_json.plus', { scale: 0.7 }),
  limit: hint('', { w: 84, h: 64, lines: 2, size: 21, align: 'center', verticalAlign: 'middle' }),
  red: redDot({ right: -4, y: -4 }),
})
export interface Pair {
  skill: number
  /** The last digit of `skillT`; empty: nothing is made yet. */
  aim: string
  star: number
  /** In place of the skill's name. */
  text: string
  isChosen: boolean
  tap: () => void
  places: readonly [Place, Place]
}
/** What a pair makes, and the places of its two stones. */
export const gemSkillCellUI = layout(204, 250, [
  { chosen: image('common_json.chosen', { y: 0, w: 108, h: 108 }), skillIcon: icon(86, { y: 11, touch: 'self' }) },
  { aimImg: image('gemMain_json.gemm_types1', { x: 46, y: 2, touch: 'none' }) },
  { starBox: box({ y: 98, w: 100, h: 22, touch: 'none' }, []), nameLb: name('', { y: 118, w: 200, h: 34, size: 23, align: 'center' }) },
  { place1: use(gemCellUI, { x: 6, y: 156 }), place2: use(gemCellUI, { right: 6, y: 156 }) },
])
const GemSkillCell = cell(gemSkillCellUI, (ui, { skill, aim, star, text, isChosen, tap, places }: Pair) => {
  ui.chosen.visible = isChosen
  ui.aimImg.visible = !!aim
  if (aim) ui.aimImg.skin = `gemMain_json.gemm_types${aim}`
  ui.skillIcon.skin = pictureOf(skill) || 'common_json.quality_que'
  drawStars(ui.starBox, star)
  ui.nameLb.text = text
  ui.skillIcon.setClickHandler(tap)
  for (const [i, place] of [ui.place1, ui.place2].entries()) {
    const { stone, lock, red, tap } = places[i]!
    drawItem(place.item, stone)
    place.imgAdd.visible = !stone && !lock
    place.limit.text = stone ? '' : lock
    place.red.visible = red
    place.setClickHandler(tap)
  }
})
export const PAGE = 822
export const gemMainViewUI = layout(
  heroPage(
    PAGE,
    [
      row({ w: 620, h: 46 }, [
        name('星石', { w: 240, align: 'left' }),
        { levelLb: text('等级：99/99', { w: 240, align: 'right' }), btnHelp: button('', 'share_json.share_help') },
      ]),
      { pairs: list(GemSkillCell, { w: 624, h: 250, gap: 6, across: true }) },
      row({ w: 624, h: 140, skin: 'common_json.row' }, [
        column(
          { gap: 0, align: 'left' },
          { skillName: name('', { w: 360, size: 24 }), skillDescLb: text('', { w: 360, lines: 2, size: 21 }) },
        ),
        { attrLb: hint('', { w: 200, lines: 4, size: 21, leading: 0 }) },
      ]),
      { raise: use(RaiseUI) },
    ],
    [
      line(
        { gap: 8 },
        {
          btnCatal: button('技能图鉴', 'common_json.btn_15'),
          btnCombine: button('星石合成', 'common_json.btn_15'),
          btnChange: button('星石转换', 'common_json.btn_15'),
        },
      ),
    ],
  ),
)

export const GemInfoViewUI = layout(
  tip({ w: 600 }, [
    exhibit(520, { item: use(ItemCellUI) }, { nameLb: name(), attrLb: text('', { lines: 2 }) }),
    { wearerLb: hint('', { w: 500, align: 'center' }) },
    line({ gap: 24 }, { btnDown: button('卸 下', 'common_json.btn_Small4'), btnChange: button('更 换', 'common_json.btn_Small4') }),
  ]),
)

/** What skills are for, by the last digit of `skillT`; first all of them. */
const AIMS = ['全部', '攻击', '防御', '辅助']
type SkillRow = NonNullable<ReturnType<typeof getStoneS>>
const skillAt = ({ skillId }: SkillRow, star: number) => (skillId[star - 1] ?? skillId.at(-1))?.id ?? 0
/** The two kinds of stones that make it, and what it is for. */
const materials = ({ type, skillT }: SkillRow) =>
  `${type.map((kind) => DB.ins.gemDB.getStoneName(kind)).join(' + ')}　${AIMS[Number(skillT.at(-1))]}类`

/** A skill at its best. */
export const gemSkillCatalCellUI = layout(
  604,
  row({ skin: 'common_json.row', gap: 14 }, [
    { skillIcon: icon(82) },
    column({ gap: 2, align: 'left' }, [
      row(
        { w: 470, h: 36, gap: 8, align: 'left' },
        { skillName: name('', { w: 200, size: 24, align: 'left' }), starBox: box({ w: 120, h: 24 }, []) },
      ),
      { descLb: text('', { w: 470, h: 32, size: 22 }), matLb: hint('', { w: 470, h: 30, size: 21 }) },
    ]),
  ]),
)
const GemCatalogueItem = cell(gemSkillCatalCellUI, (ui, { row, tap }: { row: SkillRow; tap: () => void }) => {
  const star = row.skillId.length
  const skill = skillAt(row, star)
  ui.skillIcon.skin = pictureOf(skill)
  ui.skillName.text = getSkillNew(skill)?.name ?? ''
  ui.descLb.text = getSkillNew(skill)?.des ?? ''
  ui.matLb.text = materials(row)
  drawStars(ui.starBox, star)
  ui.setClickHandler(tap)
})

/** What it does with so many stars. */
export const gemSkillDescCellUI = layout(
  604,
  row(
    { skin: 'common_json.row', gap: 14 },
    {
      starBox: box({ w: 110, h: 24 }, []),
      descLb: text('', { w: 390, h: 56, lines: 2, size: 22, verticalAlign: 'middle' }),
      askedImg: image('common_json.gou', { w: 34, h: 34 }),
    },
  ),
)
const GemSkillDetailCell = cell(gemSkillDescCellUI, (ui, { id, star, isAsked }: { id: number; star: number; isAsked: boolean }) => {
  drawStars(ui.starBox, star)
  ui.descLb.text = getSkillNew(id)?.des ?? ''
  ui.askedImg.visible = isAsked
})
export const gemSkillViewUI = layout(
  sheet({ title: '星石技能' }, [
    exhibit(610, { skillIcon: icon(92, { y: 6 }), starBox: box({ y: 108, w: 120, h: 24 }, []) }, { skillName: name(), matLb: hint() }),
    { list: list(GemSkillDetailCell, { w: 620, h: 500, gap: 6 }) },
    hint('宝石星级由组成宝石的最低星级宝石决定'),
  ]),
)
export const drawSkill = (ui: InstanceType<typeof gemSkillViewUI>, row: SkillRow, star: number) => {
  const skill = skillAt(row, star)
  ui.skillIcon.skin = pictureOf(skill)
  drawStars(ui.starBox, star)
  ui.skillName.text = getSkillNew(skill)?.name ?? ''
  ui.matLb.text = materials(row)
  ui.list.dataSource = row.skillId.map((one) => ({ ...one, isAsked: one.star === star }))
}
export const gemSkillCatalViewUI = layout(
  sheet({ title: '星石技能图鉴' }, [
    { kinds: tab(AIMS.join(), 'common_json.tab_12', { w: 620 }) },
    { list: list(GemCatalogueItem, { w: 620, h: 680, gap: 6 }) },
  ]),
)
