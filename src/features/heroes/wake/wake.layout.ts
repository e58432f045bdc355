import { stage } from '#cells/hero-stage.layout'
import { MaterialCell } from '#cells/material.layout'
import { FOOT, foot, heading } from '#framework/layout/frames'
import { box, button, hint, layout, list, whole } from '#layout'
import { HeroPickCell } from '#windows/hero-pick.layout'

export const PAGE = 440
/** The chosen form stands above; below are all of them, and what it takes to become him. */
export const FighterWakeViewUI = layout(
  whole([
    stage(),
    box({ w: 720, y: 0, h: 130, touch: 'through' }, [
      { txtName: heading() },
      { starBox: box({ x: 30, y: 78, w: 104, h: 36 }, []), btnLook: button('查 看', 'common_json.btn_Small4', { right: 20, y: 64 }) },
    ]),
    box({ x: 0, right: 0, bottom: FOOT - 10, h: PAGE, skin: 'common/bg/common_bg23.png', rim: 0 }, [
      box({ w: 720 }, [
        { formList: list(HeroPickCell, { y: 24, w: 560, h: 144, across: true, gap: 40 }) },
        { costBox: list(MaterialCell, { y: 182, w: 640, h: 150, across: true, gap: 14 }) },
        { txtResTime: hint('', { y: 236, w: 400, align: 'center' }) },
        { btnOK: button('觉 醒', 'common_json.btn_9', { y: 344, w: 280 }) },
      ]),
    ]),
    foot([]),
  ]),
)
