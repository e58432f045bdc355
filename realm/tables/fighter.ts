import type { getFighter } from '../../src/state/players'
import { numbered, type Rows } from './rows'

const [WEI, SHU, WU, QUN, SHEN] = [1, 2, 3, 4, 5]
/** What a hero does best: attack, defence, help, counsel. */
const [ATTACK, GUARD, HELP, COUNSEL] = [1, 2, 3, 4]

const hero = (modelId: string, name: string, camp: number, initialStar: number, fightType: number) => ({
  name,
  camp,
  modelId,
  rid: modelId,
  head: modelId,
  sound: modelId,
  quality: 30 + 10 * Math.min(5, initialStar),
  initialStar,
  fightType,
  show: 1,
})

export const fighter = numbered({
  101: hero('caocao', '曹操', WEI, 5, COUNSEL),
  102: hero('simayi', '司马懿', WEI, 5, COUNSEL),
  103: hero('zhangliao', '张辽', WEI, 5, ATTACK),
  104: hero('zhenji', '甄姬', WEI, 4, HELP),
  105: hero('dianwei', '典韦', WEI, 4, GUARD),
  201: hero('guanyu', '关羽', SHU, 5, ATTACK),
  202: hero('zhuge', '诸葛亮', SHU, 5, COUNSEL),
  203: hero('zhaoyun', '赵云', SHU, 5, ATTACK),
  204: hero('zhangfei', '张飞', SHU, 4, GUARD),
  205: hero('huangzhong', '黄忠', SHU, 4, ATTACK),
  206: hero('liubei', '刘备', SHU, 4, HELP),
  301: hero('zhouyu', '周瑜', WU, 5, COUNSEL),
  302: hero('sunshangxiang', '孙尚香', WU, 5, ATTACK),
  303: hero('ganning', '甘宁', WU, 4, ATTACK),
  304: hero('sunquan', '孙权', WU, 4, HELP),
  401: hero('lvbu', '吕布', QUN, 5, ATTACK),
  402: hero('diaochan', '貂蝉', QUN, 5, HELP),
  403: hero('dongzhuo', '董卓', QUN, 3, GUARD),
  404: hero('zhangjiao', '张角', QUN, 3, COUNSEL),
  501: hero('zuoci', '左慈', SHEN, 5, COUNSEL),
}) satisfies Rows<typeof getFighter>
