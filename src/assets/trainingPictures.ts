import type { ImageRequireSource } from 'react-native';

/** How hard an exercise was: from calm waves to steep ones. */
export const RPEtextureBored: ImageRequireSource = require('./img/rpe_texture_bored.jpg');
export const RPEtextureLight: ImageRequireSource = require('./img/rpe_texture_light.jpg');
export const RPEtextureModerate: ImageRequireSource = require('./img/rpe_texture_moderate.jpg');
export const RPEtextureChallenged: ImageRequireSource = require('./img/rpe_texture_challenged.jpg');
export const RPEtextureShaky: ImageRequireSource = require('./img/rpe_texture_shaky.jpg');
export const RPEtextureKO: ImageRequireSource = require('./img/rpe_texture_ko.jpg');

/** How the effort of a cardio exercise rises and falls, by the value of its profile; a treadmill has its own. */
export const ProfileImages: Partial<Record<string, ImageRequireSource>> = {
  Profile1: require('./profiles/profile-1.png'),
  Profile2: require('./profiles/profile-2.png'),
  Profile3: require('./profiles/profile-3.png'),
  Profile4: require('./profiles/profile-4.png'),
  Profile5: require('./profiles/profile-5.png'),
  Profile6: require('./profiles/profile-6.png'),
  ProfileTreadmill1: require('./profiles/profile-treadmill-1.png'),
  ProfileTreadmill2: require('./profiles/profile-treadmill-2.png'),
  ProfileTreadmill3: require('./profiles/profile-treadmill-3.png'),
  ProfileTreadmill4: require('./profiles/profile-treadmill-4.png'),
  ProfileTreadmill5: require('./profiles/profile-treadmill-5.png'),
  ProfileTreadmill6: require('./profiles/profile-treadmill-6.png'),
};
