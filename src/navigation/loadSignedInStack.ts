/** Everything behind the sign-in form: read and run apart from it, so that the form can be used sooner. */
export const loadSignedInStack = () => import('./SignedInStack');
