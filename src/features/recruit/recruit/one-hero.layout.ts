import { blankHint } from '#framework/layout/frames'
import { box, cell, column, image, layout, line, list, name, title, whole } from '#layout'
import '#cells/cells.pictures'
import './recruit.pictures'

const ZhaoMuSkillCell = cell(
  layout(120, 128, [column({ gap: 4 }, { skillImg: image('skill/仁.png', { w: 82, h: 82 }), txtName: name('', { w: 118 }) })]),
  (ui, { icon, name, tap }: { icon: string; name: string; tap: () => void }) => {
    ui.skillImg.skin = `skill/${icon}.png`
    ui.txtName.text = name
    ui.setClickHandler(tap)
  },
)
/** One hero, large, before the lamp. */
export const RecruitOneAlertUI = layout(
  whole([
    { blank_bg: image('common/bg/blank.png', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }) },
    box({ w: 720, h: 1100 }, [
      { rays: image('recruit/rays.png', { y: 20, w: 720, h: 720, touch: 'none' }) },
      { roleImg: image('role/newbig/guanyu.png', { y: 40, w: 700, h: 718, touch: 'none' }) },
      {
        infoBox: box({ y: 760, w: 640, h: 250, skin: 'common_json.row' }, [
          column({ gap: 8 }, [
            line({ gap: 14 }, { campIcon: image('common_json.smallcamp_1'), nameLabel: title('夏侯惇夏侯惇') }),
            { starBox: box({ w: 100, h: 30 }, []) },
            { list: list(ZhaoMuSkillCell, { w: 600, h: 130, across: true, gap: 16 }) },
          ]),
        ]),
      },
      blankHint(1040),
    ]),
  ]),
)
