/*
 * Builds the hero biographies from the compact strings in STORIES: their chapters, stages,
 * battles, rewards and lasting attribute gains. The strings are first parsed into chapters and
 * then flattened into stages, and the later tables are derived from those two lists and the hero
 * keys. A stage id links its battle, its row in mythIns, its place in a chapter and its attribute
 * entry, so the numbering must stay the same across them. Loading the module also adds rows to the
 * shared function, icon, system, factor and battle tables.
 */
import type { getMyLv, getMyType, getMythChapter, getMythFighterAttr, getMythIns } from '#features/heroes/biography/biography.tables'
import { PC } from '#state/function-ids'
import { AttributeType } from '#state/texts'
import { rng } from '../../art/random'
import { battle, holders } from '../battle/battle'
import { FEW_FALLEN, ofCamp, QUICK, UNHURT } from '../battle/defeatCondition'
import { factors } from '../factors'
import { fighter } from '../fighter'
import { DAILY, functionIcon, icon } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { KIND } from '../itemNew'
import { RECRUIT } from '../recruit/recruit'
import { extend, table } from '../rows'
import { PLACE, system } from '../system'
import { COIN, HERO_EXP, JADE, PILL, SCROLL, type Things } from '../things'

extend(functionOpen, { [PC.FIGHTERBIOG]: { name: '武将列传', playerLv: 12 } })
extend(functionIcon, { [PC.FIGHTERBIOG]: icon(PC.FIGHTERBIOG, DAILY, 6, 0, ['列传', 'book-war']) })
extend(system, { [PC.FIGHTERBIOG]: { name: '武将列传', functionId: PC.FIGHTERBIOG, linkID: PC.FIGHTERBIOG, gives: ['mythChapter'] } })
/** What each further attempt of a day costs. */
export const PRICES = 32801
extend(factors, {
  [PRICES]: { value: '20;20;40;40;60;60' },
  // what a defeat advises: function, picture, way
  77: { value: `[${PC.HEROES_ID},heroes,${PLACE.heroes}];[${PC.HEROES_ID},gear,${PLACE.gear}];[${RECRUIT},recruit,${PLACE.recruit}]` },
})

/** Three chapters of three stages for each hero: "chapter:stage stage stage|…". */
const STORIES: Record<number, string> = {
  101: '起兵讨董:陈留募兵 酸枣会盟 汴水追击|官渡之战:许都迎驾 官渡对峙 乌巢劫粮|北定中原:邺城破袁 柳城远征 横槊赋诗',
  102: '隐忍待时:邺城应召 汉中献策 樊城解围|拒蜀之战:新城擒达 街亭相逼 渭水对垒|定鼎之谋:襄平围城 高平陵变 淮南平叛',
  103: '勇冠三军:下邳归降 白马突阵 柳城斩将|威震逍遥津:濡须守城 八百陷阵 逍遥津口|老当益壮:天柱平叛 居巢驻军 洞口退敌',
  104: '乱世佳人:无极散粮 邺城惊变 洛水初逢|洛神之赋:铜雀新词 宫墙夜语 凌波微步|余韵悠长:洛川遗梦 明月照影 翩若惊鸿',
  105: '睢阳义士:为友复仇 逐虎过涧 陈留投军|陷阵先锋:濮阳死战 十步掷戟 双戟护主|古之恶来:淯水夜袭 辕门断后 力竭不退',
  201: '桃园结义:涿郡起兵 温酒斩将 虎牢关前|千里单骑:东岭闯关 黄河渡口 古城相会|威震华夏:襄阳之围 水淹七军 刮骨疗毒',
  202: '隆中高卧:草庐三顾 博望火攻 舌战群儒|赤壁借风:草船借箭 七星祭风 华容布阵|鞠躬尽瘁:七擒孟获 空城退敌 木牛流马',
  203: '常山出世:磐河初战 北海解围 徐州相随|长坂单骑:夺剑青釭 七进七出 怀抱幼主|一身是胆:截江夺主 汉水空营 箕谷断后',
  204: '豹头环眼:安喜怒鞭 虎牢争锋 小沛突围|当阳断桥:长坂断后 一声断喝 疑兵退敌|万人之敌:义释严颜 瓦口破敌 阆中点兵',
  205: '长沙老将:长沙对阵 百步穿杨 归心刘营|随军入蜀:葭萌守关 雒城先登 成都会师|定军扬威:天荡夺山 以逸待劳 定军斩将',
  206: '织席少年:桃园结义 平定黄巾 平原相邀|寄人篱下:三让徐州 煮酒论雄 跃马檀溪|汉中称王:入主西川 汉中争锋 白帝托孤',
  301: '总角之交:舒城结义 横渡长江 皖城得偶|赤壁鏖兵:群英相会 苦肉诈降 火烧连船|江陵遗恨:夷陵解围 南郡中箭 巴丘星落',
  302: '江东枭姬:闺阁演武 江畔围猎 校场试箭|甘露联姻:甘露相亲 洞房刀光 泪别江东|望江之约:荆州守望 截江惊变 临江遥祭',
  303: '锦帆少年:锦帆横江 夏口断后 弃暗投吴|百骑劫营:濡须夜饮 百骑破阵 全身而还|江表虎臣:皖城先登 夷陵固守 逍遥护主',
  304: '少年承业:临危受命 江夏复仇 亲射猛虎|联刘抗曹:拔剑斩案 濡须观营 合肥鏖战|坐断东南:夺取荆州 夷陵拒敌 武昌登基',
  401: '飞将出塞:并州铁骑 虎牢无双 掷戟凤仪|辕门射戟:濮阳争锋 夜袭徐州 辕门射戟|下邳悲歌:陷阵之营 水困下邳 白门楼下',
  402: '月下焚香:王府夜拜 初见温侯 太师府宴|连环妙计:凤仪相会 父子反目 未央宫变|飘零之花:长安烽火 随军辗转 月下归隐',
  403: '西凉枭雄:凉州起兵 北邙迎驾 废立天子|火烧洛阳:据守虎牢 焚尽旧都 西迁长安|郿坞之梦:郿坞藏金 夜宴惊魂 北掖门前',
  404: '太平要术:南华授书 符水济世 弟子八州|黄天当立:广宗聚义 曲阳鏖战 长社火起|天公将军:祭坛呼风 困守孤城 黄巾余烬',
  501: '天柱学道:石室得书 峨眉炼丹 云游天下|戏弄曹营:铜盘钓鲈 掷杯化鹤 分身百变|羽化归真:群羊隐形 江东戏孙 乘云归去',
}
/**
 * Values of fightType that put a hero in the second group of myType; other values go to the first.
 */
const STRATEGISTS = [3, 4]
const { LIFE, ATTACK, DEFENCE } = AttributeType
/**
 * The order matters, since a stage picks its gain by position: the first stage of a chapter raises
 * life by 40, the second attack by 5, the third defence by 2, before the chapter multiplies it.
 */
const GAINS = [LIFE, ATTACK, DEFENCE].map((id, i) => ({ id, num: [40, 5, 2][i]! }))

/** A volume is named by its hero, a chapter by its volume, a stage by its chapter. */
const chapters = Object.entries(STORIES).flatMap(([hero, story]) =>
  story.split('|').map((text, i) => {
    // The bar, colon and space in STORIES are separators, so a name can't contain one. Ids grow by
    // a digit at each level: hero 201's second chapter is 2012 and its third stage 20123. That
    // holds only while a hero has at most nine chapters and a chapter at most nine stages.
    const [nameChapter = '', names = ''] = text.split(':')
    const [tid, id] = [Number(hero), Number(hero) * 10 + i + 1]
    return { tid, id, order: i + 1, nameChapter, stages: names.split(' ').map((name, n) => ({ name, id: id * 10 + n + 1, order: n + 1 })) }
  }),
)
/**
 * From here on, order means the stage's place in its chapter, while the chapter's own order is
 * kept as chapter.
 */
const stages = chapters.flatMap(({ tid, order: chapter, stages }) => stages.map((stage) => ({ ...stage, tid, chapter })))
/**
 * Runs from 10 at the first stage to 74 at the ninth. Within a chapter it climbs by 6, and between
 * chapters by 14: stage 3 of chapter 1 gives 22, stage 1 of chapter 2 gives 36.
 */
const powerOf = ({ chapter, order }: (typeof stages)[number]) => 26 * (chapter - 1) + 6 * order + 4
const foes = Object.values(fighter)
/** Somebody of another camp, always the same. */
const enemyOf = ({ tid, id }: (typeof stages)[number]) => {
  // Every hero in STORIES needs a row in fighter, or reading the camp throws. The pick is seeded
  // by the stage id, so the battle and the stage's icon get the same enemy from separate calls.
  // Adding or removing fighters changes the length of this list and can change who is picked.
  const others = foes.filter(({ camp }) => camp !== fighter[tid]!.camp)
  return others[Math.floor(rng(`biography${id}`)() * others.length)]!.id
}

// Battles are keyed by the stage id, which mythIns repeats as battleId. Each has a single wave,
// built from the stage's power and enemy, with the chapter number as para.
extend(
  battle,
  Object.fromEntries(
    stages.map((stage) => [
      stage.id,
      { para: stage.chapter, wave: { 1: { monShow: holders(`biography${stage.id}`, powerOf(stage), enemyOf(stage)) } } },
    ]),
  ),
)
/**
 * Joins rewards into one string of bracketed triples separated by semicolons, each holding the
 * kind, the item id and the amount.
 */
const rewards = (...all: Things) => all.map(([id, num]) => `[${KIND.coin},${id},${num}]`).join(';')
export const mythIns = table<typeof getMythIns>()(
  Object.fromEntries(
    stages.map((stage) => {
      // Position in the chapter picks the gain and the extra condition, and the chapter scales the
      // amounts. Stage 3 of chapter 3 pays 7500 COIN and 3900 HERO_EXP, with 30 JADE and 2 × 3 = 6
      // defence as extras. The camp condition asks for 2 instead of 1 from the third chapter on,
      // except for camp 5.
      const { id, name, tid, chapter, order } = stage
      const { camp } = fighter[tid]!
      const gain = GAINS[order - 1]!
      return [
        id,
        {
          name,
          icon: enemyOf(stage),
          battleId: id,
          condition: [ofCamp(camp, chapter > 2 && camp !== 5 ? 2 : 1)],
          extraCondition: [[QUICK, FEW_FALLEN, UNHURT][order - 1]!],
          rewardCli: rewards([COIN, 2000 * chapter + 500 * order], [HERO_EXP, 1000 * chapter + 300 * order]),
          extraRewardCli: rewards([JADE, 10 * chapter]),
          extraAttr: [{ ...gain, num: gain.num * chapter }],
        },
      ]
    }),
  ),
)
/**
 * The ids in contain are keys of mythIns. Chapter rewards grow with the chapter's order, so the
 * third gives 6 of item 2000 plus the hero id, 90 JADE and 6 PILL.
 */
export const mythChapter = table<typeof getMythChapter>()(
  Object.fromEntries(
    Object.keys(STORIES).map((hero) => [
      hero,
      {
        writings: Number(hero),
        chapter: Object.fromEntries(
          chapters
            .filter(({ tid }) => tid === Number(hero))
            .map(({ id, order, nameChapter, stages }) => [
              id,
              {
                nameChapter,
                reward: [
                  { id: 2000 + Number(hero), num: 2 * order },
                  { id: JADE, num: 30 * order },
                  { id: PILL, num: 2 * order },
                ],
                contain: stages.map((stage) => stage.id),
              },
            ]),
        ),
      },
    ]),
  ),
)
/**
 * Type 1 takes the heroes whose fightType is not in STRATEGISTS and type 2 the rest, so each hero
 * of STORIES lands in exactly one.
 */
export const myType = table<typeof getMyType>()(
  Object.fromEntries(
    [false, true].map((isCounsel, i) => [
      i + 1,
      {
        type: i + 1,
        fighter: Object.fromEntries(
          Object.keys(STORIES)
            .filter((hero) => STRATEGISTS.includes(fighter[hero]!.fightType!) === isCounsel)
            .map((hero) => [hero, { contain: [Number(hero)] }]),
        ),
      },
    ]),
  ),
)
/**
 * Reads the gains back from mythIns instead of working them out again, so both tables agree. It
 * has to stay below mythIns.
 */
export const mythFighterAttr = table<typeof getMythFighterAttr>()(
  Object.fromEntries(
    Object.keys(STORIES).map((hero) => [
      hero,
      {
        fighter: Number(hero),
        mythIns: Object.fromEntries(
          stages.filter(({ tid }) => tid === Number(hero)).map(({ id }) => [id, { attr: mythIns[id]!.extraAttr }]),
        ),
      },
    ]),
  ),
)

const TOP = 20
/**
 * Level 0 is a real row with score 0 and no reward or attributes, which gives players a place to
 * start. The score needed rises faster at each level: 20 at level 1, 50 at level 2, 2300 at level
 * 20. Attributes are totals for the level, so level 20 gives 2400 life and not a further step on
 * top of level 19.
 */
export const myLv = table<typeof getMyLv>()(
  Object.fromEntries(
    Array.from({ length: TOP + 1 }, (_, lv) => [
      lv,
      {
        lv,
        score: 5 * lv * (lv + 3),
        reward: lv
          ? [
              { id: JADE, num: 50 + 10 * lv },
              { id: SCROLL, num: 2 + lv },
            ]
          : [],
        attr: lv ? GAINS.map(({ id, num }) => ({ id, num: num * 3 * lv })) : [],
      },
    ]),
  ),
)
