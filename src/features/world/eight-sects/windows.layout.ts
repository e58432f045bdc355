import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { ImgUrlUtil } from '#cells/img-url-util'
import { ItemJBN2 } from '#cells/item-cell'
import { drawStars } from '#cells/stars'
import '#cells/cells.pictures'
import { rule, sheet } from '#framework/layout/frames'
import { box, button, cell, column, hint, image, layout, list, name, price, row, series, use } from '#layout'
import './eight-sects.pictures'

export interface Foe {
  head: string
  /** Of the frame. */
  grade: number
  camp: number
  stars: number
  level: number
}
/** One of those who wait for a challenger. */
export const FactionChallengeRoleItemUI = layout(114, 142, [
  { qualityImg: image('common_json.quality0', { x: 4, y: 4 }), headImage: image('', { x: 13, y: 13, w: 88, h: 88 }) },
  {
    campIcon: image('common_json.smallcamp_1', { x: 4, y: 4, scale: 0.82 }),
    starBox: box({ x: 7, y: 86, w: 100, h: 20, touch: 'none' }, []),
  },
  { descLabel: hint('', { x: 0, y: 110, w: 114, h: 30, align: 'center' }) },
])
export const FactionChallengeRoleItem = cell(FactionChallengeRoleItemUI, (ui, { head, grade, camp, stars, level }: Foe) => {
  ui.headImage.skin = ImgUrlUtil.getItemIcon(head)
  ui.qualityImg.skin = `common_json.quality${grade}`
  ui.campIcon.skin = `common_json.smallcamp_${camp}`
  ui.descLabel.text = `${level}级`
  drawStars(ui.starBox, stars)
})
export const FactionChallengeDetailViewUI = layout(
  sheet({ title: '怪物详情', gap: 12 }, [
    name('敌方阵容'),
    { roleList: list(FactionChallengeRoleItem, { w: 600, across: true, gap: 6 }) },
    rule(),
    name('奖励'),
    { rewardList: list(ItemJBN2, { w: 500, across: true, gap: 10 }) },
  ]),
)
/** How others have won: two fights that can be seen again. */
export const FactionChallengeVideoViewUI = layout(
  sheet({ title: '通关录像', gap: 14 }, [
    series('slot', [1, 2], (n) =>
      row({ w: 610, h: 150, skin: 'common_json.row', gap: 16 }, [
        box([series('head', [n], () => use(HeadItemCell2UI)), series('nobody', [n], () => image('rank_json.rank_imgNull'))]),
        box({ w: 270, h: 100 }, [
          column({ gap: 4 }, [
            series('name', [n], () => name('欧阳玉珠儿', { w: 260 })),
            series('power', [n], () => price('战力：128.65亿', { w: 260 })),
          ]),
          series('none', [n], () => hint('虚位以待', { w: 260, align: 'center', visible: false })),
        ]),
        series('play', [n], () => button('观 看', 'common_json.btn_15', { w: 140 })),
      ]),
    ),
  ]),
)
