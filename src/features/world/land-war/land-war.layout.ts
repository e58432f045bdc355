/*
 * Lays out the land war's screens: a city on the map, the map's layers, the main window around it
 * and the small map with its table of sides. The views fill them through the names given here,
 * while the cells for a way and for a side draw themselves from a record. Within a layout, what
 * comes later is drawn over what comes earlier. The map therefore keeps land, paths, cities, names
 * and heads in boxes of their own: whatever is added to one, however late, still lies under the
 * next.
 */
import { disc } from '#cells/disc.layout'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { FOOT, foot, nameplate, sheet, strip, tools } from '#framework/layout/frames'
import {
  box,
  button,
  cell,
  count,
  grid,
  hint,
  icon,
  image,
  layout,
  list,
  name,
  panel,
  price,
  series,
  stack,
  text,
  use,
  whole,
} from '#layout'
import './land-war.pictures'
import { SIZE } from './shore'

/**
 * Numbers the tents of a city, tent1 to tent3. They stand at x 0, 30 and 60, the middle one 4
 * lower, so that the row looks less stiff.
 */
const TENTS = [1, 2, 3] as const
/** A city on the map. What it pays hangs over its roofs, its name lies at its foot. */
export const LandWarCityUI = layout(190, 212, [
  { amongImg: image('landWar_json.among', { x: -15, y: 14, visible: false }) },
  { cityImg: image('landWar_json.city02', { x: 0, y: 4 }) },
  { campImg: image('landWar_json.camp0', { x: 142, y: 14 }) },
  {
    tents: box(
      { x: 6, y: 102, w: 110, h: 40, touch: 'none' },
      series('tent', TENTS, (_, i) => image('landWar_json.tent0', { x: i * 30, y: i % 2 ? 4 : 0 })),
    ),
  },
  {
    plateBox: box({ y: 136, w: 190, h: 50, touch: 'none' }, [
      image('landWar_json.plate', { x: 11, y: 9, w: 168, h: 42 }),
      { cityName: name('', { x: 16, y: 15, w: 158, h: 30, size: 23, align: 'center' }) },
    ]),
  },
  { cityTime: count('', { x: 0, y: 182, w: 190, h: 30, size: 20, align: 'center', visible: false }) },
  {
    sourceBox: box({ x: -36, y: -20, w: 130, h: 46, visible: false, touch: 'none' }, [
      { sourceImg: image('landWar_json.shopIcon', { x: 0, y: 0 }), souceItem: icon(40, { x: 4, y: 2 }) },
      { sourceTime: count('', { x: 46, y: 8, w: 150, h: 30, size: 21, align: 'left' }) },
    ]),
  },
  { warBox: box({ x: 65, y: 30, w: 60, h: 60, visible: false, touch: 'none' }, { imgWar: image('landWar_json.war', { x: 0, y: 0 }) }) },
  { attackImg: image('landWar_json.attack', { x: 63, y: -22, visible: false }) },
  { cityNum: count('', { x: 0, y: 60, w: 60, visible: false }) },
  { imgTouch: image('', { x: 12, y: 0, w: 166, h: 186, touch: 'self' }) },
])
/** Points at the city where the player stands. */
export const LandWarMyLocateUI = layout(70, 90, [
  { pinImg: image('landWar_json.pin', { x: 0, y: 0 }) },
  { head: use(HeadItemCell2UI, { x: 10, y: 10, scale: 0.46 }) },
])

/** What lies in the map's window, from the ground up. */
export const LandWarMapUI = layout(SIZE, SIZE, [
  ...[0, 1, 2, 3].map((piece) => image(`landWar/bg/map${piece}.jpg`, { x: (piece % 2) * 1280, y: Math.floor(piece / 2) * 1280 })),
  { landBox: box({ x: 0, y: 0, w: SIZE, h: SIZE, touch: 'none' }, []) },
  { pathBox: box({ x: 0, y: 0, w: SIZE, h: SIZE, touch: 'none' }, []) },
  { cityBox: box({ x: 0, y: 0, w: SIZE, h: SIZE }, []) },
  { nameBox: box({ x: 0, y: 0, w: SIZE, h: SIZE, touch: 'none' }, []) },
  { headBox: box({ x: 0, y: 0, w: SIZE, h: SIZE, touch: 'none' }, []) },
  { editorBox: box({ x: 0, y: 0, w: SIZE, h: SIZE, visible: false }, []) },
])
/** A point of a way that is being drawn. */
export const LandWarEditorPointUI = layout(64, 64, [
  image('landWar_json.attack', { x: 0, y: 0, touch: 'self' }),
  { num: count('', { y: 14, w: 60, h: 36, size: 28, align: 'center' }) },
])

/**
 * Builds one of the two order buttons at the top, with its icon and the strip for its time. The
 * names are passed in and kept as literal types, so that the window's ui has typed fields: the
 * first call yields btnAtkOrder, imgAtkOrder and atkOrderTime. Computed keys alone would widen to
 * string, which is why the casts are needed; they must name the same keys as the objects they
 * stand on.
 */
const order = <const B extends string, const I extends string, const T extends string>(btn: B, img: I, time: T, x: number) => {
  const named = {
    [btn]: button('进攻令：20', 'common_json.btn_10', { x: 14, y: 0, w: 300, h: 62 }),
    [img]: icon(66, { x: 0, y: -4 }),
  } as { readonly [K in B]: ReturnType<typeof button> } & { readonly [K in I]: ReturnType<typeof icon> }
  const left = { [time]: count('', { w: 250, size: 21, align: 'center' }) } as { readonly [K in T]: ReturnType<typeof count> }
  // The strip comes before the button, because they overlap: it begins at 58 and the button ends
  // at 62, so the button covers its upper edge.
  return box({ x, y: 0, w: 320, h: 94 }, [strip({ x: 30, y: 58, w: 260, h: 34, touch: 'none' }, left), named])
}
/** A way out of a city, for those who lay out the map. */
const WayItem = cell(layout(180, 62, { btn: button('', 'common_json.btn17') }), (ui, { word, tap }: { word: string; tap: () => void }) => {
  // Word and tap are set together from the same record, so a button can't show one way and lead to
  // another.
  ui.btn.label = word
  ui.btn.setClickHandler(tap)
})
/**
 * Shared by the log's box and its close button, which sits at 410 - 34 = 376, on the box's right
 * edge, and 24 above its top. A change of width takes the button along.
 */
const LOG = { w: 410, h: 680 }
/**
 * The main window, from the back forward: the panel for the map, the lamp picture across it, then
 * the bars, buttons and log, and last the tools for laying out the map. Log, editor bar and the
 * list of ways begin hidden. Each column of buttons is as high as its number of entries times 126,
 * that is 122 for an entry and 4 for the gap, so another button needs a higher factor. The shop's
 * button shares a box with its red dot, so that the two keep together in the stack.
 */
export const LandWarMainViewUI = layout([
  whole([
    { bgPanel: panel({ x: 0, right: 0, y: -80, bottom: 0 }) },
    image('landWar/bg/lamp.png', { x: 0, right: 0, y: -80, bottom: 0 }),
    {
      tBox: box({ x: 0, right: 0, y: 0, h: 90, touch: 'through' }, [
        nameplate('国战', 'btnHelp'),
        strip({ right: 8, y: 18, w: 340, h: 46 }, { actTime: hint('活动剩余时间：127:59:59', { w: 330, align: 'center' }) }),
      ]),
    },
    {
      mBox: box({ x: 0, right: 0, y: 0, bottom: 0, touch: 'through' }, [
        box({ y: 92, w: 690, h: 94, touch: 'through' }, [
          order('btnAtkOrder', 'imgAtkOrder', 'atkOrderTime', 0),
          order('btnOutOrder', 'imgOutOrder', 'outOrderTime', 366),
        ]),
        stack({ right: 4, y: 212, h: 4 * 126, gap: 4 }, [
          disc('btnTask', 'landWar_json.btnTask', '战功'),
          disc('btnPass', 'landWar_json.btnPass', '战令'),
          disc('btnGetbuff', 'landWar_json.btnBuff', '收益'),
          box({ w: 112, h: 122 }, [
            disc('btnRandomShop', 'landWar_json.btnLimit', '行商'),
            { imgCanBuy: image('common_json.redDot', { x: 84, y: 0 }) },
          ]),
        ]),
        stack({ right: 4, bottom: FOOT + 12, h: 2 * 126, gap: 4 }, [
          disc('btnMinimap', 'landWar_json.btnMap', '小地图'),
          disc('btnLocate', 'landWar_json.btnLocate', '驻地'),
        ]),
      ]),
    },
    {
      btnLogOpen: image('landWar_json.log', { x: -6, y: 560, touch: 'self' }),
      logWord: count('战报', { x: 6, y: 596, w: 34, h: 80, lines: 2, size: 26 }),
    },
    {
      logBox: box({ x: 0, y: 300, ...LOG, visible: false }, []),
      btnLogClose: image('common_json.btn_close', { x: LOG.w - 34, y: 276, touch: 'self' }),
    },
    foot([
      tools([
        disc('btnRank', 'landWar_json.btnRank', '排行'),
        disc('btnShop', 'landWar_json.btnShop', '商店'),
        disc('btnArray', 'landWar_json.btnArray', '布防'),
        disc('btnIntrduce', 'landWar_json.btnAbout', '介绍'),
      ]),
    ]),
    // for those who lay out the map
    { btnEditor: button('编 辑', 'common_json.btn_16', { x: 8, bottom: FOOT + 20, visible: false }) },
    {
      editorView: box({ x: 0, right: 0, bottom: 0, h: 226, skin: 'common_json.bottomBar', rim: 0, visible: false }, [
        grid(4, { w: 690, h: 180, gap: 10 }, [
          {
            btnAddPoint: button('加点', 'common_json.btn_16'),
            btnRemovePoint: button('删点', 'common_json.btn_16'),
            btnClearPoint: button('清空', 'common_json.btn_16'),
            btnTest: button('测试', 'common_json.btn_17'),
            btnTracePoint: button('输出', 'common_json.btn_16'),
            btnTransPoint: button('转换', 'common_json.btn_16'),
            btnCandrag: button('锁定背景', 'common_json.btn_16'),
            btnCloseEditor: button('关闭', 'common_json.btn_New4', { w: 150 }),
          },
        ]),
      ]),
    },
    {
      ecpBox: box({ x: 8, y: 100, w: 190, h: 800, visible: false, touch: 'through' }, [
        strip({ y: 0, w: 190, h: 76 }, { ecpName: name('', { w: 180, h: 66, lines: 2, align: 'center' }) }),
        { ecpList: list(WayItem, { y: 84, w: 180, h: 540, gap: 6 }) },
        { btnTestLocate: button('定位', 'common_json.btn17', { y: 640 }), ecpClose: button('关闭', 'common_json.btn17', { y: 712 }) },
      ]),
    },
  ]),
])

/**
 * What one row of the small map's table shows. camp is also part of a picture's name: camp 2 is
 * drawn with landWar_json.camp2, so a number needs its picture.
 */
export interface Side {
  camp: number
  serverName: string
  cityNum: number
  score: number
}
/**
 * The columns answer to the headings in the window below: change one and the other must follow.
 * The count, for instance, is centred at 350 + 55 = 405, as its heading is at 340 + 65. serverName
 * is shown as HTML, so tags within it take effect.
 */
export const LandWarMinimapItemUI = layout(613, 52, [
  { camp: image('landWar_json.camp0', { x: 22, y: -4, scale: 0.65 }) },
  { serverName: text('', { x: 96, y: 6, w: 250, h: 38, isHtml: true, align: 'center' }) },
  {
    count: price('', { x: 350, y: 6, w: 110, h: 38, align: 'center' }),
    score: price('', { x: 468, y: 6, w: 140, h: 38, align: 'center' }),
  },
])
/**
 * Each field is written every time, so nothing remains of a side drawn in the same row before.
 */
export const LandWarMinimapItem = cell(LandWarMinimapItemUI, (ui, { camp, serverName, cityNum, score }: Side) => {
  ui.camp.skin = `landWar_json.camp${camp}`
  ui.serverName.text = serverName
  ui.count.text = String(cityNum)
  ui.score.text = String(score)
})
/**
 * A city on the small map, 26 square. Flag and shop icon stand above it, outside the square, at
 * nearly the same spot; both are hidden until shown by name.
 */
export const LandWarMinimapCityUI = layout(26, 26, [
  {
    imgCamp: image('landWar_json.miniCamp0', { x: 0, y: 0 }),
    campFlag: image('landWar_json.camp0', { x: 2, y: -22, scale: 0.6, visible: false }),
  },
  { shopIcon: image('landWar_json.shopIcon', { x: -2, y: -24, scale: 0.7, visible: false }) },
])
/**
 * A heading takes the place and width of its column and centres its word there, as the rows do
 * with theirs.
 */
const head = (word: string, x: number, w: number) => hint(word, { x, y: 0, w, align: 'center' })
/**
 * The small map's window: the headings, the table of sides, then the map. The list's height of 160
 * has room for three rows of 52; further ones have to be scrolled to. The frame of 590 has a rim
 * of 7 on each side, which leaves the 576 of mapBox, so these three numbers change together.
 * landBox is empty here and lies under the pin, so what is put into it can't cover the player's
 * own place.
 */
export const LandWarMinimapViewUI = layout([
  sheet({ title: '小地图', gap: 10 }, [
    box({ w: 613, h: 32 }, [head('阵营', 0, 90), head('服务器', 96, 250), head('占领城池', 340, 130), head('积分', 468, 140)]),
    { list: list(LandWarMinimapItem, { w: 613, h: 160, gap: 0 }) },
    box(
      { w: 590, h: 590, skin: 'common_json.common_bottom', rim: 7 },
      {
        mapBox: box({ w: 576, h: 576 }, [
          image('landWar/bg/miniMap.png', { x: 0, y: 0 }),
          { landBox: box({ x: 0, y: 0, w: 576, h: 576, touch: 'none' }, []) },
          { myLoacate: image('landWar_json.smallPin', { x: 0, y: 0, visible: false }) },
        ]),
      },
    ),
  ]),
])
