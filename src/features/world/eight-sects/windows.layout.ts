import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { ItemJBN2 } from '#cells/item-cell'
import '#cells/cells.pictures'
import { rule, sheet } from '#framework/layout/frames'
import { box, button, column, hint, image, layout, line, list, name, price, row, series, use } from '#layout'
import './eight-sects.pictures'

/** One of those who wait for a challenger. */
export const FactionChallengeRoleItemUI = layout(114, 142, [
  {
    item: box({ x: 0, y: 0, w: 114, h: 142 }, [
      { qualityImg: image('common_json.quality0', { x: 4, y: 4 }), headImage: image('', { x: 13, y: 13, w: 88, h: 88 }) },
      {
        campIcon: image('common_json.smallcamp_1', { x: 4, y: 4, scale: 0.82 }),
        starBox: box({ x: 7, y: 86, w: 100, h: 20, touch: 'none' }, []),
      },
      { descLabel: hint('', { x: 0, y: 110, w: 114, h: 30, align: 'center' }) },
    ]),
  },
])
export const FactionChallengeDetailViewUI = layout(
  sheet({ title: '怪物详情', gap: 12 }, [
    name('敌方阵容'),
    { roleBox: line({ w: 600, h: 142, gap: 6 }, [series('role', [1, 2, 3, 4, 5], () => use(FactionChallengeRoleItemUI))]) },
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
