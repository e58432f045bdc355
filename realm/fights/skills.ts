// What heroes, artifacts, beasts and beauties do in a fight, and how it shows.
import { blowOf, fighter, SKILL_STEPS, skillOf } from '../tables/fighter'

/** Whom a skill is aimed at. */
export type Aim = 'front' | 'row' | 'column' | 'weakest' | 'last' | 'three' | 'all' | 'friends' | 'self'
export const BUFF = { morale: 1, burn: 2, stun: 3, shield: 4, rage: 5, unbowed: 6, banner: 7, deputy: 8 } as const
export type BuffName = keyof typeof BUFF
/** Harmful ones are resisted by who can't be bowed. `rounds`: turns of their bearer. `stays`: nobody can dispel it. */
export const BUFFS: Record<BuffName, { rounds: number; harms?: boolean; most?: number; stays?: boolean }> = {
  morale: { rounds: 3 },
  burn: { rounds: 3, harms: true, most: 3 },
  stun: { rounds: 1, harms: true },
  shield: { rounds: 2 },
  rage: { rounds: 3, most: 5 },
  unbowed: { rounds: 99, stays: true },
  banner: { rounds: 99, stays: true },
  deputy: { rounds: 99, stays: true },
}

/** How a skill shows: the caster's motion, then where its clip appears and how it flies. */
interface Look {
  actType: number
  aoe: number
  fly?: number
  clip: string
  /** The clip where it lands, if that is another. */
  lands?: string
  /** How dark it grows around. */
  dark?: number
}
export interface Skill {
  id: number
  name: string
  des: string
  aim: Aim
  /** Of the attack. */
  rate: number
  /** Of the attack: how much a shield that it gives bears, or a fire that it lights takes in each turn. */
  buffRate?: number
  heals?: boolean
  /** Brings back one who has fallen, once in a fight. */
  revives?: boolean
  /** On whom it is aimed at, or with `self` on the caster. */
  buff?: BuffName
  self?: boolean
  /** How often the buff takes, from 0 to 1, if not always. */
  chance?: number
  /** Taken from what the targets can have of life, in hundredths. */
  weakens?: number
  dispels?: boolean
  look: Look
}

type Own = Omit<Skill, 'id'>
/** More, and nobody could beat in time an army in which several give them. */
const SHIELD = { buff: 'shield', buffRate: 0.9 } as const
const FIRE = { buff: 'burn', buffRate: 0.12 } as const
/** The same skill with so much more power, as a share. */
export const stronger = <S extends Own>(skill: S, more: number): S => ({
  ...skill,
  rate: skill.rate * (1 + more),
  ...(skill.buffRate && { buffRate: skill.buffRate * (1 + more) }),
})
const own: Record<number, Own> = {
  101: {
    name: '魏武挥鞭',
    des: '攻击一列敌人，降低其生命上限并驱散增益',
    aim: 'column',
    rate: 1,
    weakens: 15,
    dispels: true,
    look: { actType: 4, aoe: 12, clip: 'sweep-thunder' },
  },
  102: {
    name: '九天惊雷',
    des: '召来惊雷，轰击一列敌人',
    aim: 'column',
    rate: 1.3,
    look: { actType: 1, aoe: 5, clip: 'bolt-thunder' },
  },
  103: {
    name: '威震逍遥',
    des: '隐身突袭敌军最后一人',
    aim: 'last',
    rate: 2.2,
    look: { actType: 7, aoe: 5, fly: 6, clip: 'lance-water' },
  },
  104: {
    name: '洛水凝光',
    des: '为全体友军加上护盾',
    aim: 'friends',
    rate: 0,
    ...SHIELD,
    look: { actType: 17, aoe: 5, clip: 'shield-water' },
  },
  105: {
    name: '恶来碎岳',
    des: '重击一人并强化自身；受击时五成概率反击',
    aim: 'front',
    rate: 1.6,
    buff: 'rage',
    self: true,
    look: { actType: 13, aoe: 9, clip: 'slam-earth' },
  },
  201: {
    name: '青龙偃月',
    des: '三段横扫一排敌人',
    aim: 'row',
    rate: 1.4,
    look: { actType: 11, aoe: 7, clip: 'sweep-wind', dark: 0.6 },
  },
  202: {
    name: '东风借火',
    des: '火烧全体敌军，灼烧可叠加三层',
    aim: 'all',
    rate: 0.6,
    ...FIRE,
    look: { actType: 1, aoe: 5, clip: 'blaze-fire', dark: 0.6 },
  },
  203: {
    name: '七进七出',
    des: '连续突击三名敌人',
    aim: 'three',
    rate: 0.9,
    look: { actType: 2, aoe: 5, fly: 6, clip: 'lance-steel' },
  },
  204: {
    name: '长坂断喝',
    des: '分身冲击一排敌人，五成概率使其眩晕',
    aim: 'row',
    rate: 0.7,
    buff: 'stun',
    chance: 0.5,
    look: { actType: 5, aoe: 5, clip: 'star-fire' },
  },
  205: {
    name: '百步穿杨',
    des: '一箭射向最虚弱的敌人',
    aim: 'weakest',
    rate: 2,
    look: { actType: 1, aoe: 3, fly: 3, clip: 'arrow-earth', lands: 'star-earth' },
  },
  206: {
    name: '仁德济世',
    des: '治疗全体友军，全军每场可复活一人',
    aim: 'friends',
    rate: 0.5,
    heals: true,
    revives: true,
    look: { actType: 1, aoe: 5, clip: 'balm-heal' },
  },
  401: {
    name: '方天破阵',
    des: '贯穿一列敌人；不受减益影响',
    aim: 'column',
    rate: 1.5,
    look: { actType: 14, aoe: 10, fly: 3, clip: 'pike-thunder', dark: 0.6 },
  },
}
/** Heroes whose way of fighting is another's, under a name of its own. */
const likes: Record<number, [like: number, name: string]> = {
  301: [202, '赤壁连营'],
  302: [205, '弓腰姬舞'],
  303: [103, '百骑劫营'],
  304: [206, '坐断东南'],
  402: [104, '闭月羞花'],
  403: [204, '暴虐西凉'],
  404: [102, '黄天当立'],
  501: [104, '遁甲天书'],
  701: [104, '太平灵符'],
}
const blow: Own = { name: '攻击', des: '攻击最前方的敌人', aim: 'front', rate: 1, look: { actType: 0, aoe: 5, clip: 'cut-blood' } }

/** By hero: what he can do. All others strike like anybody. */
export const heroSkills = Object.fromEntries(
  Object.keys(fighter)
    .map(Number)
    .map((tid) => {
      const [like = tid, name] = likes[tid] ?? []
      const skill = { ...(own[like] ?? blow), ...(name && { name }), id: skillOf(tid) }
      return [tid, { blow: { ...blow, id: blowOf(tid) }, skill }]
    }),
) as Record<number, { blow: Skill; skill: Skill }>
/** What skins make of the skills of their heroes. */
const heroArts: Record<number, Partial<Own> & { of: number }> = {
  1: {
    of: 201,
    name: '武圣斩月',
    des: '三段横扫一排敌人，使其灼烧',
    ...FIRE,
    look: { actType: 11, aoe: 7, clip: 'blaze-fire', dark: 0.6 },
  },
  3: {
    of: 203,
    name: '银龙破阵',
    des: '连续突击三名敌人，并驱散增益',
    dispels: true,
    look: { actType: 2, aoe: 5, fly: 6, clip: 'lance-water' },
  },
}
/** A hero's skill as he has it under his skin. */
export const heroSkillIn = (tid: number, skin = 0): Skill => {
  const { skill } = heroSkills[tid]!
  const art = heroArts[skin]
  return art?.of === tid ? { ...skill, ...art, id: skill.id + 10 * skin } : skill
}
/** Strike back at who strikes them; can't be bowed. */
export const COUNTERS = [105]
export const UNBOWED = [401]

/** Around a hero as his deputy steps in. */
export const DEPUTY_CLIP = 'gather-earth'
const DARK = 0.6
/** The group of its pictures is the skill's thousand. */
export const artifactSkills: Record<number, Skill & { artifact: string; cd: number; icon: string; quality: number }> = {
  1: {
    id: 1403001,
    artifact: '赤霄剑',
    cd: 3,
    icon: 'sword',
    quality: 60,
    name: '赤霄破军',
    des: '剑雨落向全体敌军',
    aim: 'all',
    rate: 0.45,
    look: { actType: 3, aoe: 5, clip: 'blade-steel', dark: DARK },
  },
  2: {
    id: 1504001,
    artifact: '昆仑镜',
    cd: 3,
    icon: 'mirror',
    quality: 60,
    name: '镜映乾坤',
    des: '治疗全体友军',
    aim: 'friends',
    rate: 0.2,
    heals: true,
    look: { actType: 3, aoe: 5, clip: 'balm-heal' },
  },
  3: {
    id: 1503001,
    artifact: '崆峒印',
    cd: 4,
    icon: 'seal',
    quality: 70,
    name: '崆峒镇岳',
    des: '震晕一排敌人',
    aim: 'row',
    rate: 0.5,
    buff: 'stun',
    look: { actType: 3, aoe: 7, clip: 'slam-earth', dark: DARK },
  },
}
/** What the holy beast can do: the talents of its skins, then what it learns of its spirits. */
const beastArts: Own[] = [
  { name: '青龙吟', des: '神兽怒吼，重创全体敌军', aim: 'all', rate: 0.5, look: { actType: 3, aoe: 5, clip: 'bolt-thunder', dark: DARK } },
  {
    name: '赤焰焚天',
    des: '龙焰焚烧全体敌军',
    aim: 'all',
    rate: 0.4,
    ...FIRE,
    look: { actType: 3, aoe: 5, clip: 'blaze-fire', dark: DARK },
  },
  {
    name: '玄甲镇海',
    des: '为全体友军加上护盾',
    aim: 'friends',
    rate: 0,
    ...SHIELD,
    look: { actType: 3, aoe: 5, clip: 'shield-water' },
  },
  {
    name: '金鳞破阵',
    des: '震晕一排敌人',
    aim: 'row',
    rate: 0.6,
    buff: 'stun',
    look: { actType: 3, aoe: 7, clip: 'slam-earth', dark: DARK },
  },
  { name: '狐火', des: '灼伤最虚弱的敌人', aim: 'weakest', rate: 0.8, ...FIRE, look: { actType: 3, aoe: 5, clip: 'blaze-fire' } },
  { name: '鹿鸣', des: '治疗全体友军', aim: 'friends', rate: 0.2, heals: true, look: { actType: 3, aoe: 5, clip: 'balm-heal' } },
  { name: '虎啸', des: '重击一列敌人', aim: 'column', rate: 0.8, look: { actType: 3, aoe: 12, clip: 'sweep-wind' } },
  { name: '龟息', des: '为全体友军加上护盾', aim: 'friends', rate: 0, ...SHIELD, look: { actType: 3, aoe: 5, clip: 'shield-water' } },
  { name: '麟角', des: '重创全体敌军并使其灼烧', aim: 'all', rate: 0.5, ...FIRE, look: { actType: 3, aoe: 5, clip: 'bolt-thunder' } },
]
export const BEAST_LEVELS = 10
export const beastSkillId = (art: number, level: number) => 2_601_000 + 100 * art + level
/** Each level adds a tenth to its power. */
export const beastSkills: Skill[] = beastArts.flatMap((art, i) =>
  Array.from({ length: BEAST_LEVELS }, (_, n) => ({
    ...stronger(art, 0.1 * n),
    id: beastSkillId(i, n + 1),
    des: n ? `${art.des}，威力提高${10 * n}%` : art.des,
  })),
)
const songs: Skill[] = [
  {
    id: 2701001,
    name: '倾国倾城',
    des: '鼓舞全体友军，恢复生命',
    aim: 'friends',
    rate: 0.2,
    heals: true,
    look: { actType: 3, aoe: 5, clip: 'balm-heal' },
  },
  {
    id: 2703001,
    name: '胡笳悲歌',
    des: '一曲悲歌，重创全体敌军',
    aim: 'all',
    rate: 0.25,
    look: { actType: 3, aoe: 5, clip: 'bolt-thunder', dark: DARK },
  },
]
export const cheer: Skill = {
  id: 2702001,
  name: '红袖添香',
  des: '友军士气高涨',
  aim: 'friends',
  rate: 0,
  buff: 'morale',
  look: { actType: 3, aoe: 5, clip: 'gather-heal' },
}
/** What each further step adds to a skill. */
export const STRONGER = 0.15
const grown = (des: string, step: number) => (step ? `${des}，威力提高${100 * STRONGER * step}%` : des)
/** The main skills of beauties, by level from 0. */
export const beautySkills = songs.map((song) =>
  Array.from({ length: 10 }, (_, step) => ({
    ...song,
    id: song.id + 100 * step,
    rate: song.rate * (1 + STRONGER * step),
    des: grown(song.des, step),
  })),
)
const steps = (skill: Skill) =>
  SKILL_STEPS.map((_, step) => ({
    ...skill,
    id: skill.id + 100 * step,
    des: grown(skill.des, step),
  }))
/** What a hero has under a skin in place of each step of his skill; nothing if it changes none. */
export const skillsUnder = (tid: number, skin: number) => (heroArts[skin]?.of === tid ? steps(heroSkillIn(tid, skin)) : [])
export const ARTIFACT_STARS = [1, 2, 3, 4, 5]
/** What skins make of the skills of their artifacts. */
export const skinArts: Record<number, Partial<Own> & { of: number }> = {
  1: {
    of: 1,
    name: '焚霄剑雨',
    des: '烈焰剑雨落向全体敌军，使其灼烧',
    ...FIRE,
    look: { actType: 3, aoe: 5, clip: 'blaze-fire', dark: DARK },
  },
  3: {
    of: 2,
    name: '月华流照',
    des: '治疗全体友军，并加上护盾',
    ...SHIELD,
    look: { actType: 3, aoe: 5, clip: 'shield-water' },
  },
}
export const artifactSkillAt = (artifact: number, star = 1, skin = 0) => {
  const own = artifactSkills[artifact]
  if (!own) return
  const art = skinArts[skin]
  const skill = { ...own, ...art }
  const more = STRONGER * (star - 1)
  return {
    ...stronger(skill, more),
    id: skill.id + (art ? 10 * skin : 0) + star - 1,
    des: more ? `${skill.des}，威力提高${Math.round(100 * more)}%` : skill.des,
  }
}
/** Which skill a skin turns into which, at each star. */
export const skinTurns = Object.entries(skinArts).flatMap(([skin, { of }]) =>
  ARTIFACT_STARS.map((star) => ({
    skin: Number(skin),
    old: artifactSkillAt(of, star)!.id,
    now: artifactSkillAt(of, star, Number(skin))!,
  })),
)
export const artsOfArtifacts = [
  ...Object.keys(artifactSkills).flatMap((id) => ARTIFACT_STARS.map((star) => artifactSkillAt(Number(id), star)!)),
  ...skinTurns.map(({ now }) => now),
]
export const allSkills: Skill[] = [
  ...Object.values(heroSkills).flatMap(({ blow, skill }) => [blow, ...steps(skill)]),
  ...Object.entries(heroArts).flatMap(([skin, { of }]) => skillsUnder(of, Number(skin))),
  ...artsOfArtifacts,
  ...beastSkills,
  ...beautySkills.flat(),
  cheer,
]
