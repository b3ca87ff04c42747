import type { ApiResponse } from './ApiResponse';

/** What the platform answered; fails where it refused. */
export function dataOf<Data>(response: ApiResponse<Data>): Data | undefined {
  if (response.hasErrors()) throw new Error(response.getErrorMessage());
  return response.data;
}
