import { seat } from '#cells/disc.layout'
import { headOf } from '#cells/head-cell'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { FOOT, foot, strip } from '#framework/layout/frames'
import { box, button, cell, hint, image, layout, line, name, price, redDot, series, text, use, whole } from '#layout'
import '#cells/cells.pictures'
import '#features/pvp/hub/hub.pictures'
import './three-player-battle.pictures'

/** A seat of a team: whoever sits there, and whether he leads it. */
export const ThreeBattleHeadItemUI = layout(104, 108, [
  { emptyImg: image('threeBattle_json.seat', { bottom: 2 }), headItem: use(HeadItemCell2UI, { bottom: 0, scale: 0.9 }) },
  { capImg: image('threeBattle_json.captain', { x: 0, y: -2, visible: false }) },
])
export interface Member {
  id?: number
  head?: string
  /** The frame around it. */
  farme?: number
  isCap?: boolean
}
export const drawMember = (ui: InstanceType<typeof ThreeBattleHeadItemUI>, { id = 0, head, farme = 0, isCap }: Member = {}) => {
  ui.emptyImg.visible = !head
  ui.headItem.visible = !!head
  ui.capImg.visible = !!isCap
  headOf(ui.headItem).setDateByHead(head, id)
  headOf(ui.headItem).showFrame(farme)
}
export const ThreeBattleHeadItem = cell(ThreeBattleHeadItemUI, drawMember)

/** One of the leading team, on his block. */
export const ThreeBattleRoleItem1UI = layout(226, 396, [
  box({ x: 0, y: 230, w: 226, h: 166, skin: 'rank_json.rank_step1', rim: [12, 50, 12, 4] }, [
    { roleName: name('', { y: 0, w: 200, h: 30, size: 22 }), severName: hint('', { y: 28, w: 200, h: 28, size: 21, align: 'center' }) },
  ]),
  { roleBox: box({ x: 113, y: 246, w: 0, h: 0, touch: 'none' }, []) },
])
const PANEL = 230
export const ThreeBattleMainViewUI = layout(
  whole([
    image('common_json.black', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }),
    box({ bottom: FOOT + PANEL - 30, w: 720, h: 20, touch: 'none' }, [image('threeBattle/bg/orchard.jpg', { x: -120, y: -1300 })]),
    { petalBox: box({ w: 720, y: 0, bottom: FOOT + PANEL - 20, touch: 'none' }, []) },
    { typeBg: image('threeBattle/bg/threeBattle_bg3.png', { bottom: FOOT + PANEL + 30 }) },
    {
      battleBox: box({ bottom: FOOT + PANEL - 46, w: 720, h: 546, touch: 'none' }, [
        box({ y: 0, w: 460, h: 96, skin: 'common/bg/itembg.png' }, [
          { teamName: name('', { y: -6, w: 400, size: 30 }) },
          line({ y: 28, w: 400, h: 36, gap: 6 }, [hint('战力'), { teamAct: price('') }]),
        ]),
        {
          roleItem2: use(ThreeBattleRoleItem1UI, { x: 10, y: 150 }),
          roleItem3: use(ThreeBattleRoleItem1UI, { x: 484, y: 150 }),
          roleItem1: use(ThreeBattleRoleItem1UI, { x: 247, y: 126 }),
        },
      ]),
    },
    { typeImg: image('threeBattle_json.threeBattle_Type1', { x: 8, y: 8 }) },
    strip({ x: 16, y: 92, w: 330, h: 76 }, [
      { timeLb: text('', { x: 14, y: 4, w: 304, size: 23, isHtml: true, align: 'left' }) },
      { actNumLb: text('', { x: 14, y: 38, w: 304, size: 23, align: 'left' }) },
    ]),
    {
      recoverBox: strip(
        { x: 16, y: 168, w: 330, h: 42 },
        { actNumLb1: text('', { x: 14, y: 4, w: 304, size: 23, isHtml: true, align: 'left' }) },
      ),
    },
    { tipsBtn: button('', 'share_json.share_help', { x: 312, y: 28 }) },
    {
      btnBox1: box({ right: 8, y: 12, w: 190, h: 92, touch: 'through' }, [
        { rankBtn: seat('排行', 'arena_json.ranking', { x: 0, y: 0 }), recordBtn: seat('战报', 'arena_json.report', { x: 98, y: 0 }) },
      ]),
    },
    box({ right: 8, y: 110, w: 92, h: 92, touch: 'through' }, [
      { rewardBtn: seat('奖励', 'arena_json.prizes', { x: 0, y: 0 }), rewardRed: redDot({ right: 0, y: -2 }) },
    ]),
    box({ x: 0, right: 0, bottom: FOOT - 10, h: PANEL, skin: 'common/bg/itembg.png' }, [
      {
        myTeamBox: box({ w: 664, h: 190 }, [
          { myTeamName: name('', { x: 0, y: 0, w: 330, align: 'left', size: 30 }) },
          line({ x: 0, y: 44, w: 330, h: 36, gap: 6, align: 'left' }, [hint('战力'), { myTeamAct: price('') }]),
          {
            myRankBox: box(
              { x: 0, y: 92, w: 320, h: 84 },
              {
                myRankLb: text('', { x: 0, y: 0, w: 310, align: 'left' }),
                myScroeLb: text('', { x: 0, y: 40, w: 310, align: 'left' }),
              },
            ),
          },
          { stateLb: hint('', { x: 0, y: 100, w: 320, align: 'left' }) },
          series('myTeamHead', [1, 2, 3], (_, i) => use(ThreeBattleHeadItemUI, { x: 332 + i * 112, y: 34 })),
        ]),
      },
      {
        notTeamBox: box({ w: 664, h: 190, visible: false }, [
          text('三人同心，其利断金', { y: 40, w: 600, size: 32, align: 'center' }),
          hint('加入或组建一支三人队伍，即可出战', { y: 100, w: 600, align: 'center' }),
        ]),
      },
      { noneTeamLb: text('您没有队伍，请等待下一轮组队', { w: 600, align: 'center', visible: false }) },
    ]),
    foot([
      {
        btnBox2: line(
          { x: 20, w: 300, gap: 30 },
          { duiWuBtn: seat('队伍', 'arena_json.team'), buZhenBtn: seat('布阵', 'arena_json.lineup') },
        ),
        battleBtnBox: box({ right: 24, w: 250, h: 76, touch: 'through' }, { actBtn: button('挑 战', 'common_json.btn_9') }),
        haveTeamBox: box({ w: 0, h: 0 }, []),
      },
    ]),
  ]),
)
