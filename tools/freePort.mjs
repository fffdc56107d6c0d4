import { createServer } from 'node:net';

/**
 * Finds an unused port, so that tests never meet the app that the user runs, nor another test run.
 * @returns {Promise<number>}
 */
export const freePort = () =>
  new Promise((resolve) => {
    const server = createServer().listen(0, 'localhost', () => {
      const { port } = server.address();
      server.close(() => resolve(port));
    });
  });
