import type {
  getAffairBook,
  getAffairEvent,
  getAffairEventPlot,
  getAffairFight,
  getAffairLevy,
} from '#features/world/affairs/affairs.tables'
import { CARD, RIGHT, SHOP, STARS, TIMES } from '#features/world/affairs/rules'
import { PC } from '#state/function-ids'
import { rng } from '../../art/random'
import { holdWith } from '../battle/holds'
import { charge, pack } from '../charge'
import { privilegeGift, privilegeNew } from '../commerce/privileges'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { item, itemNew } from '../itemNew'
import { extend, numbered, table } from '../rows'
import { addShop, sale, WEEKLY } from '../shopNew'
import { system } from '../system'
import { COIN, JADE, ORE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, TONIC, things } from '../things'

export const LEVEL = 23
const CHARGE = 33_700
/** What a lord earns by doing his duties. */
export const MERIT = 1194

extend(functionOpen, { [PC.AFFAIR]: { name: '主公政务', playerLv: LEVEL } })
extend(system, {
  [PC.AFFAIR]: {
    name: '主公政务',
    functionId: PC.AFFAIR,
    linkID: PC.AFFAIR,
    gives: ['affairBook', 'affairEvent', 'affairFight', 'affairLevy'],
  },
})
extend(factors, { [TIMES.books]: { value: '3' }, [TIMES.events]: { value: '2' }, [TIMES.fights]: { value: '3' } })
extend(itemNew, { [MERIT]: item('政绩', 'slips', 5, '主公勤于政务，百姓有口皆碑。可在政务商店换取珍宝。') })
extend(charge, { [CHARGE]: pack('政务特权', 3000) })
extend(privilegeGift, {
  [CARD]: {
    chargeId: CHARGE,
    reward: things([JADE, 300], [MERIT, 200], [SCROLL, 30]),
    describe: '激活政务特权，每日政务一键办妥',
    day: 1,
    sort: 7,
    look: 'scroll-red-月卡',
  },
})
extend(privilegeNew, { [CARD]: { function: [{ type: RIGHT, value: 1 }] } })
/** What beauties are raised with. */
const SONGBOOK = 460_003
const PENDANT = 460_004
addShop(SHOP, {
  name: '政务商店',
  group: 3,
  playerLv: LEVEL,
  coin: MERIT,
  desc: '政绩卓著者，府库自当厚赏。',
  goods: [
    sale(SUMMONS, 1, 120, { only: 3 }),
    sale(SCROLL, 20, 60, { only: 5 }),
    sale(PILL, 10, 60, { only: 5 }),
    sale(ORE, 20, 50, { only: 5 }),
    sale(PLAQUE, 1, 150, { only: 4, ...WEEKLY }),
    sale(TALLY, 1, 400, { only: 3, ...WEEKLY }),
    sale(TONIC, 20, 80, { only: 3 }),
    sale(JADE, 50, 150, { only: 5, ...WEEKLY }),
    sale(SONGBOOK, 5, 60, { only: 2 }),
    sale(PENDANT, 5, 60, { only: 2 }),
  ],
})

/** Verses that everybody knows: what stands in brackets is missing, and the words after the bar fit badly. */
const VERSES = [
  '对[酒]当歌，人生几何？*譬如朝[露]，去日[苦]多。|月花',
  '老骥伏[枥]，志在千[里]。*烈士暮年，[壮]心不已。|岭雄',
  '[秋]风萧瑟，[洪]波涌起。*日月之行，若出其中。|春清金',
  '山不厌[高]，海不厌[深]。*周公吐哺，天下归[心]。|远仁',
  '大江[东]去，浪淘尽，*千古[风]流[人]物。|西雄',
  '[折]戟沉沙铁未销，*自将[磨]洗认前[朝]。|断身',
  '[东]风不与周郎便，*铜[雀]春深锁二[乔]。|西凤',
  '功盖三分[国]，*名成[八]阵图。|州六蜀',
  '出师未[捷]身先死，*长使英[雄]泪满[襟]。|胜衣',
  '三顾[频]烦天下计，*两朝开济[老]臣[心]。|屡忠',
  '丞相祠[堂]何处寻，*锦官城外[柏]森森。|庙松桃',
  '滚滚[长]江东逝水，*[浪]花淘尽英雄。|大波流',
  '煮豆燃豆[萁]，*豆在釜中[泣]。|草鸣哭',
  '非[淡]泊无以明志，*非宁[静]无以致[远]。|安高',
  '鞠躬尽[瘁]，*死而后[已]。|力忠止',
]
const bookOf = (text: string, i: number) => {
  const [line = '', others = ''] = text.split('|')
  const missing = [...line.matchAll(/\[(.)\]/g)].map(([, word]) => word!)
  const chance = rng(`book ${i}`)
  const [select1, select2, select3, select4, select5] = [...missing, ...others]
    .map((word) => ({ word, at: chance() }))
    .sort((a, b) => a.at - b.at)
    .map(({ word }) => word) as [string, string, string, string, string]
  const words = [select1, select2, select3, select4, select5]
  return {
    verse: line.replace(/[[\]]/g, ''),
    select1,
    select2,
    select3,
    select4,
    select5,
    right: missing.map((word) => words.indexOf(word) + 1),
  }
}
export const BOOK_REWARD = things([MERIT, 20], [SCROLL, 5], [COIN, 20_000])
export const affairBook = table<typeof getAffairBook>()(numbered(VERSES.map((text, i) => ({ ...bookOf(text, i), reward: BOOK_REWARD }))))

export const eventReward = (stars: number) =>
  things([MERIT, 10 + 10 * stars], [COIN, 10_000 * (1 + stars)], ...(stars > 2 ? [[SUMMONS, 1] as const] : []))
/** Somebody comes with his case: what is heard of it, what he says, and by how much each answer wins him over, in thousandths. */
type Case = [npc: number, heard: string, ...plots: [words: string, ...answers: [text: string, less: number][]][]]
const CASES: Case[] = [
  [
    402,
    '连年大旱，催税的差役仍挨家敲门。饥民围住县仓，与守军对峙，只差一点火星。',
    [
      '主公明鉴！连年大旱，颗粒无收，县吏却仍旧催缴赋税，乡中老幼已无米下锅。',
      ['开仓放粮，先救百姓', 400],
      ['好言安抚，择日再审', 150],
      ['赋税乃国之根本，不可少', 50],
      ['先记下姓名，容后再议', 100],
    ],
    ['仓中余粮不过三月，若尽数放出，来年军粮从何而来？', ['发动军士屯田，自给军粮', 300], ['向富户借粮，立据归还', 220], ['听天由命', 0]],
    ['那催缴赋税的县吏，又当如何处置？', ['查实罪证，依律严惩', 300], ['罚俸一年', 180], ['念其无心，不予追究', 60], ['调往他县', 100]],
  ],
  [
    204,
    '酒后的兵士打伤了百姓，营门外人群越聚越多，守门军士已拔刀在手。',
    [
      '营中兵士酒后斗殴，伤了百姓！俺要重打他们一百军棍，主公说打不打？',
      ['军法如山，按律当罚', 350],
      ['一百军棍太重，训斥便可', 180],
      ['由将军全权处置', 80],
    ],
    [
      '那被伤的百姓堵在营门口，不肯离去，如何是好？',
      ['亲自登门，赔礼医治', 400],
      ['送些银钱打发', 200],
      ['命人驱散', 0],
      ['让他们去县衙告状', 100],
    ],
    ['往后营中可还许饮酒？', ['凯旋之日方可开坛', 250], ['从此滴酒不沾', 150], ['照旧便是', 0]],
  ],
  [
    701,
    '城中盛传三日内必有洪水，百姓争相出逃，城门挤得水泄不通，已有人被踩伤。',
    ['贫道夜观天象，此地三日内必有洪水。主公信是不信？', ['宁信其有，先迁低处百姓', 350], ['派人察看河堤再说', 250], ['妖言惑众，拿下', 0]],
    ['河堤年久失修，修缮需三百民夫，可眼下正是农忙。', ['调军士修堤，不误农时', 400], ['以工代赈，厚给工钱', 300], ['强征民夫', 50]],
    ['若洪水不来，主公可会怪罪贫道？', ['有备无患，何罪之有', 250], ['那便罚你守堤', 120], ['定斩不饶', 0]],
  ],
  [
    304,
    '两村渔户为一片水面，各执鱼叉船桨，在湖上对峙，岸边喊打声一片。',
    ['两家渔户争一片水面，几代人打了几十年，今日又伤了人。', ['丈量水面，立碑为界', 350], ['单双日轮流下网', 300], ['谁也不许再捕', 50]],
    ['可两家都拿得出祖上的地契，真假难辨。', ['请乡老共同作证', 300], ['查验县中旧册', 350], ['抓阄决定', 100]],
    ['打伤的人，药钱该由谁来出？', ['伤人者出，另罚护堤十日', 300], ['两家各出一半', 200], ['自认倒霉', 0], ['官府代付', 150]],
  ],
  [
    104,
    '书院塌了半边，久无人问。学子与乡亲聚在府衙之前，推倒栅栏，鼓声不绝。',
    [
      '城中书院塌了半边，孩子们只能在树下读书，雨天便要停课。',
      ['拨款重修，三月完工', 350],
      ['先借寺庙暂用', 250],
      ['读书无用，不如习武', 0],
    ],
    ['府库银两不多，修了书院，城墙便要缓修。', ['号召士绅捐资，两不耽误', 400], ['先修书院', 200], ['先修城墙', 150]],
    ['寒门子弟交不起束脩，可否入学？', ['免其束脩，择优给粮', 250], ['半价收取', 150], ['无钱不得入学', 0]],
  ],
  [
    205,
    '数百老卒披着旧甲，列队堵住营门，要为半生征战讨个说法。',
    ['老卒们随军半生，如今拿不动刀了，回乡又无田可种。', ['分给官田，免税五年', 400], ['发给路费返乡', 150], ['留在营中打杂', 200]],
    ['有人说，这些田不如卖与豪强，可充军资。', ['将士之功，岂可变卖', 350], ['卖一半，留一半', 120], ['言之有理', 0]],
    ['老卒中有善射者，愿教乡勇习箭，主公以为如何？', ['聘为教头，以卫乡里', 250], ['农闲时再说', 150], ['私聚习武，不可', 0]],
  ],
]
const plotOf = (event: number, plot: number) => 10 * event + plot + 1
export const affairEvent = table<typeof getAffairEvent>()(
  Object.fromEntries(
    CASES.map(([npc, text, ...plots], i) => [
      i + 1,
      { npc, text, boss: 8000, talk: plots.map((_, plot) => plotOf(i + 1, plot)), reward: eventReward(STARS.length) },
    ]),
  ),
)
export const affairEventPlot = table<typeof getAffairEventPlot>()(
  Object.fromEntries(
    CASES.flatMap(([, , ...plots], i) =>
      plots.map(([text, ...answers], plot) => {
        const chance = rng(`answers ${text}`)
        const places = answers.map((_, n) => ({ n, at: chance() })).sort((a, b) => a.at - b.at) // else the best would always come first
        const all = answers.map(([select, less], n) => {
          const sort = places.findIndex((place) => place.n === n) + 1
          return [n + 1, { sort, select, less: 10 * less }] as const
        })
        return [plotOf(i + 1, plot), { text, sid: Object.fromEntries(all) }]
      }),
    ),
  ),
)

const BANDITS = [
  '黑风寨的土匪趁秋收下山，劫走官道上的粮车，附近百姓闭门不出。县令连夜上书，请主公派兵镇压。',
  '一伙溃兵占了渡口，过往商船都要留下买路钱，江上已三日不见帆影。',
  '白狼山中马贼出没，专劫往来茶马，驿卒不敢夜行。',
  '黄巾余党在破庙聚众，自称得了天书，四处强征香火。',
  '盐枭私开盐井，打伤前来查问的官差，扬言官军来了也照打不误。',
  '水匪夜入太湖，烧毁渔船十余条，渔家老小流落岸边。',
]
export const FIGHT_REWARD = things([MERIT, 20], [PILL, 5], [COIN, 30_000])
const BANDIT = 760_000
const VILLAGE = 770_000
export const banditsOf = (fight: number) => BANDIT + 10 * fight
export const affairFight = table<typeof getAffairFight>()(
  Object.fromEntries(
    BANDITS.map((text, i) => {
      holdWith(banditsOf(i + 1), LEVEL, 0)
      return [i + 1, { text, reward: FIGHT_REWARD }]
    }),
  ),
)

/** People, and how much of what they have the lord may ask for, in hundredths. */
const VILLAGES: [name: string, people: number, share: number][] = [
  ['桃源村', 1200, 5],
  ['清河镇', 2600, 6],
  ['白马乡', 3800, 6],
  ['落凤坡', 5200, 7],
  ['铜雀渡', 7400, 8],
  ['云梦寨', 9800, 8],
  ['定军集', 13_000, 9],
  ['赤壁港', 18_000, 10],
  ['五丈原', 24_000, 11],
  ['洛水城', 36_000, 12],
]
export const villageOf = (id: number) => VILLAGE + 10 * id
const HARDER = 6
export const affairLevy = table<typeof getAffairLevy>()(
  Object.fromEntries(
    VILLAGES.map(([name, num, share], i) => {
      const id = i + 1
      holdWith(villageOf(id), LEVEL - 1 + HARDER * i, i)
      return [
        id,
        {
          name,
          num,
          tex: `${share}%`,
          icon: String(id),
          reward2: things([JADE, 40 + 20 * id], [MERIT, 20 + 10 * id], id % 3 ? [PILL, 5 * id] : [SUMMONS, Math.ceil(id / 3)]),
          tax: things([COIN, num * share], [MERIT, 4 + 2 * id]),
        },
      ]
    }),
  ),
)
