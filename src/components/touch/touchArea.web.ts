import type * as Phone from './touchArea';

/** Browsers know no touch area beyond the drawn one: an unseen box behind the control takes the touches around it. */
const style = document.createElement('style');
style.textContent = `[data-small-control]::before {
  content: ''; position: absolute; z-index: -1; inset: min(0px, calc((100% - 44px) / 2));
}`;
document.head.append(style);

const marked = { dataSet: { smallControl: true } };

export const touchAreaAround = (() => marked) as unknown as typeof Phone.touchAreaAround;
