import { GUIDE } from '#features/gear/artifacts/rules'
import { PC } from '#state/function-ids'
import type { GuideStep, getTaskGuide, getTaskGuideFunction } from '#state/functions.tables'
import { WELFARE } from '../commerce/welfare'
import { HALL, RECRUIT } from '../recruit/recruit'
import { table } from '../rows'
import { news } from './news'
import { INVASION, MARSH, RELICS } from './practice'

const STORY = 1
const LIT = 2
const FIELD = 2
/** Where the guide goes on after each of its parts: the first fight, its reward, the first task, a draw, a fight with the new hero, his levels, idle income. */
export const GUIDED = { fight: 6, stage: 10, task: 14, recruit: 18, team: 22, raise: 27, income: 29, end: 30 }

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
const { fight, stage, task, recruit, team, raise, end } = GUIDED
const CITY = 1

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
    step(stage, 'CLICK_MAIN_REWARD1', '领取第一个主线奖励'),
    step(task, 'CLICK_REWARD_CLOSE', '点击空白处关闭'),
    step(task, 'CLICK_EMPTY_RETURN', '点击空白处返回'),
    step(task, 'MAIN_ZHOAMU_ENTER', '主城招募', { mainView: CITY, desc: '兵微将寡，难成大事。去招募天下豪杰吧！' }),
    step(task, 'SINGLE_OPEN', '单次招募', { desc: '今日首次招募免费，必得良将！' }),
    step(recruit, 'ZHAOMU_ONE_CLOSE', '点击武将弹窗关闭'),
    step(recruit, 'BTN_BACK', '点击返回'),
    step(recruit, 'FIGHT_BTN', '挑战关卡', { mainView: FIELD, desc: '带上新来的武将，迎战下一关！' }),
    step(recruit, 'CLICK_UP_ALL', '一键上阵', { desc: '阵中可容五将，空位越少，胜算越大。' }),
    step(recruit, 'ARRANG_CHALLENGE', '点击挑战按钮'),
    step(team, 'CLICK_RESULT_CLOSE', '点击结算关闭'),
    step(team, 'ROLE_BTN', '阵容按钮', { desc: '敌军越来越强。去操练武将吧！' }),
    step(team, 'SELECT_FIRST_GENERAL', '选择第一个武将'),
    step(team, 'GENERAL_WEAR', '一键穿戴按钮', { desc: '缴获的装备，先给他穿上。' }),
    step(team, 'GENERAL_UPGRADE', '武将升级按钮', { desc: '再用武将经验为他升级。' }),
    step(raise, 'BTN_BACK', '点击返回'),
    step(raise, 'INCOME_OPEN', '挂机宝箱', { mainView: FIELD, desc: '武将们日夜征战，所得都在这宝箱里。' }),
    step(raise, 'INCOME_CLAIM', '领取挂机收益'),
    // Who has seen this once sees this guide no more.
    step(end, 'DAILY_TAB', '日常任务', {
      mainView: FIELD,
      desc: '红点亮处便有好处可领，任务也会指明去路。若遇强敌，可看左侧【攻略】。',
    }),
  ),
})

/** Before that the early guide has a player's ear. */
export const EARLY = 6
/** The first reward on the road of generals; the road's own guide leads to the next title. */
export const ROAD_BEGINS = 10 * PC.TARGETLOAD
const tap = (icon: string, told?: Partial<Told>) => step(0, `TAP ${icon}`, icon, told)
const later = (...steps: ReturnType<typeof step>[]) => numbered(1001, ...steps)
const mansion = (desc: string) => step(0, 'SGZ_BTN', '府邸按钮', { desc })
const fief = (desc: string) => step(0, 'CLICK_LAND', '封地按钮', { desc })
const trials = (desc: string) => step(0, 'CLICK_GOTO_TRIAL', '试炼按钮', { desc })
const contests = (desc: string) => tap('点击史诗战场', { mainView: CITY, desc })
/** By the level that brings it: where a function lies, and what to begin with. Each fits one of the news. Others come by their function, when there is something to do: see `leadOnce`. */
export const taskGuideFunction = table<typeof getTaskGuideFunction>()({
  8: later(
    mansion('府邸落成，去看看吧。'),
    step(0, 'CLICK_THREE_KINGDOM_ENTRA', '三国志', { desc: '先解开《三国志》的封印，名将的功业便由您书写。' }),
    step(0, 'CLICK_THREE_KINGDOM_FIRST_TASK', '点击三国志第一个任务', { desc: '六枚残印，每办成一事便得一枚。这第一枚已是主公的了。' }),
  ),
  9: later(tap('点击试炼塔', { mainView: CITY, desc: '试炼塔开门迎客，每登一层都有重赏。' })),
  10: later(
    tap('诸事', { mainView: CITY, desc: '共鸣水晶已现世，就收在这里。' }),
    tap('共鸣', { desc: '放入新来的武将，他即刻与主将同级。' }),
    tap('共鸣空位', { desc: '槽位空着，选一位武将进来。' }),
    step(0, 'CLICK_RESONANCE_FIRSTFIGHTER', '共鸣水晶勾选第一个武将'),
    step(0, 'CLICK_RESONANCE_SELECT', '共鸣水晶点击选择', { desc: '主将们的等级，这就借给他。' }),
  ),
  11: later(trials('试炼场开了，养成的材料日日可取。'), tap('点击每日副本', { desc: '胜过一次，往后每日扫荡即可。' })),
  12: later(fief('主公有了自己的封地，去看看吧。'), tap('点击神器', { desc: '名匠汇聚于此，请他们为全军锻造兵甲。' })),
  13: later(trials('图腾已醒，等候主公试炼。'), tap('点击图腾试炼', { desc: '选一座图腾，逐层攻破，初胜赏赐加倍。' })),
  14: later(mansion('神兽与佳人已到府中。'), tap('神兽', { desc: '先为神兽安个家，它会随军出战。' })),
  15: later(
    trials('仙宫云开，石兵八阵等候主公。'),
    tap('点击仙宫'),
    tap('石兵八阵', { desc: '石兵八阵就在此处，请主公入阵。' }),
    step(0, 'CLICK_NINE_TOWER_CHALLENGE', '石兵八阵挑战', { desc: '每关三星，星越多，宝箱越厚。' }),
  ),
  16: later(
    step(0, 'ROLE_BTN', '阵容按钮', { desc: '武将如今可以带副将了。' }),
    step(0, 'SELECT_FIRST_GENERAL', '选择第一个武将'),
    tap('hero/slot/deputy', { desc: '在这里为他选一名副将。' }),
  ),
  17: later(contests('战神殿开门了，就在史诗战场。'), tap('点击百战神殿', { desc: '胜过守将，便可占得神位。' })),
  18: later(fief('封地里的武魂殿开门了。'), tap('武魂', { desc: '武魂能让名将更上一层楼。' })),
  19: later(
    step(0, 'CLICK_LEGION', '军团按钮', { desc: '各路军团正在招贤，主公去看看吧。' }),
    step(0, 'ARMY_APPLY', '一键申请', { desc: '一键申请，哪家点头便去哪家；也可自立门户。' }),
  ),
  20: later(
    step(0, 'CLICK_ADVENTURE', '游历', { mainView: CITY, desc: '闲着的武将可以外出游历了。' }),
    step(0, 'CLICK_ADVENTURE_RECEIVE', '点击奇遇派遣', { desc: '先接一桩近处的差事。' }),
    step(0, 'CLICK_ADVENTURE_ONEUP', '点击奇遇一键上阵'),
    step(0, 'CLICK_ADVENTURE_EXECUE', '点击奇遇执行', { desc: '人选已齐，启程吧。' }),
  ),
  21: later(
    tap('点击竞技场', { mainView: CITY, desc: '竞技场开门了，各路主公都在此扬名。' }),
    tap('点击无双演武'),
    tap('演武挑战', { desc: '每日有五场免费挑战。' }),
    step(0, 'CLICK_FREE_CHALLENGE', '免费挑战', { desc: '蓝条越长，胜算越大。' }),
  ),
  22: later(
    tap('点击竞技场', { mainView: CITY, desc: '演武场的强者正逐轮对决，争夺王座。' }),
    tap('点击巅峰争霸'),
    tap('进入争霸', { desc: '排兵布阵，观战竞猜，都在这里。' }),
  ),
  23: later(mansion('府中积下了政务，等主公过目。'), tap('政务', { desc: '修史、断案、剿匪、征赋，日日皆有厚报。' })),
  24: later(
    contests('山中宝矿已开，就在史诗战场。'),
    tap('点击宝矿之争'),
    tap('第一矿区', { desc: '击败守军，矿脉便归主公，日夜都有产出。' }),
  ),
  25: later(contests('粮道已通，主公可派粮车上路了。'), tap('点击护送粮草'), tap('开始押运', { desc: '粮车备好了，这就启程吧。' })),
  26: later(
    tap('点击商店', { mainView: CITY, desc: '市集开张了，各家铺子都认主公攒下的家当。' }),
    tap('市集', { desc: '货物随时辰更换，看中了就别等。' }),
  ),
  27: later(step(0, 'ROLE_BTN', '阵容按钮', { desc: '左慈、貂蝉与诸葛亮如今可以觉醒，选中其中一位，便能看到【觉醒】。' })),
  28: later(
    tap('点击竞技场', { mainView: CITY, desc: '夺魁峰开山了，胜者一路登顶。' }),
    tap('点击巅峰夺魁'),
    tap('巅峰对手', { desc: '点选上方的对手，胜了便取代其位。' }),
  ),
  29: later(
    tap('点击铜雀台', { mainView: CITY, desc: '帐下武将渐多，用不上的别闲置，去铜雀台看看。' }),
    tap('遣散页签'),
    step(0, 'TONGQUETAI_DISMISS_ITEM_ONE', '选择遣散武将', { desc: '遣散多余的武将，可换回将魂与武将经验。' }),
    tap('点击遣散'),
    step(0, 'TONGQUETAI_DISMISS_OK', '确认遣散'),
  ),
  30: later(
    contests('天下大乱，主公的阵营正等您出征。'),
    tap('点击国战'),
    tap('介绍', { desc: '从边城出发，攻下相邻的敌城；如何争锋，先看看这里。' }),
  ),
  31: later(
    step(0, 'ROLE_BTN', '阵容按钮', { desc: '缴获的兵甲越积越多，多余的可以熔进好兵器里。' }),
    step(0, 'SELECT_FIRST_GENERAL', '选择第一个武将'),
    step(0, 'GENERAL_WEAR', '一键穿戴按钮'),
    step(0, 'GENERAL_EQUIP_INDEX_0', '选择第一个装备格子'),
    tap('点击强化'),
    step(0, 'GENERAL_STRENGTH_ALL', '一键填充按钮', { desc: '用不上的装备，一点便都放进来。' }),
    step(0, 'GENERAL_STRENGTH_OK', '确认强化'),
    step(0, 'GENERAL_STRENGTH_CLOSE', '关闭强化'),
  ),
  32: later(
    step(0, 'NEWGUIDE_TECH_INFO', '新手攻略', { mainView: FIELD, desc: '战力再难寸进？【攻略】会告诉主公，何处还大有可为。' }),
    step(0, 'NEWGUIDE_TECH_SECOND', '新手攻略阵容第二个武将', { desc: '出战的武将都在这里，点选一位，看看他的长短。' }),
    step(0, 'NEWGUIDE_TECH_LEVEL', '新手攻略前往升级', { desc: '离本服最高还差许多。这就去操练他吧！' }),
  ),
  // By function: it begins when the book has been unsealed.
  [PC.THREEK_STEP2]: later(
    tap('点击三国志', { desc: '封印已解！轻触书册翻开一页，必得一件典藏。' }),
    tap('点击三国志等级', { desc: '三国志的等级越高，越能翻到稀世的典藏。' }),
  ),
  [GUIDE]: later(
    mansion('府中的神器醒了，去看看吧。'),
    tap('神器'),
    tap('穿戴神器', { desc: '神器已醒！让它随军出战，战中便会施展神技。' }),
    tap('神器上阵'),
  ),
  [PC.FORGE_ID]: later(
    tap('天工炉入口', { mainView: CITY, desc: '行囊里有三件相同的装备了，天工炉能把它们合成更好的一件。' }),
    step(0, 'FORGE_MERGE_ALL', '天工炉合成全部', { desc: '一点便把能合的都挑出来。' }),
    step(0, 'FORGE_CLICK_OK', '天工炉确定合成'),
  ),
  [PC.CELEBRATION]: later(
    step(0, 'SEVENT_DAY_TARGET', '目标', { mainView: CITY, desc: '七日目标，日日有赏。今日登录的那一份，已备好了。' }),
    step(0, 'GET_LOGIN_REWARD', '领取登录游戏奖励'),
  ),
  [PC.QUICK_CHALLENGE]: later(
    step(0, 'FAST_HANG_UP_ENTRANCE', '快速挂机入口', { mainView: FIELD, desc: '不必苦等！一场快速作战，便得两个钟头的挂机收益。' }),
    tap('快速挂机', { desc: '每日都有免费的次数，主公莫要错过。' }),
  ),
  [WELFARE]: later(
    step(0, 'CLICK_WELFARE', '福利', { mainView: CITY, desc: '每日来此签到，天天都有好礼。' }),
    step(0, 'CLICK_SIGN', '点击签到第一天'),
  ),
  [PC.WANDERID]: later(
    step(0, 'CLICK_WANDER_SHOP', '点击云游商人', { mainView: CITY, desc: '云游商人到了城中，货物折扣各不相同。' }),
    step(0, 'CLICK_SHOP_ITEM1', '点击购买高级招募', { desc: '高级招贤令只要三折，机不可失！' }),
    step(0, 'CLICK_SHOP_OK', '点击确定购买'),
  ),
  [RECRUIT]: later(
    step(0, 'MAIN_ZHOAMU_ENTER', '主城招募', { mainView: CITY, desc: '高级招贤令已集齐十枚，去会一会天下豪杰！' }),
    step(0, 'CLICK_LEFFT_TEN', '招募十次按钮', { desc: '一次请来十位。' }),
  ),
  [HALL]: later(step(0, 'CLICK_GENERAL', '点击将军府', { mainView: CITY, desc: '想要哪一国的武将？将军府里，主公说了算。' })),
  [PC.HEROES_ID]: later(
    step(0, 'ROLE_BTN', '阵容按钮', { desc: '武将已到瓶颈，突破之后才能继续升级。' }),
    step(0, 'SELECT_FIRST_GENERAL', '选择第一个武将'),
    tap('武将突破', { desc: '突破石已足够，助他更进一步！' }),
  ),
  [PC.LEADMAIN]: later(tap('主公', { mainView: CITY, desc: '主公每日有俸禄可领，升了官职，全军更强。' })),
  [ROAD_BEGINS]: later(
    step(0, 'CLICK_TARGETROAD', '点击将星路', { mainView: CITY, desc: '将星路上步步有赏，去看看主公走到了哪一程。' }),
    step(0, 'CLICK_TARGETROAD_1', '点击第一行左边任务', { desc: '功业办成一桩，便可领一桩的赏。' }),
  ),
  [PC.TARGETLOAD]: later(
    step(0, 'CLICK_TARGETROAD', '点击将星路', { mainView: CITY, desc: '这一程的功业都已办成，主公该晋升了。' }),
    step(0, 'STARROAD_REWARED_STEP', '将星路领取阶段奖励'),
  ),
  [MARSH]: later(trials('云梦泽烟波浩渺，奇遇连连。'), tap('点击云梦泽', { desc: '泛舟入泽，一路都有收获。' })),
  [PC.CHASEDEER]: later(trials('群雄逐鹿，主公岂能落后？'), tap('点击乱世逐鹿', { desc: '层层追逐，越往前赏赐越丰。' })),
  [RELICS]: later(trials('前朝旧都的遗迹已被寻得。'), tap('点击前朝遗迹', { desc: '遣将探访，带回失落的珍宝。' })),
  [PC.FOREST]: later(trials('远古之森有路可入了。'), tap('点击远古之森', { desc: '派五名武将入林，这一周便由他们一路闯去。' })),
  [PC.MYSTERY]: later(trials('太平道的秘境现世了。'), tap('点击黄天秘境', { desc: '步步择路，秘宝就在深处。' })),
  [PC.CULTBATTLE_ID]: later(contests('乱党四起，百姓盼主公出兵。'), tap('点击乱党征讨', { desc: '剿灭乱党，铜钱与培元丹尽归主公。' })),
  [INVASION]: later(contests('南蛮大军压境，各路主公正合力迎敌。'), tap('点击南蛮入侵'), tap('挑战', { desc: '伤害越高，所得越丰。' })),
})

/** Whoever reads the news is led there. */
const LEADS = 1
export const functionAdvance = table()(
  Object.fromEntries(
    news
      .filter(({ level }) => level >= EARLY)
      .map(({ level, name, words, icon, func }, i) => [
        i + 1,
        { level, days: 1, des: `<font color="#f4cf58">${name}</font><br/>${words}`, icon, type: LEADS, para: func },
      ]),
  ),
)
