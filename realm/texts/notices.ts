/** The notice board before the login. Its client shows the first. */
export const notices = [
  {
    bigText: '天下大势，分久必合',
    text: '各位主公：<br>　　新服【卧龙出山】现已开启！<br><br>　　一、登录即送招贤令，广纳天下英雄。<br>　　二、宝藏探索限时开启，和氏璧静待有缘人。<br>　　三、世界频道与四方豪杰共论天下。<br><br>　　祝主公武运昌隆！',
  },
]
/** What stands behind the question mark of the recharge window. */
export const rechargeNotices = [
  {
    title: '{red_24:充值说明}',
    text: '一、每档玉币首次购买，另送等额玉币。<br>二、每购买1枚玉币，累积1点贵族经验；其他礼包每1元累积10点。<br>三、支付成功后，所购之物即刻到账；若线路不畅，重新连接后自会补齐。<br>四、已售罄的礼包如有重复支付，将以等值玉币补偿。',
  },
]
