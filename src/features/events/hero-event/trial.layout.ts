import { drawHero } from '#cells/cards'
import { feast } from '#cells/feast.layout'
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { ItemJBN2 } from '#cells/item-cell'
import { nothing } from '#cells/small-cells.layout'
import { RoleDetailSkillItem } from '#features/heroes/hero-info/hero-info.layout'
import { blankHint, FOOT, sheet, strip } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, icon, image, layout, line, list, number, price, use, whole } from '#layout'
import { getFighter } from '#play/players'
import './hero-event.pictures'

const SHELF = 290
/** The hero of the event stands in the ring; he can be tried for some days. */
export const FighterZuHeTryPageUI = layout([
  ...feast('fighterActStar/bg/fighterActStar_bg10.jpg'),
  whole([
    // a little to the left: what he carries reaches far
    box(
      { bottom: FOOT + SHELF - 40, w: 720, h: 739, touch: 'none' },
      { pic: image('fighterActStar/bg/role_guanyu.png', { x: -64, w: 720, h: 739 }) },
    ),
    { titleImg: image('fighterActStar/bg/name_关羽.png', { x: 26, y: 190 }) },
    column({ right: 12, y: 184, w: 130, h: 300, gap: 4 }, [
      { zhiHuanBtn2: image('fighterActStar_json.fighterActStar_img19', { touch: 'self' }) },
      count('武将置换', { w: 130, align: 'center' }),
      {
        packBox: column({ w: 130, gap: 4 }, [
          { zhiHuanBtn1: image('fighterActStar_json.fighterActStar_img20', { touch: 'self' }) },
          count('置换礼包', { w: 130, align: 'center' }),
        ]),
      },
    ]),
    box({ x: 8, right: 8, bottom: FOOT + 4, h: SHELF, skin: 'common/bg/itembg.png' }, [
      { skillList: list(RoleDetailSkillItem, { y: 4, w: 640, h: 136, across: true, gap: 15 }) },
      { btn: button('试用7天', 'common_json.btn_9', { bottom: 4, w: 320, h: 88, showPoint: true }) },
      { timeLb: count('', { bottom: 28, w: 640, align: 'center', isHtml: true, size: 26 }) },
    ]),
  ]),
])

/** A hero who can be exchanged, or whom the player may get for him. */
export const FighterZhiHuanHeadItemUI = layout(132, 150, [
  { head: use(NewRoleBagCellUI, { touch: 'none' }), selectBox: image('common_json.chosen', { y: -2, w: 120, h: 120, visible: false }) },
])
export const FighterZhiHuanHeadItem = cell(
  FighterZhiHuanHeadItemUI,
  (ui, { hero, selected, tap }: { hero: Parameters<typeof drawHero>[1]; selected: boolean; tap: () => void }) => {
    drawHero(ui.head, hero)
    ui.head.txtName.text = getFighter(hero.tid)?.name ?? ''
    ui.selectBox.visible = selected
    ui.setClickHandler(tap)
  },
)

const NAME = { w: 276, h: 44, skin: 'common_json.common_bottom', rim: 0 } as const
/** One hero leaves the stage, another one enters it. */
export const FighterWuSunViewUI = layout(
  sheet({ title: '武将置换', gap: 12 }, [
    box({ w: 616, h: 330 }, [
      image('fighterActStar/bg/exchange.jpg'),
      box({ x: 20, bottom: 50, w: 250, h: 110 }, [image('fighterActStar_json.dais')]),
      box({ right: 20, bottom: 50, w: 250, h: 110 }, [image('fighterActStar_json.daisRed')]),
      {
        roleBox1: box({ x: 145, y: 222, w: 0, h: 0, touch: 'none' }, []),
        roleBox2: box({ x: 471, y: 222, w: 0, h: 0, touch: 'none' }, []),
      },
      { addBox: box({ right: 85, y: 96, w: 120, h: 120 }, [image('common_json.plus', { w: 84, h: 84 })]) },
      image('fighterActStar_json.swap', { y: 130 }),
      {
        nameBox1: box({ x: 8, bottom: 10, ...NAME }, [
          line(
            { w: 264, gap: 6 },
            { imgCamp1: image('common_json.smallcamp_1'), txtName1: count('神·诸葛亮'), starBox1: box({ w: 104, h: 24 }, []) },
          ),
        ]),
        nameBox2: box({ right: 8, bottom: 10, ...NAME }, [
          line(
            { w: 264, gap: 6 },
            { imgCamp2: image('common_json.smallcamp_1'), txtName2: count('神·诸葛亮'), starBox2: box({ w: 104, h: 24 }, []) },
          ),
        ]),
      },
      { zhiHuanBtn: button('更 换', 'common_json.btn_Small4', { y: 16 }) }, // above the arrows: at the edge it would hide his face
    ]),
    { campBox: box({ w: 616, h: 66 }, []) },
    box({ w: 616, h: 312 }, [
      {
        list: list(FighterZhiHuanHeadItem, { w: 616, h: 312, gap: 6 }),
        noneLb: nothing('没有可置换的武将'),
      },
    ]),
    line(
      { h: 40, gap: 40 },
      { lb: hint('置换次数：99/99'), costBox: line({ w: 200, gap: 6 }, { costImg: icon(38), costLb: price('9999/9999') }) },
    ),
    { btn: button('置 换') },
  ]),
)
export const FighterZhiHuanMuBiaoViewUI = layout(
  sheet({ title: '请选择材料武将' }, [
    { campBox: box({ w: 616, h: 66 }, []) },
    { list: list(FighterZhiHuanHeadItem, { w: 628, h: 470, gap: 6 }) },
    { btnOK: button('确 定') },
  ]),
)

/** One pack that comes with him, for money. */
export const FighterZhiHuanGiftViewUI = layout([
  { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
  column({ gap: 12 }, [
    box({ w: 640, h: 800 }, [
      { bg: image('fighterActStar/bg/try_guanyu.png', { touch: 'self' }) },
      strip({ x: 20, y: 20, w: 190, h: 76 }, [
        line(
          { w: 180, h: 70, gap: 4 },
          { numLine: number('common_json.numberline_power', 99, { w: 66, scale: 1.6 }), numImg: image('fighterActStar_json.worth') },
        ),
      ]),
      box({ x: 14, right: 14, bottom: 14, h: 290, skin: 'common/bg/itembg.png' }, [
        column({ gap: 10 }, [
          { list: list(ItemJBN2, { w: 550, across: true, showHint: true }) },
          { limitLb: hint('限购次数：99/99', { w: 550, align: 'center' }) },
          { btn: button('¥648', 'common_json.btn_9', { w: 300 }) },
        ]),
      ]),
    ]),
    blankHint(),
  ]),
])
