/*
 * The popup in which a hero can be tried; the view fills its named parts.
 */
import { sheet } from '#framework/layout/frames'
import { box, button, image, layout, line, name, text } from '#layout'
import './trial.pictures'

/**
 * timeLb takes html because the view colours the time in it with a font tag.
 */
export const fighterTrialViewUI = layout(
  sheet({ title: '武将试用', gap: 14 }, [
    { imgRole: image('fighterTrial/guanyu.png') },
    line({ w: 600, h: 54, gap: 12 }, [
      { campIcon: image('common_json.camp_1'), fighterIcon: image('common_json.kind_1') },
      { nameLabel: name('', { size: 34 }), starBox: box({ w: 110, h: 34 }, []) },
    ]),
    { timeLb: text('', { w: 600, align: 'center', isHtml: true }) },
    { btnGet: button('立即试用') },
  ]),
)
