import { StringUtils } from '#base'
import { getItemNew, type Item } from '#state'
import { plain } from '#state/texts'

const GRADES = ['', '大奖', '幸运大奖', '超级大奖']
interface Record {
  playerName: string
  /** A number of the grades above. */
  type: number
  reward: readonly Item[]
}
/** What somebody has won, for all to read, or what the player has. */
export const recordLine = ({ playerName, type, reward: [first] }: Record, isForAll: boolean) => {
  const words = first ? `${getItemNew(first.id)?.name}X${first.num}` : ''
  const color = isForAll ? '#FBDA91' : type ? '#cd793b' : '#3f9370'
  const thing = ` ${StringUtils.getColorHtmlString2(words, color)}`
  const who = isForAll ? `恭喜 ${StringUtils.getColorHtmlString2(plain(playerName), '#87c5ff')} 抽中` : '恭喜您抽中'
  return `${who}${GRADES[type] ?? ''}${thing}`
}
