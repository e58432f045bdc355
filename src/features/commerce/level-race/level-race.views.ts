import { PlaceChangeWin } from '#windows/place-change'

export class LevelSpeedChangeWin extends PlaceChangeWin {
  static NAME = 'LevelSpeedChangeWin'
}
