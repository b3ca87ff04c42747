/** "denied" is not decided yet and may be asked for; "blocked" was refused for good. */
export type PermissionState = 'granted' | 'denied' | 'blocked' | 'unavailable';
