// Every address outside the app. Whoever publishes the app edits this file; the build adds the hosts to
// the Content-Security-Policy. As it stands, the app contacts no other host.

/**
 * Where artwork is downloaded, such as `https://artwork.example.org`. Empty stands for the app's own
 * address, which serves `/downloads/` as the build makes it.
 *
 * A separate host serves the same files and lets the app's address read them (CORS). The international
 * one also reports the visitor's country at `/cdn-cgi/trace`, in a line such as `loc=JP`, and serves the
 * update manifest of the free build.
 */
export const downloadHosts = { china: '', international: '' };

/**
 * The legal web pages of each distribution channel. They are shown in a frame, so their host must allow
 * that. Where an address is empty, the app shows its own text.
 */
export const legalPages = {
  default: { privacy: '', terms: '' },
  myapp: { privacy: '', terms: '' },
};

/** The id that an update manifest must name. */
export const ANDROID_PACKAGE_NAME = 'app.vesklume';

/** Placeholders: set real addresses and the publisher's name before publishing. They also appear in the legal texts. */
export const supportEmails = {
  chinese: 'support-cn@vesklume.example',
  international: 'support@vesklume.example',
};
export const DEVELOPER_NAME = 'Vesklume';

/** The app's registration in China, and the site where anyone can look it up. The settings show it once it has a number. */
export const appFiling = { number: '', url: 'https://beian.miit.gov.cn/' };
