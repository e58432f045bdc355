// Random names of roles: a surname, then one or two characters for a man or a woman.
const SURNAMES = '赵 钱 孙 李 周 吴 郑 王 冯 陈 卫 蒋 沈 韩 杨 朱 秦 许 何 吕 曹 严 诸葛 司马 夏侯 欧阳 公孙 太史 皇甫 上官 慕容'.split(' ')
const MEN_1 = '伯仲叔季子文公孟元德云长翼飞奉先兴霸士正宏远思天少景明坤乾承嘉'
const MEN_2 = '龙虎威武策权备羽超忠渊仁洪宁泰盛平统维延岱震昭肃懿嘉攸彧达辽翔'
const WOMEN_1 = '婉如月采小玉若梦雪青紫红云静雅诗书琴素清秋春香晓初碧灵芷巧秀慧'
const WOMEN_2 = '婷瑶兰芳珊琪萱莹露霜蓉莲薇菲儿凤娥姬嫣黛倩媛玥璇妍蕊溪烟宁心柔'

export const names = Object.fromEntries(
  SURNAMES.map((a, i) => [i + 1, { id: i + 1, a, b: MEN_1[i], c: MEN_2[i], d: WOMEN_1[i], e: WOMEN_2[i] }]),
)
