/*
 * Opens the celebration's views on sample tables and fixed replies, and exports a function for
 * each scene that returns the container of its view. The module is imported before the views,
 * because they read the store and the module on loading. A scene first resets the store and then
 * opens its view, while the fake server answers later requests with the same replies.
 */
import '#main/tasks/tasks.store'
import { mvc } from '#mvc'
import type { Views } from '#names'
import { server } from '#net/fake'
import { battle } from '#realm/tables/battle/battle'
import { monsterNew } from '#realm/tables/battle/monsterNew'
import { npcNew } from '#realm/tables/battle/npcNew'
import * as tables from '#realm/tables/events/sevenCelebration'
import { taskTypeNew } from '#realm/tables/events/taskTypeNew'
import { fighter } from '#realm/tables/fighter'
import { functionOpen } from '#realm/tables/functionOpen'
import { itemNew } from '#realm/tables/itemNew'
import { player, sampleRows } from '#samples'
import { DB } from '#state'
import './celebration.module'
import * as views from './celebration.views'

// Registered directly, as the views are already loaded here.
mvc.reg(...Object.values(views))
sampleRows({ ...tables, battle, fighter, functionOpen, itemNew, monsterNew, npcNew, taskTypeNew })
const many = 99_999_999
const pair = (key: number, value: number) => ({ key, value })
/**
 * Day 3 is still to be taken, and with two stages cleared the third is next. The end lies 1000
 * seconds short of 30 days ahead.
 */
const replies = {
  info: {
    endTime: DB.ins.serverTimeDB.nowServerSecond + 2_591_000,
    loginDays: 3,
    loginRewardStates: [1, 1, 0],
    exchangeTimes: [pair(1, 2)],
    chapterReceiveState: 0,
    checkpoint: 2,
    lineupConfig: '',
  },
  taskInfo: { taskList: [pair(1, 10), pair(4, 120), pair(6, 3), pair(8, 7), pair(21, 1)], preList: [8] },
  bossInfo: { bossDamage: many, bossRank: 7, topThreeRank: [1, 2].map((rank) => ({ rank, name: player })) },
  wishInfo: { wishNum: 3, selectList: [pair(1, 203), pair(2, 1015), pair(3, 1010), pair(4, 1090)] },
}
// Chosen by how the request's name ends; whatever matches none of the three gets `info`.
server.answer = (sender) => {
  if (sender.endsWith('TaskList')) return replies.taskInfo
  if (sender.endsWith('BossInfo')) return replies.bossInfo
  return sender.endsWith('WishInfo') ? replies.wishInfo : replies.info
}
const open = (name: keyof Views, param?: number) => () => {
  // Cloned, because claims write into the store in place and would otherwise alter the replies for
  // the next scene.
  Object.assign(DB.ins.sevenDaysCeleDB, { id: 1, shopRed: false, ...structuredClone(replies) })
  mvc.open(name as 'SevenDaysPassWin', param as number)
  return mvc.getView(name)!.container!
}
export const CelebrationHub = open('SevenDaysCeleMainView')
export const CelebrationDays = open('SevenDaysLoginWin')
export const CelebrationTasks = open('SevenDaysTaskWin')
export const CelebrationShop = open('SevenDaysShopWin')
export const CelebrationStages = open('SevenDaysPassView')
export const CelebrationStage = open('SevenDaysPassWin', 6)
export const CelebrationBeast = open('SevenDaysBossView')
export const CelebrationWishes = open('SevenDaysWishView')
