import type { getOnHookFight } from '#main/scene/scene.tables'
import { MEETINGS, meeting } from './mainInsCha'
import { armies, npcNew } from './npcNew'
import { table } from './rows'

const [LEAD, FOE] = [1, 2]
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
]
const models = (chapter: number) => armies[chapter - 1]!.soldiers.map((id) => String(npcNew[id]!.model))
/** Whom the idle heroes meet: the soldiers of the chapter. Those who come back are more. */
export const onHookFight = table<typeof getOnHookFight>()(
  Object.fromEntries(
    WORDS.flatMap((words, i) =>
      (Object.keys(MEETINGS) as (keyof typeof MEETINGS)[]).map((kind) => {
        const talk = kind === 'silent' ? [] : [{ ...SPEAKERS[kind], des: words[kind], id: '0' }]
        return [meeting(i + 1, kind), { resF: models(i + 1), fighterNum: kind === 'back' ? 5 : 0, talk }]
      }),
    ),
  ),
)
