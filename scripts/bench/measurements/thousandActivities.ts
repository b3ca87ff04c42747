/*
 * Tells longList how to fill and open the calendar's list of all activities.
 */
import { addActivities } from '../activities';
import { longList } from '../longList';

const count = 1000;

export const thousandActivities = longList({
  name: '1,000 activities',
  count,
  row: '[role="checkbox"]',
  // Indexes 0, 200, 400, 600 and 800 fall on day 0; in the same way each day gets five.
  fill: (address) =>
    addActivities(
      address,
      'sofia.lindgren',
      Array.from({ length: count }, (_, index) => ({ day: index % 200 })),
    ),
  async open(page) {
    await page.getByRole('tab', { name: 'Calendar' }).click();
    await page.getByRole('button', { name: 'All activities' }).click();
  },
});
