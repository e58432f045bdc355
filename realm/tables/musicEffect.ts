import { ROWS } from '../content/sound/scores'
import { table } from './rows'

export const musicEffect = table()(Object.fromEntries(Object.entries(ROWS).map(([id, musicName]) => [id, { musicName }])))
