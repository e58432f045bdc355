import { expect, test } from 'vitest'
import { setTabDatas } from '#state/tables'
import { ImgUrlUtil } from './img-url-util'

test.each([
  ['', 'item/head/default.png'],
  ['sex:2:', 'item/head/default2.png'],
  ['15402', 'item/head/N15402.png'],
  ['https://host/me.png', 'https://host/me.png'],
  ['dressUp_7', 'item/head/saint.png'],
  ['dressUp_8', 'item/head/still.png'],
  ['dressUp_9', 'item/head/plain.png'],
  ['dressUp_10', 'item/head/default.png'],
])('the head text "%s" shows %s', (text, address) => {
  const dressUp = {
    7: { showType: 1, showRes: 'saint' },
    8: { showType: 2, showRes: 'film', icon: 'still' },
    9: { showType: 1, icon: 'plain' },
  }
  setTabDatas({ fighter: { 15402: { modelId: 'N15402' } }, dressUp })
  expect(ImgUrlUtil.getRoleHead(text)).toBe(address)
})

test('icons lie in the folder of their kind; without a name there is none', () => {
  setTabDatas({ dressUp: { 7: { icon: '镇国大元帅' } }, itemNew: { 2: { icon: 'jade' }, 3: {} } })
  expect([7, 8].map(ImgUrlUtil.getTitleImgById)).toEqual(['title/镇国大元帅.png', ''])
  expect([2, 3, 4].map(ImgUrlUtil.getMiddleItemById)).toEqual(['item/big/jade.png', '', ''])
  expect([ImgUrlUtil.getSkillUrl('仁'), ImgUrlUtil.getActivityIcon('30201')]).toEqual(['skill/仁.png', 'activity/activityTab/30201.png'])
  expect([ImgUrlUtil.getWeiXinHead(), ImgUrlUtil.getFuncIcon(1)]).toEqual(['item/head/default.png', 'functionIcon_json.star-feast'])
})
