import type { ScrollView } from 'react-native';

/** Lets the pages beside each other show the same hours. */
export class SharedScroll {
  private offset = 0;
  private readonly views = new Set<ScrollView>();

  /** Each page hands in its scroll view; the function that this gives takes it out again. */
  add(view: ScrollView): () => void {
    this.views.add(view);
    view.scrollTo({ y: this.offset, animated: false });
    return () => void this.views.delete(view);
  }

  /** The staff member has scrolled; the other pages follow with `align`, before they are seen. */
  readonly note = (offset: number): void => {
    this.offset = offset;
  };

  readonly align = (): void => {
    this.views.forEach((view) => view.scrollTo({ y: this.offset, animated: false }));
  };
}
