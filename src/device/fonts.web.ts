import { fontFiles } from './fontFiles';

const id = 'app-fonts';
const families = Object.entries(fontFiles);

/** Nothing has to wait for it: a browser shows texts in another font until theirs has arrived. */
export async function loadFonts(): Promise<void> {
  if (document.getElementById(id)) return;
  const style = document.createElement('style');
  style.id = id;
  style.textContent = families
    .map(
      ([family, file]) =>
        // Each file is of one weight, which no browser shall embolden
        `@font-face { font-family: ${family}; src: url(${file}); font-weight: 1 1000; font-display: swap }`,
    )
    .join('\n');
  document.head.append(style);
  families.forEach(([family]) => void document.fonts.load(`1em ${family}`));
}
