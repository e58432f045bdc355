/*
 * Plays the part of a player by sending requests to the realm. The lists at the top turn table
 * rows into requests; the functions inside `freePlayer` share one newcomer, read his state and
 * decide what to ask next. Little is checked beforehand: the answer tells whether a request went
 * through, and many loops run until one is turned down. `live` sets the order of a visit: rewards
 * are claimed first, then spent on heroes and gear, and the shops come near the end.
 */
import { BattleType } from '#battle/battle-type'
import { PASS } from '#features/commerce/battle-pass/kinds'
import { COUNTED, thingOf } from '#features/commerce/shop/market.tables'
import { LEVEL_SHOP } from '#features/commerce/shop/shop.tables'
import { planCombine } from '#features/gear/forge/combining'
import type { Material } from '#features/heroes/roster/heroes.tables'
import { RELICS } from '#features/pve/relic-expedition/rules'
import type { Name, Reply } from '#net/messages'
import { PC } from '#state/function-ids'
import { clock } from '../../server/clock'
import { pay } from '../../server/credit'
import { RECHARGED } from '../../server/play'
import { firstTopup, firstTopupNew } from '../../tables/commerce/firstTopup'
import { levelReward } from '../../tables/commerce/levelReward'
import { shopNormal } from '../../tables/commerce/market'
import { onlineRewards } from '../../tables/commerce/onlineRewards'
import { battlePassDraw } from '../../tables/commerce/passes'
import { CARD, privilegeGift } from '../../tables/commerce/privileges'
import { everydayCharge, firstCharge } from '../../tables/commerce/recharge'
import { vipAccess } from '../../tables/commerce/vipAccess'
import { monthlyCard } from '../../tables/commerce/welfare'
import { celebration, celebrationTask } from '../../tables/events/celebration'
import { funAnswersTask } from '../../tables/events/funAnswers'
import { fighter } from '../../tables/fighter'
import { artifactNew } from '../../tables/gear/artifactNew'
import { attendant } from '../../tables/gear/attendant'
import { beautyBase } from '../../tables/gear/beauties'
import { blacksmith } from '../../tables/gear/blacksmith'
import { equip } from '../../tables/gear/equip'
import { fighterSoul } from '../../tables/gear/heroSouls'
import { horse } from '../../tables/gear/mounts'
import { fighterRefine } from '../../tables/heroes/fighterRefine'
import { fighterTargetLoad } from '../../tables/heroes/fighterTargetLoad'
import { generalStar, generalStarPhase, generalUp } from '../../tables/heroes/generals'
import { moves } from '../../tables/heroes/moves'
import { relation, relationF } from '../../tables/heroes/relation'
import { fighterC } from '../../tables/heroes/tactics'
import { threeKTask, threeKUnlock } from '../../tables/heroes/threeK'
import { together } from '../../tables/heroes/together'
import { itemNew, USE } from '../../tables/itemNew'
import { STORE } from '../../tables/legion/legion'
import { legionConsecrate } from '../../tables/legion/legionDonation'
import { functionManual } from '../../tables/main/functionManual'
import { journeyT } from '../../tables/main/journey'
import { taskActiveR } from '../../tables/main/taskActiveR'
import { adventure } from '../../tables/pve/adventure'
import { personalInsNew } from '../../tables/pve/dailyCopies'
import { tower, towerReward } from '../../tables/pve/tower'
import { TIERS, vestige } from '../../tables/pve/vestige'
import { methodofTriads } from '../../tables/recruit/methodofTriads'
import { recruitPoint } from '../../tables/recruit/recruit'
import { shopNew } from '../../tables/shopNew'
import { task } from '../../tables/task'
import { COIN, HAY, JADE, PLAQUE, SUMMONS } from '../../tables/things'
import { affairBook, affairEvent, affairEventPlot, affairLevy } from '../../tables/world/affairs'
import { eventOf, isRunning } from '../events/activity-control'
import { equips } from '../gear/bag'
import { campOf, type Hero, heroes } from '../heroes/heroes'
import { newcomer } from './newcomer.fixture'

const EXP_PILL = 1006
/** Ten of the better draws in jade. */
const TEN = 2800
const MAIN = BattleType.MAIN_INS_FIGHT
/** What a hero's pieces are counted on from. */
const PIECE = 2000
/**
 * Keys that are whole numbers come out in ascending order, however the table lists its rows;
 * `seekRelics` relies on that when it reverses them.
 */
const numbers = (rows: object) => Object.keys(rows).map(Number)
/**
 * Sorts the greatest worth first. A negated worth turns that round: stars 7, 3, 5 become 7, 5, 3
 * with `stars` and 3, 5, 7 with `-stars`.
 */
const by =
  <T>(worth: (one: T) => number) =>
  (a: T, b: T) =>
    worth(b) - worth(a)

type Effort = [name: Parameters<ReturnType<typeof newcomer>['ask']>[0], ...about: unknown[]]
/**
 * The row's id becomes the first argument and the rest follow it: BEAUTY_GIFT with 10 yields one
 * request per row, holding the id and then 10.
 */
const each = (name: Effort[0], rows: object, ...more: unknown[]) => numbers(rows).map((id): Effort => [name, id, ...more])

/** Lies there again and again. */
const GIFTS: Effort[] = [
  ...numbers(onlineRewards).map((id): Effort => ['ONLINE_TIME_REWARD', [id]]),
  ...Object.values(task).flatMap(({ id, type }): Effort[] => (type < 3 ? [['TASK_REWARD_RECEIVE', [id]]] : [])),
  ...Object.entries(taskActiveR).flatMap(([type, { id }]) => numbers(id).map((box): Effort => ['TASK_REWARD_BOX', Number(type), box])),
  ['DAILY_LIFE_CARD_REWARD', 1],
  ['SUPER_AFFORDABLE_GET_DAILY_FREE_GIFT', 1],
  ['SUPER_AFFORDABLE_GET_DAILY_FREE_GIFT', 2],
  ['DAILY_PREFERENTIA_RECEIVE_REWARD', 1],
  ['JOURNEY_RECEIVE_FREE_GIFT'],
  ['THOUSAND_CARNIVAL_INFO'],
  ['THOUSAND_CARNIVAL_REWARD', 0],
  ['LEAD_OFFICIAL_REWARD'],
  ['LEAD_OFFICIAL_UP'],
  ...each('BATTLE_PASS_REWARD', battlePassDraw, 0),
  ['GROUP_ACTIVE_REWARD'],
  ...each('GROUP_GET_DONATION_DAILY_REWARD', legionConsecrate),
  ['ADVANCE_RECRUIT_GIFT_GET', 1],
  ['RAPID_COMBAT_ONE_KEY'],
]
/** The same for whoever has paid. */
const THANKS: Effort[] = [
  ...each('VIP_REWARD', vipAccess),
  ...each('MONTH_CARD_REWARD', monthlyCard),
  ...each('FIRST_CHARGE_REWARD', firstCharge),
  ...each('GET_DALIY_CHARGE_REWARD', everydayCharge),
  ...Object.values(firstTopup).flatMap(({ id, time }) => numbers(time).map((day): Effort => ['NEW_FIRST_CHARGE_RECEIVE', id, day])),
]
/** Comes once. */
const PRIZES: Effort[] = [
  ['VIP_REWARD', 0],
  ...each('LEVEL_REWARD_GET', levelReward),
  ...each('FUNCTION_MANUAL_REWARD', functionManual),
  ...each('FUNCTION_MANUAL_TASK_REWARD', functionManual),
  ...Object.values(journeyT).map(({ funcId }): Effort => ['JOURNEY_RECEIVE_FUNCTION_REWARD', funcId]),
  ...numbers(recruitPoint).map((box): Effort => ['RECRUIT_SCORE_REWARD', 1, box]),
  ...numbers(fighter).map((tid): Effort => ['FIGHTER_HAND_BOOK_REWARD', [tid]]),
]
/** What makes everybody stronger, besides levels, stars and gear. */
const EFFORTS: Effort[] = [
  ['GOD_BEAST_UP_LEVEL'],
  ['GOD_BEAST_USE_DAN', 10],
  ['GOD_BEAST_USE_DAN', 1],
  ...numbers(artifactNew).flatMap((id): Effort[] => [
    ['ARTIFACT_STAR_UP', id],
    ['ARTIFACT_STRENGTHEN', id, 1],
    ['ARTIFACT_TALENT', id, 1],
    ['ARTIFACT_FORGE', id, 1],
  ]),
  ...(['BEAUTY_DATE', 'BEAUTY_SKILL_UP', 'BEAUTY_FAVOR'] as const).flatMap((name) => each(name, beautyBase)),
  ...each('BEAUTY_GIFT', beautyBase, 10),
  ...each('BEAUTY_GIFT', beautyBase, 1),
  ...(['HORSE_ACTIVE', 'HORSE_COLLECT', 'HORSE_STAR_UP'] as const).flatMap((name) => each(name, horse)),
  ...each('HORSE_LEVEL_UP', horse, [`${HAY}_500`]),
  ...each('BLACKSMITH_EXP_UP', blacksmith),
  ...[1, 2, 3].flatMap((camp): Effort[] => [
    ['TOTEMS_UP', camp],
    ['TOTEM_BREAK', camp, []],
  ]),
  ...[1, 2, 3, 4, 5].flatMap((grade) => [
    ...each('RELATION_ACTIVATE', relationF, grade),
    ...each('RELATION_FETTER_ACTIVATE', relation, grade),
  ]),
  ...[1, 2].flatMap((step) => each('FIGHTER_SOUL_ACTIVATE_OR_STAR_UP', fighterSoul, step)),
]
/** The same for a single hero. */
const effortsFor = ({ pid, tid }: Hero): Effort[] => [
  ['POTENTIAL_UP', pid],
  ['POTENTIAL_STAR_UP', pid],
  ['PARTNER_GENERAL_STONE_LV_UP', pid],
  ...[1, 2, 3].flatMap((slot): Effort[] => [
    ...fighterC[tid]!.zfSkill.map((skill): Effort => ['PARTNER_GENERAL_SKILL_UN_LOCK', pid, slot, skill]),
    ['PARTNER_GENERAL_SKILL_LV_UP', pid, slot],
  ]),
  ...[1, 2, 3, 4].map((kind): Effort => ['REFINE_STEP', pid, kind]),
  ['PARTNER_GENERAL_STAR_UP_SECOND', pid],
  ['PARTNER_GENERAL_SOUL_LEVEL_UP', pid],
  ...numbers(fighter[tid]!.mifaLib).flatMap((star): Effort[] => [
    ['PARTNER_GENERA_MI_FA_ACTIVE', pid, star],
    ['PARTNER_GENERA_MI_FA_LV_UP', pid, star],
  ]),
]
/** What the money of legions and duties buys, the best first. */
const WANTED = [1011, 1010, 1015, 1013, 1051, 1012]

/** What somebody buys who pays a little, by day: for 72 yuan in a month. The first 30 of them bring a month card, too. */
export const SMALL_PURSE: Record<number, number[]> = {
  1: [firstTopupNew[1]!.chargeId, battlePassDraw[PASS.fund]!.chargeId[0]!],
  2: [battlePassDraw[PASS.career]!.chargeId[0]!],
  8: [privilegeGift[CARD.battles]!.chargeId!],
}

/** Somebody who comes twice a day and takes what is there. Levels come before luxuries. He pays for what `purse` holds: nothing, unless told. */
export const freePlayer = (purse: typeof SMALL_PURSE = {}) => {
  const one = newcomer()
  // Day 1 of the purse is the day on which `freePlayer` was called, so three days later the key is
  // 4.
  const firstDay = clock.day()
  const { ask, has, lineup } = one
  const me = { player: one.player }
  /** What the realm says of a state. */
  const told = <N extends Name>(name: N & Effort[0], ...about: unknown[]) => ask(name, ...about) as Reply<N> | undefined
  const kept = <T>(name: string) => one.player.own[name] as T | undefined
  const isAway = (hero: Hero) => !lineup().includes(hero)

  /** Whatever a level's copper is needed for waits for it. */
  const canSpare = () => {
    // The lowest level in the lineup sets the reserve: levels 12, 9 and 15 look up row 9. If that
    // costs 500 copper, 501 may be touched but 500 may not. Without such a row there is nothing to
    // save for.
    const next = generalUp[Math.min(...lineup().map(({ level }) => level))]
    return !next || has(COIN) > next.cost[1]!.num
  }
  const goOn = (efforts: readonly Effort[]) => {
    // The reserve is looked at before each request, not after, so a single one can still dip into
    // it. An effort that costs no copper has to be refused at some point, or its loop would not
    // end.
    for (const effort of efforts) while (canSpare() && ask(...effort));
  }

  // Remembers the tuples themselves, which works because PRIZES is built once. A prize that was
  // refused is not noted and is asked for again on the next call.
  const taken = new Set<Effort>()
  const claimAll = () => {
    // Letters are emptied before the bag is gone through, so that their contents can count
    // already. `Object.entries` takes a snapshot: new kinds of items that come out of opened ones
    // wait for the next call.
    ask('MAIL_EXTRACT', 0)
    for (const [id, num] of Object.entries(one.player.bag)) {
      const { useType, usePara } = itemNew[id]!
      if ([USE.open, USE.take, USE.fight, USE.invite].includes(useType)) ask('BAG_USE_ITEM', [`${id}_${num}`])
      // Only whole sets are joined: of 25 pieces with usePara 10, 20 are sent and 5 stay.
      if (useType === USE.combine && num >= usePara) ask('BAG_USE_ITEM', [`${id}_${num - (num % usePara)}`])
    }
    do {
      const { stage } = kept<{ stage: number }>('road') ?? { stage: 1 }
      for (const id of numbers(fighterTargetLoad[stage]!.subId)) ask('LOAD_REWARD', id)
    } while (ask('LOAD_STAGE'))
    for (const gift of one.has(RECHARGED) ? [...GIFTS, ...THANKS] : GIFTS) ask(...gift)
    for (const prize of PRIZES) if (!taken.has(prize) && ask(...prize)) taken.add(prize)
    for (const id of numbers(methodofTriads)) if (ask('METHODOF_TRIADS_RECRUIT', id)) ask('METHODOF_TRIADS_RECEIVE', id)
    if (!isRunning(PC.CELEBRATION)) return
    ask('CELEBRATION_INFO')
    const { mainId } = eventOf(PC.CELEBRATION)
    for (const [day, { contain }] of Object.entries(celebration[mainId]!.subDay))
      for (const id of contain) if (celebrationTask[id]!.taskType) ask('CELEBRATION_DRAW_REWARD', mainId, Number(day), id)
    for (const { point } of celebration[mainId]!.pointReward) ask('CELEBRATION_DRAW_SCORE', mainId, point)
  }

  /** Turns the pages of the records for as long as there is ink, and keeps what is better. */
  const study = () => {
    for (const id of numbers(threeKUnlock)) ask('THREE_KING_FIRST_TASK', [id])
    ask('THREE_KING_UNLOCK')
    for (const id of numbers(threeKTask)) ask('THREE_KING_SECOND_TASK', id)
    ask('THREE_KING_LEVEL_UP')
    // Each drawn page is answered before the next is drawn. It is kept only if its fightValue is
    // higher than that of the worn piece of the same type2: 300 against 300 is passed over, while
    // an empty place counts as 0.
    for (let page = told('THREE_KING_DRAW', false); page; page = told('THREE_KING_DRAW', false)) {
      const { type2, fightValue } = page.equip
      const worn = kept<{ equips: (typeof page.equip)[] }>('records')!.equips.find((piece) => piece.type2 === type2)
      ask('THREE_KING_EQUIP', fightValue > (worn?.fightValue ?? 0))
    }
  }
  const spares = () => {
    const team = lineup()
    // Only level 1 counts, so a hero who has been levelled is not handed over as material, even
    // when he has left the lineup.
    return heroes(me).filter((hero) => hero.level === 1 && !team.includes(hero))
  }
  /** Heroes whom he can give for a step of another, by kind; nobody if some are missing. */
  const givenFor = (hero: Hero, { needSelf, campCost, otherCost }: Material) => {
    // A list of its own, from which `choose` takes out whoever it picks; thus nobody is given
    // twice across the three needs.
    const free = spares().filter((other) => other !== hero)
    const choose = (needs: { num: number; star: number }[] = [], fits: (other: Hero) => boolean = () => true) =>
      needs.flatMap(({ num, star }) =>
        Array.from({ length: num }, () => {
          const at = free.findIndex((other) => other.stars === star && fits(other))
          // The 0 marks a gap: two needed and one found gives a pid and a 0, and the check for 0
          // below turns the whole offer into undefined. The callers then send no request.
          return at < 0 ? 0 : free.splice(at, 1)[0]!.pid
        }),
      )
    // The narrowest need chooses first: copies of the hero, then his camp, then anybody. The other
    // way round, the last group could use up a needed copy.
    const given = [
      choose(needSelf, ({ tid }) => tid === hero.tid),
      choose(campCost, (other) => campOf(me, other) === campOf(me, hero)),
      choose(otherCost),
    ]
    return given.flat().includes(0) ? undefined : given
  }
  const riseOne = () => {
    const team = lineup()
    const spare = spares()
    // Spares are normally raised to five stars at most. Once someone in the lineup has eight or
    // more and no spare has exactly six, five-star spares may rise as well.
    const isAsked = team.some(({ stars }) => stars > 7) && !spare.some(({ stars }) => stars === 6)
    const material = spare.filter(({ stars }) => stars < 5 || (isAsked && stars === 5))
    // `some` stops at the first success and the caller starts over, because the material just
    // spent makes `team` and `spare` out of date. The lineup stands in front, so it has first call
    // on materials.
    return [...team, ...material].some((hero) => {
      const row = generalStar[1]!.star[hero.stars]
      if (!row?.itemCost.length || has(row.itemCost[0]!.id) < row.itemCost[0]!.num) return false
      const given = givenFor(hero, row)
      return given && !!ask('PARTNER_GENERAL_STAR_UP', hero.pid, ...given, [], [])
    })
  }
  /** Steps above ten stars, and classes of quenching. */
  const perfect = ({ pid }: Hero) => {
    // Looked up by pid each time, since the steps before may have changed his stars or his
    // refinements.
    const hero = () => lineup().find((one) => one.pid === pid)!
    for (const [n, row] of Object.entries(generalStarPhase[hero().stars]?.step ?? {})) {
      const given = hero().star2?.includes(Number(n)) ? undefined : givenFor(hero(), row)
      if (given) ask('PARTNER_GENERAL_STAR_UP_SECOND_STAGE', pid, Number(n), ...given, [], [])
    }
    for (const { key, value } of hero().skillRefine ?? []) {
      const given = givenFor(hero(), fighterRefine[value!]!)
      if (given) ask('REFINE_UP', pid, key, ...given)
    }
  }
  /** Souls, totems and fetters take heroes, or ask for them. */
  const unite = () => {
    // Returns at most `num` pids, fewer if there are not enough; the request is sent nevertheless
    // and the realm decides. With tid 0 any hero of that camp and star count will do.
    const spare = (stars: number, camp: number, num: number, tid = 0) => {
      const fits = (hero: Hero) => hero.stars === stars && campOf(me, hero) === camp && (!tid || hero.tid === tid)
      return heroes(me)
        .flatMap((hero) => (isAway(hero) && hero.level === 1 && fits(hero) ? hero.pid : []))
        .slice(0, num)
    }
    for (const camp of [1, 2, 3])
      for (const [stars, num] of [
        [4, 1],
        [5, 1],
        [5, 2],
      ] as const)
        ask('TOTEM_BREAK', camp, spare(stars, camp, num))
    for (const hero of lineup()) {
      const { pid, tid, mifa = [] } = hero
      const camp = campOf(me, hero)
      for (const num of [1, 2])
        for (const copies of [[], spare(5, camp, 1, tid)]) {
          // One more than needed is fetched, as the copy may be among them: for two helpers three
          // are read, the copy is dropped and two remain.
          const others = spare(5, camp, num + 1)
            .filter((one) => !copies.includes(one))
            .slice(0, num)
          if (!ask('PARTNER_GENERAL_ACTIVE_SOUL', pid, 1, copies, others)) ask('PARTNER_GENERAL_SOUL_STAR_UP', pid, copies, others)
        }
      for (const { key = 0, value } of mifa)
        if (!value)
          ask('PARTNER_GENERA_MI_FA_CHECK_ID', pid, key, (fighter[tid]!.mifaLib as Record<number, { lib: number[] }>)[key]!.lib[1])
      ask('POTENTIAL_CHECK_SKILLS', pid, [5, 4, 2]) ?? ask('POTENTIAL_CHECK_SKILLS', pid, [2])
      ask('MAGICAL_INFO', pid)
      if (canSpare() && ask('MAGICAL_DISPOSE_ATTR', pid)) ask('MAGICAL_DISPOSE_SAVE_ATTR', pid)
    }
    for (const star of [4, 5, 6, 8, 10, 12])
      for (const id of numbers(together)) for (const kind of [1, 2]) ask('FETTERS_ACT', id, kind, star)
  }
  /** So many heroes are enough to choose from; with so many good ones there is still room for those to come. */
  const CROWD = 40
  const MANY = 150
  const train = () => {
    one.grow()
    // Tens go before singles: 23 plaques allow two draws of ten and three of one. Testing the
    // answer also ends the loop when a draw is refused with plaques left.
    for (const count of [10, 1]) {
      while (has(PLAQUE) >= count && ask('START_RECRUIT', 2, count));
      while (has(SUMMONS) >= count && ask('START_RECRUIT', 1, count));
    }
    while (has(JADE) >= TEN && ask('START_RECRUIT', 2, 10));
    while (riseOne());
    for (const hero of lineup()) perfect(hero)
    const common = spares().sort(by(({ stars }) => -stars))
    const { length } = heroes(me)
    // `common` starts with the fewest stars, and `length` counts the lineup as well. With 45
    // heroes the limit is 40, so indexes 0 to 4 go if they have under five stars; five stars and
    // more go only beyond 150 heroes.
    const gone = common.filter(({ stars }, i) => i < length - (stars < 5 ? CROWD : MANY))
    if (gone.length)
      ask(
        'PARTNER_GENERAL_RETURN',
        gone.map(({ pid }) => pid),
        1,
      )
    // This is the newcomer's own `train`, not the function it stands in.
    one.train()
  }

  const arm = () => {
    const free = () => equips(me).filter(({ belondTo }) => !belondTo)
    const { mids } = planCombine(free(), (item) => equip[item], has)
    if (mids.length) ask('EQUIP_COMBINE', true, mids)
    // Runs before `free` is read again, so that pieces put to use here are no longer among those
    // smelted below.
    one.train()
    for (const { mid, belondTo } of equips(me)) if (belondTo) goOn([['EQUIP_REFINE', mid]])
    const old = free().map((piece) => piece.mid)
    for (let i = 0; i < old.length; i += 15) ask('EQUIP_SMELT', old.slice(i, i + 15))
  }
  /** Each hero gets the best of what nobody wears. */
  const equipAll = () => {
    for (const { pid } of lineup()) {
      const all = told('MOVES_INFO')?.moves ?? []
      const starsOf = ({ tableId }: { tableId: number }) => moves[tableId]!.star
      for (const pos of [1, 2, 3, 4]) {
        const there = all.filter(({ tableId }) => moves[tableId]!.pos === pos)
        const [best] = there.filter(({ wearGeneralPid }) => !wearGeneralPid).sort(by(starsOf))
        const worn = there.find(({ wearGeneralPid }) => wearGeneralPid === pid)
        if (best && starsOf(best) > (worn ? starsOf(worn) : 0)) ask('MOVES_UP_OR_DOWN', 0, pid, [best.id])
      }
      const deputies = told('ATTENDANT_LIST')?.list ?? []
      // The added 1 keeps the quality in play at star 0: quality 4 with one star is worth 8 and
      // beats quality 5 without stars, worth 5.
      const worthOf = ({ tableId, star }: { tableId: number; star: number }) => attendant[tableId]!.quality * (star + 1)
      const serving = deputies.find(({ wearId }) => wearId === pid)
      const better = deputies.filter((deputy) => !deputy.wearId && worthOf(deputy) > (serving ? worthOf(serving) : 0))
      // `find` does the asking: it goes from the best deputy down and stops at the first one
      // accepted.
      better.sort(by(worthOf)).find(({ id }) => ask('ATTENDANT_FIGHTER_WEAR', pid, id, 0))
      for (const place of [1, 2, 3, 4, 5, 6])
        (told('STONE_LIST')?.stones ?? [])
          .filter(({ wear }) => !wear)
          .find(
            ({ mid }) =>
              !heroes(me)
                .find((hero) => hero.pid === pid)!
                .stones?.find(({ key }) => key === place)?.value && ask('PARTNER_GENERAL_STONE_UP_OR_DOWN', 1, pid, mid, place),
          )
    }
    const mounts = (told('HORSE_INFO')?.horses ?? []).sort(by(({ fightValue }) => fightValue))
    // Both lists are matched by index, so the strongest mount goes to whoever stands first in the
    // lineup; nothing is sent when he rides it already.
    for (const [i, { pid, horseId }] of lineup().entries())
      if (mounts[i] && horseId !== mounts[i].horseId) ask('HORSE_WEAR', pid, mounts[i].horseId)
    const artifacts = (told('ARTIFACT_LIST')?.artifacts ?? []).sort(by(({ fightValue }) => fightValue)).slice(0, 3)
    if (artifacts.length)
      ask(
        'ARTIFACT_ARRANGE_SAVE',
        MAIN,
        artifacts.map(({ id }) => id),
      )
    const [beauty] = told('BEAUTY_INFO')?.list ?? []
    if (beauty) ask('BEAUTY_BATTLE', MAIN, 1, beauty.id)
  }

  const serveLegion = () => {
    ask('GROUP_APPLY', 0)
    for (const kind of [1, 2]) ask('GROUP_DONATE', kind)
    for (let i = 0; i < 3; i++) one.fight(BattleType.LEGION_JIAOFEI, `${told('GROUP_BANDIT_INFO')?.layer}`)
    for (const { id } of told('GROUP_GET_RED_PACKET_LIST')?.redPackets ?? []) ask('GROUP_DRAW_RED_PACKET', id)
    const kinds = new Set(lineup().map(({ tid }) => fighter[tid]!.fightType))
    // `filter` asks for each kind in every round, where `some` would stop at the first success; so
    // the gains spread over the kinds until a round brings nothing.
    while ([...kinds].filter((kind) => ask('GROUP_LIGHT_TECHNOLOGY', kind)).length);
  }
  const travel = () => {
    const back = (told('DISPATCH_INFO')?.dispatchList ?? []).filter(({ endTime }) => endTime && endTime <= clock.second())
    if (back.length)
      ask(
        'DISPATCH_ACC_TASK',
        back.map(({ onlyId }) => onlyId),
      )
    for (const { id, onlyId, endTime } of told('DISPATCH_INFO')?.dispatchList ?? []) {
      if (endTime) continue
      // Read per task, so that whoever was sent a moment ago can show up as away.
      const away = told('DISPATCH_INFO')!.allTaskPids
      const free = heroes(me)
        .filter(({ pid }) => !away.includes(pid))
        .sort(by(({ stars }) => stars))
      const party = adventure[id]!.needFighter.slice(1).flatMap((camp) => free.find(({ tid }) => fighter[tid]!.camp === camp) ?? [])
      // The free hero with the most stars joins in any case, and the set keeps him from being
      // named twice if he already stands for his camp.
      const pids = new Set([...party, ...free.slice(0, 1)].map(({ pid }) => pid))
      ask('DISPATCH_DRAW_TASK', onlyId, [...pids])
    }
  }
  const govern = () => {
    for (let i = 0; i < 3; i++) {
      const { bookId, eventId } = told('AFFAIR_GET_INFO')!
      ask('AFFAIR_BOOK', bookId, affairBook[bookId]!.right.join(','))
      const best = (plot: number) => numbers(affairEventPlot[plot]!.sid).sort(by((n) => affairEventPlot[plot]!.sid[n]!.less))[0]
      // Plots are joined by a bar, each with the option whose `less` is greatest: plots 3 and 7
      // with options 1 and 2 become 3,1|7,2.
      ask('AFFAIR_EVENT', eventId, affairEvent[eventId]!.talk.map((plot) => `${plot},${best(plot)}`).join('|'))
      one.fight(BattleType.AFFAIR_JIAOFEI, '')
    }
    for (const id of numbers(affairLevy)) {
      one.fight(BattleType.AFFAIR_LEVY, `${id}`)
      ask('AFFAIR_LEVY', id)
    }
  }
  const compete = () => {
    for (let i = 0; i < 5; i++) {
      const [weakest] = (told('DI_ARENA_MATCH_INFO')?.matchs ?? []).sort(by(({ fightValue }) => -fightValue))
      // The suffix tells the opponents apart: 1 after a robot's id, 0 after a player's.
      if (weakest) one.fight(BattleType.ARENA_FIGHT, weakest.robotId ? `${weakest.robotId}_1` : `${weakest.playerId}_0`)
    }
    for (const box of [1, 2, 3, 4, 5]) ask('DI_ARENA_WEEK_ACTIVE', box)
  }
  const climb = () => {
    for (const { insId, level } of Object.values(personalInsNew))
      if (level <= one.level && !kept<number[]>('dailyCopies')?.includes(insId)) one.fight(BattleType.NORMAL_FIGHT, `${insId}`)
    for (const { intType, insId } of Object.values(personalInsNew).reverse()) while (ask('NORMAL_INS_SWEEP', intType, insId, 1));
    // The next floor to fight, one above the stored one, or 1 for a tower without a record. It is
    // worked out again before each fight, so a win can lead on to the floor above.
    const floor = (type: number) => 1 + (kept<Record<number, { floor: number }>>('towers')?.[type]?.floor ?? 0)
    for (const type of numbers(tower)) while (one.isOpen(PC.TOWER_ID) && one.fight(BattleType.TOWER_FIGHT, `${type}-${floor(type)}`));
    while (one.fight(BattleType.LEVEL_TEST, `${1 + (kept<{ passed: number }>('levelTest')?.passed ?? 0)}`));
    while (ask('TOWER_SWEEP', 1));
    // Boxes are asked for only up to the stored floor: with 12 stored, `floor` gives 13 and box 12
    // is the last to qualify.
    for (const [type, { number }] of Object.entries(towerReward))
      for (const at of numbers(number)) if (at < floor(Number(type))) ask('TOWER_REWARD', Number(type), at)
    for (const camp of [1, 2, 3]) ask('TOTEM_FIGHT_ONE_KEY_FIGHT', camp)
  }
  /** Who takes his time knows every answer. */
  const answerQuestions = () => {
    if (!ask('FUN_ANSWER_GET_INFO') || !isRunning(PC.FUN_ANSWER)) return
    const { subId } = funAnswersTask[eventOf(PC.FUN_ANSWER).mainId]!
    // No answers are sent: the best result is written straight into the stored state, which must
    // exist by now. It takes the largest `need`, so of 3, 6 and 10 it stores 10 and reaches all
    // three.
    Object.assign(one.player.spans.funAnswer!.state as object, { best: Math.max(...Object.values(subId).map(({ need }) => need)) })
    for (const id of numbers(subId)) ask('FUN_ANSWER_RECEIVE_AWARD', id)
  }
  /** The hardest way that he may walk, as far as he comes. */
  const seekRelics = () => {
    for (const way of numbers(vestige).reverse()) ask('VESTIGE_CHECK_DIFFICULTY', way)
    const { difficulty, thisTierId } = told('VESTIGE_INFO')!
    for (let tier = thisTierId; tier <= TIERS; tier++)
      if (!ask('VESTIGE_REWARD_FIGHT', difficulty, tier) && !one.fight(BattleType.RELIC, `${tier}`)) return
  }
  /** For verses and old coins: he saves for the hero, then takes what is wanted. */
  const trade = () => {
    for (const type of COUNTED) {
      const goods = told('ROUTINE_SHOP_LIST', type)?.goods ?? []
      const idOf = ({ goodsId }: (typeof goods)[number]) => thingOf(shopNormal[goodsId]!).id
      const hero = goods.find((good) => fighter[idOf(good)])!
      // If the hero has not been bought yet and cannot be had now, the rest of this shop is
      // skipped, so the currency is saved for him. Once he is sold, the wanted goods follow in the
      // order of WANTED.
      if (!hero.totalsSells && !ask('BUG_GOODS', type, hero.goodsId, 1)) continue
      for (const want of WANTED) for (const good of goods) if (idOf(good) === want) while (ask('BUG_GOODS', type, good.goodsId, 1));
    }
  }
  const shop = () => {
    const [pills] = Object.entries(shopNew[LEVEL_SHOP]!.shop).find(([, { item }]) => item[0]!.id === EXP_PILL)!
    while (canSpare() && ask('SHOP_BUY', LEVEL_SHOP, Number(pills), 1));
    // A hero's pieces have the id 2000 plus his own: hero 201 needs item 2201.
    const team = lineup().map(({ tid }) => PIECE + tid)
    // STORE gets the first chance at the money. Goods whose price item has an id no higher than
    // JADE are passed over; the others are bought until a request is refused.
    for (const id of [STORE, ...numbers(shopNew)])
      for (const want of [...WANTED, ...team])
        for (const [good, { item, price }] of Object.entries(shopNew[id]!.shop))
          if (item[0]!.id === want && price[0]!.id > JADE) while (ask('SHOP_BUY', id, Number(good), 1));
  }

  return {
    ...one,
    // The spread above copies a getter's value once, when the object is made. Defining it again
    // reads the newcomer's present state each time; the same goes for the two below.
    get level() {
      return one.level
    },
    get next() {
      return one.next
    },
    get power() {
      return one.power
    },
    train,
    /** All but the stages. */
    live(isFirst: boolean) {
      ask('ENTER_GAME')
      if (isFirst) {
        for (const charge of purse[clock.day() - firstDay + 1] ?? []) pay(one.player, charge)
        // The condition does the asking, and the loop ends with the first day that is accepted.
        for (let day = 1; day <= 31 && !ask('SIGN_IN_REWARD', day); day++);
        for (let day = 1; day <= 7; day++) ask('ACTIVITY_LOGIN_REWARD', 1, day)
        ask('RAPID_COMBAT')
        climb()
        if (one.isOpen(PC.AFFAIR)) govern()
        if (one.isOpen(PC.AREA_ID)) compete()
        if (one.isOpen(PC.FUN_ANSWER)) answerQuestions()
        if (one.isOpen(RELICS)) seekRelics()
      }
      if (one.isOpen(PC.ARMY_ID)) serveLegion()
      travel()
      claimAll()
      study()
      train()
      arm()
      equipAll()
      unite()
      // The heroes' part of the list is drawn up here, after `train` and `equipAll`, so it covers
      // the lineup as it stands now.
      goOn([...EFFORTS, ...lineup().flatMap(effortsFor)])
      shop()
      if (one.isOpen(PC.MARKET)) trade()
      // A second round, for whatever the efforts and shops have added since the first.
      train()
    },
    claimAll,
  }
}
