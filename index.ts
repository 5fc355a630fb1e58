// A module runs when it is first used (see metro.config.js). These modules must run at the start.
import './src/platform/host';
import './src/platform/pluralRules';
import './src/platform/crypto';
import './src/platform/fetch';
import './src/ui/fonts';
import './src/core/language/languagePreference';
import './src/core/content/contentCache';
import './src/core/session/webAuthSession';
import './src/runtime/registerRoots';
import 'expo-router/entry';
