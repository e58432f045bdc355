import { stage } from '#cells/hero-stage.layout'
import { NewRoleStarCostItem } from '#cells/material.layout'
import { folding, foot, heading, ledge } from '#framework/layout/frames'
import { box, button, column, hint, layout, list, stack, whole } from '#layout'
import { HeroPickCell } from '#windows/hero-pick.layout'

/** The chosen form stands above; below are all of them, and what it takes to become him. */
export const FighterWakeViewUI = layout(
  whole([
    stage(),
    { effBox: box({ x: 0, y: 0, w: 0, h: 0, touch: 'none' }, []) }, // on his breast, when he awakens
    folding(
      'paper',
      ledge(
        506,
        [],
        [
          column({ gap: 14 }, [
            { formList: list(HeroPickCell, { w: 560, h: 144, across: true, gap: 40 }) },
            stack(
              { h: 190 },
              {
                costBox: list(NewRoleStarCostItem, { w: 640, h: 150, across: true, gap: 14 }),
                txtResTime: hint('', { w: 400, align: 'center' }),
              },
            ),
            hint('觉醒后，星级仍以本来身份计入羁绊与星礼', { w: 600, h: 28, align: 'center', size: 21 }),
            { btnOK: button('觉 醒', 'common_json.btn_9', { w: 280 }) },
          ]),
        ],
      ),
    ),
    box({ w: 720, y: 0, h: 130, touch: 'through' }, [
      { txtName: heading() },
      { starBox: box({ x: 30, y: 78, w: 104, h: 36 }, []), btnLook: button('查 看', 'common_json.btn_Small4', { right: 20, y: 64 }) },
    ]),
    foot([]),
  ]),
)
