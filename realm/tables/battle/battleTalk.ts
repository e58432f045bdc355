import type { getBattleTalk } from '#battle/battle.tables'
import { mainIns } from '../main/mainIns'
import { table } from '../rows'
import { armies } from './npcNew'

const BOSS = 2
/** What the lord of each chapter and the player have to say to each other. */
const PARLEYS: readonly (readonly [lord: string, player: string])[] = [
  ['汉室气数已尽，尔等何苦为朽木殉葬？', '百姓流离，皆因汝妖言惑众。今日便还天下太平！'],
  ['小小义军，也敢来撞我虎狼之师？', '废立天子，火烧洛阳，这笔血债今日该还了！'],
  ['天下英雄何在？竟只来了你这等无名之辈！', '将军勇冠三军，奈何无信无义，今日便在此分个高下。'],
  ['区区数千兵马，也敢渡河来战？', '兵贵精，不贵多。待粮草火起，本初自会明白。'],
  ['当日煮酒论英雄，今日却要刀兵相见？', '酒是好酒，只是徐州百姓的血债，孟德还得清么？'],
  ['携民渡江，一日不过十余里，如何走得脱？', '百姓随我至此，岂能弃之！将军请止步。'],
  ['铁索连舟，如履平地。隆冬时节，哪来的东风？', '丞相且看，旗角已经转了。'],
  ['城中自有百步穿杨的老将，你可敢攻城？', '老将军忠义可敬，只可惜太守不识人。'],
  ['杀父之仇不共戴天，挡我者死！', '孟起若肯静下心来，便知你我本有同一个仇人。'],
  ['落凤坡下已长眠一位军师，你也要来作伴？', '正是为他而来。将军忠勇，可惜所事非人。'],
  ['此山乃大营咽喉，岂容尔等窥伺！', '将军善奔袭，却未必善守。鼓声一响，便见分晓！'],
  ['棺木已备，不是装你，便是装我！', '好胆气！只可惜七军已陷水中，将军何苦执迷？'],
  ['我在此等候半年，等的便是今日这阵风。', '原来连营正中都督下怀……众将，随我杀出火海！'],
  ['前几次都是中了诡计，这回我不服！', '不服便再放你一次。不过今日，先分个胜负！'],
  ['送来的女衣老夫收下了。仗，不打。', '司马公不肯出营，我便打到你帐前！'],
]
/** The lord of each chapter speaks with the player before they fight, and once more before he strikes. */
export const battleTalk = table<typeof getBattleTalk>()(
  Object.fromEntries(
    Object.values(mainIns)
      .filter(({ insType }) => insType === BOSS)
      .map(({ insId, chapter }) => {
        const { lord, words } = armies[chapter - 1]!
        const story = PARLEYS[chapter - 1]?.map((des, i) => ({ para: i ? 0 : lord, des }))
        return [insId, { talk: { 1: { para: lord, des: words } }, story }]
      }),
  ),
)
