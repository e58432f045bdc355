import { seat } from '#cells/disc.layout'
import { chests } from '#cells/goals.layout'
import { FOOT, foot, nameplate, strip, tools } from '#framework/layout/frames'
import { box, button, cell, count, hint, icon, image, layout, line, list, name, number, price, text, title, use, whole } from '#layout'
import '#cells/cells.pictures'
import '#features/pvp/hub/hub.pictures'
import './teams-ladder.pictures'

/** A tier of the ladder, from the highest down. */
export interface TierPage {
  page: string
  isOwn: boolean
}
export const TopBattlePageItem = cell(
  layout(96, 104, [
    { chosenImg: image('topBattle_json.chosen', { x: -4, y: -4 }), tierImg: icon(88, { y: 2 }) },
    { ownImg: image('arena_json.up', { right: 0, bottom: 4 }) },
  ]),
  (ui, { page, isOwn }: TierPage) => {
    ui.tierImg.skin = `topBattleIcon_json.${page}`
    ui.chosenImg.visible = ui.selected
    ui.ownImg.visible = isOwn
  },
)
/** Somebody who may be challenged, on his piece of ground. How strong he is shows in the fire beside his power. */
export const TopBattleRoleItemUI = layout(236, 446, [
  image('topBattle_json.cloud', { y: 220 }),
  {
    roleBox: box({ x: 118, y: 246, w: 0, h: 0, touch: 'none' }, []),
    rivalImg: image('topBattle/bg/img_painting.png', { y: 30, w: 190, h: 216, visible: false }),
  },
  {
    plate: strip({ y: 282, w: 222, h: 104 }, [
      { nameLb: name('', { y: 4, w: 212, h: 32, size: 23 }) },
      {
        powerBox: line({ y: 34, w: 212, h: 36, gap: 2 }, [
          { fireImg: image('arena_json.flame1', { w: 34, h: 34 }) },
          { powerLb: text('', { size: 23 }) },
        ]),
      },
      line({ y: 69, w: 212, h: 32, gap: 4 }, [hint('积分', { size: 21 }), { scoreLab: price('', { size: 23 }) }]),
    ]),
  },
  { btnGo: button('挑 战', 'common_json.btn_9', { y: 386, w: 160, h: 58 }) },
])
const PANEL = 296
/** How wide the way is from the lowest grade to the highest, and to the next one. */
export const CLIMB = 92
export const WAY = 146
const PLATE = { y: 290, w: 264, h: 40, skin: 'common_json.common_bottom', rim: 0 } as const
export const TopBattleMainViewUI = layout(
  whole([
    image('common_json.black', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }),
    box({ bottom: FOOT + PANEL - 30, w: 720, h: 20, touch: 'none' }, [
      { bg: image('topBattle/bg/topBattle_1.jpg', { x: -120, y: -1300 }) },
    ]),
    { lifeBox: box({ w: 720, y: 0, bottom: FOOT + PANEL - 20, touch: 'none' }, []) },
    nameplate('三军争锋', 'tipBtn'),
    strip({ x: 0, right: 0, y: 86, h: 44 }, [
      line({ x: 16, w: 180, h: 44, gap: 4, align: 'left' }, [
        '第',
        { seasonLab: number('common_json.numberline_commonstar2', '12', { w: 44, align: 'center' }) },
        '赛季',
      ]),
      { timeLab: text('', { right: 16, w: 400, size: 24, align: 'right' }) },
    ]),
    strip({ x: 0, right: 0, y: 132, h: 106 }, { typeList: list(TopBattlePageItem, { w: 700, h: 104, gap: 4, across: true }) }),
    { iconImg2: icon(140, { y: 240 }), iconName2: title('', { y: 372, w: 400, h: 50, size: 42 }) },
    box({ ...PLATE, x: 10 }, { scroceLb: text('', { w: 254, size: 22, align: 'center' }) }),
    box({ ...PLATE, right: 10 }, { countLb: text('', { w: 254, size: 22, align: 'center' }) }),
    { btnLocal: button('本段', 'common_json.btn_16', { right: 16, y: 340, w: 110 }) },
    box(
      { bottom: FOOT + PANEL - 6, w: 720, h: 456 },
      {
        cell1: use(TopBattleRoleItemUI, { x: 4, y: 10 }),
        cell2: use(TopBattleRoleItemUI, { x: 242, y: 0 }),
        cell3: use(TopBattleRoleItemUI, { x: 480, y: 10 }),
      },
    ),
    box({ x: 0, right: 0, bottom: FOOT - 10, h: PANEL, skin: 'common/bg/itembg.png' }, [
      box({ w: 664, h: 258 }, [
        { iconImg: icon(104, { x: 0, y: 0, touch: 'self' }) },
        image('common_json.rateBg', { x: 4, y: 104, w: 96, h: 12 }),
        { gradeBar: image('common_json.rate', { x: 6, y: 106, w: CLIMB, h: 8 }) },
        { iconName: name('', { x: 112, y: 4, w: 220, align: 'left', size: 27 }) },
        image('common_json.rateBg', { x: 112, y: 42, w: 152 }),
        {
          rateImg: image('common_json.rate', { x: 115, y: 45, w: WAY }),
          rateNum: count('', { x: 112, y: 38, w: 152, size: 21, align: 'center' }),
        },
        line({ x: 112, y: 72, w: 180, h: 34, gap: 4, align: 'left' }, [hint('排名', { size: 22 }), { rankTip: price('', { size: 24 }) }]),
        {
          dareNum: text('', { x: 300, y: 4, w: 220, size: 24, align: 'left' }),
          addBtn: button('', 'common_json.btn_add', { x: 520, y: -2 }),
        },
        {
          refTime: hint('', { x: 300, y: 40, w: 260, align: 'left', size: 21 }),
          refNum: text('', { x: 300, y: 70, w: 240, size: 23, align: 'left' }),
        },
        {
          refBtn: seat('刷新', 'topBattle_json.refresh', { right: 0, y: 8 }),
          reNumLb: count('', { right: 0, y: 24, w: 92, size: 26, align: 'center' }),
        },
        line({ x: 0, y: 158, w: 124, h: 60, gap: 2 }, ['胜场', { winNum: number('common_json.numberline_commonstar2', '999', { w: 70 }) }]),
        box({ right: 0, y: 108, w: 536, h: 150, touch: 'through' }, [chests(536)]),
      ]),
    ]),
    foot([
      tools([
        { rankBtn: seat('排行', 'arena_json.ranking'), clashBtn: seat('布防', 'arena_json.defence') },
        { recordBtn: seat('战报', 'arena_json.report') },
      ]),
    ]),
  ]),
)
