/** A recording that plays without sound, ten times as fast as a real one. For tests. */
export class SimulatedMedia {
  static LENGTH = 12;
  private position = 0;
  private playingSince: number | null = null;
  rate = 1;
  /** Called when it plays to its end. */
  onEnd = () => {};
  private end?: ReturnType<typeof setTimeout>;

  get currentTime() {
    const played = this.playingSince === null ? 0 : ((performance.now() - this.playingSince) / 100) * this.rate;
    return Math.min(SimulatedMedia.LENGTH, this.position + played);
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
        this.position = SimulatedMedia.LENGTH;
        this.playingSince = null;
        this.onEnd();
      },
      ((SimulatedMedia.LENGTH - this.position) * 100) / this.rate,
    );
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
