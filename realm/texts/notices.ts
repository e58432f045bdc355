/** The notice board before the login. Its client shows the first. */
export const notices = [
  {
    bigText: '天下大势，分久必合',
    text: '各位主公：<br>　　新服【卧龙出山】现已开启！<br><br>　　一、登录即送招贤令，广纳天下英雄。<br>　　二、宝藏探索限时开启，和氏璧静待有缘人。<br>　　三、世界频道与四方豪杰共论天下。<br><br>　　祝主公武运昌隆！',
  },
]
