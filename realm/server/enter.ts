// Who a client is. All other requests wait for it.
import { newcomerGift, SHOW } from '../tables/factors'
import { things } from '../tables/things'
import { clock } from './clock'
import type { Line } from './game'
import { BAG_SIZE, COIN, INGOT, LEVEL, Me, onArrival, refuse } from './play'
import { isShut, newest, serverOf } from './servers'
import { isSigned } from './sign'
import { switches } from './switches'
import { type Account, accountOf, changed, newId, type Player, world } from './world'

/** What a new player finds in the bag: something on each of its pages. */
const STARTER = things(
  // chests, one of them with a choice
  [1003, 1],
  [1004, 1],
  // manuals, keys and potions
  [1012, 10],
  [1016, 5],
  [1020, 10],
  [1030, 3],
  // pieces: enough for one pendant and one hero, and a beginning
  [1031, 20],
  [2104, 50],
  [2201, 12],
  // single things
  [3001, 1],
  [3005, 1],
  [4001, 1],
  [5002, 1],
)
onArrival.push((me) => {
  if (!me.player.registered) me.pushAfter('REWARD_NOTICE', { type: SHOW.newcomer, rewards: newcomerGift })
})

const create = ({ user }: Account, { server, inviter }: Line): Player => {
  const id = newId()
  const created = clock.second()
  const values = { [COIN]: 200_000, [INGOT]: 5000, [BAG_SIZE]: 300, [LEVEL]: 1 }
  const player: Player = {
    id,
    user,
    server,
    name: `主公${id % 1_000_000}`,
    sex: 1,
    registered: false,
    created,
    invitedBy: (world.players[inviter]?.user ?? user) === user ? undefined : inviter, // nobody invites himself
    head: 'sex:1:',
    values,
    bag: {},
    own: {},
    spans: {},
  }
  new Me(player).give([...newcomerGift, ...STARTER]) // the client hasn't asked for the bag yet
  return player
}

export const enter = {
  LOGIN(
    line: Line,
    user: number,
    time: number,
    signature: string,
    white: number,
    _status: number,
    chosen: number,
    _isNew: number,
    inviter: number,
  ) {
    line.leave()
    const named = !user && signature && line.isDeveloper // developers need no more than a name
    const account = named ? accountOf('dev', signature) : Object.values(world.accounts).find((one) => one.user === user)
    if (!account || !(named || isSigned(signature, time, 'enter', user, white))) refuse('login')
    const server = chosen || (named ? newest : 0)
    if (!serverOf(server)) refuse('closed')
    if (isShut(server) && !white) refuse('repair')
    line.account = account
    line.server = server
    line.inviter = inviter
    account.history = [server, ...account.history.filter((other) => other !== server)]
    const player = world.players[account.roles[server] ?? 0]
    if (player) line.sit(player)
    changed()
    return {
      userId: account.user,
      registerStatus: Number(!!player?.registered),
      players: player ? [{ playerId: player.id, sex: player.sex }] : [],
      data: switches.minor,
    }
  },
  CREATE_PLAYER(line: Line) {
    const { account, server } = line
    if (!account) refuse('login')
    if (account.roles[server]) refuse('role')
    if (serverOf(server)?.limitCreate) refuse('crowded')
    const player = create(account, line)
    account.roles[server] = player.id
    world.players[player.id] = player
    line.sit(player)
    changed()
    return {}
  },
}
