/*
 * Lays out the crystal's main view and its three windows, and draws the heroes in them. A level
 * that differs from the hero's own is taken as lent and coloured, on small and large cards alike.
 * `PlaceCell` turns one `Place` into what its slot shows: a hero, a lock, a rest that counts down
 * or a plus.
 */
import { air } from '#cells/air.layout'
import { drawHero, drawLargeCard } from '#cells/cards'
import { film } from '#cells/films'
import { NewRoleBagCellUI, NewRoleBagCommonCellUI } from '#cells/hero-card.layout'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { scenery, sheet } from '#framework/layout/frames'
import type { Box } from '#kit'
import { box, button, cell, column, count, hint, image, layout, line, list, redDot, row, text, title, use } from '#layout'
import { countdown } from '#play'
import { getFighter } from '#play/players'
import type { FighterInfo } from '#state/hero'
import { HeroPickCell } from '#windows/hero-pick.layout'
import './resonance.pictures'

/** His level is green where it is lent to him. */
const LENT = '#8be0b0'
/**
 * The level may be left out or undefined; then his own is used and nothing counts as lent. A hero
 * of level 40 shown with 85 gets the green 85. The colour is written on every draw, since a cell
 * may have shown another hero before.
 */
export const drawMan = (ui: InstanceType<typeof NewRoleBagCellUI>, { vo, tab }: FighterInfo, level = vo.level) => {
  drawHero(ui, { tid: tab.id, stars: vo.stars, level, skin: vo.wearSkin })
  ui.txtName.text = getFighter(tab.id)?.name ?? ''
  ui.descLabel.color = level === vo.level ? '' : LENT
}

/** The same on a large card: whom the crystal raises stands in its light. */
export const drawRaised = (
  ui: InstanceType<typeof NewRoleBagCommonCellUI>,
  light: Box,
  { vo, tab }: FighterInfo,
  level: number | undefined = vo.level,
) => {
  // Worked out once, so that the colour of the level and the light behind the card agree.
  const isLent = level !== vo.level
  drawLargeCard(ui, { tid: tab.id, stars: vo.stars, level, skin: vo.wearSkin })
  ui.txtLvl.color = isLent ? LENT : ''
  film(light, 'lent', isLent ? 'UI1072_2' : '', { scale: 0.76 })
}

/**
 * Passes no level, so those who lend are shown with their own.
 */
const ResonanceItem = cell(layout(128, 144, { item: use(NewRoleBagCellUI, { y: 0, scale: 0.98 }) }), (ui, hero: FighterInfo) =>
  drawMan(ui.item, hero),
)

/** A place in the crystal. */
export interface Place {
  /**
   * Without a hero the place is drawn as empty, and the fields below tell whether it is closed,
   * resting or free.
   */
  hero?: FighterInfo
  /** What is lent to him. */
  level?: number
  /** Until then it rests. */
  end?: number
  /** Why it is still closed. */
  lock?: string
  red?: boolean
  /** Under this name the guide finds it. */
  guide?: string
  tap: () => void
}
export const ResonanceCellUI = layout(146, 156, [
  { emptyBox: box({ y: 6, w: 116, h: 116 }, { itemImg: image('common_json.slot', { w: 116, h: 116 }) }) },
  { lockImg: image('common_json.lock', { y: 32, w: 60, h: 60 }), addImg: image('common_json.plus', { y: 36 }) },
  { tipTxt: count('', { y: 18, w: 112, lines: 1, align: 'center' }), timeTxt: count('', { y: 62, w: 112, align: 'center' }) },
  { noteTxt: hint('', { bottom: 0, w: 146, align: 'center' }) },
  { roleBox: use(NewRoleBagCellUI, { y: 6, touch: 'none' }), redImg: redDot({ right: 14, y: 4 }) },
])
/**
 * Everything is set on each draw, also what is hidden, so a reused cell keeps nothing of its last
 * place. The defaults let a plain free place be given with no more than its `tap`.
 */
const PlaceCell = cell(ResonanceCellUI, (ui, { hero, level, end = 0, lock = '', red, guide = '', tap }: Place) => {
  ui.guide = guide
  ui.roleBox.visible = !!hero
  ui.emptyBox.visible = !hero
  if (hero) drawMan(ui.roleBox, hero, level)
  ui.lockImg.visible = !!lock
  // The plus invites a tap, so it needs a place with no hero, no lock and no rest. A place with an
  // `end` shows the words for cooling down and the countdown instead.
  ui.addImg.visible = !hero && !lock && !end
  ui.tipTxt.text = end ? '冷却中' : ''
  countdown(ui.timeTxt, end)
  ui.noteTxt.text = lock
  ui.redImg.visible = !!red
  // The tap is set for closed and resting places too; what it does there is up to whoever builds
  // the `Place`.
  ui.setClickHandler(tap)
})
/**
 * The lenders run across the lower part of the scenery, while the places have the paper below to
 * themselves.
 */
export const ResonanceMainViewUI = layout(
  scenery(
    { ground: 'crystal/bg/crystal_bg.jpg', paper: 404 },
    [
      title('共鸣水晶', { x: 28, y: 12, w: 400, h: 62, size: 46, align: 'left' }),
      image('crystal_json.crystal', { y: 100 }),
      image('crystal_json.rock', { y: 286 }),
      air('spark', { y: 80 }),
      column({ bottom: 14, w: 706, gap: 4, skin: 'common/bg/itembg.png' }, [
        { lenders: list(ResonanceItem, { w: 646, h: 144, gap: 1, across: true }) },
        { lentLb: hint('', { w: 620, align: 'center' }) },
      ]),
    ],
    [text('共鸣槽位', { y: 16 }), { places: list(PlaceCell, { y: 56, w: 646, h: 332, gap: 8, showHint: true }) }],
  ),
)

/**
 * The list and the notice for an empty one lie in the same box, so only one of them should be
 * visible at a time.
 */
export const ResonanceSelectWinUI = layout(
  sheet({ title: '请选择共鸣武将' }, [
    hint('点击头像选择武将'),
    { campBox: box({ w: 620, h: 66, touch: 'through' }, []) },
    box({ w: 620, h: 560 }, { roleList: list(HeroPickCell, { w: 620, h: 560, gap: 12 }), noneBox: use(ShowNoneViewUI) }),
    { selectBtn: button('选 择', 'common_json.btn_9', { guide: '共鸣水晶点击选择' }) },
  ]),
)

/** His level before and after. */
const change = (words: string) =>
  row({ w: 540, gap: 30 }, [
    box({ w: 178, h: 262 }, { box1: use(NewRoleBagCommonCellUI), light1: box({ w: 0, h: 0, touch: 'none' }, []) }),
    column({ gap: 4 }, [hint(words), image('common_json.btn_common_arrow2')]),
    box({ w: 178, h: 262 }, { box2: use(NewRoleBagCommonCellUI), light2: box({ w: 0, h: 0, touch: 'none' }, []) }),
  ])
/**
 * `change` supplies the cards `box1` and `box2` with their lights, before and after. The success
 * window is built with it as well, so both windows have the same names to draw into. The lights
 * have no size and take no touch, so they neither move the cards nor catch taps.
 */
export const ResonanceDownWinUI = layout(
  sheet({ title: '卸下武将' }, [
    change('还原至'),
    text('离开训练营等级将被还原'),
    hint('24小时后，槽位可以重新添加武将'),
    line({ w: 560, h: 78, gap: 40 }, { backBtn: button('取 消', 'common_json.btn_10'), OKBtn: button('确 定') }),
  ]),
)
export const ResonanceTipWinUI = layout(sheet({ title: '共鸣成功' }, [change('提升至'), text('武将已提升至共鸣法阵中的最低等级')]))
