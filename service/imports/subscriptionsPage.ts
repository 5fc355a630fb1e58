/*
 * Offers a fixed OPML document as a download. Its entries cover cases that an import must handle:
 * nested groups, a title in Japanese, a feed for members, a repeated feed and addresses that lead
 * to errors.
 */
import type { Pages } from '../http/pages';

/**
 * The XML declaration must be the very first text, so nothing may stand between it and the
 * backtick. "#copy" makes the address differ while its path, and so the title read from it, stays
 * the same. Of the error addresses, "import-failed" passes the check and fails later.
 */
const subscriptions = `<?xml version="1.0" encoding="UTF-8"?>
<opml version="2.0">
  <head><title>My podcasts</title></head>
  <body>
    <outline text="Outdoors">
      <outline type="rss" text="The Long Walk" xmlUrl="https://import.example.com/show/the-long-walk.xml"/>
      <outline type="rss" text="Harbour Notes" xmlUrl="https://import.example.com/show/harbour-notes.xml"/>
      <outline text="Night">
        <outline type="rss" text="Stars Without a Telescope" xmlUrl="https://import.example.com/show/stars.xml"/>
      </outline>
    </outline>
    <outline type="rss" text="朝のコーヒーと静かな読書" xmlUrl="https://import.example.com/show/morning-coffee.xml"/>
    <outline type="rss" text="The Workshop, for members" xmlUrl="https://import.example.com/members/workshop.xml"/>
    <outline type="rss" text="The Long Walk (copy)" xmlUrl="https://import.example.com/show/the-long-walk.xml#copy"/>
    <outline type="rss" text="Gone Quiet" xmlUrl="https://import.example.com/error/feed-unavailable.xml"/>
    <outline type="rss" text="Round and Round" xmlUrl="https://import.example.com/error/too-many-redirects.xml"/>
    <outline type="rss" text="Second Time Lucky" xmlUrl="https://import.example.com/error/import-failed.xml"/>
  </body>
</opml>
`;

/** A file as other apps write it, to try the import with. */
export const subscriptionsPage: Pages = {
  'get /local/subscriptions.opml': () => ({
    headers: { 'Content-Disposition': 'attachment' },
    text: subscriptions,
    type: 'text/x-opml; charset=utf-8',
  }),
};
