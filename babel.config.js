/** Jest runs CommonJS, where a file that is loaded on demand comes by `require`. */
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
  return { presets: ['babel-preset-expo'], env: { test: { plugins: [importByRequire] } } };
};
