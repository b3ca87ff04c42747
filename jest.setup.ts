import { configure } from '@testing-library/react-native';
import { readdirSync } from 'node:fs';
import { join } from 'node:path';

/** The phones' libraries need a phone: tests get the browser's way of doing the same. */
for (const file of readdirSync(join(__dirname, 'src/device'))) {
  const [name, isForBrowser] = file.split('.web.');
  if (isForBrowser) jest.doMock(`@/device/${name}`, () => jest.requireActual(`@/device/${name}.web`));
}

/** The browser's storage, empty for every test file. */
const items = new Map<string, string>();
Object.defineProperty(globalThis, 'localStorage', {
  value: {
    getItem: (key: string) => items.get(key) ?? null,
    setItem: (key: string, value: string) => void items.set(key, value),
    removeItem: (key: string) => void items.delete(key),
    key: (index: number) => [...items.keys()][index] ?? null,
    get length() {
      return items.size;
    },
    clear: () => items.clear(),
  },
});

/** Expo's own `fetch` needs a phone as well; beneath it lies the one of Node.js. */
globalThis.fetch = Reflect.get(globalThis, 'originalfetch');

/** Sheets stand still in tests: an open one simply shows its content. */
jest.mock('@gorhom/bottom-sheet', () => ({
  __esModule: true,
  ...jest.requireActual('@gorhom/bottom-sheet/mock'),
}));

/** A busy machine takes much longer than the library's second. Only what fails waits that long. */
configure({ asyncUtilTimeout: 20_000 });
