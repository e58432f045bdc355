import { Component } from '#kit'
import { EffectPlayer } from '#media'
import { set } from '#set'

/** A hand that taps. Its fingertip is its own point; it comes from below, or turned by 180 degrees from above. */
export class GuideChat extends Component {
  /** It comes ahead of its first use: a hand that is late points at nothing. */
  private readonly film = this.ac(set(new EffectPlayer(), { isAutoPlay: false, url: 'UI1007_1' }))
  override initialize() {
    this.touch = 'none'
  }
  play() {
    this.film.isAutoPlay = true
    if (this.film.isLoaded && !this.film.isPlaying) this.film.play()
  }
  stop() {
    this.film.isAutoPlay = false
    this.film.stop()
    this.remove()
  }
}
