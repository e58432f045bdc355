import { spots } from '#play'
import { DB } from '#state'
import './codex.store'

spots.add('roster/1', {
  page: async () => (await import('./codex.views')).RolesBookView,
  red: () => DB.ins.rolesBookDB.toTake().length > 0,
})
