/** Records never change in place, so the text of an unchanged one can be kept. */
const texts = new WeakMap<object, string>();

/** Longest time, in ms, for which the list is worked on without letting the page breathe. */
const SLICE = 8;

function textOf(record: object) {
  const known = texts.get(record);
  if (known !== undefined) return known;
  const text = JSON.stringify(record);
  texts.set(record, text);
  return text;
}

/** Timers would do as well, but a page in the background gets them once a second. */
const nextTask = () =>
  new Promise<void>((resolve) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => {
      port1.close();
      resolve();
    };
    port2.postMessage(null);
  });

/** The list as JSON, made in slices so short that the page stays smooth with thousands of records. */
export async function listAsJson(records: readonly object[]): Promise<Blob> {
  const parts: Blob[] = [];
  let part = '[';
  let sliceEnd = performance.now() + SLICE;
  for (const [index, record] of records.entries()) {
    part += (index ? ',' : '') + textOf(record);
    if (index % 50 < 49) continue;
    // Turning text into bytes is half of the work, so it is done piece by piece too.
    parts.push(new Blob([part]));
    part = '';
    if (performance.now() < sliceEnd) continue;
    await nextTask();
    sliceEnd = performance.now() + SLICE;
  }
  return new Blob([...parts, part, ']']);
}
