import { DAYS, feast, help, left, TIME, timeStrip } from '#cells/feast.layout'
import { HeroPlace } from '#cells/hero-place'
import { ItemJBN2, rewards } from '#cells/item-cell'
import { sheetTabs } from '#cells/page-tabs'
import { blankHint, dark, FOOT, foot, rule, sheet, strip } from '#framework/layout/frames'
import {
  box,
  button,
  column,
  count,
  hint,
  icon,
  image,
  layout,
  list,
  name,
  price,
  redDot,
  row,
  series,
  stack,
  text,
  use,
  whole,
} from '#layout'
import { TaskLine } from '#windows/prize-win.layout'
import './celebration.pictures'

const heading = (words: string) => image(`sevenDaysCele_json.title${words}`, { x: 6, y: 10, w: 364, h: 94 })

// ---- The hub

/** A lantern that leads to a page; its name is written on its tag. */
export const SevenDaysCeleMainItemUI = layout(188, 418, [
  { funcIcon: image('sevenDaysCele_json.img_mainIcon_1') },
  { funcNameLb: name('签\n到\n豪\n礼', { x: 78, y: 236, w: 34, h: 160, lines: 4, size: 27, leading: 2 }) },
  { clickBox: box({ w: 188, h: 400, touch: 'self' }, []), redImg: redDot({ x: 132, y: 84 }) },
])
const lantern = (x: number, y: number) => use(SevenDaysCeleMainItemUI, { x, y })
/** Six lanterns swing before the fireworks. */
export const SevenDaysCeleMainViewUI = layout([
  ...feast('sevenDaysCele/bg/main.jpg'),
  image('sevenDaysCele_json.rope', { x: -120, y: 166 }),
  image('sevenDaysCele_json.rope', { x: -120, y: 640 }),
  { item1: lantern(40, 204), item2: lantern(266, 228), item3: lantern(492, 204) },
  { item4: lantern(492, 678), item5: lantern(266, 702), item6: lantern(40, 678) },
  whole([heading('七日庆典'), timeStrip({ x: 22, y: 122 }, { timeTxt: left() }), foot([])]),
])

// ---- Its days

export const SevenDaysLoginItemUI = layout(166, 280, [
  { getBg: image('sevenDaysCele_json.dayLit'), btnImg: image('sevenDaysCele_json.day') },
  { dayLb: count('第一天', { y: 8, w: 150, align: 'center', size: 25 }) },
  { iconImg: icon(116, { y: 66 }), numLb: price('×99999', { y: 182, w: 150, align: 'center', size: 26 }) },
  strip({ bottom: 14, w: 136, h: 46, touch: 'none' }, [{ tipLb: count('时辰未到', { w: 130, align: 'center', size: 24 }) }]),
  {
    getBox: box({ w: 166, h: 280, touch: 'none' }, [
      image('common/bg/common_roleMask.png', { w: 148, h: 262, alpha: 0.6 }),
      image('feast_json.taken'),
    ]),
  },
])
const dayAt = (day: number) => (day < 4 ? { x: 82 + (day - 1) * 184, y: 0 } : { x: 5 + (day - 4) * 173, y: 296 })
export const SevenDaysLoginWinUI = layout([
  { blank_bg: dark(0.7) },
  column({ gap: 12 }, [
    box({ w: 710, h: 980 }, [
      image('sevenDaysCele/bg/login.jpg', { touch: 'self' }),
      image('sevenDaysCele_json.title签到豪礼', { y: 30 }),
      timeStrip({ y: 168 }, { timeLb: left() }),
      box({ bottom: 26, w: 696, h: 576, touch: 'through' }, [
        series('item', DAYS, (day) => use(SevenDaysLoginItemUI, { ...dayAt(day), touch: 'self' })),
      ]),
    ]),
    { bottomBox: blankHint() },
  ]),
])

// ---- Its tasks

export const SevenDaysTaskWinUI = layout(
  sheet({ title: '庆典任务' }, [
    box({ w: 600, h: 62 }, [{ typeList: sheetTabs({ y: 0, w: 600 }) }]),
    { list: list(TaskLine, { w: 600, h: 690, gap: 8 }) },
    hint('每日任务每天0点重置'),
  ]),
)

// ---- Its stages

export const STAGES = [1, 2, 3, 4, 5, 6] as const
export const SevenDaysPassItemUI = layout(150, 200, [
  { bigImg: image('sevenDaysCele_json.drum', { bottom: 6 }), smallImg: image('sevenDaysCele_json.smallDrum', { bottom: 14 }) },
  { roleBox: box({ x: 75, y: 132, w: 0, h: 0, touch: 'none' }, []) },
  strip({ bottom: 0, w: 116, h: 38, touch: 'none' }, [{ lvLb: count('第一关', { w: 110, align: 'center', size: 23 }) }]),
  {
    gotImg: image('common_json.gou', { y: 94, w: 60, h: 60, visible: false }),
    toImg: image('common_json.hintArrow', { y: -64, visible: false }),
  },
])
const stageAt = (n: number) => ({ x: (n % 2 ? 0.24 : 0.76) * 720 - 75, y: 900 * (0.9 - (n - 1) * 0.155) - 136 })
/** Up the terraces, from fight to fight; the harvest waits above. */
export const SevenDaysPassViewUI = layout([
  ...feast('sevenDaysCele/bg/stages.jpg'),
  whole([
    heading('闯关夺宝'),
    { tipBtn: help() },
    timeStrip({ x: 22, y: 122 }, { timeTxt: left() }),
    box({ w: 720, h: 900, bottom: FOOT - 6, touch: 'through' }, [
      image('sevenDaysCele_json.steps'),
      {
        rewardBox: box({ x: 280, y: -6, w: 160, h: 150, touch: 'self' }, [
          {
            rewardHalo: image('common_json.halo', { w: 148, h: 148 }),
            rewardImg: image('item/big/royalChest.png', { w: 136, h: 136 }),
            rewardRed: redDot({ right: 4, y: 8 }),
          },
        ]),
      },
      series('stage', [6, 5, 4, 3, 2, 1], (n) => use(SevenDaysPassItemUI, { ...stageAt(n), touch: 'self' })),
    ]),
    foot([box({ w: 420, h: 46 }, [{ passLb: count('已通关 5/6，全部通关可领取大奖', { w: 420, align: 'center' }) }])]),
  ]),
])
export const SevenDaysPassWinUI = layout(
  sheet({ title: '第一关', gap: 14 }, [
    name('敌方阵容'),
    { roleList: list(HeroPlace, { w: 560, across: true }) },
    rule(),
    name('首通奖励'),
    { rewardList: list(ItemJBN2, { w: 560, across: true }) },
    { goBtn: button('挑 战') },
  ]),
)

// ---- The beast

const disc = (skin: `sevenDaysCele_json.${'add' | 'rank' | 'reward' | 'task'}`) => image(skin, { touch: 'self' })
const place = (n: 1 | 2 | 3) => image(`rank_json.rank_imgRank${n}`, { w: 46, h: 46 })
export const SevenDaysBossViewUI = layout([
  ...feast('sevenDaysCele/bg/main.jpg'),
  whole([
    heading('年兽来袭'),
    { tipBtn: help() },
    timeStrip({ x: 22, y: 122 }, { timeTxt: left() }),
    box({ x: 0, right: 0, y: 176, bottom: FOOT + 330, touch: 'through' }, [
      box({ w: 720, h: 630, touch: 'through' }, [
        image('sevenDaysCele_json.dais', { x: -6, bottom: -30, w: 620, h: 180 }),
        { roleImg: image('zhaomu/nian.png', { x: 0, bottom: 30, w: 600, h: 553 }) },
      ]),
    ]),
    column({ right: 8, y: 190, w: 120, h: 500, gap: 0 }, [
      { addBtn: disc('sevenDaysCele_json.add') },
      count('加成武将', { w: 120, align: 'center' }),
      { rankBtn: disc('sevenDaysCele_json.rank') },
      count('伤害排行', { w: 120, align: 'center' }),
      { rewardBtn: disc('sevenDaysCele_json.reward') },
      count('排名奖励', { w: 120, align: 'center' }),
      { taskBtn: disc('sevenDaysCele_json.task') },
      count('庆典任务', { w: 120, align: 'center' }),
    ]),
    { redImg: redDot({ right: 14, y: 570 }) },
    box({ x: 6, right: 6, bottom: FOOT + 2, h: 330, skin: 'common/bg/itembg.png' }, [
      column({ gap: 8 }, [
        { nameTxt: name('岁末年兽', { w: 640, align: 'center', size: 32 }) },
        row({ w: 640, h: 96, gap: 6 }, [
          stack({ w: 208, gap: 0, align: 'center' }, [place(1), { rankTxt1: text('桃园结义大将军', { w: 208, align: 'center' }) }]),
          stack({ w: 208, gap: 0, align: 'center' }, [place(2), { rankTxt2: text('桃园结义大将军', { w: 208, align: 'center' }) }]),
          stack({ w: 208, gap: 0, align: 'center' }, [place(3), { rankTxt3: text('虚位以待', { w: 208, align: 'center' }) }]),
        ]),
        row({ w: 640, h: 100, gap: 10 }, [
          stack(
            { w: 250, gap: 4, align: 'left' },
            { myRank: hint('我的排名：99999', { w: 250, align: 'left' }), myHurt: hint('我的伤害：1234.56亿', { w: 250, align: 'left' }) },
          ),
          box({ w: 370, h: 100 }, [{ rewardList: rewards(370), tipLb: hint('上榜可得奖励', { w: 360, align: 'center', visible: false }) }]),
        ]),
      ]),
    ]),
    foot([]),
    { goBtn: button('挑 战', 'common_json.btn_9', { bottom: 24, w: 340, h: 90 }) },
  ]),
])

// ---- Wishes

export const SevenDaysWishGlimUI = layout(120, 200, [
  image('sevenDaysCele_json.tag'),
  { lightImg: image('common_json.halo', { y: 44, w: 118, h: 128, alpha: 0 }) },
  { iconImg: icon(82, { y: 66 }), numLb: price('×99', { y: 142, w: 100, align: 'center', size: 23 }) },
  {
    addBtn: button('', 'common_json.plus', { y: 84 }),
    changeBtn: button('', 'sevenDaysCele_json.change', { right: -6, y: 40, visible: false }),
  },
  { effBox: box({ x: 60, y: 110, w: 0, h: 0, touch: 'none' }, []) },
])
const tag = (x: number, y: number) => use(SevenDaysWishGlimUI, { x, y })
/** Six tablets hang from a tree over the lake. */
export const SevenDaysWishViewUI = layout([
  ...feast('sevenDaysCele/bg/wish.jpg'),
  image('sevenDaysCele/bg/tree.png', { x: -140, y: 170 }),
  { glim1: tag(60, 330), glim2: tag(300, 280), glim3: tag(540, 330), glim4: tag(110, 590), glim5: tag(300, 560), glim6: tag(490, 590) },
  { effBox: box({ x: 360, y: 640, w: 0, h: 0, touch: 'none' }, []) },
  whole([
    heading('许愿神树'),
    timeStrip({ x: 22, y: 122 }, { numTxt: count('可祈愿次数：99', TIME) }),
    timeStrip({ bottom: FOOT + 14, w: 560 }, { tipTxt: count('选好六件宝物，祈愿可得其中一件', { ...TIME, w: 540 }) }),
    foot([]),
    {
      oneBtn: button('祈愿1次', 'common_json.btn_9', { fixed: true, bottom: 24, w: 320, h: 90 }),
      tenBtn: button('祈愿10次', 'common_json.btn_9', { fixed: true, bottom: 24, right: 20, w: 240, h: 90, visible: false }),
    },
  ]),
])
