import { trainOn } from '../world/training/machines';
import type { World } from '../world/World';
import type { Hubs } from './Hubs';

/** Members train on while somebody follows them live: else it would be over before anybody looks. */
export class ConnectedMachines {
  private readonly timer?: NodeJS.Timeout;

  /** `pace`: the milliseconds from one exercise to the next; null when nobody trains on by themselves. */
  constructor(
    private readonly world: World,
    private readonly hubs: Hubs,
    pace: number | null,
  ) {
    if (pace === null) return;
    this.timer = setInterval(() => {
      if (hubs.training.isHeard) this.report();
    }, pace);
    this.timer.unref();
  }

  /** Everybody who was training when the platform started does the next exercise. */
  report(): void {
    const { training, now } = this.world;
    for (const userId of training.onMachines) {
      const workout = training.runningWorkout(userId);
      const position = workout && trainOn(workout, now());
      if (position) this.hubs.tellPerformed(workout, position);
    }
  }

  close(): void {
    clearInterval(this.timer);
  }
}
