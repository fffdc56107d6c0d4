import { beforeEach, expect, test, vi } from 'vitest';
import { createDelivery } from './createDelivery.ts';
import type { DeliveryOptions, OutgoingFile, Purpose } from './delivery.ts';
import type { OutputDevice } from './outputDevice.ts';
import { domError, testOutputDevice } from './testing.ts';

/**
 * The content defaults to the name, so a test can tell which file ended up under a changed name.
 */
const file = (name: string, make: OutgoingFile['make'] = async () => new Blob([name])) => ({
  name,
  type: 'image/jpeg',
  make,
});
const broken = (name: string, message = 'unreadable') =>
  file(name, () => Promise.reject(new Error(message)));
/**
 * Repeats one blob of 1 MiB as the parts, so only that buffer is filled here, whatever the count.
 */
const megabytes = (name: string, count: number) => {
  const one = new Blob([new Uint8Array(2 ** 20)]);
  return file(name, async () => new Blob(Array(count).fill(one)));
};
/**
 * The slash in the title shows that `fileStem` is applied: the PDF must be called "a-b.pdf". The
 * two pages are what "dialog 2" counts.
 */
const JOB = {
  title: 'a/b',
  size: { width: 1, height: 1 },
  pages: async () => [new Blob(), new Blob()],
};

/**
 * `answers` holds the replies to successive tap prompts. Once it is empty, every further prompt is
 * accepted.
 */
function setUp(changes: Partial<OutputDevice> = {}, answers: boolean[] = []) {
  const { device, ...seen } = testOutputDevice(changes);
  const delivery = createDelivery(device, async () => new Blob(['pdf']));
  const stop = new AbortController();
  const options: DeliveryOptions = {
    signal: stop.signal,
    async askForTap(round, rounds) {
      seen.log.push(`tap ${round}/${rounds}`);
      return answers.shift() ?? true;
    },
  };
  const send = (purpose: Purpose, files: OutgoingFile[], more?: Partial<DeliveryOptions>) =>
    delivery.send(purpose, files, { ...options, ...more });
  return { ...seen, stop, send, print: (job = JOB) => delivery.print(job, options) };
}

/**
 * Accepts every file, so that a failure comes from opening the sheet and not from the choice of
 * method.
 */
const failingSheet = (error: Error) => ({ accepts: () => true, open: () => Promise.reject(error) });

beforeEach(() => {
  for (const method of ['warn', 'debug'] as const) vi.spyOn(console, method).mockReturnValue();
});

/**
 * An explicit `undefined` takes a feature away from the device. What is not listed keeps the
 * default of `testOutputDevice`.
 */
const DEVICES = {
  iPhone: { system: 'ios', pickFile: undefined, pickFolder: undefined },
  Android: { system: 'android' },
  Chrome: {},
  Firefox: { sheet: undefined, pickFile: undefined, pickFolder: undefined },
} satisfies Record<string, Partial<OutputDevice>>;

// The order of the checks in `route` decides these rows. Two equal names in a zip would collide,
// so the second becomes "a (2).jpg". A backup of two files skips the zip and is downloaded one by
// one.
test.each<[keyof typeof DEVICES, Purpose, string, string]>([
  ['iPhone', 'share', 'a', 'sheet a'],
  ['iPhone', 'photos', 'a b', 'sheet a b'],
  ['iPhone', 'files', 'a', 'sheet a'],
  ['iPhone', 'backup', 'a', 'sheet a'],
  ['Android', 'share', 'a', 'sheet a "Title"'],
  ['Android', 'photos', 'a b', 'download a, download b'],
  ['Android', 'files', 'a', 'picker a'],
  ['Chrome', 'photos', 'a', 'picker a'],
  ['Chrome', 'photos', 'a b', 'folder'],
  ['Chrome', 'backup', 'a', 'picker a'],
  ['Firefox', 'share', 'a', 'download a'],
  ['Firefox', 'files', 'a', 'download a'],
  ['Firefox', 'files', 'a.jpg a.jpg', 'zip a.jpg a (2).jpg, download vesklume.zip'],
  ['Firefox', 'backup', 'a b', 'download a, download b'],
])('%s: %s of %s goes by "%s"', async (name, purpose, names, method) => {
  const { send, log } = setUp(DEVICES[name]);
  const files = names.split(' ').map((one) => file(one));
  const result = await send(purpose, files, { title: 'Title' });
  expect(log.join(', ')).toBe(method);
  expect(result).toMatchObject({ done: files.length, failed: 0, cancelled: false });
});

test.each([
  ['iPhone', 'sheet a-b.pdf', 'sheet'],
  ['Android', 'dialog 2', 'print-dialog'],
] as const)('%s prints by "%s"', async (name, step, method) => {
  const { print, log } = setUp(DEVICES[name]);
  expect(await print()).toMatchObject({ method, done: 1 });
  expect(log).toEqual([step]);
});

// Both devices have `apps`, so only the system makes the difference. The Android log stays empty
// because the sheet is bypassed.
test('a share goes straight into an app on Android only', async () => {
  const share = vi.fn(async () => {});
  const apps = { isInstalled: async () => true, share };
  const iPhone = setUp({ system: 'ios', apps });
  await iPhone.send('share', [file('a')], { app: 'com.whatsapp' });
  const android = setUp({ system: 'android', apps });
  await android.send('share', [file('a')], { app: 'com.whatsapp' });
  expect([iPhone.log, android.log]).toEqual([['sheet a'], []]);
  expect(share).toHaveBeenCalledExactlyOnceWith('com.whatsapp', expect.anything());
});

// 21 files make rounds of 10, 10 and 1. The first uses the tap that began the share; the second
// prompt is accepted and the third refused, which leaves 20 done.
test('a share is split by count and by size, and each later round needs a tap', async () => {
  const many = setUp({}, [true, false]);
  const files = [...'abcdefghijklmnopqrstu'].map((name) => file(name));
  expect(await many.send('share', files)).toMatchObject({ done: 20, cancelled: true });
  expect(many.log).toEqual([
    'sheet a b c d e f g h i j',
    'tap 2/3',
    'sheet k l m n o p q r s t',
    'tap 3/3',
  ]);

  // Two files of 30 MiB do not share a round, and one of 51 MiB is downloaded instead. It still
  // counts as a round in "2/3", but needs no tap.
  const large = setUp();
  await large.send('share', [megabytes('a', 30), megabytes('b', 30), megabytes('c', 51)]);
  expect(large.log).toEqual(['sheet a', 'tap 2/3', 'sheet b', 'download c']);
});

test('an expired tap is asked for again, before a sheet and after a late picker', async () => {
  const sheet = setUp({ hasTap: () => false });
  await sheet.send('share', [file('a')]);
  expect(sheet.log).toEqual(['tap 1/1', 'sheet a']);

  // The retry reaches the picker of this first device, so the file lands on its disk, while the
  // tap is logged by the second one.
  const { device, disk } = testOutputDevice();
  const pickFile = vi.fn(device.pickFile).mockRejectedValueOnce(domError('SecurityError'));
  const picker = setUp({ pickFile });
  await picker.send('files', [file('a')]);
  expect([picker.log, disk.get('a')]).toEqual([['tap 1/1'], 'a']);
});

test('files that the sheet refuses are downloaded, except in an installed iOS app', async () => {
  const sheet = failingSheet(domError('NotAllowedError'));
  const tab = setUp({ sheet });
  expect(await tab.send('share', [file('a')])).toMatchObject({ method: 'download', done: 1 });

  const installed = setUp({ sheet, system: 'ios', isInstalled: true });
  await expect(installed.send('files', [file('a')])).rejects.toThrow('refused');
  expect(installed.log).toEqual(['tap 1/1']);
});

// The three cases cover the sheet, the picker for one file and the folder picker.
test('a cancel is known by its name, never by its message', async () => {
  const closed = domError('AbortError');
  const pick = () => Promise.reject(closed);
  const { send } = setUp({ sheet: failingSheet(closed), pickFile: pick, pickFolder: pick });
  for (const [purpose, files] of [
    ['share', 'a'],
    ['files', 'a'],
    ['files', 'ab'],
  ] as const)
    expect(
      await send(
        purpose,
        [...files].map((name) => file(name)),
      ),
    ).toMatchObject({ done: 0, cancelled: true });

  await expect(setUp().send('share', [broken('a', 'cancelled decode')])).rejects.toThrow(
    'cancelled',
  );
  // An "AbortError" from making the file is no cancel either, since the signal was not aborted.
  // The same error must come out.
  const aborted = file('a', () => Promise.reject(closed));
  await expect(setUp().send('files', [aborted])).rejects.toBe(closed);
});

test('a picker opens before the file is made, and no empty file stays behind', async () => {
  const { send, disk, state, stop, log } = setUp();
  await expect(send('files', [broken('a')])).rejects.toThrow('unreadable');
  expect(log).toEqual(['picker a']);

  // Here the file is made, but writing it fails. With two files in a folder, the send rejects only
  // because both fail.
  state.isDiskFull = true;
  await expect(send('files', [file('b')])).rejects.toThrow();
  await expect(send('files', [file('c'), file('d')])).rejects.toThrow();

  state.isDiskFull = false;
  // Aborts after the picker has created its file but before anything is written. This must come
  // last, as every `send` of this `setUp` shares the signal.
  const stopping = file('e', async () => {
    stop.abort();
    return new Blob(['e']);
  });
  expect(await send('files', [stopping])).toMatchObject({ done: 0, cancelled: true });
  expect(disk.size).toBe(0);
});

test('a folder gets every file that can be made, and keeps the files it had', async () => {
  const { send, disk } = setUp();
  disk.set('a.jpg', 'mine');
  const onProgress = vi.fn();
  const result = await send('files', [file('a.jpg'), broken('b.jpg'), file('c.jpg')], {
    onProgress,
  });
  expect(result).toEqual({ method: 'picker', done: 2, failed: 1, cancelled: false });
  expect(Object.fromEntries(disk)).toEqual({
    'a.jpg': 'mine',
    'a (2).jpg': 'a.jpg',
    'c.jpg': 'c.jpg',
  });
  // A failed file also moves the progress on, so the count reaches 3 although only 2 were saved.
  expect(onProgress.mock.calls.join(' ')).toBe('0,3 1,3 2,3 3,3');
});

test('a print that is stopped while its pages are made opens no dialog', async () => {
  const { print, stop, log } = setUp();
  const pages = async () => {
    stop.abort();
    return [new Blob()];
  };
  expect(await print({ ...JOB, pages })).toMatchObject({ cancelled: true });
  expect(log).toEqual([]);
});

// With one file, the open sheet is the last, so its file counts as done and nothing is cancelled.
// Two files of 150 MiB need two rounds, and the abort cancels the second.
test('an abort ends the wait for a sheet that never answers, and opens no other', async () => {
  const open = vi.fn(() => new Promise<void>(() => {}));
  for (const [files, cancelled] of [
    [[file('a')], false],
    [[megabytes('a', 150), megabytes('b', 150)], true],
  ] as const) {
    const { send, stop, log } = setUp({ ...DEVICES.iPhone, sheet: { accepts: () => true, open } });
    const onSheetOpen = vi.fn();
    const sending = send('backup', [...files], { onSheetOpen });
    // The abort must wait until the sheet is open; any earlier, it would stop the making of the
    // files instead.
    await vi.waitFor(() => expect(onSheetOpen).toHaveBeenCalledWith(!cancelled));
    stop.abort();
    expect(await sending).toMatchObject({ done: 1, cancelled, isUnanswered: true });
    expect(log).toEqual([]);
  }
});
