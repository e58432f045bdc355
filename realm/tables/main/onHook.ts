import type { getOnHook } from '#main/scene/scene.tables'
import { armies, npcNew } from '../battle/npcNew'
import { table } from '../rows'
import { MEETINGS, meeting } from './mainInsCha'

const LEAD = 1
const FOE = 2
/** Who speaks, and when: at the first blow, when all foes have fallen, or as he runs. */
const SPEAKERS = {
  hailed: { talkType: 2, camp: LEAD },
  defiant: { talkType: 2, camp: FOE },
  fleeing: { talkType: 4, camp: FOE },
  back: { talkType: 2, camp: FOE },
  beaten: { talkType: 3, camp: LEAD },
}
type Words = Record<keyof typeof SPEAKERS, string>
/** By chapter. */
const WORDS: Words[] = [
  { hailed: '鼠辈，休走！', defiant: '黄天当立！', fleeing: '好汉饶命！', back: '休伤我弟兄！', beaten: '贼寇已散！' },
  { hailed: '国贼休走！', defiant: '西凉铁骑在此！', fleeing: '快报相国！', back: '相国有令，杀！', beaten: '直取洛阳！' },
  { hailed: '让开去路！', defiant: '来者何人？', fleeing: '撤，快撤！', back: '陷阵之志，有死无生！', beaten: '一鼓作气！' },
  { hailed: '烧其粮草！', defiant: '河北精锐在此！', fleeing: '粮草没了！', back: '援军已到！', beaten: '乌巢已破！' },
  { hailed: '匡扶汉室！', defiant: '丞相有令，拿下！', fleeing: '快禀丞相！', back: '虎豹骑在此！', beaten: '随我去见先生！' },
  { hailed: '护住百姓！', defiant: '前面的休走！', fleeing: '此人好生厉害！', back: '将军有令，追！', beaten: '速速过河！' },
  { hailed: '借东风一用！', defiant: '八十万大军在此！', fleeing: '船！船烧起来了！', back: '快砍断铁索！', beaten: '火攻已成！' },
  { hailed: '开城者免罪！', defiant: '荆南岂容外人！', fleeing: '快报太守！', back: '太守有赏，冲啊！', beaten: '再取一郡！' },
  { hailed: '且看何人更快！', defiant: '西凉男儿何惧！', fleeing: '上马，快上马！', back: '为老将军报仇！', beaten: '渡过渭水！' },
  { hailed: '借道入川！', defiant: '蜀道岂是你走的！', fleeing: '退守关上！', back: '山上还有伏兵！', beaten: '前面就是成都！' },
  { hailed: '夺下此山！', defiant: '汉中是丞相的！', fleeing: '粮道被断了！', back: '夏侯将军到了！', beaten: '擂鼓，下山！' },
  { hailed: '水来了！', defiant: '七军在此，谁敢来！', fleeing: '我不会水啊！', back: '抬棺死战！', beaten: '威震华夏！' },
  { hailed: '小心火计！', defiant: '江东子弟在此！', fleeing: '快回大都督！', back: '点火，点火！', beaten: '过猇亭去！' },
  { hailed: '降者不杀！', defiant: '大王说你们是骗子！', fleeing: '蛇！不，是人！', back: '大王又回来了！', beaten: '放他回去。' },
  { hailed: '北定中原！', defiant: '都督有令，坚守！', fleeing: '蜀军又来了！', back: '援军从长安来了！', beaten: '克复中原，在此一举！' },
]
const models = (chapter: number) => armies[chapter - 1]!.soldiers.map((id) => String(npcNew[id]!.model))
/** Whom the idle heroes meet: the soldiers of the chapter. Those who come back are more. */
export const onHook = table<typeof getOnHook>()(
  Object.fromEntries(
    WORDS.flatMap((words, i) =>
      (Object.keys(MEETINGS) as (keyof typeof MEETINGS)[]).map((kind) => {
        const talk = kind === 'silent' ? [] : [{ ...SPEAKERS[kind], des: words[kind], id: '0' }]
        const resS = kind === 'silent' ? models(i + 1).slice(0, 2) : [] // they bring the young ones along
        return [meeting(i + 1, kind), { resF: models(i + 1), resS, fighterNum: kind === 'back' ? 5 : 0, talk }]
      }),
    ),
  ),
)
