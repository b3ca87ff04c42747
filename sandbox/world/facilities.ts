/*
 * Makes the two clubs and two chains of the sandbox world. `createFacilities` names what is
 * particular to each, and `facility` fills in the rest. The objects are new at each call, while
 * their ids come from the `url` and so do not depend on the order in which they are made.
 */
import { stableId } from './random';

export interface Facility {
  id: string;
  url: string;
  name: string;
  logoUrl: string;
  address: string;
  zipCode: string;
  city: string;
  stateProvince: string;
  isChain: boolean;
  /** Settings of the first kind are texts, those of the second any JSON value. */
  oldExtendedSettings: Record<string, string>;
  extendedSettings: Record<string, unknown>;
  classRules: { penaltiesEnabled: boolean; checkInEnabled: boolean; checkInMinutesAhead: number };
}

/**
 * `url` is required because id and logo address are derived from it; changing one changes both.
 */
type Description = Pick<Facility, 'url' | 'name'> & Partial<Facility>;

/**
 * The description is spread last and wins over the defaults. It replaces nested objects whole
 * instead of merging them: Old Town gives no `classRules` and gets both switches off, Riverside
 * has to give all three values.
 */
function facility(description: Description): Facility {
  return {
    id: stableId(`facility ${description.url}`),
    logoUrl: `/platform/pictures/logo/${description.url}.png`,
    address: '',
    zipCode: '',
    city: '',
    stateProvince: '',
    isChain: false,
    oldExtendedSettings: {},
    extendedSettings: {},
    classRules: { penaltiesEnabled: false, checkInEnabled: false, checkInMinutesAhead: 0 },
    ...description,
  };
}

/** Riverside books through the older shop and checks people in, Old Town has the newer shop and keeps count only. */
export const createFacilities = () => ({
  riverside: facility({
    url: 'riverside',
    name: 'Kelvora Club Riverside',
    address: '12 Mill Lane',
    zipCode: 'BS1 4QA',
    city: 'Bristol',
    oldExtendedSettings: { kvc_services_booking_enabled: 'true', kvc_has_servicesbook_vold: 'true' },
    classRules: { penaltiesEnabled: true, checkInEnabled: true, checkInMinutesAhead: 120 },
  }),
  oldTown: facility({
    url: 'old-town',
    name: 'Kelvora Club Old Town Swim, Gym & Racket',
    address: '3 Castle Steps',
    zipCode: 'BA1 5LN',
    city: 'Bath',
    stateProvince: 'Somerset',
    oldExtendedSettings: { kvc_services_booking_enabled: 'true' },
    extendedSettings: { kvc_has_shop_vnext: true },
  }),
  clubs: facility({ url: 'kelvora-clubs', name: 'Kelvora Clubs', isChain: true }),
  hotels: facility({ url: 'kelvora-hotels', name: 'Kelvora Hotel Gyms', isChain: true }),
});

export type Facilities = ReturnType<typeof createFacilities>;
