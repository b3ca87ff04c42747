const BURST_MS = 500;

/** Taps that follow each other: it is over some time after the last one, or when it is ended. */
export function startBurst(pause = BURST_MS) {
  let timer: ReturnType<typeof setTimeout>;
  let end = () => {};
  const over = new Promise<void>((resolve) => (end = resolve));
  return {
    over,
    end,
    goOn(): void {
      clearTimeout(timer);
      timer = setTimeout(end, pause);
    },
  };
}
