import { seat } from '#cells/disc.layout'
import { drawMedal } from '#cells/medal'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { drawStars } from '#cells/stars'
import { FOOT, foot, nameplate, paper, sheet, strip } from '#framework/layout/frames'
import { box, button, cell, count, hint, icon, image, layout, line, list, name, price, tab, text, use, whole } from '#layout'
import { showPlayer } from '#play/players'
import '#cells/cells.pictures'
import '#features/pvp/hub/hub.pictures'
import './battlefield-contest.pictures'

export interface Ranked {
  rank: number
  name: string
  score: string
  /** Whose card a tap opens; legions have none. */
  id?: number
}
export const BattleFightRankItemUI = layout(640, 72, [
  image('common_json.row', { x: 0, y: 0, w: 640, h: 72 }),
  {
    rankImg: image('share_json.share_rank1', { x: 22, w: 58, h: 58 }),
    rankLb: price('', { x: 12, w: 78, size: 28, align: 'center', isHtml: true }),
  },
  { nameLab: name('', { x: 110, w: 280, align: 'left', size: 25 }), scoreLab: text('', { right: 20, w: 226, size: 24, align: 'right' }) },
])
export const BattleFightRankItem = cell(BattleFightRankItemUI, (ui, { rank, name, score, id = 0 }: Ranked) => {
  drawMedal(ui.rankImg, ui.rankLb, rank)
  ui.nameLab.text = name
  ui.scoreLab.text = `总积分：${score}`
  ui.setClickHandler(() => showPlayer(id))
})
const PAPER = 470
/** The boss on his plain; below him the ranking of those who come for him. */
export const BattleFightMainViewUI = layout(
  whole([
    image('common_json.black', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }),
    box({ bottom: FOOT + PAPER - 30, w: 720, h: 20, touch: 'none' }, [
      image('battleFight/bg/plain.jpg', { x: -120, y: -1240 }),
      { emberBox: box({ x: 0, y: -1000, w: 720, h: 1000 }, []) },
      image('arena_json.shadow', { x: 160, y: -36, w: 400 }),
      { modelBox: image('role/newbig/dongzhuo.png', { x: 60, y: -600, w: 600, h: 616, touch: 'none' }) },
    ]),
    nameplate('战场之争', 'infoBtn'),
    {
      timeBox: strip({ x: 0, y: 84, w: 306, h: 76 }, [
        {
          descLab: text('', { x: 12, y: 5, w: 288, size: 21, isHtml: true, align: 'left' }),
          leftTime: text('', { x: 12, y: 39, w: 288, size: 21, align: 'left' }),
        },
      ]),
    },
    {
      awardBtn: seat('奖励', 'arena_json.prizes', { right: 8, y: 84 }),
      recordBtn: seat('战报', 'arena_json.report', { right: 8, y: 182 }),
    },
    { arraytBtn: seat('布防', 'arena_json.defence', { right: 8, y: 280 }) },
    box({ bottom: FOOT + PAPER - 4, w: 400, h: 54, skin: 'common_json.common_bottom' }, { nameLab: name('', { w: 370, size: 30 }) }),
    paper({ h: PAPER, rim: 0 }, [
      box({ w: 680, h: PAPER }, [
        { tabBtn: tab('军团排行,个人排行', 'common_json.tab_12', { x: 20, y: 18 }) },
        { tabHeadNamelbl: hint('军团名称', { x: 380, y: 30, w: 130, align: 'center' }) },
        hint('总积分', { right: 30, y: 30, w: 120, align: 'center' }),
        { rankList: list(BattleFightRankItem, { y: 78, w: 640, h: 286, gap: 6 }) },
        box({ bottom: 18, w: 660, h: 78, skin: 'common/bg/itembg.png', rim: [20, 4, 20, 4] }, [
          {
            rankImg: image('share_json.legionrank_rank1', { x: 4, w: 58, h: 58 }),
            rankLab: price('', { x: 0, w: 90, size: 26, align: 'center' }),
          },
          {
            nameLab2: name('', { x: 96, w: 260, align: 'left', size: 25 }),
            scoreLab: text('', { right: 0, w: 250, size: 24, align: 'right' }),
          },
        ]),
      ]),
    ]),
    foot([
      line(
        { w: 580, gap: 24 },
        { fightBtn: button('抢 夺', 'common_json.btn_Normal4', { w: 232, h: 74 }), challengeBtn: button('讨 伐', 'common_json.btn_9') },
      ),
    ]),
  ]),
)

/** A hero of somebody's team, shown at 0.7 of its size. */
export const BattleFightGridUI = layout(106, 120, [
  { quaImg: image('share_json.share_fighter_quality0', { y: 0 }), roleIcon: icon(86, { y: 10 }) },
  { maskImg: image('common_json.bagbg', { y: 64, visible: false }), starList: box({ y: 64, w: 100, h: 20 }, []) },
  { campIcon: image('common_json.smallcamp_1', { x: 2, y: 2 }), lvLab: count('', { y: 90, w: 104, align: 'center', size: 26 }) },
])
export interface Hero {
  star: number
  icon: string
  quality: number
  camp: number
  level: string
}
export const BattleFightGrid = cell(BattleFightGridUI, (ui, { icon, quality, camp, level, star }: Hero) => {
  drawStars(ui.starList, star)
  ui.maskImg.visible = star > 0
  ui.roleIcon.skin = icon
  ui.quaImg.skin = `share_json.share_fighter_quality${quality}`
  ui.campIcon.skin = `common_json.smallcamp_${camp}`
  ui.lvLab.text = level
})
/** Somebody who can be robbed, on his warrant. */
export interface Prey {
  id: number
  name: string
  legion: string
  power: string
  score: string
  team: Hero[]
  rob: () => void
}
export const BattleFightListItemUI = layout(628, 236, [
  image('battleFight_json.wanted', { y: 0, w: 628, h: 236 }),
  { idLab: price('', { x: 18, y: 20, w: 54, size: 28, align: 'center' }) },
  { nameLab: name('', { x: 84, y: 20, w: 300, align: 'left' }), groupLab: hint('', { x: 84, y: 60, w: 300, align: 'left' }) },
  {
    capLab: text('', { x: 84, y: 90, w: 260, size: 23, align: 'left' }),
    scoreLab: text('', { x: 340, y: 90, w: 270, size: 23, align: 'left' }),
  },
  {
    teamList: box(
      { x: 30, y: 126, w: 420, h: 92, touch: 'through' },
      { heroes: list(BattleFightGrid, { x: 0, y: 0, w: 570, scale: 0.72, gap: 10, across: true, align: 'left' }) },
    ),
  },
  { fightBtn: button('抢 夺', 'common_json.btn_New4', { right: 22, y: 146, w: 150 }) },
])
export const BattleFightListItem = cell(BattleFightListItemUI, (ui, { id, name, legion, power, score, team, rob }: Prey) => {
  ui.idLab.text = String(id)
  ui.nameLab.text = name
  ui.groupLab.text = `军团:${legion}`
  ui.capLab.text = `战:${power}`
  ui.scoreLab.text = `总积分:${score}`
  ui.heroes.dataSource = team
  ui.fightBtn.setClickHandler(rob)
})
export const BattleFightListViewUI = layout(
  sheet({ title: '抢夺目标' }, [
    box({ w: 628, h: 880 }, [
      { list: list(BattleFightListItem, { w: 628, h: 880, gap: 10 }) },
      { noneBox: use(ShowNoneViewUI, { visible: false }) },
    ]),
  ]),
)
