const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
const { getTransformOptions } = config.transformer;

config.transformer.getTransformOptions = async (entryPoints, options, getDependencies) => {
  const { transform, ...others } = await getTransformOptions(entryPoints, options, getDependencies);
  // On a phone, a module runs when it is first used: the start waits for no screen that nobody has opened yet.
  return { ...others, transform: { ...transform, inlineRequires: options.platform !== 'web' } };
};

module.exports = config;
