/*
 * Holds the advice shown to players: line-ups to aim at, what resources are for, and answers to
 * common questions. It is all fixed text, tied to the other tables by ids alone.
 */
import type { getStrategyAnswer, getStrategyAsset, getStrategyTeam } from '#features/heroes/strategy/strategy.tables'
import { table } from '../rows'

const team = (title: string, note: string, heroes: number[], des: string) => ({ title, note, heroes, des })
/**
 * The percentages and heroes' names are typed into the texts and not worked out, so a changed
 * bonus or a swapped id in `heroes` has to be carried over by hand.
 */
export const strategyTeam = table<typeof getStrategyTeam>()({
  1: team(
    '蜀汉群英',
    '攻守兼备，易于成型',
    [204, 206, 201, 203, 202],
    '张飞、刘备居前承伤，关羽、赵云突阵，诸葛亮于后方调度。<br/>五名蜀国武将同阵，生命与攻击提高20%。',
  ),
  2: team(
    '曹魏雄师',
    '前排稳固，后劲十足',
    [105, 103, 101, 102, 104],
    '典韦守住前排，张辽冲锋，曹操与司马懿以谋略制敌，甄姬以方术压阵。<br/>五名魏国武将同阵，生命与攻击提高20%。',
  ),
  3: team(
    '江东虎臣',
    '远射连营，先声夺人',
    [304, 303, 302, 301, 205],
    '甘宁、孙尚香与黄忠齐射，孙权、周瑜运筹其间。<br/>四名吴国武将同阵，生命与攻击提高10%。',
  ),
  4: team(
    '群魔乱舞',
    '盾护全军，一骑破阵',
    [403, 401, 402, 404, 501],
    '吕布一骑当先，张角引雷，董卓震慑前排，貂蝉与左慈以护盾护住全军。<br/>四名魔将同阵，生命与攻击提高10%。',
  ),
})

/** Coins and jade, then what heroes grow with. */
export const strategyAsset = table<typeof getStrategyAsset>()({
  1: { des: '武将升级、装备精炼，处处少不了它' },
  2: { des: '招募武将、购买次数，最是珍贵' },
  3: { des: '武将升级所需，挂机也能积攒' },
  1012: { des: '学习与升级战法所需' },
  131011: { des: '强化神器，全军皆得加成' },
  806004: { des: '强化招式，每三级随机增强一条副属性' },
})

/**
 * Answers describe rules kept in other tables, such as what a rebirth gives back, and must be
 * reworded when those change.
 */
const answer = (title: string, text: string) => ({ title, text })
export const strategyAnswer = table<typeof getStrategyAnswer>()({
  1: answer(
    '战力不足，无法通关怎么办？',
    '先看评分：哪一项离本服最高最远，就先培养哪一项。<br/>前期以升级和突破见效最快，其次是穿戴装备与升星。',
  ),
  2: answer('武将如何搭配？', '同阵营的武将越多，阵营加成越高；前排宜用护卫，后排宜用谋略与远射。<br/>可参照推荐的阵容逐步凑齐。'),
  3: answer('换下的武将，培养会浪费吗？', '大多不会。重生可返还升级与突破的材料；装备、招式、战旗与副将卸下后，可交给其他合适的武将。'),
  4: answer('离线时还有收益吗？', '有。武将会继续作战，上线后点击战场上的宝箱即可领取；宝箱满后不再累积，请每日来取。'),
  5: answer('某样资源不够用，去哪里获得？', '在“资源”页点击查看，即可看到它现在的获取途径，并直接前往。'),
})
