import { readdirSync, readFileSync } from 'node:fs';
import { setTimeout as sleep } from 'node:timers/promises';
import { median } from './figures.mjs';

/** A process can end at any moment, and its files go with it. */
function readProcessFile(id, name) {
  try {
    return readFileSync(`/proc/${id}/${name}`, 'utf8');
  } catch {
    return '';
  }
}

/** The private memory, in megabytes, of all processes that this one has started. Linux only. */
export function privateMemory() {
  const parents = readdirSync('/proc')
    .filter((name) => /^\d+$/.test(name))
    .map((name) => {
      const stat = readProcessFile(name, 'stat');
      return [Number(name), Number(stat.slice(stat.lastIndexOf(')') + 2).split(' ')[1])];
    });
  const family = [process.pid];
  for (const id of family) for (const [child, of] of parents) if (of === id) family.push(child);
  const memory = family
    .slice(1)
    .map((id) => /^Private_Dirty:\s+(\d+)/m.exec(readProcessFile(id, 'smaps_rollup'))?.[1] ?? 0)
    .reduce((sum, kilobytes) => sum + kilobytes / 1024, 0);
  if (memory === 0) throw new Error('The memory of the browser cannot be read.');
  return memory;
}

/** Returns the browser's private memory in megabytes, as the median over three seconds. */
export async function steadyMemory() {
  const sizes = [];
  for (let sample = 0; sample < 15; sample++) sizes.push(await sleep(200).then(privateMemory));
  return median(sizes);
}
