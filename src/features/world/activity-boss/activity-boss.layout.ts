import { drawHero } from '#cells/cards'
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { GainCell } from '#cells/raise.layout'
import { sideDiscs } from '#cells/side-discs'
import { banner } from '#features/recruit/card-table/host'
import { scenery, sheet, strip } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, image, layout, line, list, name, text, use } from '#layout'
import './activity-boss.pictures'

/** A hero who does better than others. */
export const ActBossAddRoleItem = cell(
  layout(118, 108, { hero: use(NewRoleBagCellUI, { y: 0, scale: 0.86, touch: 'none' }) }),
  (ui, { tid, tap }: { tid: number; tap?: () => void }) => {
    drawHero(ui.hero, { tid })
    ui.setClickHandler(tap ?? (() => {}))
  },
)

const TopCell = cell(
  layout(
    200,
    76,
    line(
      { gap: 4 },
      { rankImg: image('rank_json.rank_imgRank1'), nameLb: name('', { w: 126, lines: 2, size: 22, verticalAlign: 'middle' }) },
    ),
  ),
  (ui, { rank, name }: { rank: number; name: string }) => {
    ui.rankImg.skin = `rank_json.rank_imgRank${rank}`
    ui.nameLb.text = name
  },
)

export const ActBossMainViewUI = layout(
  scenery(
    { ground: 'actBoss/bg/ground.jpg', paper: 400, tabs: line({ btnHelp: button('讨伐规则', 'common_json.btn_15') }) },
    [
      { airBox: box({ x: 0, right: 0, y: 0, bottom: 0, touch: 'none' }, []) },
      { bossImg: image('zhaomu/lvbu.png', { bottom: -10 }) },
      { imgTitle: banner('actBoss_json.title') },
      strip({ y: 96, w: 340, h: 42 }, { txtTime: count('', { w: 330, align: 'center', size: 22 }) }),
      strip({ bottom: 8, w: 300, h: 48 }, { nameLb: name('', { w: 280, align: 'center' }) }),
      { sides: sideDiscs(4, { right: 8, y: 160 }) },
    ],
    column({ gap: 10, rim: [20, 30, 24, 16] }, [
      { topList: list(TopCell, { w: 620, across: true, gap: 10 }) },
      { txtBest: text('本期最高伤害：99999999', { w: 600, align: 'center' }) },
      { roleList: list(ActBossAddRoleItem, { w: 620, across: true }) },
      { btnFight: button('挑 战') },
    ]),
  ),
)
export const ActBossAddWinUI = layout(
  sheet({ title: '武将加成' }, [
    hint('以下武将在本赛季获得加成：'),
    { roleList: list(ActBossAddRoleItem, { w: 620, h: 336, gap: 6 }) },
    { attrList: list(GainCell, { w: 600, h: 90 }) },
  ]),
)
