// Only the operator's other apps use this library, so don't link it into the host.
module.exports = { dependencies: { '@react-native-picker/picker': { platforms: { android: null, ios: null } } } };
