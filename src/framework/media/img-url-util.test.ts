import { expect, test } from 'vitest'
import { ImgUrlUtil, Media } from '.'

test.each([
  ['', 'icon/item/head/default.png'],
  ['sex:2:', 'icon/item/head/default2.png'],
  ['15402', 'icon/item/head/N15402.png'],
  ['https://host/me.png', 'https://host/me.png'],
])('the head text "%s" shows %s', (text, address) => {
  Media.heroHead = (id) => `N${id}`
  expect(ImgUrlUtil.getRoleHead(text)).toBe(address)
})

test('icons lie in the folder of their kind; without a name there is none', () => {
  Media.titleIcon = (id) => (id === 7 ? '镇国大元帅' : '')
  expect([ImgUrlUtil.getTitleImgById(7), ImgUrlUtil.getTitleImgById(8)]).toEqual(['icon/title/镇国大元帅.png', ''])
  expect([ImgUrlUtil.getSkillUrl('仁'), ImgUrlUtil.getActivityIcon('30201')]).toEqual([
    'icon/skill/仁.png',
    'icon/activity/activityTab/30201.png',
  ])
  expect([ImgUrlUtil.getWeiXinHead(), ImgUrlUtil.getFuncIcon(1)]).toEqual(['icon/item/head/default.png', 'functionIcon_json.star-feast'])
})
