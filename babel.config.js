/** A file that is loaded on demand comes by `require`: it runs when it is asked for, and travels with who asks. */
const importByRequire = ({ template }) => ({
  visitor: {
    Import({ parentPath }) {
      const [file] = parentPath.node.arguments;
      parentPath.replaceWith(template.expression.ast`Promise.resolve().then(() => require(${file}))`);
    },
  },
});

module.exports = (api) => {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    // Jest runs CommonJS
    env: { test: { plugins: [importByRequire] } },
    // What two files of a browser's build share, Expo puts into one that loads before the sign-in form: screens in files
    // of their own would put nearly all of the app there.
    overrides: [
      { test: (file) => !!file?.endsWith('/src/navigation/screens.ts'), plugins: [importByRequire] },
    ],
  };
};
