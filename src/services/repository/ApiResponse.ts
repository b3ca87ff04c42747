import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import type { HttpResponse } from './HttpClient';

export interface ApiError {
  type?: string;
  /** The text meant for the user. */
  errorMessage?: string;
  /** The field or condition that the error is about. */
  field?: string;
  details?: string;
  message?: string;
  /** The platform's own record, where a failed status brought one. */
  data?: unknown;
}

/** What every call of the data layer returns: failures are values, never exceptions. */
export class ApiResponse<Data = unknown> {
  data?: Data;
  errors?: ApiError[];
  /** A refreshed bearer token that came with the reply. */
  token?: string;
  isSessionExpired = false;
  /** Nothing came that the platform itself has said: it may have done what it was asked to all the same. */
  isOutcomeUnknown = false;
  /** Whoever had asked is signed out by now. */
  isOfEndedSession = false;

  static from(reply: HttpResponse): ApiResponse {
    return reply.isSuccessStatusCode ? fromSuccess(reply) : fromFailure(reply);
  }

  /** In place of an answer of another kind than was asked for. */
  static ofUnreadableAnswer(): ApiResponse<never> {
    const response = new ApiResponse<never>();
    response.isOutcomeUnknown = true;
    response.errors = [response.getGenericError()];
    return response;
  }

  /** In place of an answer that arrives after the sign-out or expiry: nothing of it counts. */
  static ofEndedSession(): ApiResponse<never> {
    return Object.assign(ApiResponse.ofUnreadableAnswer(), {
      isSessionExpired: true,
      isOfEndedSession: true,
    });
  }

  hasErrors(): boolean {
    return !!this.errors?.length;
  }

  getErrorMessage(): string {
    const error = this.errors?.[0];
    return error?.errorMessage || error?.details || '';
  }

  getGenericError(): ApiError {
    const text = t(texts.errorOccurred);
    return { type: 'System', field: 'Exception', details: text, errorMessage: text, message: text };
  }
}

function fromSuccess({ body, headers }: HttpResponse): ApiResponse {
  const response = new ApiResponse();
  const { data, errors } = fieldsOf(body);
  if (errors != null) {
    response.errors = [errors].flat() as ApiError[];
    response.isSessionExpired = response.errors.some(reportsInvalidToken);
  } else {
    response.data = withoutNulls(data === null ? [] : data || body);
  }
  response.token = headers.authorization?.split(' ')[1] || undefined;
  return response;
}

const reportsInvalidToken = ({ type, field, details }: ApiError) =>
  type === 'Security' && [field, details].includes('TokenNotValid');

function fromFailure({ body, statusCode }: HttpResponse): ApiResponse {
  const response = new ApiResponse();
  const isAnswered = body != null && !gatewayStatuses.includes(statusCode);
  response.isSessionExpired = statusCode === 401;
  response.isOutcomeUnknown = !isAnswered && !(statusCode >= 400 && statusCode < 500);
  response.errors = [isAnswered ? errorFromRecord(body) : response.getGenericError()];
  return response;
}

/** A gateway speaks for a platform that has not answered in time, or not in order. */
const gatewayStatuses = [502, 504];

function errorFromRecord(body: unknown): ApiError {
  const record = Array.isArray(body) && body.length > 0 ? body[0] : body;
  const { errorType, errorMessage, message, details, field } = fieldsOf(record) as Record<string, string>;
  return {
    type: errorType || 'Error',
    errorMessage: errorMessage || message,
    field: details || field,
    details,
    data: record,
  };
}

/**
 * The platform also writes null where it has nothing, even for a list. The app knows one kind of nothing: a missing
 * member, for which a default can stand in.
 */
function withoutNulls(value: unknown): unknown {
  if (typeof value !== 'object' || value === null) return value;
  const members = value as Record<string, unknown>;
  for (const key in members) {
    // Entries of a list keep their places
    if (members[key] === null && !Array.isArray(value)) members[key] = undefined;
    else withoutNulls(members[key]);
  }
  return value;
}

/** Texts, numbers and nothing at all have none. */
const fieldsOf = (value: unknown): Record<string, unknown> => Object(value);
