import type { FightShake } from '#base'
import { getFighter, getFighterSkin } from '#play/players'
import { defineTable, type Item } from '#state'

/** Places of a clip, for fights that are seen from the other side too. */
export interface ClipOffset {
  /** 1: on the enemy's side, 2: on the player's. */
  location: number
  /** Of a flight: 1 its start, 2 its end. */
  flight?: number
  axisX: number
  axisY: number
}
/** How the numbers of one hit are shared out in time. */
export interface DamagePlan {
  num: number
  delayTime: number
  /** Between two of them. */
  time: number
  /** Of the whole, in ten-thousandths. */
  proportion: number
  /** 3: each number covers the one before, which else makes way. */
  type: number
}
export interface Recoil {
  /** Above 0: away from the enemy, as far on both axes. */
  axisY?: number
  axisX?: number
  axisZ?: number
  startTime: number
  waitTime: number
  backTime: number
}
/** How a clip or a figure plays, by its name. Times are in milliseconds at half the normal speed. */
export interface FightResRow {
  /** Until the blow lands. */
  delayTime: number
  /** By which the clip before it lasts longer. */
  waitingTime?: number
  frameRate?: number
  scal?: number
  /** Breadth by height. */
  image?: number
  /** On a figure: below 800 under its body, below 1000 under its head, else on top. */
  layer?: number
  isLoop?: number
  times?: number
  flySpeed?: number
  flyModel?: { height: number; breadth: number }[]
  posOffset?: ClipOffset[]
  dmgNum?: DamagePlan[]
  feedback?: Recoil[]
  shake?: FightShake[]
  /** As it strikes, besides the blows themselves. */
  sound?: string
}
export const { getFightRes } = defineTable<FightResRow>()('fightRes')

/** How one effect of a skill shows. */
export interface EffectSon {
  /** How the caster moves. */
  actType: number
  effRid: { name: string; type: number }[]
  /** Skins that show it in another way, each with the row of `effectnew` that they use. */
  appearance?: { skin: number; id: number }[]
}
export interface EffectRow {
  ID: number
  /** How dark it grows around. */
  blankScreen: number
  /** By effect. */
  sonId: Record<number, EffectSon>
}
export const { getEffectnew, getEffectnewSonId } = defineTable<EffectRow>()('effectnew', 'sonId')
/** Where a kind of clip shows, and what follows from it. */
export interface EffectShowRow {
  aoe: number
  fly: number
  /** 1 and 2: shows the results. */
  hit: number
  /** Phase 1 to 4. */
  time: number
}
export const { getEffectshownew } = defineTable<EffectShowRow>()('effectshownew')

export interface BuffRow {
  name: string
  des: string
  icon: string
  /** 2 helps, 3 harms; others don't show in lists. */
  typeShow: number
  /** Above 0: with an icon on the head. */
  efxpos: number
  /** Floats up when it is added. */
  flow: string
  /** The row of `effectnew` whose first effect it shows. */
  efx: number
}
export const { getBuffNew } = defineTable<BuffRow>()('buffNew')

export interface BattleRow {
  para: number
  /** `monShow`: "[place,monster]" for each. */
  wave: Record<number, { monShow: string[] }>
}
export const { getBattle, getBattleWave } = defineTable<BattleRow>()('battle', 'wave')
export const { getBattlePara } = defineTable<{ rid: string; round: number }>()('battlePara')
/** `jump` 1: may be skipped. */
export const { getBattleType } = defineTable<{ jump: number }>()('battleType')
/** What heroes say in a fight, before they act, and what is said before it begins; `para` is who speaks, 0 the player. */
export const { getBattleTalk } = defineTable<{
  talk: Record<number, { para: number; des: string }>
  story?: { para: number; des: string }[]
}>()('battleTalk')
/** Grounds of fights against players. */
export const { getPvpInfoNewSonId } = defineTable<{ sonId: Record<number, { sceneRid: string; round: number }> }>()('pvpInfoNew', 'sonId')

/** `model`: the hero that he looks like, or looks of his own. */
export const { getNpcNew } = defineTable<{ name: string; model: number | string; camp: number; star: number }>()('npcNew')
/** The names of somebody's pictures, be he a hero, somebody who looks like one, or a foe with looks of his own. */
export const picturesOf = (refId: number, skin = 0) => {
  const { model: own = '' } = getNpcNew(refId) ?? {}
  const { modelId, rid = modelId } = getFighterSkin(skin) ?? getFighter(refId) ?? getFighter(Number(own)) ?? {}
  return { figure: modelId ?? String(own), portrait: rid ?? String(own) }
}
export const { getMonsterNew } = defineTable<{ npcId: number; level: number }>()('monsterNew')

/** A formation. */
export interface CampRank {
  id: number
  name: string
  /** "prefix_number" */
  icon: string
  /** Open cells: "1;2;3;5;8". */
  position: string
  condition?: { type: number; value: number }[]
}
export const { getCampRanks, campRanksRows } = defineTable<CampRank>()('campRanks')
/** What heroes of certain camps give their team. */
export interface CampAttrRow {
  id: number
  name: string
  camp: number[]
  /** By the number of heroes. */
  condition: Record<number, { text: string; attr: Item[] }>
  /** Camps whose own bonus rests while this one holds. */
  unact?: number[]
}
export const { getCampAttr, campAttrRows } = defineTable<CampAttrRow>()('campAttr')

/** `cd`: rounds between two turns. */
export interface ArtifactRow {
  id: number
  name: string
  cd: number
  showIcon: string
  quality: number
  /** 1: it moves, as the skeleton `gd` (`para`: its size in hundredths and its place) or else as the film `show`. Others: a picture. */
  type: number
  gd: string
  para: number[]
  show: string
  /** Wakes it: pieces of its own. */
  sensitize: Item[]
  info: string
}
export const { getArtifactNew, artifactNewRows } = defineTable<ArtifactRow>()('artifactNew')
/** How an artifact can look. What it shows besides is as in its own row. */
export interface ArtifactSkinRow extends Pick<ArtifactRow, 'id' | 'name' | 'info' | 'show' | 'showIcon' | 'quality'> {
  /** The artifact that wears it. */
  link: number
  /** Wakes it; the first entry counts, as in all its prices. */
  cost: Item[]
  /** From 0. `costLv`: of reaching it; `recycle`: what is left of the skin. */
  lv: Record<number, { costLv: Item[]; attrLv: Item[]; recycle: Item[] }>
  /** Skills that it turns into others. */
  skill: { old: number; now: number }[]
}
export const { getArtifactSkin, getArtifactSkinLv, artifactSkinRows } = defineTable<ArtifactSkinRow>()('artifactSkin', 'lv')
/** What a skin makes of a skill. */
export const skillUnder = (skin: number, skill: number) => getArtifactSkin(skin)?.skill.find(({ old }) => old === skill)?.now ?? skill
/** A skin of the holy beast. */
export const { getGodBeastDress, godBeastDressRows } = defineTable<{
  id: number
  name: string
  icon: string
  /** Its picture, and the skeleton that it appears with in a fight. */
  bone: string
  battleBone: string
  /** The group of its talent's levels. */
  skill: number
  /** 1: the beast's stage `berakPara` unlocks it. 2: the things that this names do. */
  breakCost: number
  berakPara: string
  /** For all heroes, from then on. */
  attr: Item[]
}>()('godBeastDress')
interface Beauty {
  id: number
  name: string
  /** Whose pictures she has. */
  icon: string
  /** What brings her, if she isn't there from the start. */
  invite?: number
  /** Libraries of what she can be raised in. */
  favourLib: number
  appointmentLib: number
  skill: number
  /** What is given to her, what each piece adds, and how many she takes. */
  awardItem: { id: number }[]
  awardAttr: { id: number; para: number }[]
  awardMax: number
}
export const { getBeautyBase, beautyBaseRows } = defineTable<Beauty>()('beautyBase')

// What features ask of the heroes whom the player sends into a fight.
/** Parallel lists. `type` 200: so many of a kind of fighter, 210: of a camp. */
export interface DefeatCondition {
  id: number
  described: string
  type: number[]
  limit: number[]
  num: number[]
}
export const { getDefeatCondition } = defineTable<DefeatCondition>()('defeatCondition')
