import type { Item } from '#state/items'

interface Survey {
  title: string
  questions: { ask: string; answers: string[] }[]
  award: Item[]
}
/** What players are asked on a page of its own, and what they get for their answers. */
export const surveys: Record<number, Survey> = {
  1: {
    title: '主公之见',
    questions: [
      { ask: '主公从何处得知本作？', answers: ['好友相告', '应用商店', '视频与直播', '其他'] },
      { ask: '主公最爱哪一处？', answers: ['招募武将', '主线征战', '养成名将', '军团与好友'] },
      { ask: '主公每日征战多久？', answers: ['不足半个时辰', '半个至一个时辰', '一个时辰以上'] },
    ],
    award: [
      { id: 2, num: 200 },
      { id: 1010, num: 5 },
      { id: 1, num: 50_000 },
    ],
  },
}
