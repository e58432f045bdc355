import { rewards } from '#cells/item-cell'
import { namedTabs } from '#cells/page-tabs'
import { FOOT, foot, heading, sheet } from '#framework/layout/frames'
import { box, button, count, hint, icon, image, layout, line, price, text, title, whole } from '#layout'
import './technology.pictures'

/** A field of study, and how often it has been lit. */
export const LegionTechGridUI = layout(128, 150, [
  {
    selectImg: image('legiontech_json.aura', { x: -26, y: -26, visible: false }),
    techImg: image('legiontech_json.legiontech_unlight_1', { y: 0 }),
  },
  { countLb: count('', { bottom: 4, w: 126, align: 'center' }), effBox: box({ y: 64, w: 0, h: 0, touch: 'none' }, []) },
])

const PANEL = 210
export const LegionTechViewUI = layout([
  whole([
    image('common_json.black', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }),
    box({ y: 90, bottom: FOOT + PANEL - 20 }, [
      box({ w: 720, h: 700 }, [
        image('legiontech/bg/dome.jpg', { x: -120, y: -500 }),
        { ringBox: box({ w: 680, h: 680 }, []) },
        { nameLb: title('猛将', { y: 290, w: 200, size: 60 }), stageLb: count('', { y: 372, w: 220, size: 26, align: 'center' }) },
      ]),
    ]),
    { titleLb: heading('军团科技') },
    box({ x: 0, right: 0, bottom: FOOT - 10, h: PANEL, skin: 'common/bg/itembg.png' }, [
      { nextLb: text('', { y: 0, w: 640, isHtml: true, align: 'center' }) },
      line({ y: 42, w: 640, gap: 10 }, [
        { needLb: hint('消耗'), costImg1: icon(40), costLb1: price('') },
        hint(' '),
        { costImg2: icon(40), costLb2: price('') },
      ]),
      line(
        { y: 96, w: 640, gap: 30 },
        { btnReset: button('重 置', 'common_json.btn_10'), btnLight: button('点 亮', 'common_json.btn_Normal4', { w: 232 }) },
      ),
    ]),
    foot([{ tabs: namedTabs(104) }]),
  ]),
])

/** What a reset costs, and what comes back. */
export const LegionTechResetViewUI = layout(
  sheet({ title: '科技重置' }, [
    line({ w: 620, gap: 6 }, [text('首次重置只需要消耗'), { costImg: icon(40), costLb: price('') }]),
    { tipsLb: text('', { w: 600, lines: 3, align: 'center' }) },
    { backLb: hint('', { w: 600, lines: 2, align: 'center' }) },
    { list: rewards(236) },
    line({ gap: 40 }, { btnCancel: button('取 消', 'common_json.btn_10'), btnOK: button('确 认') }),
  ]),
)
