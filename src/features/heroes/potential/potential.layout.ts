import { CostItem2UI } from '#cells/costs.layout'
import { flash } from '#cells/films'
import { heroPage } from '#cells/hero-stage.layout'
import { ImgUrlUtil } from '#cells/img-url-util'
import { follow, gain } from '#cells/motion'
import { LENT } from '#features/heroes/roster/fighter-info'
import { blankHint, dusk, sheet, tip } from '#framework/layout/frames'
import {
  alarm,
  box,
  button,
  cell,
  checkBox,
  column,
  hint,
  icon,
  image,
  layout,
  line,
  list,
  name,
  price,
  row,
  stack,
  text,
  use,
  whole,
} from '#layout'
import type { Item } from '#state/items'
import { attrText, getAttrName } from '#state/texts'
import './potential.pictures'

interface Bar {
  /** Whose it is, and at which star: only then does the number run. */
  of: string
  id: number
  icon: string
  value: number
  max: number
  /** With what the star gives. */
  total: number
  /** Plays when there is more of it. */
  film: string
}
const LONG = 396
export const PotentialItemUI = layout(610, 84, [
  { icon: image('potential_json.potential_hp', { x: 8 }), txtName: name('', { x: 62, y: 6, w: 110, align: 'left' }) },
  { txtAttr: price('', { x: 62, y: 42, w: 130, align: 'left' }) },
  image('common_json.rateBg', { x: 200, y: 48, w: LONG + 4 }),
  { imgBar: image('common_json.rate', { x: 202, y: 51, w: LONG }) },
  { upValue: price('', { x: 202, y: 10, w: 160, align: 'left', color: '#2c7a3f' }) },
  { txtValue: hint('', { x: 400, y: 12, w: 196, align: 'right' }), effBox: box({ x: 30, y: 42, w: 0, h: 0, touch: 'none' }, []) },
])
const PotentialItem = cell(PotentialItemUI, (ui, { of, id, icon, value, max, total, film }: Bar) => {
  ui.icon.skin = `potential_json.potential_${icon}` as const
  ui.txtName.text = getAttrName(id)?.name ?? ''
  ui.txtAttr.text = `+${attrText(id, total)}`
  const more = follow(
    ui.txtValue,
    of,
    value,
    (now) => {
      const share = max ? Math.min(1, now / max) : 0
      ui.txtValue.text = `${now}/${max}`
      ui.imgBar.visible = share > 0
      ui.imgBar.width = Math.max(16, LONG * share)
    },
    600,
  )
  if (more === undefined) ui.upValue.text = ''
  if (!more || more < 0) return
  gain(ui.upValue, more)
  flash(ui.effBox, film)
})
interface Place {
  icon: string
  name: string
  /** Open, but nothing is in it. */
  isEmpty: boolean
  isShut: boolean
  tap: () => void
  /** For another skill in the place of the one there. */
  change?: () => void
}
export const PotentialSkillItemUI = layout(116, 150, [
  { imgBg: image('common_json.quality4', { y: 0, w: 96, h: 96 }), icon: icon(76, { y: 10 }) },
  { imgPlus: image('common_json.plus', { y: 24 }), imgLock: image('common_json.lock', { y: 24, w: 48, h: 48 }) },
  { txtName: hint('', { y: 104, w: 116, h: 38, align: 'center' }) },
  { btnRefresh: image('potential_json.potential_change', { right: 0, y: 58, touch: 'self' }) },
])
const PotentialSkillItem = cell(PotentialSkillItemUI, (ui, { icon, name, isEmpty, isShut, tap, change }: Place) => {
  ui.icon.skin = ImgUrlUtil.getSkillUrl(icon)
  ui.imgBg.skin = icon ? 'common_json.quality4' : 'common_json.quality0'
  ui.imgPlus.visible = isEmpty
  ui.imgLock.visible = isShut
  ui.txtName.text = name
  ui.btnRefresh.visible = !!change
  ui.btnRefresh.setClickHandler(() => change?.())
  ui.btnRefresh.keepsTaps = true
  ui.setClickHandler(tap)
})
export const PAGE = 704
export const PotentialViewUI = layout(
  heroPage(
    PAGE,
    [
      box({ w: 620, h: 76 }, [
        { btnHelp: button('', 'share_json.share_help', { x: 10 }), btnReset: button('重 置', 'common_json.btn_Small4', { right: 0 }) },
        stack({ gap: 4 }, { txtName: name('', { w: 300, align: 'center', size: 28 }), starBox: box({ w: 130, h: 28 }, []) }),
      ]),
      { bars: list(PotentialItem, { w: 620, h: 268, gap: 8 }) },
      { list: list(PotentialSkillItem, { w: 620, h: 150, across: true, gap: 6, showHint: true }) },
      box({ w: 620, h: 130 }, [
        { trialBox: alarm(LENT, { w: 400, align: 'center' }) },
        {
          upBox: column({ gap: 8 }, [
            { cost: use(CostItem2UI) },
            line({ w: 600, h: 76, gap: 30 }, { btnOK: button('提升'), autoCheckBox: checkBox('自动提升') }),
          ]),
        },
      ]),
    ],
    { btnSkill: button('技能选择', 'common_json.btn_15') },
  ),
)

interface Choice {
  icon: string
  name: string
  isChosen: boolean
  /** The star that opens it, while it is closed. */
  lock: string
  tap: () => void
  tell: () => void
}
export const PotentialSelSkillItemUI = layout(140, 176, [
  { imgBg: image('common_json.quality4', { y: 0, w: 100, h: 100 }), icon: icon(80, { y: 10, touch: 'self' }) },
  { lockBox: box({ y: 0, w: 100, h: 100, touch: 'none' }, [image('common_json.lock', { w: 48, h: 48 })]) },
  { txtName: hint('', { y: 102, w: 140, h: 34, align: 'center' }) },
  { checkBox: checkBox('', { y: 136 }), txtLock: alarm('', { y: 138, w: 140, h: 34, align: 'center', size: 21 }) },
])
const PotentialSelSkillItem = cell(PotentialSelSkillItemUI, (ui, { icon, name, isChosen, lock, tap, tell }: Choice) => {
  ui.icon.skin = ImgUrlUtil.getSkillUrl(icon)
  ui.txtName.text = name
  ui.txtLock.text = lock
  ui.lockBox.visible = !!lock
  ui.checkBox.visible = !lock
  ui.checkBox.selected = isChosen
  ui.checkBox.setClickHandler(tap)
  ui.icon.setClickHandler(tell)
})
export const PotentialSelSkillViewUI = layout(
  sheet({ title: '技能选择' }, [
    { list: list(PotentialSelSkillItem, { w: 620, h: 370, gap: 10 }) },
    { txtNum: name('', { w: 400, align: 'center' }) },
    hint('（提升星级可解锁技能及提升技能效果）'),
    { btnOK: button('确定') },
  ]),
)
export const PotentialSkillTipUI = layout(
  tip({ w: 540 }, [
    row({ gap: 16 }, [
      { skillIcon: icon(82) },
      column({ align: 'left', gap: 4 }, { skillName: name('', { w: 340 }), skillType: hint('', { w: 340 }) }),
    ]),
    hint('技能说明:'),
    { skillDesc: text('', { w: 460, lines: 3 }) },
  ]),
)
const PotentialAttrUpItem = cell(
  layout(480, row({ skin: 'common_json.row' }, [{ nameLb: name('', { w: 200 }), numLb: price('', { w: 200, align: 'right' }) }])),
  (ui, { id, num }: Item) => {
    ui.nameLb.text = getAttrName(id)?.name ?? ''
    ui.numLb.text = `+${attrText(id, num)}`
  },
)
export const PotentialSuccViewUI = layout(
  whole([
    dusk(),
    box({ w: 720, h: 1280, touch: 'through' }, [
      { boxBone: box({ x: 360, y: 300, w: 0, h: 0, touch: 'none' }, []) },
      column({ y: 560, w: 640, gap: 14, skin: 'common/bg/itembg.png' }, [
        name('升星效果'),
        { txtEffect: text('', { w: 560, lines: 4, isHtml: true, align: 'center', verticalAlign: 'middle' }) },
        { attrList: list(PotentialAttrUpItem, { w: 480, h: 210, gap: 6 }) },
      ]),
      { bottomBox: blankHint(1060) },
    ]),
  ]),
)
