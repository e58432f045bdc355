import { disc } from '#cells/disc.layout'
import { rate } from '#cells/goals.layout'
import { FOOT, foot, nameplate } from '#framework/layout/frames'
import { box, button, column, hint, image, layout, line, name, price, stack, text, whole } from '#layout'
import './invading-boss.pictures'

const CAMP = 150
export const InvadeMainViewUI = layout([
  { bgImg: image('invade/bg/jungle.jpg', { x: 0, y: 0, touch: 'self' }) },
  { fireBox: box({ x: 0, y: 0, w: 0, h: 0, touch: 'none' }, []) },
  whole([
    box({ x: 0, right: 0, y: 216, bottom: FOOT + CAMP, touch: 'none' }, { beastBox: box({ bottom: 0, w: 720, h: 720 }, []) }),
    nameplate('南蛮入侵', 'btnHelp'),
    box({ y: 88, w: 560, h: 126, skin: 'common/bg/itembg.png' }, [
      column({ gap: 2 }, [
        line({ h: 40, gap: 16 }, [{ txtGrade: name('全服伤害：第10档') }, { actTime: hint('剩余23:59:59') }]),
        rate(480),
      ]),
    ]),
    stack({ right: 4, y: 226, h: 2 * 124, gap: 4 }, [
      disc('btnRank', 'invade_json.btnRank', '排行'),
      disc('btnReward', 'invade_json.btnReward', '奖励'),
    ]),
    stack({ x: 4, y: 226, h: 2 * 124, gap: 4 }, [
      disc('btnTarget', 'invade_json.btnTarget', '目标'),
      disc('btnLuck', 'invade_json.btnLuck', '幸运'),
    ]),
    box({ x: 0, right: 0, bottom: FOOT - 8, h: CAMP, touch: 'through' }, [
      box({ y: 20, w: 700, h: 122, skin: 'common/bg/itembg.png' }, [
        column({ x: 8, w: 250, gap: 2 }, [
          hint('我的累计伤害', { align: 'center' }),
          { txtDamage: price('128.65亿', { w: 240, size: 30, align: 'center' }) },
        ]),
        column({ right: 4, w: 230, gap: 2 }, [
          hint('剩余挑战次数', { align: 'center' }),
          line({ h: 48, gap: 10 }, { txtTimes: price('10', { size: 30 }), btnBuy: button('', 'common_json.btn_add') }),
        ]),
      ]),
      { btnFight: button('', 'invade_json.fight', { y: -4, guide: '挑战' }) },
    ]),
    foot([{ txtRule: text('击退蛮王，人人有赏；全服伤害越高，奖励越丰厚', { w: 580, align: 'center' }) }]),
  ]),
])
