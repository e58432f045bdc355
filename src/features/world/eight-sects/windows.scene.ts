import { headOf } from '#cells/head-cell'
import { drawStars } from '#cells/stars'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { FactionChallengeDetailViewUI, FactionChallengeVideoViewUI } from './windows.layout'

sampleRows({ itemNew })
export const SectLineup = () => {
  const ui = new FactionChallengeDetailViewUI()
  for (const [i, head] of ['liaohua', 'wenpin', 'guanlu', 'yuji', 'zuoci'].entries()) {
    const one = ui[`role${i + 1}` as 'role1']
    one.headImage.skin = `item/big/${head}.png`
    one.qualityImg.skin = `common_json.quality${i + 2}`
    one.campIcon.skin = `common_json.smallcamp_${i + 1}`
    one.descLabel.text = '300级'
    drawStars(one.starBox, 5)
  }
  ui.rewardList.dataSource = [
    { id: 1011, num: 100 },
    { id: 1013, num: 50 },
    { id: 1, num: 99_999 },
  ]
  return ui
}
export const SectFilms = () => {
  const ui = new FactionChallengeVideoViewUI()
  headOf(ui.head1).setDateByHead('caocao', 1)
  headOf(ui.head2).setDateByHead('zhaoyun', 1)
  return ui
}
