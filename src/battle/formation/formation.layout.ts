/*
 * Lays out the formation editor: nine slanted places above, a board of heroes to choose from
 * below, and a row of buttons at the foot. The layouts only fix positions and names; the two
 * `cell` renderers also fill their tiles from an `Offer` or a `Condition`. The places are a layout
 * of their own, so that other screens can use the same grid.
 */
import '#battle/screen/battle.pictures'
import { drawHero } from '#cells/cards'
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { foot, heading, ink } from '#framework/layout/frames'
import { box, button, cell, count, icon, image, layout, line, list, series, tab, text, use, whole } from '#layout'
import { countdown } from '#play/countdown'
import type { Hero } from '#play/heroes'
import { DB } from '#state/db'
import { CampFighterNumBoxUI } from './side-panels.layout'
import '#battle/scene/scene.pictures'
import './formation.pictures'

/** A place in the formation. The figure stands on the middle of its mark. */
export const FOOT = { x: 88, y: 66 }
/**
 * The mark is 150 × 66, so at (13, 33) its middle falls on FOOT: 13 + 75 = 88 and 33 + 33 = 66.
 * Whoever moves one has to move the other. The plate hangs above the cell's own bounds, at y −114,
 * to clear the figure.
 */
export const ArrayingSmallCellUI = layout(176, 132, {
  imgPlus: image('arraying_json.spot', { x: 13, y: 33 }),
  imgLock: image('common_json.lock', { x: 66, y: 44, scale: 0.58, visible: false }),
  figureBox: box({ ...FOOT, w: 1, h: 1, touch: 'none' }, []),
  plateBox: box({ x: 14, y: -114, w: 148, h: 44, touch: 'none', visible: false }, [
    image('battleNew_json.battleNew_entityheadNameBg', { x: 0, y: 0, w: 148, h: 32 }),
    line({ x: 0, y: 0, w: 148, h: 32, gap: 4 }, { campImg: icon(28), nameLb: count('', { size: 22 }) }),
    {
      hpBox: box({ x: 24, y: 32, w: 100, h: 12 }, [
        image('battleNew_json.battleNew_proBg', { x: 0, y: 0, w: 100, h: 12 }),
        { hpBar: image('battleNew_json.battleNew_proBar', { x: 3, y: 3, w: 94, h: 6 }) },
      ]),
    },
  ]),
})
const CELLS = [0, 1, 2, 3, 4, 5, 6, 7, 8] as const
/** Figures reach so far above the cells that they stand on. */
const HEADROOM = 60
/** The same places as in the fight. */
const cellAt = (i: number) => {
  const [line, column] = [Math.floor(i / 3), i % 3]
  // A column further goes right and up, a line further right and down. Cell 5 lands at x 262 + 54
  // = 316 and y 112 − 52 + 105 = 165. The 52 makes up for the rise of two columns, so the highest
  // place, cell 2, starts exactly at HEADROOM. With its own size, cell 8 reaches x 546 of 568 and
  // cell 6 reaches y 454 of 470; wider steps need a larger box.
  return { x: 131 * column + 54 * line, y: HEADROOM + 52 - 26 * column + 105 * line }
}

/** The places of a formation, for every screen on which one is arranged. */
export const CommonFormationViewUI = layout(568, 470, {
  cellBox: box(
    { w: 568, h: 470, touch: 'none' },
    series('cell', CELLS, (i) => use(ArrayingSmallCellUI, { ...cellAt(i), touch: 'none' })),
  ),
})

/**
 * One tile of the board. What is left out gets a default in ArrayingCell: not busy, no mark, no
 * guide, and a tap that does nothing.
 */
export interface Offer {
  info: Hero
  /** 1: in another team, 2: in this one. */
  state: number
  /** On guard below 0; above it he rests until that server second. */
  busy?: number
  /** A tap can end his rest. */
  canWake?: boolean
  /** Whose he is, where several players' heroes stand together. */
  mark?: string
  guide?: string
  tap?: () => void
}
/** A hero who may be chosen. */
export const ArrayingCellUI = layout(130, 144, {
  cell: use(NewRoleBagCellUI, { touch: 'none' }),
  imgCareer: image('', { x: 6, y: 34, w: 26, h: 26 }),
  addBox: box({ x: 60, y: 36, w: 56, h: 32, skin: 'common_json.leftbiao', visible: false }, { addLb: count('加成', { size: 18 }) }),
  imgTeam: image('arraying_json.arraying_team1', { x: 76, y: 56 }),
  imgMark: icon(36, { x: 84, y: 40 }),
  imgDead: image('arraying_json.arraying_dead', { x: 33, y: 26 }),
  defImg: image('arraying_json.img_def', { x: 43, y: 36 }),
  restImg: image('arraying_json.img_rest', { x: 32, y: 36 }),
  wakeImg: image('arraying_json.img_addSpeed', { x: 74, y: 36 }),
  mineTime: count('', { x: 4, y: 82, w: 122, h: 28, size: 22 }),
})
/**
 * Sets each part on every call, also to its empty value, so a tile that is drawn again for another
 * hero keeps nothing of the one before. The new click handler reads `tap` from the current offer.
 * Any `state` but 1 and 2 leaves the tile plain.
 */
export const ArrayingCell = cell(ArrayingCellUI, (ui, { info, state, busy = 0, canWake = false, mark, guide = '', tap }: Offer) => {
  const { tid, stars, level, wearSkin, resonance, resonanceLevel } = info.vo
  drawHero(ui.cell, { tid, stars, level, resonance, resonanceLevel, skin: wearSkin, selected: state === 2 })
  ui.cell.txtName.text = info.fighterName
  // A fight type of 0 clears the icon instead of asking for a picture `kind_0`.
  ui.imgCareer.skin = info.tab.fightType ? `common_json.kind_${info.tab.fightType}` : ''
  ui.addBox.visible = DB.ins.arrayingDB.checkAddFlag(tid)
  ui.imgTeam.visible = state === 1
  ui.imgMark.skin = mark ?? ''
  ui.imgDead.visible = DB.ins.arrayingDB.isIsDead(info)
  // The sign of `busy` chooses the stamp: −1 shows the guard, 0 neither, 86399 the rest, with the
  // wake stamp beside it only if `canWake` is set.
  ui.defImg.visible = busy < 0
  ui.restImg.visible = busy > 0
  ui.wakeImg.visible = busy > 0 && canWake
  // Takes the server second at which the rest ends, not the time left.
  countdown(ui.mineTime, busy)
  ui.guide = guide
  ui.setClickHandler(() => tap?.())
})

export interface Condition {
  text: string
  /** Left out: a limit, or nothing that the team alone could meet. */
  isMet?: boolean
}
export const ArrayingConditionCellUI = layout(246, { txtContent: text('', { lines: 2, size: 21 }) })
export const ArrayingConditionCell = cell(ArrayingConditionCellUI, (ui, { text, isMet }: Condition) => {
  ui.txtContent.text = `· ${text}`
  // False and left out look alike: only a condition that is met turns green.
  ui.txtContent.color = isMet ? '#3f8468' : ''
  // Measured after the text is set, since the height follows from how many lines it takes;
  // measured earlier it would be that of the former text.
  ui.height = ui.txtContent.height = ui.txtContent.textHeight + 10 // three short ones shall be seen at once
})

/**
 * As large as the pictures in it. The two slots in `ground` start at x 14 and 118, which leaves 12
 * between them.
 */
const slot = (x: number, y: number) => ({ x, y, w: 92, h: 92, touch: 'self' }) as const
/** The heroes to choose from. */
const BOARD = { x: 0, right: 0, y: 654, bottom: 120 }
/** In the middle, however wide the screen is. */
const ground = box({ y: 0, w: 720, h: BOARD.y }, [
  {
    formation: use(CommonFormationViewUI, { x: 152, y: 218, touch: 'none' }),
    imgArraying: icon(92, { x: 26, y: 158, touch: 'self' }),
    txtCampName: count('', { x: 4, y: 250, w: 136, h: 30, size: 24 }),
    boxCampAttr: box({ x: 4, y: 284, w: 136, h: 136, touch: 'self' }, { campAttrNumBox: use(CampFighterNumBoxUI, { touch: 'none' }) }),
    btnArtifact: box(slot(14, 426), { imgArtifactBg: image('arraying_json.arraying_btnArtifact'), imgArtifact: icon(78) }),
    beautyBox: box(slot(118, 426), { beautyAdd: image('arraying_json.beautyAdd'), beautyIcon: icon(84) }),
  },
  box({ x: 592, y: 88, w: 124, h: 66, touch: 'none' }, [
    image('battleNew_json.battleNew_entityheadNameBg', { w: 124, h: 66 }),
    count('战力', { y: 0, w: 120, size: 21 }),
    { powerLb: count('', { y: 30, w: 120, size: 24 }) },
  ]),
  {
    btnTeam: button('编队', 'common_json.btn_Small4', { x: 588, y: 160, scale: 0.92 }),
    addBtn: button('加成', 'common_json.btn_Small4', { x: 576, y: 236, visible: false }),
    btnOneKeyUse: button('应用', 'common_json.btn_Small4', { x: 576, y: 236, visible: false }),
  },
  {
    boxCondition: box(
      { x: 8, y: 524, w: 264, h: 128, skin: 'common_json.row', rim: 6, visible: false },
      { listCondition: list(ArrayingConditionCell, { w: 246, h: 116, gap: 0, type: 2 }) },
    ),
  },
])
/**
 * The board begins where `ground` ends, at 654. The formation's box reaches further, to 218 + 470
 * = 688, but its lowest mark, in cell 6, ends at 218 + 322 + 33 + 66 = 639 and stays clear of the
 * heroes. `btnOneKeyUp` and `btnOneKeyUp2` share one box, and so do `btnSave` and `btnOK`, so the
 * view has to show one of each pair at a time.
 */
export const ArrayingViewUI = layout(
  whole([
    { imgBg: image('arraying_bg/ground.jpg', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }) },
    ground,
    { titleLabel: heading() },
    {
      tab: tab('', 'common_json.tab_12', { x: 8, y: 82, w: 580 }),
      teamTab: tab('', 'common_json.tab_12', { x: 70, y: 92, w: 460 }),
    },
    box(BOARD, [
      { imgBg2: image('common/bg/baseWin_bg30.png', { touch: 'self' }) },
      ink({ bottom: 30 }),
      { siftBox: box({ y: 26, w: 648, h: 66 }, []) },
      { cellList: list(ArrayingCell, { x: 35, right: 35, y: 100, bottom: 34, gap: 0 }) },
    ]),
    foot(
      line({ gap: 16 }, [
        { btnOneKeyDown: button('一键下阵', 'common_json.btn_16') },
        box(
          { w: 150, h: 62 },
          {
            btnOneKeyUp: button('一键上阵', 'common_json.btn_17', { guide: '一键上阵' }),
            btnOneKeyUp2: button('一键上阵', 'common_json.btn_17'),
          },
        ),
        box({ w: 170, h: 62 }, { btnSave: button('保 存', 'common_json.btn_New4'), btnOK: button('挑 战', 'common_json.btn_New4') }),
      ]),
    ),
  ]),
)
