import type { IncomingMessage, ServerResponse } from 'node:http'
import { config } from './config'
import { panel } from './panel'
import { web } from './web'

export { connect } from './game'
export { dropAll } from './play'
export { renumber, resume, save, world } from './world'

/** Everything of the realm but its pictures and sounds. Says whether it has answered. */
export const realm = (request: IncomingMessage, response: ServerResponse) =>
  config(request, response) || web(request, response) || panel(request, response)
