import { GD } from '#state/constants'

const ACTIONS: Record<number, string> = {
  [GD.Idle]: 'idle',
  [GD.Run]: 'run',
  [GD.Atk]: 'atk',
  [GD.Skill]: 'mac',
  [GD.Hit]: 'hit',
  [GD.RideRun]: 'zq_idle',
  [GD.RideIdle]: 'zq_idle',
  [GD.RideAtk]: 'zq_atk',
  [GD.RideMac]: 'zq_mac',
  [GD.Collision]: 'run',
  [GD.Atk1]: 'atk1',
  [GD.Atk2]: 'atk2',
  [GD.Atk3]: 'atk3',
  [GD.Dead]: 'dead',
  [GD.Esc]: 'esc',
}
const directionStr = ['n', 'ne', 'e', 'es', 's', 'sw', 'w', 'wn']
const UPWARDS: number[] = [GD.UP, GD.RIGHT_UP, GD.LEFT_UP]

/** Where the films of figures and effects lie, by name, action and direction. */
export const PlayerUitl = {
  directionStr,
  /** They look the same from both sides, or would be wrong turned round. */
  rightRid: ['N201', 'N202', 'Main003', 'Main004', 'Main009', 'Main010'],
  getActionStr: (action: number) => ACTIONS[action] ?? '',
  /** Films show two directions only; the others are these, turned round or not. */
  getDirection: (dir: number) => ({ scale: dir < GD.S ? 1 : -1, dir: UPWARDS.includes(dir) ? GD.RIGHT_UP : GD.RIGHT_DOWN }),
  getPlayerUrl: (name: string, action: string, dir: number) =>
    PlayerUitl.getPlayerUrl2(name, action, directionStr[PlayerUitl.getDirection(dir).dir] ?? directionStr[0]!),
  getPlayerUrl2: (name: string, action: string, dir: string): string => `${GD.Res_Role_Url}${name}/${name}_${action}_${dir}`,
  getEffectPlayerUrl: (name: string) => `${GD.Res_Effect_Url}${name}/${name}`,
  /** Of an effect that looks different from each side. */
  getEffectDirectionPlayerUrl: (name: string, dir: number) => `${GD.Res_Effect_Url}${name}/${name}_${directionStr[dir]}`,
  getDirectionByStr: (text: string) => Math.max(0, directionStr.indexOf(text)),
}
