import buildSettingNames from './buildSettingNames.json';

type BuildSettingName = keyof typeof buildSettingNames;
export type BuildSettings = Record<BuildSettingName, string>;

/** The first source that has a setting wins; one that none has is the empty text. */
export function readBuildSettings(...sources: (Record<string, unknown> | undefined)[]): BuildSettings {
  const read = (name: string) =>
    sources.map((source) => source?.[name]).find((value) => typeof value === 'string');
  const names = Object.keys(buildSettingNames);
  return Object.fromEntries(names.map((name) => [name, read(name) ?? ''])) as BuildSettings;
}
