/*
 * Lets tests talk to a running sandbox as the app would, over real HTTP and SignalR. `signIn` logs
 * in and enters a facility, which fills the fields that later calls depend on. Every HTTP call
 * goes through `send`, which fills in the path, adds the token and keeps a newer one from the
 * reply. For a live connection, a test gets a one-time token first and hands it to `lineTo`.
 */
import { HttpTransportType, HubConnectionBuilder, LogLevel, type HubConnection } from '@microsoft/signalr';

import { isRecord } from './http/Fields';
import { sharedPassword } from './world/staff';

/**
 * Refusals come back as a Reply too, with their status and errors; `send` doesn't throw for them.
 */
export interface Reply {
  status: number;
  /** The bare answer, whose shape each test knows. */
  data: any;
  errors?: { type: string; field?: string }[];
  /** The token in the reply's header. */
  token?: string;
}

/** A staff member's phone, as far as tests of the stand-in platform need one. */
export class TestPhone {
  /**
   * While this is empty, no authorization header is sent.
   */
  token = '';
  facility = { id: '', url: '' };
  userId = '';
  staffId = '';

  constructor(readonly url: string) {}

  /**
   * Login has to come first: its reply brings the token that `enter` sends along.
   */
  static async signIn(url: string, name = 'sofia.lindgren', facilityUrl = 'riverside'): Promise<TestPhone> {
    const phone = new TestPhone(url);
    const { data } = await phone.login(name, sharedPassword);
    phone.userId = data.userContext.id;
    await phone.enter(facilityUrl);
    return phone;
  }

  login(name: string, password: string): Promise<Reply> {
    return this.post('general/application/app/Login', { username: `${name}@kelvora.example`, password });
  }

  /**
   * The address is written into the path directly, because `{fu}` would still give the facility
   * entered before. Afterwards all placeholders point to the new one.
   */
  async enter(facilityUrl: string): Promise<void> {
    const { data } = await this.post(`general/${facilityUrl}/application/app/GetCurrentStaffContext`);
    this.facility = data.facilityData;
    this.staffId = data.staffId;
  }

  /**
   * Gives the first 20 by name; fields in `search` replace these defaults, so `{ from: 21, to: 40
   * }` gives the next page.
   */
  searchContacts(search: object = {}): Promise<Reply> {
    return this.post('general/{fu}/core/facility/{fid}/SearchFacilityUsers', {
      membersKind: 'All',
      sortField: 'FullName',
      sortOrder: 'Asc',
      from: 1,
      to: 20,
      ...search,
    });
  }

  /**
   * Takes the first hit in order of full name, so the text should fit one person. It throws when
   * nobody is found.
   */
  async findUserId(name: string): Promise<string> {
    const { data } = await this.searchContacts({ textFilter: name });
    return data.items[0].userId;
  }

  async getOneTimeToken(): Promise<string> {
    return (await this.get('core/v2/pro/authentication/OneTimeToken')).data.token;
  }

  /** A live connection, yet to be started. */
  lineTo(hub: 'messenger/live/conversations' | 'workout/live/training', token: string): HubConnection {
    const query = new URLSearchParams({
      onetimetoken: token,
      channel: 'Coach',
      facilityId: this.facility.id,
    });
    // SignalR allows skipping the negotiation only when WebSockets are the sole transport, so the
    // two settings belong together.
    return new HubConnectionBuilder()
      .withUrl(`${this.url}/platform/${hub}?${query}`, {
        skipNegotiation: true,
        transport: HttpTransportType.WebSockets,
      })
      .configureLogging(LogLevel.None)
      .build();
  }

  /** Paths take `{fu}`, `{fid}` and `{sid}` for the address and id of the phone's facility and its staff id. */
  post(path: string, body: object = {}): Promise<Reply> {
    return this.send('POST', path, body);
  }

  get(path: string, query: Record<string, string | number> = {}): Promise<Reply> {
    const pairs = Object.entries(query).map(([name, value]) => [name, String(value)]);
    return this.send('GET', `${path}?${new URLSearchParams(pairs)}`);
  }

  async send(method: string, path: string, body?: object): Promise<Reply> {
    // Each placeholder is replaced once, at its first place in the path.
    const filled = path
      .replace('{fu}', this.facility.url)
      .replace('{fid}', this.facility.id)
      .replace('{sid}', this.staffId);
    const response = await fetch(`${this.url}/platform/${filled}`, {
      method,
      headers: {
        'content-type': 'application/json',
        ...(this.token && { authorization: `Bearer ${this.token}` }),
      },
      body: body && JSON.stringify(body),
    });
    const token = response.headers.get('authorization')?.split(' ')[1];
    // A reply without the header leaves the present token in use.
    if (token) this.token = token;
    // Expects JSON in every reply; an empty body would throw here.
    const answer: unknown = await response.json();
    const { data, errors } = isRecord(answer) ? answer : {};
    // This token is the one from this reply, undefined when it brought none, so a test can tell
    // whether it was renewed.
    return { status: response.status, data, errors: errors as Reply['errors'], token };
  }
}
