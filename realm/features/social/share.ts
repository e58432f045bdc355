/*
 * Counts a player's shares and rewards him for them and for the friends who came by his
 * invitation. Friends are found by searching the players for invitedBy, so no second list has to
 * be kept in step. SHARE_INFO gathers the state and the other answers change it: the rewards for
 * firsts go from WAITS through READY to TAKEN, daily ones are claimed by row, and level rewards
 * are counted per row.
 */
import { PC } from '#state/function-ids'
import { answers, claim, countUp, keepTold, type Me, onArrival, own, pairs, refuse, today } from '../../server/play'
import { world } from '../../server/world'
import { factors, SHOW } from '../../tables/factors'
import { wxShare } from '../../tables/social/wxShare'
import { levelOf } from './player'

const WAITS = 0
const READY = 1
const TAKEN = 2
const FIRST_SHARE = 1
const FIRST_INVITE = 2
const DAILY = 1
const LEVEL = 2
const FRIEND = 3
const shares = today('shares', () => ({ count: 0, taken: [] as number[] }))
const first = own('firstShare', () => ({ share: WAITS }))
/** Rewards for the friends who came, by their rows. */
const invited = own('invited', () => ({ hero: WAITS, levels: {} as Record<number, number> }))
const friendsOf = ({ player }: Me) => Object.values(world.players).filter(({ invitedBy }) => invitedBy === player.id)
/**
 * The stored hero is WAITS, which is 0, until it becomes TAKEN; READY is worked out here from the
 * friends and not stored.
 */
const stateOfHero = (me: Me) => invited(me).hero || (friendsOf(me).length ? READY : WAITS)

const info = keepTold('SHARE_INFO', (me) => ({
  todayShareNum: shares(me).count,
  todayShareReward: shares(me).taken,
  wxPlayerList: friendsOf(me).map((player) => ({
    playerId: player.id,
    playerName: player.name,
    head: player.head,
    level: levelOf({ player }),
  })),
  wxPlayerLevelReward: pairs(invited(me).levels),
  firstShareRewardStatus: first(me).share,
  firstInviteRewardStatus: stateOfHero(me),
}))
/** Whoever has invited him hears of it at once. */
onArrival.push((me) => {
  const { invitedBy = 0 } = me.player
  if (world.players[invitedBy]) me.to(invitedBy)
})

export default answers(PC.WX_SHARE, {
  SHARE_INFO: info,
  SHARE_INVITATION(me) {
    // A reward already TAKEN must not become READY again through a later share.
    if (!first(me).share) first(me).share = READY
    return { todayShareNum: ++shares(me).count }
  },
  SHARE_FIRST_INVITE_REWARD(me, type) {
    if (type === FIRST_SHARE) {
      if (first(me).share !== READY) refuse(first(me).share ? 'taken' : 'early')
      // The first number in the text is skipped: 1,2,50 would give 50 of id 2.
      const [, id = 0, num = 0] = factors[66]!.value.split(',').map(Number)
      first(me).share = TAKEN
      me.give([{ id, num }], SHOW.window)
    } else if (type === FIRST_INVITE) {
      if (stateOfHero(me) !== READY) refuse(invited(me).hero ? 'taken' : 'early')
      invited(me).hero = TAKEN
      me.give(Object.values(wxShare).find((row) => row.type === FRIEND)!.reward, SHOW.window)
    } else refuse('unknown')
    return { type }
  },
  SHARE_DRAW_REWARD(me, type, id) {
    const row = wxShare[id]
    if (row?.type !== type || ![DAILY, LEVEL].includes(type)) refuse('unknown')
    if (type === DAILY) {
      if (shares(me).count < row.need) refuse('early')
      claim(shares(me).taken, id)
    } else {
      const { levels } = invited(me)
      const reached = friendsOf(me).filter((player) => levelOf({ player }) >= row.need).length
      // With para 5 and three friends at the level, a count of 2 lets a third reward through,
      // while a count of 3 is refused as early. Once five friends are there, a count of 5 is
      // refused as taken.
      if ((levels[id] ?? 0) >= Math.min(reached, row.para)) refuse(reached < row.para ? 'early' : 'taken')
      countUp(levels, id, row.para)
    }
    me.give(row.reward, SHOW.window)
    return { type, id }
  },
})
