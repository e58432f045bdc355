import { heroes, PAGE, plate, SIDES, stands } from '#features/heroes/hub/hub.layout'
import { foot, heading } from '#framework/layout/frames'
import { box, button, column, count, ground, icon, image, layout, line, price, whole } from '#layout'

const WIDE = 720
const named = { w: 260, align: 'center', size: 25 } as const
/** On the left the chosen hero, on the right whom he would become. */
export const FighterSwitchMainViewUI = layout([
  { bgImg: ground('tongquetai/bg/bg.jpg') },
  whole(
    column(PAGE, [
      box({ h: 520 }, [
        box({ w: WIDE, h: 520 }, [
          heading('武将转换'),
          stands(),
          image('common_json.btn_common_arrow2', { y: 330 }),
          {
            nameBox1: plate(SIDES[0], { txtName1: count('', named) }),
            nameBox2: plate(SIDES[1], { txtName2: count('', named) }),
          },
        ]),
      ]),
      heroes([
        {
          costBox: line(
            { x: 26, y: 14, w: 186, h: 48, gap: 6, align: 'left' },
            { costImg: icon(42), costLab: price('', { size: 25, isHtml: true }) },
          ),
        },
        { btnSwitch: button('转 换', 'common_json.btn_9', { w: 260 }) },
        { waitBox: line({ w: 560, h: 78, gap: 50 }, { btnCancel: button('取 消', 'common_json.btn_10'), btnSave: button('保 存') }) },
      ]),
    ]),
  ),
  whole([foot([])]),
])
