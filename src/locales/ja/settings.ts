/*
 * Japanese text for the settings screens, from display, reading and playback to email and Android
 * Auto. Many labels come with a description that explains the effect or its scope, for instance
 * that a choice applies to this device. Nested groups hold the choices themselves, such as themes
 * and font sizes, and the messages for a change that didn't go through.
 */
import type english from '../en/settings';
import type { Translation } from '../translation';

/**
 * Under appLanguages each language is named in its own script, so readers can find theirs whatever
 * language is active; system alone is translated. 'zh-Hans' and 'zh-Hant' need quotes for the
 * hyphen, and homePages shows the key Trending as ホーム. The androidAuto steps depend on their
 * order: step1 unlocks the developer settings that step2 opens, and step3 flips a switch there.
 * resetNote refers to that same switch, so 提供元不明のアプリ must be spelled alike in both.
 */
export default {
  title: '設定',
  description: 'アプリ、アカウント、連携の設定',
  general: '全般',
  generalDescription: '表示、閲覧、再生、ホーム',
  notifications: '通知',
  notificationsDescription: 'お知らせの受け取り方を選べます。',
  display: '表示',
  reading: '閲覧',
  playbackAndClips: '再生とクリップ',
  homeAndDiscovery: 'ホームとおすすめ',
  deviceOnly: 'このデバイスのみ',
  accountSettingsUnavailable:
    'アカウントの設定を読み込めなかったため、今は変更できません。接続を確認して、もう一度お試しください。',
  signInDescription: 'アカウントに保存される設定を変更するにはログインしてください。',
  theme: 'テーマ',
  appLanguage: 'アプリの言語',
  appLanguageDescription: 'このデバイスのメニュー、ボタン、メッセージの言語を選びます。',
  contentFontSize: '本文の文字サイズ',
  contentFontSizeDescription: 'エピソードの本文だけに反映されます。デバイスの文字サイズ設定も引き続き有効です。',
  contentFontPreview: 'お気に入りのポッドキャストを、見返し、つなげ、使える知識に。',
  classicEpisodeTabs: '従来のエピソードタブ',
  classicEpisodeTabsDescription:
    '要約、マインドマップ、文字起こし、クリップ、キーワード、ハイライト、ショーノートに分かれた従来のタブで表示します。',
  autoTranslation: '自動翻訳',
  translationDescription: 'エピソードに翻訳があれば、自動で表示します。',
  keepAwake: '画面をつけたままにする',
  keepAwakeDescription: '音声の再生中だけ有効です。',
  startPage: '起動時の画面',
  startPageDescription: 'Sonivexを開いて最初に表示される画面です。',
  customizeHome: 'ホームのセクションをカスタマイズ',
  contentLanguage: 'コンテンツの優先言語',
  languageDescription: '人気のコンテンツやおすすめで、この言語を優先して表示します。',
  emailSection: 'メール',
  emailNotification: 'メール通知',
  emailNotificationDescription: 'AI処理の完了と新しいエピソードをお知らせします。',
  saveFailed: {
    autoTranslation: '自動翻訳の設定を変更できませんでした。',
    contentLanguage: 'コンテンツの優先言語を変更できませんでした。',
    emailNotification: 'メール通知の設定を変更できませんでした。',
    homePage: '起動時の画面を変更できませんでした。',
    homeSections: 'ホームのセクションを変更できませんでした。',
    keepAwake: '再生の設定を変更できませんでした。',
    translationOnly: '翻訳の表示方法を変更できませんでした。',
  },
  themes: {
    system: 'システム',
    light: 'ライト',
    dark: 'ダーク',
  },
  fontSizes: {
    small: '小',
    medium: '中',
    large: '大',
    xlarge: '特大',
  },
  homePages: {
    Trending: 'ホーム',
    Library: 'ライブラリ',
  },
  androidAuto: {
    title: 'Android Auto',
    entryDescription: '車の画面にSonivexを表示します。',
    description:
      'このSonivexは、Google Playではなく{{host}}からインストールされています。Google Play以外から入れたアプリは、一度許可するとAndroid Autoに表示されます。',
    stepsTitle: '設定の手順',
    step1:
      'Android Autoの設定を開き、一番下までスクロールして「バージョン」を10回ほどタップします。確認が表示されたら、開発者向けの設定を許可します。',
    step2: '右上の⋮メニューをタップして「デベロッパー向け設定」を選びます。',
    step3: '「提供元不明のアプリ」をオンにします。',
    step4: 'スマートフォンを車に接続し直します。Android AutoのアプリにSonivexが表示されます。',
    open: 'Android Autoの設定を開く',
    openFailed:
      'Android Autoの設定を開けませんでした。スマートフォンの「設定」を開いて「Android Auto」を検索してください。',
    resetNote:
      'Android Autoのアップデートで、この設定がオフになることがあります。車にSonivexが表示されなくなったら、「提供元不明のアプリ」を一度オフにして、もう一度オンにしてください。',
  },
  appLanguages: {
    system: 'システムに合わせる',
    en: 'English',
    'zh-Hans': '简体中文',
    'zh-Hant': '繁體中文',
    ja: '日本語',
    ko: '한국어',
  },
} satisfies Translation<typeof english>;
