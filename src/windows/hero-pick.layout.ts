import { drawHero } from '#cells/cards'
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { drawStars } from '#cells/stars'
import { sheet } from '#framework/layout/frames'
import { button, cell, hint, layout, list, row, text } from '#layout'
import { canSpend } from '#play/heroes'
import { getFighter } from '#play/players'
import { set } from '#set'
import type { FighterInfo } from '#state/hero'

const SPIRIT = 7
export interface Candidate {
  /** Left out: the place that leads to more heroes. */
  hero?: FighterInfo
  selected?: boolean
  /** One of them all: something is done with him, he isn't given away. */
  isOnly?: boolean
  /** He can't be chosen, and his card says so; left out: as material. */
  kept?: boolean
  red?: boolean
  /** There is nothing more to be had for him. */
  gray?: boolean
  /** Under this name the guide finds him. */
  guide?: string
  tap: () => void
}
export const HeroPickCell = cell(NewRoleBagCellUI, (ui, { hero, selected, isOnly, kept, red, gray, guide = '', tap }: Candidate) => {
  ui.addIcon.visible = !hero
  const isKept = !!hero && (kept ?? !canSpend(hero))
  ui.linkBg.visible = isKept
  ui.linkBox.visible = isKept || (!!hero?.vo.linkPid && hero.tab.camp !== SPIRIT) // a spirit shows whom he is linked to by his camp
  ui.imgRed.visible = !!red
  ui.imgGou.visible = !isOnly
  const side = isOnly ? 118 : 98
  set(ui.selectImg, { skin: isOnly ? 'common_json.chosen' : 'common/bg/common_roleMask.png', width: side, height: side })
  ui.selectImg.position.set((ui.selectBox.width - side) / 2, (ui.selectBox.height - side) / 2)
  ui.gray = !!gray
  ui.link.skin = `common_json.${hero?.vo.linkPid ? 'link' : 'lock'}`
  ui.txtName.text = hero ? (getFighter(hero.tab.id)?.name ?? '') : ''
  ui.guide = guide
  ui.setClickHandler(tap)
  if (hero) {
    const { stars, level, wearSkin, resonance, resonanceLevel } = hero.vo
    return drawHero(ui, { tid: hero.tab.id, stars, level, resonance, resonanceLevel, skin: wearSkin, camp: hero.camp, selected })
  }
  ui.qualityImg.skin = 'common_json.quality0'
  ui.cardIcon.skin = ui.campIcon.skin = ui.descLabel.text = ''
  ui.maskImg.visible = ui.selectBox.visible = false
  drawStars(ui.starBox)
})
export const HeroPickWinUI = layout(
  sheet({ title: '请选择材料武将' }, [
    { needLab: hint('需要5星诸葛亮'), descLab: text('已选择：99/99') },
    { list: list(HeroPickCell, { w: 620, h: 620, gap: 12 }) },
    hint('作为材料的武将，将自动返还所有升级和进阶材料，及部分特殊材料', { w: 600, lines: 2 }),
    row({ w: 560, gap: 40 }, { addBtn: button('一键添加', 'common_json.btn_15'), okBtn: button('确 定', 'common_json.btn_Normal4') }),
  ]),
)
