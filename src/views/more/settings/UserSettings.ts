import { ProfileSettings, type SettingKey } from '@/services/domain/profileSettings';
import { OpenRecord } from '@/services/records/OpenRecord';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { savesInTurn } from '@/services/repository/savesInTurn';

import type { SettingValues } from './settingValues';

/** What a screen of settings is made of. */
export interface SettingsScreen {
  /** Sets the saves of this screen apart from those of others. */
  name: string;
  /** All of them are saved at every change. */
  keys: readonly SettingKey[];
  read: (profile: Record<string, string>) => SettingValues;
  /** Whether the phone lets the app do what the switches are about. */
  isAllowed: () => Promise<boolean>;
  /** After each save that the platform has accepted. */
  onSaved: (values: Record<string, boolean | string>) => void;
}

export interface Settings {
  values: SettingValues;
  isAllowed: boolean;
}

/** Sends saves in the order of the changes, also when the screen was left and opened again between them. */
const inTurn = savesInTurn();

/**
 * The settings of one screen: what the platform holds, what was changed since, and whether the phone plays along. As a
 * save carries every setting, it is made when its turn comes, of what the platform has accepted by then: an old value
 * that a load brings, or one that was refused, never gets back to the platform with the next change.
 */
export class UserSettings extends OpenRecord<Settings> {
  private isAsking = false;

  constructor(
    name: string,
    private readonly screen: SettingsScreen,
  ) {
    super(name, async () => {
      const { profile = {} } = dataOf(await RepositoryService.getLoggedUserSettings()) ?? {};
      return { values: screen.read(profile), isAllowed: await screen.isAllowed() };
    });
  }

  /** Shows the new value at once, and the former one again when it is refused. */
  async save(key: SettingKey, value: boolean | string): Promise<void> {
    const { keys, onSaved } = this.screen;
    // A save carries every setting: once it is accepted, all of them are known, whatever an older answer says
    let known: SettingValues = { [key]: value };
    let sent: Record<string, boolean | string> = {};
    const send = async () => {
      const accepted = this.state.getAccepted()?.values;
      sent = ProfileSettings.getDefaultSettingsToSave(keys, { ...accepted, [key]: value });
      dataOf(await RepositoryService.saveLoggedUserSettings(sent));
      known = sent;
    };
    await this.attempt(
      (settings) => ({ ...settings, values: { ...settings.values, ...known } }),
      () => inTurn(this.name, send),
    );
    onSaved(sent);
  }

  /** Asks the phone's owner for a permission, and takes in what the phone allows then. */
  async askPhone<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
    this.isAsking = true;
    try {
      const answer = await ask();
      const isAllowed = await this.screen.isAllowed();
      this.update((settings) => ({ ...settings, isAllowed }));
      return answer;
    } finally {
      this.isAsking = false;
    }
  }

  /** Whether the app was only away for the phone's own question. */
  endsQuestion(): boolean {
    const wasAsking = this.isAsking;
    this.isAsking = false;
    return wasAsking;
  }
}
