import { air } from '#cells/air.layout'
import { seat } from '#cells/disc.layout'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { DuelItem } from '#features/pvp/hub/rows.layout'
import { blankHint, dark, FOOT, foot, nameplate, sheet, strip } from '#framework/layout/frames'
import { box, button, hint, image, layout, line, list, name, price, series, text, title, use, whole } from '#layout'
import '#cells/cells.pictures'
import '#features/pvp/hub/hub.pictures'
import './ladder.pictures'

/** Somebody on a terrace of the mountain, his name on the wall below him. */
export const CrazyChampionSlotUI = layout(212, 206, [
  { haloImg: image('crazyChampion_json.mine', { y: 96, w: 130, h: 50, visible: false }) },
  { boneBox: box({ x: 106, y: 132, w: 0, h: 0, touch: 'none' }, []) },
  { dareImg: image('crazyChampion_json.dare', { x: 150, y: 64, w: 56, h: 56 }) },
  strip({ y: 138, w: 212, h: 64 }, [
    { rankImg: image('rank_json.rank_imgRank1', { x: 4, w: 50, h: 50 }), rankLb: price('', { x: 2, w: 54, size: 25, align: 'center' }) },
    { nameLb: name('', { x: 56, y: 2, w: 152, h: 30, size: 21, align: 'left' }) },
    { powerLb: text('', { x: 56, y: 31, w: 152, h: 29, size: 21, align: 'left' }) },
  ]),
])
/** From the summit down: one, two, three and three places. */
const ROWS = [[360], [246, 474], [134, 360, 586], [126, 360, 594]]
const STEP = 205
const PLACES = ROWS.flatMap((row, i) => row.map((x) => [x, i] as const))
/** How high the topmost terrace lies above the mountain's foot. */
const HIGH = 700
const PANEL = 212
export const CrazyChampionMainViewUI = layout([
  whole([
    image('common_json.black', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }),
    box({ bottom: FOOT + PANEL - 28, w: 720, h: 20 }, [
      image('crazyChampion/bg/summit.jpg', { x: -120, y: -1300 }),
      { gloryBox: box({ x: 0, y: -HIGH, w: 720, h: 20, touch: 'none' }, []) },
      series('slot', [1, 2, 3, 4, 5, 6, 7, 8, 9], (_, i) => {
        const [x, row] = PLACES[i]!
        return use(CrazyChampionSlotUI, { x: x - 106, y: row * STEP - HIGH - 118 })
      }),
    ]),
    air('petal', { bottom: FOOT + PANEL }),
    nameplate('巅峰夺魁', 'btnHelp'),
    strip({ x: 0, y: 84, w: 300, h: 40 }, { timeLabel: text('', { w: 290, size: 23, isHtml: true, align: 'center' }) }),
    box({ x: 0, right: 0, bottom: FOOT - 10, h: PANEL, skin: 'common/bg/itembg.png' }, [
      box({ w: 664, h: 170 }, [
        { headItem: use(HeadItemCell2UI, { x: 4, y: 30 }) },
        { myName: name('', { x: 130, y: 26, w: 250, align: 'left' }), myPower: text('', { x: 130, y: 66, w: 250, align: 'left' }) },
        { myRank: price('', { x: 130, y: 106, w: 250, size: 30, align: 'left' }) },
        line({ right: 4, y: 20, w: 270, h: 50, gap: 8 }, [
          { timesLabel: text('挑战次数：5') },
          { btnAdd: button('', 'common_json.btn_add') },
        ]),
        { btnOneKey: button('一键扫荡', 'common_json.btn_9', { right: 10, y: 84, w: 256 }) },
      ]),
    ]),
    foot([
      line(
        { w: 600, gap: 30 },
        {
          btnWorship: seat('膜拜', 'arena_json.worship'),
          btnRank: seat('排行', 'arena_json.ranking'),
          btnReport: seat('战报', 'arena_json.report'),
          btnDefence: seat('布防', 'arena_json.defence'),
          btnShop: seat('商店', 'arena_json.shop'),
        },
      ),
    ]),
  ]),
])

/** One of last season's first. */
export const CrazyChampionWorshipUI = layout(216, 480, [
  {
    blockBox: box({ x: 0, y: 224, w: 216, h: 250, skin: 'rank_json.rank_step1' }, [
      { playerName: name('', { y: 22, w: 180, size: 24 }), serverName: hint('', { y: 56, w: 180, size: 21, align: 'center' }) },
      {
        likeBox: box({ y: 92, w: 180, h: 88, touch: 'through' }, [
          { btnLike: button('膜拜', 'crazyChampion_json.like', { y: 0 }) },
          { worshipTimes: text('', { y: 56, w: 180, size: 22, align: 'center' }) },
        ]),
      },
    ]),
  },
  { boneBox: box({ x: 108, y: 239, w: 0, h: 0, touch: 'none' }, []) },
  { rankImg: image('share_json.share_rank1', { y: 230, w: 62, h: 62 }) },
])
export const CrazyChampionWorshipViewUI = layout([
  { blank_bg: dark(0.66) },
  image('crazyChampion/bg/altar.png', { y: 220 }),
  box({ y: 180, w: 400, h: 78 }, [image('common/bg/winTitle3.png'), title('魁首膜拜', { w: 270 })]),
  { gloryBox: box({ x: 0, y: 220, w: 720, h: 800, touch: 'none' }, []) },
  { smokeBox: box({ x: 0, y: 220, w: 720, h: 800, touch: 'none' }, []) },
  { showItem2: use(CrazyChampionWorshipUI, { x: 22, y: 500 }), showItem3: use(CrazyChampionWorshipUI, { x: 482, y: 520 }) },
  { showItem1: use(CrazyChampionWorshipUI, { x: 252, y: 440 }) },
  image('crazyChampion_json.censer', { y: 904, w: 110, h: 110 }),
  box({ y: 284, w: 260, h: 44, skin: 'common_json.common_bottom' }, hint('上赛季魁首')),
  blankHint(1040),
])

export const CrazyChampionReportViewUI = layout(
  sheet({ title: '战 报' }, [
    box({ w: 628, h: 880 }, [{ list: list(DuelItem, { w: 628, h: 880, gap: 10 }) }, { noneBox: use(ShowNoneViewUI, { visible: false }) }]),
  ]),
)
