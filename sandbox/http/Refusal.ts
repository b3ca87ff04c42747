/** The platform's refusals. Most travel inside a successful reply; a few carry a status of their own. */
export interface RefusalDetails {
  type: string;
  errorMessage: string;
  field?: string;
  details?: string;
}

/**
 * Thrown anywhere in a call and turned into the reply by `sendFailure`. With status 200 the whole
 * `details` record goes into an `errors` list; with another status the body itself holds
 * `errorType`, `errorMessage` and `field`.
 */
export class Refusal extends Error {
  constructor(
    readonly details: RefusalDetails,
    readonly status = 200,
  ) {
    super(details.errorMessage);
  }
}

export const refuse = {
  permission: () =>
    new Refusal({
      type: 'PermissionDenied',
      errorMessage: 'You do not have permission to perform this operation.',
    }),
  required: (field: string) =>
    new Refusal({ type: 'Required', field, errorMessage: `A value is needed for "${field}".` }),
  invalid: (errorMessage: string, field?: string) => new Refusal({ type: 'Validation', errorMessage, field }),
  notFound: (what: string) => new Refusal({ type: 'NotFound', errorMessage: `${what} not found.` }),
  unknownCall: (call: string) =>
    new Refusal({ type: 'NotFound', errorMessage: `There is no call ${call}.` }, 404),
  // `Call` throws it when the request has no token and also when the token's user has no account.
  expiredSession: () => new Refusal({ type: 'Security', errorMessage: 'The session has expired.' }, 401),
};
