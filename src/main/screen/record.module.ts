import { engineTime } from '#base'
import { adapter } from '#hosts/page'
import { SoundMgr } from '#media'
import { mvc } from '#mvc'
import { spots } from '#play'
import { ask, tip } from '#state'

declare module '#names' {
  interface Notices {
    /** A recording has begun or ended. */
    RECORD_VIDEO: []
  }
}
/** Hosts refuse what is shorter. */
const LEAST = 3500

/** Records the screen where the host can, for the player to share. */
export class RecordVideo {
  private static ins?: RecordVideo
  static getIns() {
    RecordVideo.ins ??= new RecordVideo()
    return RecordVideo.ins
  }
  isRecording = false
  private startTime = 0
  /** Of the last recording. */
  private videoPath = ''
  private sharesAtOnce = false

  get isOffered() {
    return !!adapter().startRecord
  }
  private turn(isRecording: boolean) {
    this.isRecording = isRecording
    mvc.send('RECORD_VIDEO')
  }
  start() {
    Object.assign(this, { startTime: engineTime(), videoPath: '' })
    this.turn(true)
    adapter().startRecord?.(this.startCall, this.stopCall, this)
  }
  stop(sharesAtOnce = false) {
    this.sharesAtOnce = sharesAtOnce
    if (!this.isRecording) return this.confirmShare()
    this.turn(false)
    adapter().stopRecord?.()
  }
  startCall() {
    console.log('录屏开始')
  }
  /** The host may also end it by itself. */
  stopCall(path: string) {
    console.log('录屏结束：', path)
    this.videoPath = path
    this.turn(false)
    if (engineTime() - this.startTime > LEAST) this.confirmShare()
    else tip('录屏时间不能少于3秒')
  }
  private confirmShare() {
    if (this.sharesAtOnce || !this.videoPath) this.share()
    else ask('录屏已完成，是否分享给好友？', { yes: () => this.share(), button: '分享' })
  }
  share() {
    console.log('调用分享：', this.videoPath)
    if (this.videoPath) adapter().shareVideo?.(this.videoPath, this.succCall, this.failCall)
    else tip('视频地址无效')
  }
  succCall = () => {
    this.failCall()
    tip('分享成功')
  }
  /** The host's dialog has silenced the music. */
  failCall = () => SoundMgr.resetBgSound()
}
const video = RecordVideo.getIns()
spots.add('icon/3002', {
  shown: () => video.isOffered,
  open: () => (video.isRecording ? video.stop() : video.start()),
  corner: () => (video.isRecording ? '停止' : ''),
})
