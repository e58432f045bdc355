/** Channels by number, in the order of their tabs. */
export const CHANNEL = { world: 0, cross: 1, legion: 2, private: 3, system: 4 }
export const NAMES = ['世界', '跨服', '军团', '私聊', '系统']

/** "$52$": a face, by column 5 and row 2 of its panel. The last place there is none. */
export const FACE = /\$([0-6][01]|[0-5]2)\$/g

/** Below both levels players may only send phrases: whoever advertises begins anew each time. */
export const FREE = { level: 10, vip: 1 }
export const PHRASES = ['大家好，初来乍到请多关照！', '军团还收人吗？', '求指点阵容！', '有人一起切磋吗？', '恭喜恭喜！', '多谢主公！']
/** Login channels on which nobody writes freely. */
export const LIMITED = [
  'H5_pellum',
  'android_wq_101039_185',
  'android_wq_101160_185',
  'android_wq_100962_185',
  import.meta.env?.VITE_PHRASES_ONLY_CHANNEL,
]
/** The login channel that asks for both: a level, and so much of the currency that payments bring. */
export const THRESHOLD = { channel: import.meta.env?.VITE_CHAT_THRESHOLD_CHANNEL, level: 30, money: 50 }
