/** Numbers the loads of a screen, so that the answer of a superseded one can be dropped. */
export class LoadSequence {
  private latest = 0;

  /** Starts a load, which supersedes the ones before it; the function tells whether it still counts. */
  start(): () => boolean {
    const own = ++this.latest;
    return () => own === this.latest;
  }

  /** Drops the answers that are still on their way, when a screen closes. */
  cancel(): void {
    this.latest++;
  }
}
