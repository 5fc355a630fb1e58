import { choicePage, type Page, type Pages } from '../http/pages';

const show: Page = ({ url }) => {
  const path = url.pathname.replace(/^\/local\/site/, '') || '/';
  return choicePage('Sonivex on the web', `Here the web site shows ${path}.`, [
    { label: 'Close', href: 'javascript:window.close()' },
  ]);
};

/** Replaces the product's web site, and the pages that only the web app has. */
export const sitePages: Pages = {
  'get /changelog': show,
  'get /docs': show,
  'get /docs/': show,
  'get /local/site/': show,
  'get /privacy': show,
  'get /terms': show,
};
