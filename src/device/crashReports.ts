/** Reports an error that the app survived. */
export function recordError(_error: Error): void {}
