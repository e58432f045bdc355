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
