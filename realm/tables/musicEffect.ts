import { ROWS } from '../content/sound/scores'

export const musicEffect = Object.fromEntries(Object.entries(ROWS).map(([id, musicName]) => [id, { id: Number(id), musicName }]))
