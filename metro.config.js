const { getDefaultConfig } = require('expo/metro-config');

// Expo's own `fetch` never ends where a phone loses the connection in the middle of an answer (expo/expo#50213).
process.env.EXPO_PUBLIC_USE_RN_FETCH = '1';

const config = getDefaultConfig(__dirname);
const { getTransformOptions } = config.transformer;

config.transformer.getTransformOptions = async (entryPoints, options, getDependencies) => {
  const { transform, ...others } = await getTransformOptions(entryPoints, options, getDependencies);
  // On a phone, a module runs when it is first used: the start waits for no screen that nobody has opened yet.
  return { ...others, transform: { ...transform, inlineRequires: options.platform !== 'web' } };
};

module.exports = config;
