import { mvc } from '#mvc'
import { skillNew } from '#realm/tables/skillNew'
import { sampleRows } from '#samples'
import { RecruitOneAlert as View } from './one-hero.views'

mvc.reg(View)
sampleRows({ skillNew })
export const RecruitOneAlert = () => {
  mvc.open('RecruitOneAlert', { id: 201, star: 5 })
  return mvc.getView(View)!.container!
}
