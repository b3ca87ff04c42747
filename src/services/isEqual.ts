/** By what two values say, not by which they are. The package's main entry calls any two Sets or Maps equal. */
export { default as isEqual } from 'fast-deep-equal/es6';
