import { PC } from '#state/function-ids'
import type { GuideStep, getTaskGuide, getTaskGuideFunction } from '#state/functions.tables'
import { table } from './rows'

const [STORY, LIT] = [1, 2]
const FIELD = 2
/** Where the guide goes on once a player has won the first fight, claimed its reward, and that of the first task. */
export const GUIDED = { fight: 6, stage: 10, task: 15 }

type Told = Omit<GuideStep, 'type' | 'icon' | 'guideType' | 'onlyId'>
/** Each knows with which step the guide begins anew if the player leaves at it. */
const step = (restartStep: number, type: string, icon: string, told: Partial<Told> = {}) => ({
  type,
  icon,
  guideType: told.chatDes ? STORY : told.desc ? LIT : 0,
  mainView: 0,
  chatDes: '',
  restartStep,
  ...told,
})
const numbered = <S extends object>(first: number, ...steps: S[]) => ({
  guideStep: Object.fromEntries(steps.map((one, i) => [first + i, { ...one, onlyId: first + i }])),
})
const { fight, stage, task } = GUIDED

export const taskGuide = table<typeof getTaskGuide>()({
  1: numbered(
    1,
    step(1, 'CLOSE_BTN', '', {
      chatDes: [
        '202:汉室倾颓，黄巾四起，百姓流离失所。主公，您总算来了！',
        '0:天下大乱，正是用人之际。先生可有良策？',
        '202:贼寇已至城外。请主公点兵出战，先解眼前之围！',
      ].join(';'),
    }),
    step(2, 'FIGHT_BTN', '挑战关卡', { mainView: FIELD, force: 1, desc: '黄巾贼寇就在前方。主公，点这里迎战！' }),
    step(2, 'CLICK_UP_ALL', '一键上阵', { force: 1, desc: '先让武将们都上阵，人多才势众。' }),
    step(2, 'ARRANG_CHALLENGE', '点击挑战按钮', { force: 1, desc: '阵势已成，出击！' }),
    step(fight, 'CLICK_RESULT_CLOSE', '点击结算关闭'),
    step(fight, 'CLICK_GAMEOVER', '点击通关奖励', { mainView: FIELD, desc: '首战告捷！通关的奖励在这里领取。' }),
    step(fight, 'CLICK_GAMEOVER_ITEM1', '通关奖励领取'),
    step(stage, 'CLICK_REWARD_CLOSE', '点击空白处关闭'),
    step(stage, 'CHALLENGEPRIME_CLOSE', '前四个通关奖励窗口关闭'),
    step(stage, 'DAILY_TAB', '日常任务', { mainView: FIELD, desc: '完成任务也有奖励，主公去看看吧。' }),
    step(stage, 'DAILY_TAB', '主线任务页签'),
    step(stage, 'CLICK_MAIN_REWARD1', '领取第一个主线奖励'),
    step(task, 'CLICK_REWARD_CLOSE', '点击空白处关闭'),
    step(task, 'CLICK_EMPTY_RETURN', '点击空白处返回'),
    // Who has seen this once sees no guide any more.
    step(task + 1, 'FIGHT_BTN', '挑战关卡', { mainView: FIELD, desc: '天下未定，征途才刚刚开始。继续挑战下一关！' }),
  ),
})

export const taskGuideFunction = table<typeof getTaskGuideFunction>()({
  12: numbered(1001, step(0, 'CLICK_LAND', '封地按钮', { desc: '主公有了自己的封地，去看看吧。' })),
})

const GUIDE = 1
const news = (level: number, para: number, icon: string, des: string) => ({ level, days: 1, des, icon, type: GUIDE, para })
export const functionAdvance = table()({
  1: news(12, PC.FIEF_ID, 'rice-land', '主公有了自己的封地！养马铸兵，探寻珍宝。'),
})
