import { tally } from '#cells/goals.layout'
import { drawFoot } from '#features/recruit/card-table/draw-bar'
import { FOOT, foot } from '#framework/layout/frames'
import { box, button, count, icon, image, layout, line, whole } from '#layout'
import './money-tree.pictures'

export const LuckGoldViewUI = layout(
  whole([
    { bg: image('luckGold/bg/bg.jpg', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }) },
    image('luckGold_json.title', { x: 20, y: 10 }),
    { btnHelp: button('', 'share_json.share_help', { right: 22, y: 200 }) },
    { stage: box({ x: 0, right: 0, y: 182, bottom: FOOT + 166, touch: 'none' }, []) },
    box({ x: 20, right: 20, y: 132, h: 54, skin: 'common_json.common_bottom' }, [
      line({ w: 640, gap: 40 }, [
        line({ gap: 6 }, { iconCoin: icon(36), totalLb: count('已得 999万', { size: 24 }) }),
        { vipLb: count('贵族加成 999万', { size: 24 }) },
      ]),
    ]),
    tally(FOOT + 10, {
      useName: count('今日已摇', { w: 150, align: 'center' }),
      useLb: count('999次', { w: 150, align: 'center', size: 32 }),
      freeLb: count('免费 99/99', { w: 150, align: 'center' }),
    }),
    foot([]),
    drawFoot(['摇一摇', '摇十次']),
  ]),
)
