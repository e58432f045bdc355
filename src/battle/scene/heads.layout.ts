import '#battle/screen/battle.pictures'
import { box, count, image, layout, line, name } from '#layout'
import './scene.pictures'

const BAR = { x: 35, y: 22 }
/** Who a figure is and how it fares. In a fight only its life and its camp show, by which it beats others: ten names side by side can't be read. */
export const BattleEntityHeadUI = layout(166, 45, {
  headBox: box(
    { w: 166, h: 45 },
    {
      nameBox: box(
        { x: 8, y: -8, w: 150, h: 28 },
        {
          plate: image('battleNew_json.battleNew_entityheadNameBg', { w: 150, h: 28 }),
          txtLvl: count('', { x: 26, w: 40, h: 28 }),
          txtName: count('', { x: 62, w: 86, h: 28 }),
          careerImg: image('', { x: 64, y: 2, w: 24, h: 24 }),
        },
      ),
      barBg: image('battleNew_json.battleNew_proBg', { ...BAR, x: BAR.x - 3, y: BAR.y - 3, w: 100 }),
      imgLost: image('battleNew_json.lost', BAR),
      imgBar: image('battleNew_json.battleNew_proBar', BAR),
      campImg: image('', { x: 4, y: 13, w: 28, h: 28 }),
    },
  ),
  skillBox: box(
    { x: -72, y: -62, w: 280, h: 62, visible: false },
    { imgSkillName: image('', { x: 30, y: 0, w: 250, h: 62 }), imgHead: image('', { x: 0, y: 6, w: 50, h: 50 }) },
  ),
})

/** A camp and its life. */
export const HpHeadUI = layout(166, 50, {
  barBg: image('battleNew_json.battleNew_proBg', { x: 41, y: 20, w: 118 }),
  imgLost: image('battleNew_json.lost', { x: 44, y: 23, w: 112 }),
  imgBar: image('battleNew_json.battleNew_proBar', { x: 44, y: 23, w: 112 }),
  campImg: image('', { x: 10, y: 13, w: 28, h: 28 }),
})
/** What somebody does, who he is and how far he has come. */
export const NameHeadUI = layout(200, 32, [
  { plate: image('battleNew_json.battleNew_entityheadNameBg', { w: 200, h: 32 }) },
  line({ w: 196, h: 32, gap: 2 }, { careerImg: image('', { w: 24, h: 24 }), nameText: name('', { size: 22 }), levelText: count('') }),
])
