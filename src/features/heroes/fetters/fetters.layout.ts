import { drawHero } from '#cells/cards'
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { FOOT, ribbon, rule } from '#framework/layout/frames'
import { box, button, cell, column, hint, image, layout, list, name, price, redDot, row, text, title, use, whole } from '#layout'
import { ModuleMgr, mvc } from '#mvc'
import { getFighter } from '#play/players'
import { DB, getAttrName, percentText } from '#state'
import { type ALL, ANY_TWO } from './fetters.store'
import type { Bonus, Fetter } from './fetters.tables'

export const bonusText = (bonuses: readonly Bonus[]) =>
  bonuses.map(({ attrId, tant }) => `${getAttrName(attrId)?.name}+${percentText(tant / 100)}`).join('，')

/** A hero of a fetter, grey until the player has him. */
const YokeRoleItem = cell(layout(130, 144, { item: use(NewRoleBagCellUI, { y: 0 }) }), (ui, tid: number) => {
  const stars = DB.ins.fettersDB.starsOf(tid)
  drawHero(ui.item, { tid, stars: stars || undefined })
  ui.item.txtName.text = getFighter(tid)?.name ?? ''
  ui.item.gray = !stars
  ui.setClickHandler(() => mvc.open('RoleDetailView2', { tid }))
})
const heroRow = { h: 144, gap: 2, across: true, align: 'left' } as const
export const RoleYokeCell = cell(
  layout(690, 236, [
    box({ w: 690, h: 236, skin: 'common/bg/common_bg23.png', rim: [16, 24, 16, 24] }, [
      {
        titleLb: title('', { x: 8, y: 0, w: 240, h: 46, size: 34, align: 'left' }),
        attrLb: hint('', { right: 8, y: 4, w: 380, h: 40, align: 'right' }),
      },
      { roles: list(YokeRoleItem, { x: 0, bottom: 0, w: 644, ...heroRow }) },
    ]),
    { red: redDot({ x: 664, y: -2, w: 30, h: 30 }) },
  ]),
  (ui, fetter: Fetter) => {
    const { fettersDB } = DB.ins
    ui.titleLb.text = fetter.name
    ui.attrLb.text = bonusText(fettersDB.total(fetter)) || '未激活'
    ui.roles.dataSource = fetter.fightid
    ui.roles.touch = 'none' // a tap anywhere opens the fetter
    ui.red.visible = fettersDB.isRed(fetter)
    ui.setClickHandler(() => mvc.send('ROLE_YOKE_OPNE', fetter.id))
  },
)

/** A level of a fetter: for any two of its heroes, or for all. */
export interface YokeLevel {
  type: number
  fetter: Fetter
  star: number
  attr: Bonus[]
}
const RoleYokeItem = cell(
  layout(620, 66, [
    row({ gap: 12 }, [
      { starLb: name('', { w: 90 }), attrLb: text('', { w: 360, size: 24 }) },
      box({ w: 136, h: 62 }, { stateLb: hint('', { w: 136 }), btnAct: button('激活', 'common_json.btn_Small4') }),
    ]),
  ]),
  (ui, { type, fetter, star, attr }: YokeLevel) => {
    const { fettersDB } = DB.ins
    const now = fettersDB.levelOf(fetter, type)
    const reach = fettersDB.reach(fetter, type)
    const canRise = reach > now && reach === star
    ui.starLb.text = `${star}星`
    ui.attrLb.text = bonusText(attr)
    ui.stateLb.text = canRise ? '' : now === star ? '生效中' : star < Math.max(now, reach) ? '已达成' : '未达成'
    ui.stateLb.color = now === star ? '#2c7a3f' : ''
    ui.btnAct.visible = canRise
    ui.btnAct.setClickHandler(() => ModuleMgr.fettersModule.requestAct(fetter.id, type, star))
  },
)
export const levelsOf = (fetter: Fetter, type: typeof ANY_TWO | typeof ALL) =>
  Object.entries(fetter.level).map(
    ([star, { award, awardy }]): YokeLevel => ({ type, fetter, star: Number(star), attr: type === ANY_TWO ? award : awardy }),
  )

const levels = () => list(RoleYokeItem, { gap: 8 })
export const RoleYokeViewUI = layout(
  whole([
    box({ w: 720, y: 16, bottom: FOOT }, { yokeList: list(RoleYokeCell, { w: 700, gap: 14 }) }),
    {
      yokeBox: box({ w: 720, y: 50, bottom: FOOT + 8, visible: false }, [
        image('common/bg/baseWin_bg30.png', { touch: 'self' }),
        column({ gap: 8, rim: [0, 24, 0, 4] }, [
          { roleList: list(YokeRoleItem, { w: 640, h: 144, across: true, gap: 14 }) },
          rule(),
          { roleNumTxt1: name('') },
          { attr1: levels(), roleNumTxt2: name('', { h: 54, verticalAlign: 'bottom' }) },
          { attr2: levels() },
          rule(),
          { attrNum: price('', { w: 620, h: 40, size: 24 }) },
        ]),
        ribbon(),
        {
          exitBtn: button('', 'common_json.btn_back', { x: 8, y: -32 }),
          tipBtn: button('', 'share_json.share_help', { right: 20, y: -14 }),
        },
      ]),
    },
  ]),
)
