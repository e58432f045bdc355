import { button, layout } from '#layout'
import { mvc } from '#mvc'
import { CommonTipsView } from './bubble'

mvc.reg(CommonTipsView)
const Hosts = layout({ first: button('确定', undefined, { x: 20, y: 300 }), second: button('确定', undefined, { x: 460, y: 600 }) })
const show = (side: 'first' | 'second') => () => {
  const ui = new Hosts()
  setTimeout(() => mvc.open('CommonTipsView', { comp: ui[side], desc: '激活特权拥有更多免费次数，快来看看吧', isshow: true }))
  return ui
}
export const BubbleLeft = show('first')
export const BubbleRight = show('second')
