import { isRecord } from './http/Fields';
import { sharedPassword } from './world/staff';

interface Reply {
  status: number;
  /** The bare answer, or the errors that came in its place. */
  data: any;
  errors?: { type: string; field?: string }[];
  token?: string;
}

/** A staff member's phone, as far as tests of the stand-in platform need one. */
export class TestPhone {
  token = '';
  facility = { id: '', url: '' };
  userId = '';
  staffId = '';

  constructor(private readonly url: string) {}

  static async signIn(url: string, name: string, facilityUrl = 'riverside'): Promise<TestPhone> {
    const phone = new TestPhone(url);
    const { data } = await phone.post('general/application/app/Login', {
      username: `${name}@kelvora.example`,
      password: sharedPassword,
    });
    phone.userId = data.userContext.id;
    await phone.enter(facilityUrl);
    return phone;
  }

  async enter(facilityUrl: string): Promise<void> {
    const { data } = await this.post(`general/${facilityUrl}/application/app/GetCurrentStaffContext`);
    this.facility = data.facilityData;
    this.staffId = data.staffId;
  }

  /** Paths take `{fu}`, `{fid}`, `{sid}` and `{me}` for the phone's own facility, staff id and user id. */
  post(path: string, body: object = {}): Promise<Reply> {
    return this.send('POST', path, body);
  }

  get(path: string, query: Record<string, string | number> = {}): Promise<Reply> {
    const text = new URLSearchParams(Object.entries(query).map(([name, value]) => [name, String(value)]));
    return this.send('GET', `${path}?${text}`);
  }

  async send(method: string, path: string, body?: object): Promise<Reply> {
    const filled = path
      .replace('{fu}', this.facility.url)
      .replace('{fid}', this.facility.id)
      .replace('{sid}', this.staffId)
      .replace('{me}', this.userId);
    const response = await fetch(`${this.url}/platform/${filled}`, {
      method,
      headers: {
        'content-type': 'application/json',
        ...(this.token && { authorization: `Bearer ${this.token}` }),
      },
      body: body && JSON.stringify(body),
    });
    const token = response.headers.get('authorization')?.split(' ')[1];
    if (token) this.token = token;
    const answer: unknown = await response.json();
    const reply = isRecord(answer) ? answer : {};
    return { status: response.status, data: reply.data, errors: reply.errors as Reply['errors'], token };
  }
}
