/**
 * Where artwork is downloaded, such as `https://artwork.example.org`. Empty stands for the app's own
 * address, which serves `/downloads/` as the build makes it.
 *
 * A host of its own serves the same files, lets the app's address read them (CORS), and the
 * international one tells the visitor's country at `/cdn-cgi/trace`, in a line such as `loc=JP`.
 */
export const downloadHosts = { china: '', international: '' };
