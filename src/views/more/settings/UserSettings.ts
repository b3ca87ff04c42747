import { ProfileSettings, type SettingKey } from '@/services/domain/profileSettings';
import { OpenRecord } from '@/services/records/OpenRecord';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { whenSaved } from '@/services/repository/whenSaved';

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

/** The settings of one screen: what the platform holds, what was changed since, and whether the phone plays along. */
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
    const write = ({ values }: Settings) => ProfileSettings.getDefaultSettingsToSave(keys, values);
    const saved = this.changeWhole(
      (settings) => ({ ...settings, values: { ...settings.values, [key]: value } }),
      { write, send: async (values) => dataOf(await RepositoryService.saveLoggedUserSettings(values)) },
    );
    await whenSaved(saved, (settings = this.getCurrent().data) => settings && onSaved(write(settings)));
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

  /** When the app was only away for the phone's own question, nothing has changed. */
  override takeUp(): void {
    if (!this.isAsking) super.takeUp();
    this.isAsking = false;
  }
}
