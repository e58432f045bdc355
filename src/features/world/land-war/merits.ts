// What the war brings a player: places, field tasks, the peddler's goods.
import { StringUtils } from '#base'
import { ImgUrlUtil } from '#cells/img-url-util'
import { ModuleMgr } from '#mvc'
import { goal, offer, shortOf } from '#play'
import { DB, rowsOf } from '#state'
import type { Prize } from '#state/items'
import { getLandWarCity, landWarStoreRows } from './land-war.tables'
import { RANKING } from './rules'

const db = DB.ins.landWarDB
const module = () => ModuleMgr.landWarModule

/** The camps as the last answer ranks them; equal ones in its order. */
export const rankedCamps = () =>
  [...(db.getRankMsg()?.rank1 ?? [])]
    .sort((a, b) => b.value - a.value)
    .map(({ key: camp, value: score }, i) => {
      const { serverName = '', cityNum = 0 } = db.getFormationDataByCamp(camp) ?? {}
      return { rank: i + 1, camp, serverName, cityNum, score }
    })
/** The players, of whom the answer tells in `rank` what they are ranked by; their places only if it likes. */
export const rankedPlayers = () =>
  [...(db.getRankMsg()?.rankData ?? [])]
    .sort((a, b) => b.rank - a.rank)
    .map(({ rank: score, extend2: place, ...one }, i) => ({ ...one, score, rank: place || i + 1 }))
/** The player's own place, or that of his camp; 0: none. */
export const placeIn = (type: number) =>
  (type === RANKING.camps
    ? rankedCamps().find(({ camp }) => camp === db.myCampId)
    : rankedPlayers().find(({ playerId }) => playerId === DB.ins.playerInfo.playerId)
  )?.rank ?? 0

/** "攻占{1}座城池" */
export const wordsOf = ({ taskDesc, need }: { taskDesc: string; need: number }) => taskDesc.replace('{1}', String(need))

/** The tasks of the present stage, what it brings in the end, and what all of them do. */
export const fieldStage = () => {
  const { taskStageId = 0, tasks: told = [], stages = [] } = db.taskInfo ?? {}
  const tasks = rowsOf(db.taskConf?.taskId)
    .filter(({ stage }) => stage === taskStageId)
    .map((row) => {
      const { value = 0, valueStr = '' } = told.find(({ key }) => key === row.id) ?? {}
      const of = { value: Math.min(value, row.need), target: row.need }
      const claimed = !!Number(valueStr)
      return { des: wordsOf(row), ...of, ...goal({ ...of, items: row.reward, claimed, claim: () => module().sendTaskReward(row.id) }) }
    })
  const prize = goal({
    items: db.taskPhaseAwardConf[0]?.stageReward ?? [],
    claimed: stages.includes(taskStageId),
    value: tasks.filter(({ state }) => state === 'done').length,
    target: tasks.length || 1,
    claim: () => module().sendStageReward(taskStageId),
  })
  const all = db.taskPhaseAwardAllConf.map(({ stage, stageReward: [item] }): Prize => {
    const state = stages.includes(stage) ? 'taken' : stage === taskStageId && prize.state === 'take' ? 'open' : undefined
    return { ...item!, state }
  })
  return { tasks, prize, stages: all }
}

/** What the peddler sells. He only deals with the camp that holds his city, and has more for those that hold much. */
export const goods = () => {
  const market = db.getCitysVo(db.shopCityId)
  const isHeld = !!market && db.getCampRelateWithMine(market.alliance) < 0
  const cities = db.getCityNumByCamp(db.myCampId)
  const name = getLandWarCity(db.shopCityId)?.name ?? ''
  const today = landWarStoreRows().filter(({ id }) => db.bought.some((one) => one.id === id))
  return today.map(({ id, item, consume, need, only }) => {
    const left = only - db.bought.find((one) => one.id === id)!.num
    const lock = !isHeld ? `占领${name}解锁` : cities < need ? `占领${need}城解锁` : ''
    const row = offer({
      items: item,
      left,
      price: consume,
      many: left > 1,
      ...(lock && { refuse: isHeld ? `本阵营占领${need}座城池后方可购买` : `本阵营占领${name}后方可购买` }),
      take: (count) => module().sendBuyShopItem(id, count),
    })
    return {
      ...row,
      lock,
      limit: `限购 ${StringUtils.getColorHtmlString(`${left}/${only}`, '4c8b72')}`,
      price: consume[0]?.num ?? 0,
      coin: ImgUrlUtil.getMiddleItemById(consume[0]?.id),
      isPayable: !shortOf(consume),
    }
  })
}
/** Whether there is something that the player can pay for now. */
export const canBuy = () => goods().some(({ state, isPayable }) => state === 'open' && isPayable)
