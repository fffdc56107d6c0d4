import { setTimeout as sleep } from 'node:timers/promises';

/**
 * The longest task of the page's main thread within the given time or work, in ms of its own processor time:
 * other programs on the machine don't count, the slowdown of the CPU does.
 */
export async function longestTask(session, during) {
  const events = [];
  const collect = ({ value }) => events.push(...value);
  session.on('Tracing.dataCollected', collect);
  await session.send('Tracing.start', {
    transferMode: 'ReportEvents',
    traceConfig: { includedCategories: ['toplevel', 'blink.user_timing'] },
  });
  // Tells this page's process from the others.
  const name = `bench ${Math.random()}`;
  const mark = `performance.mark(${JSON.stringify(name)})`;
  await session.send('Runtime.evaluate', { expression: mark });
  await (typeof during === 'number' ? sleep(during) : during());
  const complete = new Promise((resolve) => session.once('Tracing.tracingComplete', resolve));
  await session.send('Tracing.end');
  await complete;
  session.off('Tracing.dataCollected', collect);
  const main = events.find((event) => event.name === name);
  const tasks = events.filter(
    ({ name, pid, tid, ts }) =>
      name.endsWith('RunTask') && pid === main.pid && tid === main.tid && ts > main.ts,
  );
  return tasks.reduce((longest, { tdur = 0 }) => Math.max(longest, tdur), 0) / 1000;
}
