import { SoundHelper } from '#media'
import { mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { set } from '#set'
import { ColorQuality, DB } from '#state'
import { KEY, SETTING_TYPE } from './kinds'

/** An answer tells each of them once; whatever follows isn't meant for this client. */
const TOLD = Object.keys(KEY).length
const ON = 0
const OFF = 1
/** The noble ranks from which names have a colour, and the grade whose colour it is. */
const NAME_GRADES = [
  [12, 60],
  [9, 50],
  [5, 40],
] as const

/** "5_0,6_1&…": by key. */
const read = (text: string, most?: number) =>
  new Map(
    (text.split('&')[0] ?? '')
      .split(',')
      .slice(0, most)
      .flatMap((item) => {
        const [key, value] = item.split('_')
        return key && value ? [[Number(key), Number(value) || 0] as const] : []
      }),
  )

/** What the player has set, as the server keeps it for him. */
export class SettingDB {
  musicState = ON
  soundState = ON
  province = 0
  radio = 0
  skipTimes = 0
  shortCut = 0
  /** Questionnaires that he has answered. */
  questionnaire: number[] = []

  get music() {
    return this.musicState === ON
  }
  get effect() {
    return this.soundState === ON
  }
  setClientSets(text: string, most?: number) {
    const sets = read(text, most)
    this.musicState = sets.get(KEY.music) ?? this.musicState
    this.soundState = sets.get(KEY.sound) ?? this.soundState
    this.province = sets.get(KEY.province) ?? this.province
    DB.ins.otherDB.isplated = this.effect
    const sounds = SoundHelper.getInstance()
    set(sounds, { _isStopMusic: !this.music, _isStopEffect: !this.effect })
    if (!this.effect) sounds.stopAllEffect()
  }
  /** It counts once the server has it. */
  chargeClientSets = (key: number, value: number) =>
    MsgFun.login_ConstantSetting(SETTING_TYPE.CLIENT, key, String(value), (answer) => this.take(answer))
  private take(answer: Reply<'CONSTANT_SETTING'>) {
    if (answer.type === SETTING_TYPE.CLIENT) this.setClientSets(answer.strValue, TOLD)
    mvc.send('SETVOICE', answer)
  }
  onSelectP = (province: number) => this.chargeClientSets(KEY.province, province)
  turnMusic = () => this.chargeClientSets(KEY.music, this.music ? OFF : ON)
  turnEffects = () => this.chargeClientSets(KEY.sound, this.effect ? OFF : ON)

  /** Whether a look that came with a hero's skin waits to be seen. The lord's store keeps them. */
  checkFighterSkinRed = (fashionId: number) => DB.ins.leadDB.checkFighterSkinRed(fashionId)
  removeNewAddTid = (fashionId: number) => DB.ins.leadDB.removeNewAddTid(fashionId)

  /** Of a player's name by his noble rank; 0: none of its own. */
  getVIPPlayerNameColorNum(vip: number) {
    const [, grade] = NAME_GRADES.find(([from]) => vip >= from) ?? []
    return grade ? ColorQuality.getColorByQuality(grade) : 0
  }
}
