import { performance } from 'node:perf_hooks';
import { clearTimeout, setTimeout } from 'node:timers';

/** A recording that plays without sound, ten times as fast as a real one. For tests, and for the Android host. */
export class SimulatedMedia {
  static LENGTH = 12;
  constructor(
    private length = SimulatedMedia.LENGTH,
    private speed = 10,
  ) {}
  private position = 0;
  private playingSince: number | null = null;
  rate = 1;
  /** Called when it plays to its end. */
  onEnd = () => {};
  private end?: NodeJS.Timeout;

  get currentTime() {
    const played =
      this.playingSince === null ? 0 : ((performance.now() - this.playingSince) / 1000) * this.speed * this.rate;
    return Math.min(this.length, this.position + played);
  }
  get isRunning() {
    return this.playingSince !== null;
  }
  run(isRunning: boolean) {
    this.position = this.currentTime;
    this.playingSince = isRunning ? performance.now() : null;
    clearTimeout(this.end);
    if (!isRunning) return;
    this.end = setTimeout(
      () => {
        this.position = this.length;
        this.playingSince = null;
        this.onEnd();
      },
      ((this.length - this.position) * 1000) / this.speed / this.rate,
    ).unref();
  }
  moveTo(seconds: number) {
    const { isRunning } = this;
    this.run(false);
    this.position = seconds;
    this.run(isRunning);
  }
  setRate(rate: number) {
    const { isRunning } = this;
    this.run(false);
    this.rate = rate;
    this.run(isRunning);
  }
}
