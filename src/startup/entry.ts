// What every host's page loads: the first screens. The game follows while the player looks at them.
import { openStage } from '../engine/stage'
import { fonts } from './fonts'
import { Main } from './main'

/** Opens the stage. The page then says who plays, by one of the entry's two ways in. */
export const start = async () => {
  const main = new Main()
  await Promise.all([openStage(main), fonts])
  main.addStage()
  return main
}
