import { type Save, SavesUnderWay } from '@/services/lists/SavesUnderWay';
import { startBurst } from '@/services/lists/startBurst';
import { NotificationService } from '@/services/notifications/NotificationService';
import { savesInTurn } from '@/services/repository/savesInTurn';
import { sendSurely } from '@/services/repository/sendSurely';

interface Markable {
  id: string;
  isFavorite?: boolean;
}

interface Mark<Item> {
  isFavorite?: boolean;
  last?: Save<Item[]>;
  burst: ReturnType<typeof startBurst>;
  answer: Promise<void>;
}

const PAUSE_MS = 300;

/**
 * What the signed-in staff member has marked in a library. A mark shows at once wherever `saves` is followed, and goes
 * back everywhere when it is refused. Of taps that follow each other only the last one is sent.
 */
export class Favourites<Item extends Markable> {
  readonly saves = new SavesUnderWay<Item[]>();
  private readonly inTurn = savesInTurn();
  private readonly waiting = new Map<string, Mark<Item>>();

  /** `find` gives the item as the platform has it now, if it can be found. */
  constructor(
    private readonly send: (id: string, isFavorite: boolean) => Promise<unknown>,
    private readonly find: (item: Item) => Promise<Markable | undefined>,
  ) {}

  readonly toggle = (item: Item): void => {
    const { id } = item;
    const isFavorite = !item.isFavorite;
    const mark = this.waiting.get(id) ?? this.begin(item);
    mark.isFavorite = isFavorite;
    mark.burst.goOn();
    const save: Save<Item[]> = {
      apply: (items) => items.map((one) => (one.id === id ? { ...one, isFavorite } : one)),
      answer: mark.answer,
    };
    mark.last = save;
    this.saves.add(save).catch((error) => mark.last === save && NotificationService.showFailure(error));
  };

  private begin(item: Item): Mark<Item> {
    const { id } = item;
    const burst = startBurst(PAUSE_MS);
    const answer = this.inTurn(id, async () => {
      await burst.over;
      this.waiting.delete(id);
      const isFavorite = !!mark.isFavorite;
      await sendSurely(
        () => this.send(id, isFavorite),
        async () => {
          const found = await this.find(item);
          return found && !!found.isFavorite === isFavorite;
        },
      );
    });
    const mark: Mark<Item> = { burst, answer };
    this.waiting.set(id, mark);
    return mark;
  }
}
