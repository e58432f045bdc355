import { BattleResultRewardItem, BEST } from '#battle/result/result.layout'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { box, button, column, hint, image, layout, line, list, name, price, text, title, use, whole } from '#layout'
import '#battle/result/result.pictures'
import '#features/pvp/hub/hub.pictures'
import './ladder.pictures'

/** Two have met on the mountain; their places tell how it ended. */
export const CrazyChampionResultViefwUI = layout(
  whole([
    image('common_json.black', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }),
    box({ y: 0, w: 720, h: 20, touch: 'none' }, { bg: image('crazyChampion/bg/summit.jpg', { x: -120, y: -330 }) }),
    {
      imgMvp: image('role/battleResult/guanyu.png', { x: -60, y: 70, ...BEST }),
      imgMvpFlag: image('battleSuccess_json.mvp', { x: 24, y: 36 }),
    },
    column(
      { x: 410, y: 130, w: 290, gap: 2, align: 'left', skin: 'common/bg/itembg.png' },
      {
        txtMvpName: title('', { align: 'left' }),
        txtMvpDamageLabel: hint('造成伤害'),
        txtMvpDamage: price(),
        txtLink: hint('<u>伤害统计</u>', { isHtml: true, touch: 'self', h: 44 }),
      },
    ),
    image('battleSuccess_json.win', { y: 510 }),
    box({ y: 640, w: 700, h: 240, skin: 'common/bg/common_bg23.png' }, [
      { txtName: hint('', { y: 0, w: 400, align: 'center' }) },
      { headCell0: use(HeadItemCell2UI, { x: 96, y: 34 }), headCell1: use(HeadItemCell2UI, { x: 458, y: 34 }) },
      image('arena_json.duel', { y: 54, w: 72, h: 72 }),
      { playerNam0: name('', { x: 20, y: 142, w: 262, size: 25 }), playerNam1: name('', { x: 382, y: 142, w: 262, size: 25 }) },
      line({ x: 0, y: 174, w: 310, h: 38, gap: 5 }, [
        { rankLabel0: text('', { size: 24, isHtml: true }) },
        { arrow0: image('arena_json.up') },
      ]),
      line({ x: 356, y: 174, w: 310, h: 38, gap: 5 }, [
        { rankLabel1: text('', { size: 24, isHtml: true }) },
        { arrow1: image('arena_json.down') },
      ]),
    ]),
    box({ x: 0, right: 0, y: 880, bottom: -30, skin: 'common/bg/itembg.png', rim: 0 }, [
      {
        rewardScaleBox: box({ y: 16, bottom: 150, w: 640 }, [
          {
            rewardBox: list(BattleResultRewardItem, { y: 6, bottom: 0, w: 527, gap: 8 }),
            txtNull: hint('没有奖励', { y: 60, visible: false }),
          },
        ]),
      },
      line(
        { bottom: 62, w: 640, gap: 40 },
        { btnLeft: button('返回', 'common_json.btn_10'), btnRight: button('确定', 'common_json.btn_9') },
      ),
    ]),
  ]),
)
