import type { ApplicationLists } from '@/services/domain/lists';
import type { FacilitySettings } from '@/services/domain/session';

interface ExtendedSettings {
  oldExtendedSettings?: Record<string, string>;
  extendedSettings?: Record<string, unknown>;
}

/** The newer settings come as JSON values and are kept as their JSON text; they win over older ones of the same key. */
export const mapGetFacilityExtendedSettingsResponse = (raw: ExtendedSettings): FacilitySettings => ({
  ...raw.oldExtendedSettings,
  ...Object.fromEntries(
    Object.entries(raw.extendedSettings ?? {}).map(([key, value]) => [key, JSON.stringify(value)]),
  ),
});

export const mapGetListsResponse = (raw: ApplicationLists): ApplicationLists => ({
  ...raw,
  countries: raw.countries?.map((country) => ({ ...country, phonePrefix: country.dialCode })),
});
