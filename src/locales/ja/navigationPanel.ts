export default {
  iphone: 'iPhone',
  android: 'Android',
  googlePlay: 'Google Play',
  apk: 'APK',
};
