const { appendFileSync } = require('node:fs');
const { join } = require('node:path');
const { withDangerousMod } = require('expo/config-plugins');

/**
 * React Native's build script for iOS leaves the line numbers for debugging in the app, a sixth of its code, unless it is
 * told of a file for them. Android's does so by itself.
 */
module.exports = (config) =>
  withDangerousMod(config, [
    'ios',
    (mod) => {
      const settings = join(mod.modRequest.platformProjectRoot, '.xcode.env');
      const line = 'export SOURCEMAP_FILE="$TARGET_TEMP_DIR/main.jsbundle.map"\n';
      appendFileSync(settings, line);
      return mod;
    },
  ]);
