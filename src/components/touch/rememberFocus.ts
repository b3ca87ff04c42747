/** On a phone nothing but a text input has the focus. */
export const rememberFocus = () => () => undefined;
