import { expect, test } from 'vitest'
import { DB, setTabDatas } from '#state'
import './recruit-count.module'

setTabDatas({
  activityControl: { 7: { mainId: 1 } },
  recruitActivity: {
    1: { para: [50, 10], reward: [], num: Object.fromEntries([1, 2, 3, 4, 5].map((id) => [id, { recruitReward: [{ id, num: 1 }] }])) },
  },
})
test.each([
  { total: 23, got: 2, left: 7, stage: 3 },
  { total: 23, got: 1, left: 0, stage: 2 },
  { total: 60, got: 5, left: 0, stage: 1 },
  { total: 100, got: 10, left: 10, stage: 1 },
])('after $total recruits and $got rewards stage $stage is $left recruits away', ({ total, got, left, stage }) => {
  const { tlRecruitDB: db } = DB.ins
  db.info = {
    activityId: 7,
    totalRecruitTimes: total,
    rewardGotTimes: got,
    receivedFiveStarRewards: [],
    fiveStarNum: 0,
    activityEndTime: 9,
    haveBuy: 0,
  }
  expect([db.getHaveCount(), db.recruitNormalAward()[0]?.id, db.checkRecruitRedPoint()]).toEqual([left, stage, !left])
})
