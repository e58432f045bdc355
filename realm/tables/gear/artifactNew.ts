import type { getArtifactNew, getArtifactSkin } from '#battle/battle.tables'
import type { getArtifactforge, getArtifactstar, getArtifactstrengthen, getArtifacttalent } from '#features/gear/artifacts/artifacts.tables'
import { PC } from '#state/function-ids'
import { AttributeType } from '#state/texts'
import { ARTIFACT_STARS, artifactSkillAt, artifactSkills, skinTurns } from '../../fights/skills'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { item, itemNew, USE } from '../itemNew'
import { extend, table } from '../rows'
import { COIN, JADE } from '../things'

const { LIFE, ATTACK, DEFENCE } = AttributeType
const IRON = 131_011
const SPIRIT_JADE = 131_012
const FIRE = 131_013
const SHARD = 131_021
const pieceOf = (artifact: number) => 131_000 + artifact
const PIECES = 7
const SPLIT = 4
const OF_ARTIFACTS = 2
const all = Object.entries(artifactSkills).map(([id, skill]) => ({ ...skill, artifactId: Number(id) }))
extend(functionOpen, { [PC.ARTIFACT]: { name: '神器', playerLv: 12 } })
extend(factors, { 1619: { value: `[1,${JADE},100]` } }) // what it costs to roll one back
extend(itemNew, {
  [IRON]: item('天外玄铁', 'ore', 5, '坠自天外，用于强化神器。'),
  [SPIRIT_JADE]: item('通灵宝玉', 'jade', 5, '蕴藏灵气，用于为神器注灵。'),
  [FIRE]: item('离火精', 'flame', 6, '炉中不灭之火，用于神器神锻。'),
  [SHARD]: item('神器皮肤碎片', 'gem', 6, '映出神器别样光华的碎片，用于解锁和升级神器皮肤。'),
  ...Object.fromEntries(
    all.map(({ artifactId, artifact, icon, quality }) => [
      pieceOf(artifactId),
      item(`${artifact}碎片`, icon, quality / 10, `用于激活${artifact}与升星，也可分解为天外玄铁。`, {
        bagType: PIECES,
        affiliation: OF_ARTIFACTS,
        useType: USE.split,
        label: SPLIT,
        out: [[2, IRON, 2]],
      }),
    ]),
  ),
})

/** All of them are great ones: they are shown as films, and so are their skins. */
const FILM = 1
const filmOf = (icon: string) => `relic-${icon}`
const byArtifact = <R>(rowOf: (one: (typeof all)[number]) => R) => Object.fromEntries(all.map((one) => [one.artifactId, rowOf(one)]))
const listed = <R>(from: number, to: number, rowOf: (level: number) => R) =>
  Object.fromEntries(Array.from({ length: to - from + 1 }, (_, i) => [from + i, rowOf(from + i)]))

export const artifactNew = table<typeof getArtifactNew>()(
  byArtifact(({ artifactId, artifact, cd, icon, quality, des }) => ({
    name: artifact,
    cd,
    showIcon: icon,
    quality,
    type: FILM,
    gd: '',
    para: [],
    show: filmOf(icon),
    sensitize: [{ id: pieceOf(artifactId), num: 20 }],
    info: des,
  })),
)
/** What each favours, and by how much. */
const GAINS: Record<number, [id: number, num: number][]> = {
  1: [[ATTACK, 40]],
  2: [[LIFE, 400]],
  3: [
    [DEFENCE, 20],
    [LIFE, 200],
  ],
}
const gainsOf = (artifact: number) => GAINS[artifact] ?? GAINS[1]!
const TOP_STAR = ARTIFACT_STARS.at(-1)!
export const artifactstar = table<typeof getArtifactstar>()(
  byArtifact(({ artifactId }) => ({
    starLevel: listed(1, TOP_STAR, (star) => ({
      skill: artifactSkillAt(artifactId, star)!.id,
      cost: star < TOP_STAR ? [{ id: pieceOf(artifactId), num: 20 * star }] : [],
      attr: gainsOf(artifactId).map(([id, num]) => ({ id, num: num * star, up: num / 10 })),
    })),
  })),
)
const TALENTS = 6
const LEVELS_EACH = 5
export const artifacttalent = table<typeof getArtifacttalent>()(
  byArtifact(() => ({
    level: listed(0, TALENTS, (level) => ({
      severalTimes: 5,
      cost: level < TALENTS ? [{ id: SPIRIT_JADE, num: 2 + 2 * level }] : [],
      attr: [
        { id: LIFE, num: 150 * level },
        { id: ATTACK, num: 15 * level },
      ],
    })),
  })),
)
const TOP_LEVEL = LEVELS_EACH * (TALENTS + 1)
export const artifactstrengthen = table<typeof getArtifactstrengthen>()(
  listed(0, TOP_LEVEL, (level) => ({
    cost: [
      { id: IRON, num: 4 + 2 * level },
      { id: COIN, num: 1000 * (level + 1) },
    ],
    limit: Math.floor(Math.max(0, level - 1) / LEVELS_EACH),
  })),
)
const TOP_LOOK = 5
const skin = (link: number, showIcon: string, name: string, quality: number, id: number, num: number) => ({
  link,
  name,
  quality,
  showIcon,
  show: filmOf(showIcon),
  cost: [{ id: SHARD, num: quality / 2 }],
  lv: listed(0, TOP_LOOK, (level) => ({
    costLv: [{ id: SHARD, num: 10 * level }],
    attrLv: [
      { id, num: num * (level + 1) },
      { id: LIFE, num: 5 * quality * (level + 1) },
    ],
    recycle: [{ id: SHARD, num: Math.floor(quality / 4) + 4 * level }],
  })),
})
const SKINS = {
  1: skin(1, 'sword-fire', '赤焰焚霄', 80, ATTACK, 50),
  2: skin(1, 'sword-frost', '寒锋凝霜', 70, ATTACK, 40),
  3: skin(2, 'mirror-moon', '月华宝鉴', 80, DEFENCE, 24),
  4: skin(3, 'seal-frost', '玄冰镇世', 70, DEFENCE, 20),
}
export const artifactSkin = table<typeof getArtifactSkin>()(
  Object.fromEntries(
    Object.entries(SKINS).map(([key, row]) => {
      const skill = skinTurns.flatMap(({ skin, old, now }) => (skin === Number(key) ? { old, now: now.id } : []))
      return [key, { ...row, skill, info: artifactSkillAt(row.link, 1, Number(key))!.des }]
    }),
  ),
)
/** Each stage gives more a level, and begins with what the one before has come to. Its price stays, since a roll-back returns as much for each level. */
export const artifactforge = table<typeof getArtifactforge>()(
  byArtifact(() => ({
    sonid: {
      1: forging(1, 10, 0, [15, 0], 5),
      2: forging(2, 20, 10, [20, -50], 20),
      3: forging(3, 30, 20, [30, -250], 50),
    },
  })),
)
function forging(sonid: number, level: number, levelLimit: number, [gain, more]: [number, number], price: number) {
  return {
    sonid,
    level,
    levelLimit,
    forge: [{ id: ATTACK, num: gain }],
    forgeAmendment: [{ num: more }],
    cost: [{ id: FIRE, num: 0 }],
    costAmendment: [{ num: price }],
  }
}
