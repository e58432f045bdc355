import { sheet, strip } from '#framework/layout/frames'
import { button, cell, hint, image, layout, list, name } from '#layout'
import { success, urgent } from './affairs.layout'
import './affairs.pictures'

/** Bandits have been seen. */
export const AffairFightViewUI = urgent('剿灭土匪', 'affair/bg/bandits.png', '匪患四起')

export interface Village {
  icon: string
  name: string
  people: string
  share: string
  /** Not yet conquered, not yet taxed today, taxed. */
  state: 'closed' | 'foe' | 'owes' | 'paid'
  go: () => void
}
const WIDE = 306
const HIGH = 304
export const AffairLevyItemUI = layout(WIDE, HIGH, [
  image('common_json.row', { x: 0, y: 0, w: WIDE, h: HIGH }),
  { icon: image('affairLevy/1.png', { y: 9 }) },
  {
    imgMask: image('common/bg/common_roleMask.png', { x: 12, y: 12, w: 282, h: 154 }),
    imgLock: image('common_json.lock', { y: 44, w: 64, h: 64 }),
  },
  strip({ y: 128, w: 190, h: 40 }, { txtName: name('', { w: 180, align: 'center' }) }),
  { txtPerNum: hint('', { y: 174, w: 286, align: 'center' }), txtRewardNum: hint('', { y: 204, w: 286, align: 'center' }) },
  { btnOK: button('征 税', 'common_json.btn_15', { y: 238, w: 180, h: 58 }) },
])
export const AffairLevyItem = cell(AffairLevyItemUI, (ui, one: Village) => {
  const isOurs = one.state === 'owes' || one.state === 'paid'
  ui.icon.skin = `affairLevy/${one.icon}.png`
  ui.txtName.text = one.name
  ui.txtPerNum.text = `人口数量：${one.people}`
  ui.txtRewardNum.text = `税收比例：${one.share}`
  ui.imgMask.visible = ui.imgLock.visible = !isOurs
  ui.btnOK.skin = isOurs ? 'common_json.btn_15' : 'common_json.btn_Normal4'
  ui.btnOK.label = one.state === 'paid' ? '已征收' : isOurs ? '征税' : '征战'
  ui.btnOK.gray = one.state === 'paid' || one.state === 'closed'
  ui.btnOK.setClickHandler(one.go)
})
export const AffairLevyViewUI = layout(sheet({ title: '征收赋税' }, [{ list: list(AffairLevyItem, { w: 622, h: 928, gap: 8 }) }]))

/** A village has been won. */
export const AffairLevyFightSuccViewUI = layout(success({ txtDesc: name('', { w: 560, size: 30, align: 'center' }) }))
