import { PC } from '#state/function-ids'

/** Functions that are worth a player's wait: from which level on, its name, its picture, what it is for, and its number. Those that come after the early guide have one of their own, see `taskGuide`. */
export const news = [
  { level: 2, name: '将星路', icon: 'sword-land', words: '建功立业，由布衣步步晋升为大将军。', func: PC.TARGETLOAD },
  { level: 3, name: '主公', icon: 'crown-people', words: '领取俸禄，晋升官职，为全军增添属性。', func: PC.LEADMAIN },
  { level: 8, name: '府邸', icon: 'tally-people', words: '三国志中有六路名将的功业待您书写。', func: PC.MANSION_ID },
  { level: 9, name: '试炼塔', icon: 'tower-war', words: '层层有守将，登高有重赏，每日还可扫荡。', func: PC.TOWER_ID },
  { level: 10, name: '共鸣水晶', icon: 'jade-land', words: '新来的武将借水晶之力，即刻与主将同级。', func: PC.RESONANCE },
  { level: 11, name: '每日副本', icon: 'chest-land', words: '铜钱、经验、灵石与兵书，日日可取。', func: PC.DAILYINS_ID },
  { level: 12, name: '封地', icon: 'rice-land', words: '自己的封地：养马铸兵，探寻珍宝。', func: PC.FIEF_ID },
  { level: 13, name: '图腾试炼', icon: 'mountain-war', words: '唤醒各营图腾，逐层皆有厚赏。', func: PC.TOTEMFIGHT },
  { level: 14, name: '神兽与美人', icon: 'lotus-feast', words: '神兽随军出战，佳人为全军助阵。', func: PC.HOLY_BEAST },
  { level: 15, name: '仙宫', icon: 'bagua-people', words: '石兵八阵，三星通关，奖励自选。', func: PC.IMMORTAL_PALACE },
  { level: 16, name: '副将', icon: 'banner-people', words: '每位武将都可带上一名副将。', func: PC.ATTENDANT },
  { level: 17, name: '战神殿', icon: 'duel-war', words: '六位战神虚座以待，胜者得其名号。', func: PC.WARTEMPLE },
  { level: 18, name: '武魂殿', icon: 'bell-feast', words: '以武魂强化麾下名将。', func: PC.GENERAL_SOUL },
  { level: 19, name: '军团', icon: 'banner-people', words: '志同道合者共建一营，同修科技，并肩作战。', func: PC.ARMY_ID },
  { level: 20, name: '游历', icon: 'horse-land', words: '派闲下来的武将外出，带回各地奇珍。', func: 522 },
  { level: 21, name: '竞技场', icon: 'duel-war', words: '与各路主公一较高下，名次越高，每日所得越丰。', func: PC.AREA_ID },
  { level: 22, name: '巅峰争霸', icon: 'crown-war', words: '演武场的强者逐轮对决，观战竞猜，共争王座。', func: PC.HEGEMONY_ID },
  { level: 23, name: '主公政务', icon: 'scroll-people', words: '修史断案，剿匪征赋，勤政者自有厚报。', func: PC.AFFAIR },
  { level: 24, name: '宝矿之争', icon: 'pickaxe-land', words: '占矿夺宝，日夜产出，还可抢夺他人的矿脉。', func: 960 },
  { level: 25, name: '护送粮草', icon: 'cart-wealth', words: '押运粮车换军资，途中谨防劫道；别家的粮车，也可取而代之。', func: PC.ESCORT },
  { level: 26, name: '市集', icon: 'chest-wealth', words: '各家铺子，货物常新，将魂、矿晶与演武积分皆可换得珍品。', func: PC.MARKET },
  { level: 27, name: '觉醒', icon: 'bagua-feast', words: '左慈、貂蝉与诸葛亮可互换形态，修为分毫不减。', func: 840 },
  { level: 28, name: '巅峰夺魁', icon: 'mountain-war', words: '胜者取其位，一路登峰，直取魁首。', func: PC.CRAZY_CHAMPION },
  { level: 30, name: '国战', icon: 'banner-war', words: '三大阵营逐鹿天下，攻城略地，寸土必争。', func: PC.LAND_WAR },
]
