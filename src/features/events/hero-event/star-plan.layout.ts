import { feast } from '#cells/feast.layout'
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { ABOVE_TABS } from '#cells/sale.layout'
import { StarGiftItem } from '#features/commerce/star-gift/star-gift.layout'
import { box, button, count, hint, image, layout, list, use, whole } from '#layout'
import './hero-event.pictures'

const ALTAR = 340
/** The player's hero stands under the moon; what each of his stars brings lies beneath. */
export const FighterActStarGiftPageUI = layout([
  ...feast('fighterActStar/bg/fighterActStar_bg1.jpg'),
  whole([
    box({ y: 180, w: 420, h: ALTAR - 10, touch: 'through' }, [
      image('fighterActStar_json.altar', { bottom: 0 }),
      {
        roleImg: box({ y: 60, w: 180, h: 180 }, [
          image('common_json.slot', { w: 170, h: 170 }),
          image('common_json.plus', { w: 76, h: 76 }),
        ]),
      },
      { roleItem: use(NewRoleBagCellUI, { y: 36, scale: 1.5, touch: 'none' }) },
      { imgRect: image('common/bg/blank.png', { y: 40, w: 200, h: 210, touch: 'self' }) },
      { heroLb: count('', { y: 252, w: 260, align: 'center', size: 27 }) },
      { okBtn: button('确 定', 'common_json.btn_New4', { bottom: 0 }) },
    ]),
    box({ x: 0, right: 0, y: 180 + ALTAR, bottom: ABOVE_TABS, skin: 'common/bg/common_bg23.png', rim: 0 }, [
      box({ y: 4, w: 704, h: 40 }, [
        hint('免费', { x: 0, w: 132, align: 'center' }),
        hint('星级', { x: 134, w: 100, align: 'center' }),
        hint('专属礼包', { x: 250, w: 290, align: 'center' }),
      ]),
      { list: list(StarGiftItem, { x: 8, right: 8, y: 46, bottom: 0, gap: 0 }) },
    ]),
  ]),
])
