/*
 * Builds the windows around a match and the cells that fill their lists. A layout is a tree of
 * parts: those under a key, such as placeList, are the ones code reaches by that name on the ui,
 * and the rest are fixed decoration. A cell joins a layout with a function that writes one record
 * into it, and a list makes such cells from its dataSource. Cells nest this way: a Team's record
 * fills a row, whose own lists then take its places and artifacts.
 */
import { drawHero } from '#cells/cards'
import { ItemJBN2 } from '#cells/item-cell'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { DuelItem, RoundItem } from '#features/pvp/hub/rows.layout'
import { blankHint, dusk, foot, sheet, strip } from '#framework/layout/frames'
import {
  box,
  button,
  cell,
  column,
  count,
  hint,
  icon,
  image,
  layout,
  line,
  list,
  name,
  number,
  price,
  tab,
  text,
  title,
  use,
  whole,
} from '#layout'
import type { Item } from '#state/items'
import '#battle/formation/formation.pictures'
import '#cells/cells.pictures'
import '#features/pvp/hub/hub.pictures'
import './teams-ladder.pictures'

/** A hero as small as he can be read. */
const HeroUI = layout(92, 94, [
  { qualityImg: image('common_json.quality0', { w: 86, h: 86 }), cardIcon: icon(72) },
  { maskImg: image('common_json.bagbg', { bottom: 8, w: 80 }), starBox: box({ x: 12, bottom: 6, w: 100, h: 20, scale: 0.7 }, []) },
  { campIcon: image('common_json.smallcamp_1', { x: 2, y: 0, w: 28, h: 28 }) },
  { descLabel: count('', { right: 4, y: 0, w: 64, size: 21, align: 'right' }) },
])
/** A cell of a lineup. */
export interface Place {
  /** -1: no place of this formation; 0: open and empty. */
  refId: number
  /**
   * Level and star are read only for a refId above 0, so empty and closed cells can leave them
   * out.
   */
  level?: number
  star?: number
}
/**
 * Three pictures share this cell and the sign of refId picks exactly one: 0 shows the open slot,
 * -1 the small faded mark, and anything above 0 the hero.
 */
export const TopBattlePlaceItem = cell(
  layout(92, 94, [
    { openImg: image('common_json.slot', { w: 82, h: 82 }), closedImg: image('common_json.common_bottom', { w: 40, h: 40, alpha: 0.5 }) },
    { hero: use(HeroUI) },
  ]),
  (ui, { refId, level, star }: Place) => {
    ui.openImg.visible = refId === 0
    ui.closedImg.visible = refId < 0
    ui.hero.visible = refId > 0
    // Skipped without a hero, as 0 and -1 are no tids to draw. The hero part then keeps its last
    // content, but it is hidden.
    if (refId > 0) drawHero(ui.hero, { tid: refId, level, stars: star })
  },
)
/**
 * An empty slot is a record with an empty icon, not a missing record. The level comes as finished
 * text.
 */
export interface Artifact {
  icon: string
  quality: number
  level: string
}
export const TopBattleArtifactItem = cell(
  layout(82, 82, [
    { quaImg: image('common_json.slot', { w: 78, h: 78 }), artImg: icon(64) },
    { levelLb: count('', { right: 6, bottom: 2, w: 68, align: 'right', size: 21 }) },
  ]),
  (ui, { icon, quality, level }: Artifact) => {
    // The icon decides, not the quality: without one the plain slot shows whatever quality says.
    // With an icon, quality 4 gives common_json.quality4. Both cases set the skin, so a cell
    // filled anew loses its old frame.
    ui.quaImg.skin = icon ? `common_json.quality${quality}` : 'common_json.slot'
    ui.artImg.skin = icon
    ui.levelLb.text = level
  },
)

/**
 * Height of the banner with both figures. Its backdrop starts at -90 and is CLASH + 90 = 390 high,
 * so it ends at 300, level with the banner. What lies below has fixed positions that don't follow
 * this number: the tabs at 306, the opponent's box from 350 to 718 and the player's from 726 to
 * 1126. A higher banner means moving those too. In the opponent's box, roleBox and queBox have the
 * same size and take turns; in the player's, team2 and team3 lie over the column with power and
 * artifacts and therefore start hidden.
 */
const CLASH = 300
/** Both sides of a match, fight by fight: the others' team above, one's own below it. */
export const TopBattleClashWinUI = layout([
  whole([
    image('common/bg/backdrop.jpg', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }),
    box({ y: 0, w: 720, h: CLASH, touch: 'none' }, [
      image('arena_json.clash', { x: -120, y: -90, h: CLASH + 90 }),
      { roleImg: image('', { x: 6, y: 6, w: 300, h: CLASH - 8 }), roleImg1: image('', { right: 6, y: 6, w: 300, h: CLASH - 8 }) },
      image('arena_json.duel', { y: 90, w: 120, h: 120 }),
      strip({ x: 0, right: 0, bottom: 0, h: 78 }, [
        { iconImg: icon(70, { x: 8 }), iconImg1: icon(70, { right: 8 }) },
        {
          roleName: name('', { x: 82, y: 6, w: 260, align: 'left', size: 25 }),
          roleName1: name('', { right: 82, y: 6, w: 260, align: 'right', size: 25 }),
        },
        {
          serverName: hint('', { x: 82, y: 42, w: 260, align: 'left', size: 21 }),
          serverName1: hint('', { right: 82, y: 42, w: 260, align: 'right', size: 21 }),
        },
      ]),
    ]),
  ]),
  { des: text('', { y: 214, w: 600, size: 23, align: 'center', visible: false }) },
  { tabBtn: tab('第一场,第二场,第三场', 'common_json.tab_12', { y: 306, w: 500 }) },
  box({ x: 12, y: 350, w: 696, h: 368, skin: 'rank_json.rank_step1' }, [
    {
      roleBox: box({ w: 660, h: 300 }, [
        { placeList1: list(TopBattlePlaceItem, { x: 4, y: 6, w: 290, h: 288, gap: 3 }) },
        column({ x: 320, y: 6, w: 330, h: 288, gap: 14 }, [
          { powerTxt1: number('common_json.numberline_power', '', { w: 320, align: 'center' }) },
          line({ gap: 10 }, [{ matImg1: image('', { w: 64, h: 64 }) }, { matTxt1: name('', { size: 25 }) }]),
          { artList1: list(TopBattleArtifactItem, { w: 270, h: 82, gap: 6, across: true }) },
        ]),
      ]),
    },
    {
      queBox: box({ w: 660, h: 300, visible: false }, [
        image('arena_json.unknown', { y: 30, w: 130, h: 130 }),
        { btnCheck: button('窥探阵容', 'common_json.btn_Normal4', { y: 186, w: 230 }) },
      ]),
    },
  ]),
  box({ x: 12, y: 726, w: 696, h: 400, skin: 'rank_json.rank_step2' }, [
    { placeList: list(TopBattlePlaceItem, { x: 4, y: 6, w: 290, h: 288, gap: 3 }) },
    {
      team1: button('', 'common_json.btn_15', { x: 320, y: 0, w: 270 }),
      teamTxt1: count('第1队（当前）', { x: 320, y: 0, w: 270, h: 58, align: 'center' }),
      btnSwitch: button('', 'common_json.btn_common_arrow2', { x: 598, y: 4 }),
    },
    column({ x: 320, y: 72, w: 330, h: 222, gap: 6 }, [
      { powerTxt: number('common_json.numberline_power', '', { w: 320, align: 'center' }) },
      line({ gap: 10 }, [{ matImg: image('', { w: 64, h: 64 }) }, { matTxt: name('', { size: 25 }) }]),
      { artList: list(TopBattleArtifactItem, { w: 270, h: 82, gap: 6, across: true }) },
    ]),
    {
      team2: button('', 'common_json.btn_16', { x: 320, y: 64, w: 270, visible: false }),
      teamTxt2: count('', { x: 320, y: 64, w: 270, h: 58, align: 'center' }),
    },
    {
      team3: button('', 'common_json.btn_16', { x: 320, y: 128, w: 270, visible: false }),
      teamTxt3: count('', { x: 320, y: 128, w: 270, h: 58, align: 'center' }),
    },
  ]),
  whole(
    foot([
      line({ w: 600, gap: 14 }, [
        {
          adjustBtn: button('调整阵容', 'common_json.btn_15', { w: 166 }),
          oneBtn: button('一键上阵', 'common_json.btn_Small4', { w: 166 }),
        },
        { challengeBtn: button('开 战', 'common_json.btn_9', { w: 210 }) },
      ]),
    ]),
  ),
])

/** One of the three teams that wait for an attack. */
export interface Team {
  label: string
  /**
   * Already formatted, as the cell writes it out unchanged.
   */
  power: string
  formation: string
  /**
   * The bare picture name: the cell adds the folder and the ending, so a full path here would be
   * doubled.
   */
  icon: string
  /**
   * In order of cells, closed ones included as -1, or the heroes after them would move up.
   */
  places: Place[]
  artifacts: Artifact[]
  /** What its button does: edit it, or change its place. */
  mode: 'edit' | 'pick' | 'place' | 'none'
  /**
   * One handler serves whichever button shows; its owner has to know what the tap means in the
   * present mode.
   */
  tap: () => void
}
/**
 * The place list has room for three by three cells: 3 * 92 + 2 * 3 = 282 of its 290 in width, and
 * 3 * 94 + 2 * 3 = 288, exactly its height. The three artifacts need 3 * 82 + 2 * 6 = 258 of 270.
 * The three buttons lie on the same spot, so no more than one may show.
 */
export const TopBattleArrayingItemUI = layout(628, 300, [
  image('common_json.row', { x: 0, y: 0, w: 628, h: 300 }),
  { placeList: list(TopBattlePlaceItem, { x: 10, y: 6, w: 290, h: 288, gap: 3 }) },
  {
    teamTxt: name('', { x: 320, y: 12, w: 110, align: 'left' }),
    powerLab: text('', { right: 14, y: 14, w: 190, size: 24, align: 'right' }),
  },
  { matImg: image('', { x: 324, y: 56, w: 60, h: 60 }), matTxt: name('', { x: 394, y: 70, w: 210, align: 'left', size: 24 }) },
  { artList: list(TopBattleArtifactItem, { x: 320, y: 124, w: 270, h: 82, gap: 6, across: true }) },
  {
    btnEmbattle: button('布 阵', 'common_json.btn_15', { x: 380, y: 222 }),
    btnSwitch: button('调 换', 'common_json.btn_Normal4', { x: 380, y: 222, visible: false }),
    btnAck: button('换到这里', 'common_json.btn_Small4', { x: 380, y: 222, w: 170, visible: false }),
  },
])
/**
 * Writes every field on each fill, so nothing of an earlier team stays behind in the row.
 */
export const TopBattleArrayingItem = cell(TopBattleArrayingItemUI, (ui, team: Team) => {
  ui.teamTxt.text = team.label
  ui.powerLab.text = team.power
  ui.matImg.skin = `arraying/${team.icon}.png`
  ui.matTxt.text = team.formation
  ui.placeList.dataSource = team.places
  ui.artList.dataSource = team.artifacts
  // Pairs each mode with its button. 'none' is not in the table, so all three hide, which suits
  // the team that is being moved.
  for (const [mode, btn] of [
    ['edit', ui.btnEmbattle],
    ['pick', ui.btnSwitch],
    ['place', ui.btnAck],
  ] as const) {
    btn.visible = mode === team.mode
    // Set again with each fill, for hidden buttons too, so that the tap belongs to the team now in
    // this row.
    btn.setClickHandler(team.tap)
  }
})
/**
 * The list shows three rows without scrolling: 3 * 300 + 2 * 8 = 916. A change of the row's height
 * has to be made here as well.
 */
export const TopBattleArrayingWinUI = layout(
  sheet({ title: '防守布阵' }, [
    { list: list(TopBattleArrayingItem, { w: 628, h: 916, gap: 8 }) },
    { adjustBtn: button('调整顺序', 'common_json.btn_Normal4', { w: 230 }) },
  ]),
)

/** A new grade, or what a season has left of the old one. */
export const TopBattleDanChangeWinUI = layout([
  dusk(),
  { gloryBox: box({ x: 0, y: 200, w: 720, h: 700, touch: 'none' }, []) },
  { boxBone: box({ x: 360, y: 500, w: 0, h: 0, touch: 'none' }, []) },
  title('段位变化', { y: 250, w: 600, h: 100, size: 76 }),
  { lastIcon: icon(180, { x: 70, y: 430 }), lastTxt: name('', { x: 30, y: 618, w: 260 }) },
  { arrowImg: image('arena_json.up', { y: 490, w: 70, h: 70 }) },
  { nowIcon: icon(270, { x: 404, y: 366 }), nowTxt: title('', { x: 390, y: 640, w: 300, h: 54, size: 44 }) },
  {
    box: box({ y: 720, w: 660, h: 190, skin: 'common/bg/itembg.png' }, [
      text('获得奖励', { y: 0 }),
      { list: list(ItemJBN2, { y: 44, w: 590, gap: 8, across: true }) },
    ]),
  },
  blankHint(940),
])
export interface Grade {
  /**
   * The complete skin, used as it stands, unlike the icon of a Team.
   */
  icon: string
  name: string
  /**
   * Text that the cell puts behind its own label, so it should hold only the score or span.
   */
  need: string
  /**
   * Drives three things together: the gray of the icon, the state's wording and its colour.
   */
  isReached: boolean
  items: Item[]
}
/**
 * The score line ends at 130 + 210 = 340, just where the item list begins, so a wider text would
 * run under the items. The list itself ends at 620 of 628.
 */
export const TopBattleDanDetailItem = cell(
  layout(628, 130, [
    image('common_json.row', { x: 0, y: 0, w: 628, h: 130 }),
    { iconImg: icon(110, { x: 10 }) },
    {
      iconName: name('', { x: 130, y: 14, w: 190, align: 'left', size: 25 }),
      needTxt: hint('', { x: 130, y: 50, w: 210, align: 'left', size: 22 }),
    },
    { stateTxt: text('', { x: 130, y: 84, w: 190, size: 23, align: 'left' }) },
    { list: list(ItemJBN2, { x: 340, w: 280, gap: 4, across: true, align: 'left' }) },
  ]),
  (ui, { icon, name, need, isReached, items }: Grade) => {
    ui.iconImg.skin = icon
    // Assigned in both cases, as is the colour below, because a cell that showed an unreached
    // grade may get a reached one next.
    ui.iconImg.gray = !isReached
    ui.iconName.text = name
    ui.needTxt.text = `需要积分：${need}`
    ui.stateTxt.text = isReached ? '已达成' : '未达成'
    ui.stateTxt.color = isReached ? '#4c8b72' : '#634537'
    ui.list.dataSource = items
  },
)
/**
 * maxTip lies inside the area of the inner box with the progress bar, so the two have to take
 * turns, and the tip starts hidden. rateMask begins at the same corner as rateImg but with no
 * size; the layout alone sets no progress.
 */
export const TopBattleDanDetailWinUI = layout(
  sheet({ title: '段位详情', gap: 10 }, [
    box({ w: 628, h: 200, skin: 'common/bg/itembg.png' }, [
      { nowBox: box({ x: 0, w: 160, h: 160 }, { nowIcon: icon(160) }) },
      { scoreTxt: price('', { x: 180, y: 10, w: 220, size: 30, align: 'center' }) },
      {
        box: box({ x: 180, y: 50, w: 392, h: 110 }, [
          { rateTip: text('', { x: 0, y: 0, w: 260, size: 22, isHtml: true, align: 'center' }) },
          image('common_json.rateBg', { x: 12, y: 42, w: 219 }),
          { rateImg: image('common_json.rate', { x: 15, y: 45, w: 213 }), rateMask: box({ x: 15, y: 45, w: 0, h: 0 }, []) },
          { rateNum: hint('', { x: 12, y: 68, w: 219, align: 'center', size: 21 }), nextIcon: icon(110, { right: 0 }) },
        ]),
      },
      { maxTip: text('已达到最高段位', { x: 200, y: 80, w: 300, visible: false, align: 'left' }) },
    ]),
    { list: list(TopBattleDanDetailItem, { w: 628, h: 690, gap: 6 }) },
  ]),
)

/**
 * Here a size, not a list of teams: it equals the box around the records, so the list fills that
 * box completely.
 */
const ALL = { w: 628, h: 880, gap: 10 }
/**
 * The list and the notice for an empty list share one box. The notice starts hidden and has to be
 * switched on when there is nothing to list.
 */
export const TopBattleRecordWinUI = layout(
  sheet({ title: '挑战记录' }, [
    box({ w: 628, h: 880 }, [{ list: list(DuelItem, ALL) }, { nullBox: use(ShowNoneViewUI, { visible: false }) }]),
  ]),
)
/**
 * Takes the same RoundItem rows as the results window below, at the same size of 628 by 500, so a
 * change to that row shows in both.
 */
export const TopBattlePlayBackWinUI = layout(sheet({ title: '战斗回放' }, [{ list: list(RoundItem, { w: 628, h: 500, gap: 10 }) }]))
/** How a match has ended, fight by fight. */
export const TopBattleResultsWinUI = layout([
  dusk(),
  { bg: image('', { w: 10, h: 10, visible: false }), flagImg: image('', { w: 10, h: 10, visible: false }) },
  { gloryBox: box({ x: 0, y: 60, w: 720, h: 500, touch: 'none' }, []) },
  image('arena_json.clash', { x: -120, y: 150, h: 230 }),
  { heloWin: image('topBattle_json.img_fen2', { x: 190, y: 200 }), roleWin: image('topBattle_json.img_fen1', { x: 440, y: 200 }) },
  { titleTxt: title('', { y: 50, w: 500, h: 96, size: 80 }) },
  box({ y: 394, w: 680, h: 150, skin: 'common/bg/itembg.png' }, [
    { imgMvp: image('', { x: 0, w: 112, h: 112 }) },
    hint('最佳武将', { x: 136, y: 2, w: 200, align: 'left' }),
    {
      txtMvpName: name('', { x: 136, y: 34, w: 230, align: 'left' }),
      txtMvpDamage: text('', { x: 136, y: 74, w: 280, size: 23, align: 'left' }),
    },
    line({ right: 0, w: 210, h: 60, gap: 8 }, ['积分', { scoreTxt: price('', { size: 40 }) }]),
  ]),
  box({ y: 554, w: 680, h: 540, skin: 'common/bg/common_bg23.png' }, { list: list(RoundItem, { w: 628, h: 500, gap: 8 }) }),
  blankHint(1106),
])
