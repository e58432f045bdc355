/*
 * Checks that the recommendation window stays true to its marked hero while the list shrinks under
 * it. `tell` reads the window and starts a fight, and `leave` changes who is open and lets the
 * window draw again.
 */
import { expect, test } from 'vitest'
import '#battle/battle.module'
import { pass } from '#base'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { shown } from '#said'
import { DB, setTabDatas } from '#state'
import './hero-push.module'
import type { FighterPushView } from './hero-push.views'

const push = (id: number) => ({ id, activityId: id, tagIcon: `head_${id}`, banner: `banner_${id}`, jump: [] })
setTabDatas({ fighterPush: { 1: push(1), 2: push(2), 3: push(3), 4: push(4) } })

test('picture and fight belong to the marked hero, also after others have left', async () => {
  let open = [1, 2, 3, 4]
  // Stands in for the activity's times, so the test alone decides who is open.
  DB.ins.fighterPushDB.checkIsOpen = (id) => open.includes(id)
  const fights: unknown[] = []
  // Keeps the id of each requested fight, which `tell` takes off again.
  server.answer = (_, [id]) => void fights.push(id)
  mvc.open('FighterPushView')
  const view = await shown<FighterPushView>('FighterPushView')
  const { heads, imgBg, btnPreview } = view.ui
  const tell = () => {
    pass(1000) // a button takes no double taps
    btnPreview.tap()
    return [heads.length, imgBg.skin, fights.pop()]
  }
  const leave = (...rest: number[]) => {
    open = rest
    mvc.send('HIDE_SIFTFIGHTER_EVENT')
    pass(200)
  }
  // Four are open, but the store lets three through.
  expect(tell()).toEqual([3, 'fighterPush/bg/banner_1.png', 1])
  heads.selectedIndex = 2
  expect(tell()).toEqual([3, 'fighterPush/bg/banner_3.png', 3])
  // The mark stood at index 2, which two heads no longer have, so the first takes over.
  leave(2, 3)
  expect(tell()).toEqual([2, 'fighterPush/bg/banner_2.png', 2])
  leave(3)
  expect(tell()).toEqual([1, 'fighterPush/bg/banner_3.png', 3])
  leave()
  expect(view.isOpen).toBe(false)
})
