import { Component } from '#kit'
import { EffectPlayer } from '#media'

/** A hand that taps. Its fingertip is its own point; it comes from below, or turned by 180 degrees from above. */
export class GuideChat extends Component {
  private readonly film = this.ac(new EffectPlayer())
  override initialize() {
    this.touch = 'none'
  }
  play() {
    this.film.url ||= 'UI1007_1'
    if (this.film.isLoaded && !this.film.isPlaying) this.film.play()
  }
  stop() {
    this.film.stop()
    this.remove()
  }
}
