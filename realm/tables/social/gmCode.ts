import type { gmCodeRows } from '#features/social/developer/developer.module'
import { table } from '../rows'

/** What developers can tell the server. */
export const gmCode = table<() => ReturnType<typeof gmCodeRows>[number]>()({
  1: { name: '获得物品', code: '/gm item add 1001 10' },
  2: { name: '获得武将', code: '/gm hero add 201 100 10' },
  3: { name: '主公等级', code: '/gm level set 60' },
  4: { name: '当前任务', code: '/gm task setId 3011' },
  5: { name: '发送邮件', code: '/gm mail add 300' },
  6: { name: '下一关卡', code: '/gm stage setId 30105' },
  7: { name: '开启争霸', code: '/gm tournament 1' },
  8: { name: '三英会战', code: '/gm three battle 5' },
  9: { name: '将星路', code: '/gm road 8' },
})
