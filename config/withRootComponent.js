const { withAppDelegate, withMainActivity } = require('expo/config-plugins');

/** The generated native projects show the root component of this name in place of "main". */
module.exports = (config, name) => {
  const rename = (pattern, replacement) => (mod) => {
    const { contents } = mod.modResults;
    if (!pattern.test(contents))
      throw new Error(`The native project no longer names its root component by ${pattern}.`);
    mod.modResults.contents = contents.replace(pattern, replacement);
    return mod;
  };
  const android = withMainActivity(config, rename(/(getMainComponentName\(\): String = )"main"/, `$1"${name}"`));
  return withAppDelegate(android, rename(/(withModuleName: )"main"/, `$1"${name}"`));
};
