import { clearAllCookies } from '@/device/cookies';
import { keyValueStorage } from '@/device/keyValueStorage';
import { secureStorage } from '@/device/secureStorage';
import type { AccountFacility, FacilitySettings, SessionUser, StaffContext } from '@/services/domain/session';
import { serialiseByKey } from '@/services/lists/serialiseByKey';
import { sessions } from '@/services/PlatformError';

type KeptItem = 'token' | 'facilityUrl';
const keptItems: KeptItem[] = ['token', 'facilityUrl'];

/** A token that is still being written must not land after the deletion of a sign-out. */
const inTurn = serialiseByKey();

/** Who is signed in, and to which facility; the only way to what the phone keeps. */
export class SessionService {
  token?: string;
  /** Counts the facility sign-ins: what was asked for before the last one tells of the former facility's token. */
  tokenLine = 0;
  /** The facility's segment in the addresses of its calls. */
  facilityUrl?: string;
  facilityId?: string;
  user?: SessionUser;
  staff?: StaffContext;
  facilities?: AccountFacility[];
  /** None as long as the platform has not said them: then no setting is off. */
  facilitySettings?: FacilitySettings;
  /** While set, the stored token and facility address follow the ones in memory. */
  keepUserLoggedIn = false;
  /** The permissions prompt has been completed on this phone. */
  promptedPermissions = false;

  /** Brings back what a kept session left on the phone. */
  async init(): Promise<void> {
    try {
      for (const item of keptItems) await this.restore(item);
    } catch {
      // The phone's storage does not answer: what was read so far counts.
    }
  }

  /** Earlier versions kept both items in the plain storage, from where they move into the secure one. */
  private async restore(item: KeptItem): Promise<void> {
    this[item] = await this.getPersistedSecureItem(item);
    if (this[item]) return;
    this[item] = (await this.getPersistedItem(item)) || undefined;
    if (this[item] && (await this.persistSecureItem(item, this[item]))) await this.deletePersistedItem(item);
  }

  isUserLoggedIn(): boolean {
    return !!this.user && !!this.staff;
  }

  hasUserBeenPromptedForPermissions(): boolean {
    return this.promptedPermissions;
  }

  async setToken(token: string): Promise<void> {
    this.token = token;
    if (this.keepUserLoggedIn) await this.persistSecureItem('token', token);
  }

  async clearToken(): Promise<void> {
    this.token = undefined;
    sessions.count++;
    if (this.keepUserLoggedIn) await this.deletePersistedSecureItem('token');
  }

  async setFacilityUrl(facilityUrl: string): Promise<void> {
    this.facilityUrl = facilityUrl;
    if (this.keepUserLoggedIn) await this.persistSecureItem('facilityUrl', facilityUrl);
  }

  /** From now on the staff member works in this facility, whose calls the token answers for. */
  async enterFacility(staff: StaffContext, token?: string): Promise<void> {
    this.tokenLine++;
    if (this.facilityId !== staff.facilityData.id) this.facilitySettings = undefined;
    this.staff = staff;
    this.facilityId = staff.facilityData.id;
    await Promise.all([this.setFacilityUrl(staff.facilityData.url), token && this.setToken(token)]);
  }

  clearAllCookies = () => clearAllCookies();

  /** Signs out on the phone: at once in memory, so that no later request finds a token, then in the storages. */
  async clear(): Promise<void> {
    this.token = undefined;
    sessions.count++;
    this.facilityUrl = undefined;
    this.facilityId = undefined;
    this.user = undefined;
    this.staff = undefined;
    this.facilities = undefined;
    this.keepUserLoggedIn = false;
    await Promise.allSettled([
      this.clearAllCookies(),
      this.deleteAllPersistedItems(),
      ...keptItems.map((item) => this.deletePersistedSecureItem(item)),
    ]);
  }

  /** True when the item was written. */
  persistSecureItem(key: string, value: string): Promise<boolean> {
    return inTurn(key, () => secureStorage.setItem(key, value)).then(
      () => true,
      () => false,
    );
  }

  async getPersistedSecureItem(key: string): Promise<string | undefined> {
    try {
      return (await secureStorage.getItem(key)) || undefined;
    } catch {
      return undefined;
    }
  }

  /** True when the item is gone. */
  deletePersistedSecureItem(key: string): Promise<boolean> {
    return inTurn(key, () => secureStorage.removeItem(key)).then(
      () => true,
      () => false,
    );
  }

  persistItem = (key: string, value: string) => keyValueStorage.setItem(key, value);

  async getPersistedItem(key: string): Promise<string | undefined> {
    return (await keyValueStorage.getItem(key)) ?? undefined;
  }

  deletePersistedItem = (key: string) => keyValueStorage.removeItem(key);

  /** The two items of a kept session, and nothing else. */
  deleteAllPersistedItems = () => this.multiDeletePersistedItems(keptItems);

  getAllPersistedItemsKeys = () => keyValueStorage.getAllKeys();

  multiGetPersistedItems(keys: string[]): Promise<[key: string, value: string | undefined][]> {
    return Promise.all(keys.map(async (key) => [key, await this.getPersistedItem(key)]));
  }

  async multiDeletePersistedItems(keys: string[]): Promise<void> {
    await Promise.all(keys.map(this.deletePersistedItem));
  }
}
