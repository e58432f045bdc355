import { BILL } from '#cells/sale.layout'
import { box, count, hint, image, line, number, price } from '#layout'
import './vip.pictures'

/** How far it is to the next VIP level. */
export const vipLine = () =>
  box({ y: BILL - 112, w: 700, h: 120, skin: 'common/bg/itembg.png', rim: 0 }, [
    image('newvip_json.vip', { x: 8, y: -14 }),
    count('VIP', { x: 28, y: 18, w: 80, size: 24, align: 'center' }),
    { vipImg: number('common_json.numberline_power', 0, { x: 8, y: 46, w: 120, align: 'center' }) },
    image('common_json.rateBg', { x: 142, y: 66, w: 530, h: 30 }),
    {
      proImg: image('common_json.rate', { x: 146, y: 70, w: 522, h: 22 }),
      proLab: count('', { x: 142, y: 66, w: 530, h: 30, align: 'center' }),
    },
    {
      vipBox: line({ x: 142, y: 18, w: 530, h: 42, align: 'left', gap: 6 }, [
        hint('再充值'),
        { numImg: price('', { size: 30 }) },
        hint('玉币，升至VIP'),
        { vipImg2: price('', { size: 30 }) },
      ]),
      maxImg: hint('已是最高等级', { x: 142, y: 22, w: 530, align: 'left', visible: false }),
    },
  ])
