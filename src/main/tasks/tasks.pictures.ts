/*
 * Describes the pictures of the task screens by name: kind, width, height and options. The
 * wildcard entry leaves out the robe when its matched part is `title`.
 */
import { pictures } from '#framework/pictures'

export const taskPictures = pictures({
  'taskMain_json.activity': ['currency', 56, 56, { emblem: 'flame' }],
  'taskMain/bg/task_banner3.png': ['vista', 640, 176, { of: 'gate', mood: 'dawn' }],
  'themeLTask_json.*': (show) => ['vista', 620, 170, { of: 'palace', ...(show === 'title' ? {} : { thing: 'robe' }) }],
  'taskMain_json.claimed': ['stamp', 96, 96, { text: '已领取', color: '#8a5a2b' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof taskPictures, unknown> {}
}
