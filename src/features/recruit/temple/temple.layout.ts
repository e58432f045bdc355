import { sideDiscs } from '#cells/side-discs'
import { drawBar } from '#features/recruit/card-table/draw-bar'
import { banner, stageFor, theatre } from '#features/recruit/card-table/host'
import { FOOT, foot } from '#framework/layout/frames'
import { box, button, cell, column, count, image, layout, list, text, title, whole } from '#layout'
import './temple.pictures'

export const TempleGodMainViewUI = layout([
  whole([...theatre('draw/stage/temple.jpg', 'petal')]),
  { mc: box([]) },
  whole([{ titleImg: banner('templeGod_json.title') }, { sides: sideDiscs(3, { right: 8, bottom: 640 }) }, foot([])]),
])
/** Where the treasures of the chosen hall are hunted for. */
export const TempleGodTreasureViewUI = layout(
  whole([
    { stage: stageFor({ y: 190, bottom: 452 }) },
    { timesLb: count('', { bottom: 360, w: 500, align: 'center' }) },
    drawBar({ bottom: 190 }, ['寻宝一次', '寻宝十次']),
  ]),
)
interface Hall {
  host: string
  name: string
  look: () => void
}
export const TempleGodSelectCellUI = layout(300, 560, [
  { imgCard: image('templeGod/bg/zuoci.png', { y: 16 }), imgSelected: image('common_json.chosen', { y: 0, w: 300, h: 432 }) },
  { nameLb: title('', { y: 436, w: 200, size: 40 }) },
  { btnPreview: button('奖励预览', 'common_json.btn_15', { bottom: 10 }) },
])
const TempleGodSelectCell = cell(TempleGodSelectCellUI, (ui, { host, name, look }: Hall) => {
  ui.imgCard.skin = `templeGod/bg/${host}.png`
  ui.nameLb.text = name
  ui.imgSelected.visible = ui.selected
  ui.btnPreview.setClickHandler(look)
})
export const TempleGodSelectViewUI = layout(
  whole([
    ...theatre('draw/stage/temple.jpg', 'petal'),
    column({ x: 50, right: 50, y: 120, bottom: FOOT, gap: 30 }, [
      box({ w: 520, h: 62, skin: 'draw_json.bubble' }, [text('请选择一座神殿，两殿各有不同的珍宝。', { w: 490, align: 'center' })]),
      { list: list(TempleGodSelectCell, { w: 620, h: 570 }) },
      { btnOK: button('确认选择') },
    ]),
    foot([]),
  ]),
)
