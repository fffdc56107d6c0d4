// A small app for the tests of moving between screens, and of what lies above them.
import { useEffect, useState } from 'react';
import { createRoot } from 'react-dom/client';
import '../../src/ui/tokens.css';
import '../../src/ui/base.css';
import { Button } from '../../src/ui/controls/Button.tsx';
import { Header } from '../../src/ui/controls/Header.tsx';
import { IconButton } from '../../src/ui/controls/IconButton.tsx';
import { Page, PageScroll } from '../../src/ui/controls/Page.tsx';
import { TextField } from '../../src/ui/controls/TextField.tsx';
import { backIcon } from '../../src/ui/icons/icons.ts';
import { AdaptiveSurface } from '../../src/ui/layout/AdaptiveSurface.tsx';
import { AnimatedBottomSheetModal } from '../../src/ui/modals/AnimatedBottomSheetModal.tsx';
import { DialogProvider, useDialog } from '../../src/ui/modals/DialogProvider.tsx';
import { SheetContent, SheetHeader } from '../../src/ui/modals/SheetHeader.tsx';
import { Toast } from '../../src/ui/modals/Toast.tsx';
import { createNavigator } from '../../src/ui/navigation/navigator.ts';
import { Screens, useScreen } from '../../src/ui/navigation/Screens.tsx';

// The parameter goes into the attribute unchecked. `girl` stands in only when it is absent; an
// empty `?theme=` stays empty, because `??` replaces null alone.
document.documentElement.dataset.theme =
  new URLSearchParams(location.search).get('theme') ?? 'girl';

/**
 * The type argument fixes what each screen takes: `note` is optional, so List can be pushed with
 * no parameters, while Card needs the id that fills `:id` in its path. `below` links the routes
 * into a chain, Card above List above Home.
 */
export const pages = createNavigator<{
  Home: Record<never, never>;
  List: { note?: string };
  Card: { id: string };
}>({
  Home: { path: '/' },
  List: { path: '/list', below: 'Home' },
  Card: { path: '/card/:id', below: 'List' },
});
// An export cannot be reached from a script that is evaluated in the page, so the navigator is
// made a global as well.
Object.assign(globalThis, { pages });

/** What happened, in order. */
function log(text: string) {
  // The entries go straight into the DOM. Home renders the list without children, so React has
  // nothing of its own to update there and leaves them alone. While no `#log` is in the document,
  // an entry is dropped silently.
  const line = document.createElement('li');
  line.textContent = text;
  document.getElementById('log')?.append(line);
}

function Home() {
  // One number stands for both sheets: above 0 the first is visible, above 1 the second too.
  // Closing the second sets 1 and uncovers the first; setting 0 would close both together.
  const [sheet, setSheet] = useState(0);
  const [toast, setToast] = useState('');
  const { showDialog } = useDialog();
  // Shared by the Ask button, by an action of the Choose dialog and by the second sheet, so the
  // same question is opened from the page, from another dialog and above two sheets. Its three
  // callbacks write to the log, which shows which of them ran and in what order.
  const question = () =>
    showDialog(
      'Delete Photo',
      'Are you sure you want to delete this photo? This action cannot be undone.',
      [
        { text: 'Cancel', style: 'cancel', onPress: () => log('cancelled') },
        { text: 'Delete', style: 'destructive', onPress: () => log('deleted') },
      ],
      { onDismiss: () => log('dismissed') },
    );
  return (
    <Page>
      <Header main title="Home" />
      <PageScroll>
        <Button onClick={() => pages.push('List')}>Open list</Button>
        <Button quiet onClick={() => setSheet(1)}>
          Open sheet
        </Button>
        <Button quiet onClick={question}>
          Ask
        </Button>
        <Button
          quiet
          onClick={() =>
            showDialog('Choose', undefined, [
              { text: 'Later', style: 'cancel' },
              { text: 'Next question', onPress: question },
              { text: 'Share' },
            ])
          }
        >
          Choose
        </Button>
        <Button quiet onClick={() => showDialog('Stay', '', undefined, { cancelable: false })}>
          Insist
        </Button>
        <Button quiet onClick={() => setToast('Saved')}>
          Toast
        </Button>
        <ol id="log" />
      </PageScroll>
      <AnimatedBottomSheetModal visible={sheet > 0} onClose={() => setSheet(0)}>
        <SheetHeader title="First sheet" detail="Drag me down" onDone={() => setSheet(0)} />
        <SheetContent>
          <Button onClick={() => setSheet(2)}>Open second</Button>
          <TextField label="Name" value="Ann" onChange={() => {}} />
          <div style={{ height: 240 }} />
        </SheetContent>
      </AnimatedBottomSheetModal>
      <AnimatedBottomSheetModal visible={sheet > 1} onClose={() => setSheet(1)} placement="bottom">
        <SheetHeader title="Second sheet" onDone={() => setSheet(1)} />
        <SheetContent>
          <Button
            onClick={() => {
              // Toast and question are raised in the same click while both sheets are open, so all
              // four layers exist at once.
              setToast('Imported 3 photos');
              question();
            }}
          >
            Ask on top
          </Button>
        </SheetContent>
      </AnimatedBottomSheetModal>
      <Toast message={toast} visible={toast !== ''} />
    </Page>
  );
}

/**
 * The ids run from '0' to '59', as text because the route parameter is text.
 */
const ids = Array.from({ length: 60 }, (_, id) => String(id));
const back = <IconButton icon={backIcon} label="Back" onClick={() => pages.pop()} />;

function List() {
  const { params } = useScreen<{ note?: string }>();
  return (
    <Page>
      <Header title="List" detail={params.note} start={back} />
      <PageScroll>
        {ids.map((id) => (
          <p key={id}>
            <button type="button" onClick={() => pages.push('Card', { id })}>
              Card {id}
            </button>
          </p>
        ))}
      </PageScroll>
    </Page>
  );
}

function Card() {
  // The key addresses this entry in the navigator, both for the leave guard and for `setParams`.
  const { key, params } = useScreen<{ id: string }>();
  const [text, setText] = useState('');
  const { showDialog } = useDialog();
  // The function that `beforeLeave` returns is the effect's cleanup, so the old guard goes before
  // a new one is set, and also when the card unmounts.
  useEffect(() => {
    // An empty caption has nothing to lose. When text is cleared again, the cleanup has already
    // removed the guard.
    if (text === '') return;
    return pages.beforeLeave(
      key,
      () =>
        new Promise((resolve) => {
          // Cancel has no handler of its own, so a refusal comes only through `onDismiss`. Its
          // answer waits for a timer: a promise keeps its first result, and Discard's `true` must
          // win even if the dialog reports the dismissal first.
          showDialog(
            'Save changes?',
            undefined,
            [
              { text: 'Cancel', style: 'cancel' },
              { text: 'Discard', style: 'destructive', onPress: () => resolve(true) },
            ],
            { onDismiss: () => setTimeout(() => resolve(false)) },
          );
        }),
    );
  }, [text, key, showDialog]);
  // Next card changes the id of this same entry instead of pushing another: '7' is read as 7 and
  // stored as '8'.
  return (
    <Page background="paper">
      <Header title={`Card ${params.id}`} start={back} />
      <PageScroll>
        <TextField label="Caption" value={text} onChange={setText} />
        <Button quiet onClick={() => pages.setParams(key, { id: `${Number(params.id) + 1}` })}>
          Next card
        </Button>
      </PageScroll>
    </Page>
  );
}

// The dialog provider must enclose the screens, since Home and Card both call `useDialog`. The
// component names match the route names.
createRoot(document.getElementById('root') as HTMLElement).render(
  <AdaptiveSurface>
    <DialogProvider>
      <Screens navigator={pages} components={{ Home, List, Card }} />
    </DialogProvider>
  </AdaptiveSurface>,
);
