import { setTimeout as sleep } from 'node:timers/promises';

/**
 * Returns the longest task of the page's main thread during a time or a function, in ms of processor time. That
 * leaves out other programs on the machine, and includes the simulated slowdown.
 */
export async function longestTask(session, during) {
  const events = [];
  const collect = ({ value }) => events.push(...value);
  session.on('Tracing.dataCollected', collect);
  await session.send('Tracing.start', {
    transferMode: 'ReportEvents',
    traceConfig: { includedCategories: ['toplevel', 'blink.user_timing'] },
  });
  // The mark identifies this page's process in the trace.
  const name = `bench ${Math.random()}`;
  const mark = `performance.mark(${JSON.stringify(name)})`;
  await session.send('Runtime.evaluate', { expression: mark });
  await (typeof during === 'number' ? sleep(during) : during());
  const complete = new Promise((resolve) => session.once('Tracing.tracingComplete', resolve));
  await session.send('Tracing.end');
  const { dataLossOccurred } = await complete;
  session.off('Tracing.dataCollected', collect);
  if (dataLossOccurred) throw new Error('The browser has lost a part of the trace.');
  const main = events.find((event) => event.name === name);
  const tasks = events.filter(
    ({ name, pid, tid, ts }) =>
      name.endsWith('RunTask') && pid === main.pid && tid === main.tid && ts > main.ts,
  );
  const longest = tasks.reduce((most, { tdur = 0 }) => Math.max(most, tdur), 0) / 1000;
  if (longest === 0) throw new Error('The trace holds no task of the page.');
  return longest;
}
