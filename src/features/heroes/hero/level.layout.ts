/*
 * Gives the level page its layout, and the head with level, kind and attributes that it shares
 * with other pages. `drawAbout` fills that head from a hero and keeps on the level box what it
 * drew last, to tell growth from a change of hero.
 */
import { CostItem2UI } from '#cells/costs.layout'
import { GrownCell, tagList } from '#cells/hero-stage.layout'
import { stamp } from '#cells/motion'
import { GeneralAttrUtils } from '#features/heroes/roster/attributes'
import { box, button, hint, image, layout, line, list, text, title, use } from '#layout'
import type { Hero } from '#play'
import { DB } from '#state'
import { PAGE } from './hero.layout'

/** Level, kind and attributes stand at the head of several pages. */
export const AboutUI = layout(720, 222, [
  {
    levelBox: line({ x: 34, y: 14, w: 220, h: 52, gap: 4, align: 'left' }, [
      { levelLabel: title('', { size: 38 }) },
      title('级', { size: 28 }),
    ]),
  },
  { descBox: tagList({ x: 258, y: 22, w: 370 }) },
  { btnInfo2: button('', 'share_json.share_help', { right: 30, y: 18 }) },
  image('common_json.line', { y: 66, w: 660 }),
  { attrList: list(GrownCell, { x: 28, y: 86, w: 672, h: 132, gap: 4 }) },
])

/** It belongs to no list. */
const HIDDEN = 65
export const drawAbout = ({ levelBox, levelLabel, descBox, attrList }: InstanceType<typeof AboutUI>, hero: Hero) => {
  const { breach, star } = DB.ins.newRoleDB.levelCaps(hero)
  const { pid, level, resonance, resonanceLevel = 0 } = hero.vo
  // Pid and level of the last drawing. The stamp needs the same pid and a higher level, so neither
  // the first drawing nor a turn to a stronger hero sets it off.
  const before = levelBox.tag as { pid: number; level: number } | undefined
  if (before?.pid === pid && level > before.level) stamp(levelBox, 200, 1.25)
  levelBox.tag = { pid, level }
  // The lower of the two limits counts: level 18 under limits of 20 and 60 reads 18/20. In
  // resonance no limit is shown, just the greater of his own level and the shared one.
  levelLabel.text = resonance ? String(Math.max(level, resonanceLevel)) : `${level}/${Math.min(breach, star)}`
  levelLabel.color = resonance ? '#8df0b7' : '' // as on his card
  descBox.dataSource = hero.tab.typeDesc ?? []
  const shown = GeneralAttrUtils.getGeneralAttrByInfo2(hero.attr).filter(({ id }) => id !== HIDDEN)
  // Rows are copied before the pid is added, so the objects from `getGeneralAttrByInfo2` stay
  // untouched.
  attrList.dataSource = shown.map((one) => ({ ...one, of: pid }))
}

/**
 * `nBox` holds all that belongs to raising, so the page can hide it in one go. `descLabl` lies
 * over the place of its red button and must stay empty while the box is shown.
 */
export const NewRoleLevelViewUI = layout(720, PAGE, [
  { about: use(AboutUI, { x: 0, y: 0 }) },
  {
    nBox: box(
      { x: 0, y: 0, touch: 'through' },
      {
        costBox: line(
          { y: 218, w: 680, h: 62, gap: 12 },
          {
            costList: use(CostItem2UI, { scale: 1.16 }),
            btnGo: button('链 接', 'common_json.btn_Small4'),
            oneKeyUpBtn: button('一键升级', 'common_json.btn_17', { visible: false }),
          },
        ),
        condLab: hint('', { y: 232, w: 480, h: 36 }),
        btnLevel: button('升 级', 'common_json.btn_9', { y: 282, w: 280 }),
      },
    ),
  },
  { descLabl: text('', { y: 300, w: 330, h: 40 }) },
  {
    takeBtn: button('卸下', 'common_json.btn_16', { x: 34, y: 290 }),
    wearBtn: button('穿戴', 'common_json.btn_16', { right: 34, y: 290 }),
  },
])
