const { readFileSync, writeFileSync } = require('node:fs');
const { withDangerousMod } = require('expo/config-plugins');

const CAN_LOAD = 'itemProvider.canLoadObject(ofClass: PHLivePhoto.self)';
const IS_WANTED = 'options.mediaTypes.contains(.livePhotos)';
const FIXED = `${IS_WANTED} && ${CAN_LOAD}`;

/**
 * Lets expo-image-picker check for a live photo only if the app wants one, because this check crashes on iOS 27.1.
 * Delete this plugin when you upgrade to Expo SDK 58, which fixes the crash.
 */
module.exports = (config) =>
  withDangerousMod(config, [
    'ios',
    (modConfig) => {
      const file = require.resolve('expo-image-picker/ios/MediaHandler.swift');
      const source = readFileSync(file, 'utf8').replace(`${CAN_LOAD} && ${IS_WANTED}`, FIXED);
      if (!source.includes(FIXED)) throw new Error(`Can't fix ${file}. See ${__filename}`);
      writeFileSync(file, source);
      return modConfig;
    },
  ]);
