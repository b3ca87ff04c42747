/*
 * Follows a platform call from the address it is sent to up to the answer its caller gets, with
 * `fetch` replaced by a spy that hands out prepared replies. Two tables pair a body and a status
 * with the response, and with the error that `dataOf` makes of it; the other tests look at the
 * request that went out, at the response cache and at stalled connections. The platform, its
 * session and the cache are shared by all tests, so a reply has to be queued before the call that
 * is to read it.
 */
import { CacheService } from './CacheService';
import { sessionCalls } from './calls/sessionCalls';
import { dataOf } from './dataOf';
import { cachedFor2Hours, platform, url } from './platform';
import { connectTo } from './testing/signInTo';

const fetchMock = jest.spyOn(globalThis, 'fetch');

/**
 * Queues the answer to the next `fetch` only. A text goes out as it stands, so '' is an empty body
 * and '<html>' one that is no JSON; everything else is written as JSON.
 */
const reply = (body: unknown, { status = 200, headers = {} }: ResponseInit = {}) =>
  fetchMock.mockResolvedValueOnce(
    new Response(typeof body === 'string' ? body : JSON.stringify(body), { status, headers }),
  );

const ask = () => platform.request({ method: 'post', url: url.general`/ask` });

beforeAll(() => connectTo('https://kelvora.example'));
// Both outlive a test: a kept answer would spare a later test its call, and calls counted earlier
// would spoil `toHaveBeenCalledTimes`.
beforeEach(() => {
  fetchMock.mockReset();
  CacheService.clear();
});

const generic = { type: 'System', field: 'Exception', errorMessage: 'An error occurred.' };

test.each<[what: string, body: unknown, status: number, expected: object]>([
  ['wrapped data', { data: [1] }, 200, { data: [1] }],
  ['bare data', { id: 'a' }, 201, { data: { id: 'a' } }],
  ['empty data: the whole body', { data: 0 }, 200, { data: { data: 0 } }],
  ['no body', '', 200, { data: undefined, errors: undefined }],
  ['null in place of a list', { data: null }, 200, { data: [], errors: undefined }],
  [
    'null as what is missing, except in a series',
    { data: { items: null, services: [{ participants: null }], series: [1, null] } },
    200,
    { data: { items: undefined, services: [{ participants: undefined }], series: [1, null] } },
  ],
  [
    'a page that is not the platform’s',
    '<html>',
    200,
    { data: undefined, errors: [expect.objectContaining(generic)] },
  ],
  [
    'errors inside a success',
    { data: 1, errors: [{ type: 'Required' }] },
    200,
    { errors: [{ type: 'Required' }] },
  ],
  ['an empty list of errors', { data: 1, errors: [] }, 200, { data: undefined, errors: [] }],
  [
    'a refused token',
    { errors: [{ type: 'Security', details: 'TokenNotValid' }] },
    200,
    { isSessionExpired: true },
  ],
  [
    'a failed status: its first record, details before field',
    [{ errorType: 'Validation', message: 'No.', field: 'name', details: 'email' }, {}],
    400,
    { errors: [expect.objectContaining({ type: 'Validation', errorMessage: 'No.', field: 'email' })] },
  ],
  ['a failed status without JSON', '<html>', 502, { errors: [expect.objectContaining(generic)] }],
  ['401', '', 401, { isSessionExpired: true, errors: [expect.objectContaining(generic)] }],
])('reads %s', async (_, body, status, expected) => {
  reply(body, { status });
  // The two defaults lie under the response, because `toMatchObject` wants a member to exist even
  // where a row expects undefined. What a row doesn't name is not compared.
  expect({ data: undefined, errors: undefined, ...(await ask()) }).toMatchObject(expected);
});

test.each<[what: string, body: unknown, status: number, isOutcomeUnknown: boolean]>([
  [
    'the platform’s own error, whatever its kind',
    { errors: [{ type: 'System', details: 'Full.' }] },
    200,
    false,
  ],
  ['a refusal', { errorType: 'Error', message: 'Full.' }, 500, false],
  ['a refusal without a word', '', 404, false],
  ['a page of somebody else', '<html>', 200, true],
  ['a failure without a word', '', 500, true],
  ['a gateway that got no answer', { message: 'Endpoint request timed out' }, 504, true],
])('after %s it is known what became of a save, or not', async (_, body, status, isOutcomeUnknown) => {
  reply(body, { status });
  // The thrown error becomes the value to look at. If `dataOf` did not throw, its data would land
  // here and fail the next check.
  const error = await ask()
    .then(dataOf)
    .catch((thrown: unknown) => thrown);
  expect(error).toMatchObject({ isOutcomeUnknown });
  // The user must not read the words of a gateway or a foreign page, such as 'Endpoint request
  // timed out'. The platform's own words do get through, from `details` or from `message`.
  if (isOutcomeUnknown || !body)
    expect(error).not.toMatchObject({ message: expect.stringMatching(/request|html/) });
  else expect(error).toMatchObject({ message: 'Full.' });
});

test('sends ids and texts as what they are, whatever they hold, with culture and token', async () => {
  // The token in this reply becomes the session's, and so the next call has to carry it.
  reply({}, { headers: { authorization: 'Bearer next' } });
  await ask();
  reply({});
  await platform.request({
    method: 'get',
    url: url.core`/core/task/${'../a b?c=1#d'}/${'..'}/${7}`,
    query: { text: 'a&b=ü', lists: ['x', 'y/z'], none: undefined, nothing: null, flag: false },
  });

  const [address, request] = fetchMock.mock.lastCall ?? [];
  // '..' is encoded twice, since URL parsers take %2E%2E for a step up as well. In '../a b?c=1#d'
  // the encoded slash is enough, as the segment is more than dots. A list repeats its name,
  // undefined and null are left out, and false is sent.
  expect(address).toBe(
    'https://kelvora.example/platform/core/core/task/..%2Fa%20b%3Fc%3D1%23d/%252E%252E/7' +
      '?text=a%26b%3D%C3%BC&lists=x&lists=y%2Fz&flag=false&_c=en-GB',
  );
  expect(request).toMatchObject({
    method: 'GET',
    credentials: 'omit',
    headers: {
      Authorization: 'Bearer next',
      'X-KVAPPS-APPID': 'test-app',
      'X-KVAPPS-CLIENTVERSION': '1.0.0,Test,android',
    },
  });
  // `request` fills in an empty object where a call has no body; a GET must still go out without
  // one, as `fetch` refuses it otherwise.
  expect(request?.body).toBeUndefined();
});

test('a cached answer is asked for once, and every caller gets a record of its own', async () => {
  const names = () =>
    platform.request({
      method: 'post',
      url: url.general`/names`,
      options: cachedFor2Hours,
      // `reverse` changes the array it is given. Each hit still starts from ['a', 'b'], because
      // the cache holds the text made before the mapper ran.
      mapper: (raw: string[]) => raw.reverse(),
    });

  // A failed answer is not kept, so the next call goes out again. That makes two fetches for four
  // calls: the failure and the first success.
  reply({ errors: [{ type: 'Error' }] });
  expect((await names()).hasErrors()).toBe(true);
  reply({ data: ['a', 'b'] });
  (await names()).data?.push('changed by its caller');
  (await names()).data?.push('changed by its caller');
  expect((await names()).data).toEqual(['b', 'a']);
  expect(fetchMock).toHaveBeenCalledTimes(2);

  // The entry was made to last 7,200,000 ms, and the clock now stands at least that far past the
  // moment it was stored.
  jest.useFakeTimers({ now: Date.now() + 2 * 3_600_000 });
  reply({ data: ['new'] });
  expect((await names()).data).toEqual(['new']);
  jest.useRealTimers();
});

test.each([
  ['call', ask, 60_000],
  ['sign-out', sessionCalls.logout, 10_000],
])('a %s whose connection stalls ends as an error', async (_, call, patience) => {
  jest.useFakeTimers();
  // Settles only when the caller's signal aborts it, so the call can end by its own patience and
  // by nothing else.
  fetchMock.mockImplementationOnce(
    (_, request) =>
      new Promise((_resolve, reject) =>
        request?.signal?.addEventListener('abort', () => reject(new Error())),
      ),
  );
  // Not awaited yet: the call can't end before the faked clock has been moved on.
  const response = call();
  await jest.advanceTimersByTimeAsync(patience);
  jest.useRealTimers();
  expect((await response).getErrorMessage()).toBe('An error occurred.');
});

test('the cache holds 500 records and lets go of the one that was used longest ago', () => {
  for (let index = 0; index < 500; index++) CacheService.set(`${index}`, index);
  // Reading '0' makes it the latest used, which leaves '1' as the oldest. The 501st record then
  // pushes out '1' and not '0'.
  CacheService.get('0');
  CacheService.set('one more', true);
  expect([CacheService.has('0'), CacheService.has('1'), CacheService.keys().length]).toEqual([
    true,
    false,
    500,
  ]);
});
