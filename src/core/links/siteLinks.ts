import { runtimeConfig } from '@/core/runtimeConfig';

/** Added to an address, so that the phone does not open the page in this app again. */
export const STAY_IN_BROWSER = '#no_universal_links';

/** The product's web site, without a slash at its end. */
export const SITE_URL = runtimeConfig.siteUrl;
export const TERMS_URL = `${SITE_URL}/terms${STAY_IN_BROWSER}`;
export const PRIVACY_URL = `${SITE_URL}/privacy${STAY_IN_BROWSER}`;
export const FAQ_URL = `${SITE_URL}/docs/faq${STAY_IN_BROWSER}`;
/** The path of a documentation page is added to it. */
export const DOCS_URL = `${SITE_URL}/docs`;
export const PROCESSING_DOCS_URL = `${DOCS_URL}/faq/processing${STAY_IN_BROWSER}`;
export const CHANGELOG_URL = `${SITE_URL}/changelog`;
