/*
 * Answers the requests for founding, finding, joining and running a legion. Applicants are kept as
 * player ids on the legion; whoever is accepted passes through join, which clears his other
 * applications. Requests first check place, office and price, then change the legion, and then
 * tell the members or officers who are present. Strangers answer with a delay, in a turn of their
 * own that looks everything up again.
 */
import { isOfficer, LONGEST, MANAGE, NEEDS, OFFICE, PAGE } from '#features/legion/membership/settings'
import { PC } from '#state/function-ids'
import { plain } from '#state/texts'
import { faceWith, logoutTime } from '../../server/boards'
import { clock } from '../../server/clock'
import { vipLevel } from '../../server/credit'
import { answers, INGOT, lines, type Me, own, refuse, turn } from '../../server/play'
import { strangerOf, strangers } from '../../server/strangers'
import { switches } from '../../server/switches'
import { newId, world } from '../../server/world'
import { CARD, MOST_APPLICATIONS, prices } from '../../tables/legion/legion'
import { PLACE } from '../../tables/system'
import { addBoard, likesOf, showLikes } from '../pvp/leaderboards'
import { announce, tidy } from '../social/chat'
import { post } from '../social/mail'
import { isName } from '../social/player'
import {
  dismiss,
  infoOf,
  inOrder,
  isFull,
  type Legion,
  legionOf,
  legions,
  levelOf,
  newLegion,
  newMember,
  officeOf,
  placeOf,
  present,
  ranked,
  tellInfo,
} from './legions'

/**
 * In seconds, like clock.second.
 */
const DAY = 86_400
const HOUR = 3600
/** So long strangers think about who asks them, and about a new legion, in milliseconds. */
const THOUGHT = 2000
const RUMOUR = 6000
const MOST_VICES = 2
/** How many are drawn by a new legion, and by each call for recruits. */
const DRAWN = 3

/** Whoever leaves a legion for the second time waits a day before he joins another. */
const past = own('legion', () => ({ exits: 0, left: 0 }))
/**
 * The first exit is free. After the second, with left at 1,000, he is refused until the clock
 * shows 87,400.
 */
const mayJoin = (me: Me) => {
  if (legionOf(me)) refuse('member')
  if (past(me).exits > 1 && past(me).left + DAY > clock.second()) refuse('rejoin')
}
const without = (ids: number[], gone: number) => ids.filter((id) => id !== gone)

/**
 * The notice carries no data; it goes to the officers among those present.
 */
const tellOfficers = (me: Me, legion: Legion) => {
  for (const one of present(me, legion)) if (isOfficer(placeOf(one).member.position)) one.push('GROUP_APPLY_NOTICE', {})
}
const withdraw = (me: Me, legion: Legion, id: number) => {
  // Does nothing for someone who has not asked, so callers can run it over all legions without
  // sending idle notices.
  if (!legion.applicants.includes(id)) return
  legion.applicants = without(legion.applicants, id)
  tellOfficers(me, legion)
}
/** Whoever joins one legion no longer asks the others. */
const join = (me: Me, legion: Legion, id: number) => {
  // The joined legion is left out here, so its officers are not told by join. Callers that take
  // someone from the list tell them afterwards, once for the whole batch.
  for (const one of legions()) if (one !== legion) withdraw(me, one, id)
  legion.applicants = without(legion.applicants, id)
  legion.members.push(newMember(id))
  tellInfo(me, legion)
}
/** A legion led by a stranger takes whoever fits, after a moment. */
const consider = ({ player }: Me) =>
  switches.after(THOUGHT, () => {
    // The player may have ended his role during the delay.
    if (!world.players[player.id]) return
    // The request that started this is long answered, so the work needs a turn of its own.
    turn(player, (me) => {
      const led = (one: Legion) => one.members.some(({ id, position }) => position === OFFICE.leader && strangerOf(id))
      // The first fitting legion in the order of the list, not the strongest.
      const host = legions().find((one) => one.applicants.includes(player.id) && led(one) && !isFull(one))
      if (!host || legionOf(me)) return undefined
      join(me, host, player.id)
      tellOfficers(me, host)
      return undefined
    })
  })
/** Strangers without a legion hear of one. */
const draw = ({ player }: Me) =>
  switches.after(RUMOUR, () => {
    if (!world.players[player.id]) return
    turn(player, (me) => {
      // Looked up again, as he may have left the legion during the delay.
      const legion = legionOf(me)
      if (!legion) return undefined
      // legionOf needs no more than an id here, so a bare object serves for strangers, who are not
      // in world.players.
      const free = strangers.filter(({ playerId, level }) => !legionOf({ player: { id: playerId } }) && level >= legion.needLevel)
      // Those already waiting are left out before the cut to three, so each call brings new names.
      for (const { playerId } of free.filter((one) => !legion.applicants.includes(one.playerId)).slice(0, DRAWN))
        if (legion.needsCheck) legion.applicants.push(playerId)
        else if (!isFull(legion)) join(me, legion, playerId)
      tellOfficers(me, legion)
      return undefined
    })
  })

/**
 * A legion that checks puts him on its list; any other takes him at once.
 */
const apply = (me: Me, legion: Legion) => {
  if (legion.needsCheck) {
    legion.applicants.push(me.player.id)
    tellOfficers(me, legion)
  } else join(me, legion, me.player.id)
}
const levelOfLord = ({ player: { id } }: Me) => faceWith(id).level
/**
 * Changes nothing itself: it refuses bad or used names, and callers store the result. A legion's
 * own present name counts as used, too.
 */
const rename = (name: string) => {
  if (!isName(name)) refuse('name')
  if (legions().some((legion) => legion.name === name)) refuse('legionName')
  return name
}
/**
 * Length is counted in whole characters, before tidying and trimming. Lines are tidied one by one
 * so that the breaks between them survive.
 */
const write = (text: string, longest: number) =>
  [...text].length > longest ? refuse('tooLong') : text.split('\n').map(tidy).join('\n').trim()

/** On the leaderboards a legion stands under its leader's name. */
const BOARD = [1, 3] as const
addBoard(...BOARD, {
  list: () => ranked().map(({ legion, strength, rank }) => ({ ...faceWith(inOrder(legion.members)[0]!.id), score: strength, rank })),
  // Whoever has no legion scores 0.
  scoreOf(of) {
    return infoOf(of).data?.fightValue ?? 0
  },
})

export default answers(PC.ARMY_ID, {
  GROUP_INFO: infoOf,
  // Pages count from 0: with five to a page, page 2 holds ranks 11 to 15.
  GROUP_LIST: ({ player }, page) => ({
    page,
    datas: ranked()
      .slice(PAGE * page, PAGE * (page + 1))
      .map(({ legion, strength, rank }) => {
        const { id, name: groupName, members, needsCheck, needLevel, applicants } = legion
        const { playerName: leaderName, vip } = faceWith(inOrder(members)[0]!.id)
        const isApplyed = Number(applicants.includes(player.id))
        const more = { leaderName, vip, needCheck: Number(needsCheck), needLevel, isApplyed }
        return { id, groupName, level: levelOf(legion), size: members.length, totalFight: strength, rank, ...more }
      }),
  }),
  GROUP_GET_RANK_LIST: (me) => ({
    ...showLikes(me, ...BOARD),
    datas: ranked().map(({ legion, strength: totalFight, rank }) => {
      const { id, name, members } = legion
      const leader = faceWith(inOrder(members)[0]!.id)
      const { playerId: leaderId, playerName: leaderName, head: leaderHead, fashionId, sex } = leader
      // Likes belong to the leader, so a new leader brings his own number with him.
      const led = { leaderId, leaderName, leaderHead, leaderFirstFighter: `${fashionId}-${sex}`, likeTimes: likesOf(...BOARD, leaderId) }
      return { rank, id, name, level: levelOf(legion), size: members.length, totalFight, ...led }
    }),
  }),
  // today is not reset at midnight but read together with its day: 50 offered on day 10 show as 0
  // on day 11.
  GROUP_MEMBERS: (me) => ({
    datas: inOrder(placeOf(me).legion.members).map(({ id, position, total: totalOffer, today, day }) => ({
      ...faceWith(id),
      position,
      totalOffer,
      todayOffer: day === clock.day() ? today : 0,
      lastTime: logoutTime(id),
    })),
  }),
  GROUP_CREATE(me, name) {
    mayJoin(me)
    rename(name)
    // Paid after the checks, so a refused name costs nothing.
    me.take([{ id: INGOT, num: vipLevel(me) >= prices.vip ? prices.vipCreate : prices.create }])
    const { id } = me.player
    // Otherwise another legion could still accept the founder as its member.
    for (const one of legions()) withdraw(me, one, id)
    legions().push(newLegion(newId(), name, id))
    // Comes after the legion is on the list, where infoOf finds it.
    me.push('GROUP_INFO', infoOf(me))
    draw(me)
    return {}
  },
  /** To one legion; 0: to all that may take him, the strongest first. */
  GROUP_APPLY(me, id) {
    mayJoin(me)
    const own = me.player.id
    // Splits the legions into those he has asked and the rest; one he is already waiting for
    // cannot be chosen again.
    const [now, others] = [true, false].map((is) => legions().filter(({ applicants }) => applicants.includes(own) === is)) as [
      Legion[],
      Legion[],
    ]
    const fits = (legion: Legion) => levelOfLord(me) >= legion.needLevel && !isFull(legion)
    const chosen = id
      ? others.filter((legion) => legion.id === id)
      : ranked().flatMap(({ legion }) => (others.includes(legion) ? legion : []))
    const [first] = chosen
    // A legion asked for by id gets a precise refusal; with 0, those that do not fit are passed
    // over.
    if (id && first && !fits(first)) refuse(isFull(first) ? 'legionFull' : 'level')
    // Fills up to the limit: were it 10 with 8 applications open, 2 more would go out.
    const ids = chosen.filter(fits).slice(0, MOST_APPLICATIONS - now.length)
    if (!ids.length) refuse(now.length >= MOST_APPLICATIONS ? 'full' : 'unknown')
    // One without a check takes him at once, and then the remaining ones must not be asked.
    for (const legion of ids) if (!legionOf(me)) apply(me, legion)
    consider(me)
    return { ids: ids.map((legion) => legion.id) }
  },
  // An unknown id is not refused; the answer is the same as for a real withdrawal.
  GROUP_CANCEL_APPLY(me, id) {
    const legion = legions().find((one) => one.id === id)
    if (legion) withdraw(me, legion, me.player.id)
    return { id }
  },
  GROUP_APPLY_LIST(me) {
    const { applicants, needsCheck } = officeOf(me).legion
    return { datas: applicants.map((id) => ({ ...faceWith(id), lastTime: logoutTime(id) })), auto: Number(!needsCheck) }
  },
  /** Those for whom there is no room stay. */
  GROUP_APPLY_ANSWER(me, scope, id, answer) {
    const { legion } = officeOf(me)
    const [ONE, ACCEPT] = [1, 1]
    const asked = scope === ONE ? legion.applicants.filter((one) => one === id) : [...legion.applicants]
    // He may have joined elsewhere since the list was shown, which gets its own refusal.
    if (scope === ONE && !asked.length) refuse(legionOf({ player: { id } }) ? 'member' : 'unknown')
    if (answer !== ACCEPT) {
      legion.applicants = legion.applicants.filter((one) => !asked.includes(one))
      // Those not connected are not told.
      for (const one of asked) if (lines.has(one)) me.to(one).push('GROUP_CANCEL_APPLY', { id: legion.id })
    } else {
      if (asked.length && isFull(legion)) refuse('legionFull')
      // Room is checked before each one: with two places and three waiting, the first two join and
      // the third stays on the list.
      for (const one of asked) if (!isFull(legion)) join(me, legion, one)
    }
    tellOfficers(me, legion)
    return {}
  },
  GROUP_MANAGE(me, what, _none, id) {
    const { legion, member } = placeOf(me)
    const leaves = what === MANAGE.leave || what === MANAGE.leaderLeaves
    // Whoever leaves is his own target; for the rest the id must name another member, so no one
    // can expel or promote himself.
    const target = leaves ? member : (legion.members.find((one) => one.id === id && one !== member) ?? refuse('unknown'))
    const leads = member.position === OFFICE.leader
    if (leaves || what === MANAGE.expel) {
      // The smaller number is the higher office. Equal ones do not suffice, so a vice cannot expel
      // another vice.
      if (!leaves && !(isOfficer(member.position) && member.position < target.position)) refuse('office')
      dismiss(legion, (one) => one === target)
      // Being expelled does not count towards the waiting time; leaving does.
      if (leaves) Object.assign(past(me), { exits: past(me).exits + 1, left: clock.second() })
      // Strangers are not in world.players and can receive neither news nor letters.
      if (world.players[target.id]) {
        const gone = me.to(target.id)
        // Built after the dismissal, so it shows him without a legion.
        gone.push('GROUP_INFO', infoOf(gone))
        if (!leaves) post(gone, `离开军团;${legion.name}`, `主公已被请出军团${legion.name}。天下之大，何处不可为家，愿主公另觅同袍。`)
      }
    } else {
      if (!leads) refuse('office')
      // The old leader steps down before the target rises, which keeps the legion at one leader.
      if (what === MANAGE.transfer) Object.assign(member, { position: OFFICE.member })
      else if (what === MANAGE.promote && legion.members.filter(({ position }) => position === OFFICE.vice).length >= MOST_VICES)
        refuse('full')
      else if (what !== MANAGE.promote && what !== MANAGE.demote) refuse('unknown')
      // Demotion has no entry here and falls through to plain member.
      target.position = { [MANAGE.transfer]: OFFICE.leader, [MANAGE.promote]: OFFICE.vice }[what] ?? OFFICE.member
    }
    tellInfo(me, legion)
    return {}
  },
  GROUP_RENAME(me, name, card) {
    const { legion, member } = officeOf(me)
    // officeOf lets a vice through as well, so the leader's office is checked separately.
    if (member.position !== OFFICE.leader) refuse('office')
    rename(name)
    me.take([card ? { id: CARD, num: 1 } : { id: INGOT, num: prices.rename }])
    legion.name = name
    tellInfo(me, legion)
    return {}
  },
  GROUP_NOTICE(me, text) {
    const { legion } = officeOf(me)
    legion.notice = write(text, LONGEST.notice)
    tellInfo(me, legion)
    return {}
  },
  GROUP_MAIL(me, text) {
    const { legion } = officeOf(me)
    if (legion.mailAt > clock.second()) refuse('cooling')
    // Checked before the first letter goes out, so an overlong text reaches nobody.
    const letter = write(text, LONGEST.mail)
    for (const { id } of legion.members) if (world.players[id]) post(me.to(id), `[军团邮件]-${legion.name};${me.player.name}`, letter)
    // Holds the second from which the next letter may go: sent at 5,000, it is 8,600.
    legion.mailAt = clock.second() + HOUR
    tellInfo(me, legion)
    return { time: legion.mailAt }
  },
  GROUP_RECRUIT(me) {
    const { legion } = officeOf(me)
    // Checked before payment, so a call made too soon costs nothing.
    if (legion.recruitAt > clock.second()) refuse('cooling')
    me.take([{ id: INGOT, num: prices.recruit }])
    legion.recruitAt = clock.second() + HOUR
    announce(`军团<font color="#ffd76a">${plain(legion.name)}</font>广招天下英雄！ <clk=${PLACE.legion}>前往加入</clk>`)
    draw(me)
    tellInfo(me, legion)
    return { time: legion.recruitAt }
  },
  GROUP_RECRUIT_SET(me, needsCheck, needLevel) {
    const { legion } = officeOf(me)
    // Levels outside the fixed choices are refused, not rounded.
    if (!NEEDS.includes(needLevel)) refuse('unknown')
    // Affects those who ask from now on; applicants already waiting stay on the list even when the
    // check is switched off.
    Object.assign(legion, { needsCheck: needsCheck > 0, needLevel })
    tellInfo(me, legion)
    return {}
  },
})
