// Every control of the app in all its states, to look at and to try. `?theme=boy` shows the other
// theme.
import { type ReactNode, useState } from 'react';
import { createRoot } from 'react-dom/client';
import '../../src/ui/tokens.css';
import '../../src/ui/base.css';
import { Button } from '../../src/ui/controls/Button.tsx';
import { ActionCapsule, TextCapsule } from '../../src/ui/controls/Capsule.tsx';
import { Chip, ChipRow } from '../../src/ui/controls/Chip.tsx';
import { Header } from '../../src/ui/controls/Header.tsx';
import { IconButton } from '../../src/ui/controls/IconButton.tsx';
import { ListRow, SwitchRow } from '../../src/ui/controls/ListRow.tsx';
import { Page, PageScroll } from '../../src/ui/controls/Page.tsx';
import { Section } from '../../src/ui/controls/Section.tsx';
import { SelectionMark } from '../../src/ui/controls/SelectionMark.tsx';
import { Slider } from '../../src/ui/controls/Slider.tsx';
import { TextField } from '../../src/ui/controls/TextField.tsx';
import { Tool, ToolBar } from '../../src/ui/controls/ToolBar.tsx';
import * as camera from '../../src/ui/icons/cameraIcons.ts';
import * as editor from '../../src/ui/icons/editorIcons.ts';
import { Icon } from '../../src/ui/icons/Icon.tsx';
import * as common from '../../src/ui/icons/icons.ts';
import * as photoBook from '../../src/ui/icons/photoBookIcons.ts';
import * as workspace from '../../src/ui/icons/workspaceIcons.ts';
import { AdaptiveSurface } from '../../src/ui/layout/AdaptiveSurface.tsx';
import { Choices, Modals } from './choiceControls.tsx';
import css from './controls.module.css';

// Set before React renders, so the first render already has its theme. `get` gives null when the
// address has no `theme`, and only then does 'girl' step in. Nothing checks the value: whatever
// name the address gives goes into `data-theme` as it stands.
document.documentElement.dataset.theme =
  new URLSearchParams(location.search).get('theme') ?? 'girl';

/**
 * One flat table from five modules. On a shared export name the later spread wins, so an icon of
 * `camera` would replace one of `common` everywhere on this page, and the name would appear once
 * in the "Icons" group. That group hands each entry to `Icon`, so these modules may export nothing
 * but icons at run time.
 */
const icons = { ...common, ...workspace, ...editor, ...photoBook, ...camera };
/**
 * Gives the list rows a click handler while a click changes no state on this page.
 */
const nothing = () => {};

/**
 * A heading over its samples. It keeps no state, so whatever a sample needs to react must live in
 * `Controls` or in the sample itself.
 */
function Group({ name, children }: { name: string; children: ReactNode }) {
  return (
    <section className={css.group}>
      <h2>{name}</h2>
      {children}
    </section>
  );
}

/**
 * Most samples get fixed props, so that a state such as busy, disabled or selected stays in view
 * whatever is clicked; the selected "Style" tool, for example, never gives its mark to another.
 * Only the film chips, the two switches, the slider and the text field are wired to the state
 * below. `Choices` and `Modals` get nothing from here. A new control needs a `useState` here only
 * if trying it should change what it shows.
 */
function Controls() {
  // Holds the text of the chosen chip. The same text is the chip's React key, so the names in the
  // list must differ, and the first value must be one of them or no chip starts selected. As there
  // is a single value, choosing 'Vesk 35' also deselects 'All Films'.
  const [film, setFilm] = useState('All Films');
  // One flag drives both switches, the second one inverted, so one is on while the other is off.
  // It starts with Show Date on and Show Mascot off; turning Show Mascot on calls
  // `setDate(!true)`, which turns Show Date off in the same render.
  const [date, setDate] = useState(true);
  // The slider gets the number and its text from this one value, so the two can't drift apart: 62
  // is passed as `value` and as the text "62 %".
  const [grain, setGrain] = useState(62);
  // The text field shows what is stored here, and its change handler is the setter itself. The
  // "Icons" group has a `name` of its own in its callback, which hides this one there and holds
  // the export name of an icon.
  const [name, setName] = useState('Vesklume');
  return (
    <Page>
      <Header
        main
        title="Gallery"
        detail="Originals · 12 photos"
        start={<IconButton icon={icons.cameraIcon} label="Camera" />}
        end={<TextCapsule>Select</TextCapsule>}
      />
      <PageScroll>
        <div className={css.groups}>
          <Group name="Icon button">
            <div className={css.row}>
              <IconButton size="bar" icon={icons.shareIcon} label="Share" />
              <IconButton size="bar" icon={icons.shareIcon} label="On" selected />
              <IconButton size="bar" icon={icons.shareIcon} label="Disabled" disabled />
              <IconButton size="bar" icon={icons.shareIcon} label="Busy" busy />
              <IconButton icon={icons.closeIcon} label="Close" tone="close" />
            </div>
          </Group>
          <Group name="Button">
            <div className={css.row}>
              <Button>Share Now</Button>
              <Button busy>Share Now</Button>
              <Button disabled>Share</Button>
            </div>
          </Group>
          <Group name="Capsule and quiet button">
            <div className={css.row}>
              <TextCapsule>Select</TextCapsule>
              <TextCapsule selected>Done</TextCapsule>
              <Button quiet icon={icons.plusIcon}>
                Import
              </Button>
            </div>
          </Group>
          <Group name="Dock">
            <div className={css.row}>
              <IconButton size="bar" icon={icons.shareIcon} label="Share" />
              <ActionCapsule label="Photo">
                <IconButton size="bar" icon={icons.editIcon} label="Edit" />
                <IconButton size="bar" icon={icons.downloadIcon} label="Download" />
                <IconButton size="bar" icon={icons.printerIcon} label="Print" />
              </ActionCapsule>
              <IconButton size="bar" icon={icons.trashIcon} label="Delete" tone="danger" />
            </div>
          </Group>
          <Group name="Chips">
            <ChipRow label="Film">
              {['All Films', 'Vesk 35', 'Blue Hour', 'Milk Glass', 'Coral Chrome'].map((item) => (
                <Chip key={item} selected={item === film} onClick={() => setFilm(item)}>
                  {item}
                </Chip>
              ))}
            </ChipRow>
          </Group>
          <Group name="Tools with a name">
            <ToolBar label="Style">
              <Tool icon={icons.gearIcon}>Theme</Tool>
              <Tool icon={icons.editIcon} selected>
                Style
              </Tool>
              <Tool icon={icons.printerIcon}>Ratio</Tool>
              <Tool icon={icons.cameraIcon} disabled>
                Sticker
              </Tool>
            </ToolBar>
          </Group>
          <Section eyebrow="Watermark" title="Branding" detail="Rows, switches and a busy row">
            <SwitchRow
              title="Show Date"
              detail="Display branding on photos"
              checked={date}
              onChange={setDate}
            />
            <SwitchRow title="Show Mascot" checked={!date} onChange={(on) => setDate(!on)} />
            <ListRow title="Language" value="Follow System (English)" onClick={nothing} />
            <ListRow title="Licenses" mark={icons.nextIcon} onClick={nothing} />
            <ListRow title="Export Backup" detail="Save photos and drafts" busy onClick={nothing} />
          </Section>
          <Group name="Slider, text field, error">
            <div className={css.rows}>
              <Slider label="Grain" value={grain} valueText={`${grain} %`} onChange={setGrain} />
              <TextField label="Name" value={name} onChange={setName} />
            </div>
          </Group>
          <Group name="Selection mark">
            <div className={css.row}>
              <div className={css.tile}>
                <SelectionMark selected />
              </div>
              <div className={css.tile}>
                <SelectionMark selected={false} />
              </div>
            </div>
          </Group>
          <Group name="Choices">
            <Choices />
          </Group>
          <Group name="Tool rail, modals, and a card that stays clear of them">
            <Modals />
          </Group>
          <Group name="Icons">
            <div className={css.row}>
              {Object.entries(icons).map(([name, icon]) => (
                <span key={name} title={name}>
                  <Icon icon={icon} />
                </span>
              ))}
            </div>
          </Group>
        </div>
      </PageScroll>
    </Page>
  );
}

// The cast only quiets the type checker: the page must have an element with the id `root`, or
// `createRoot` throws and nothing is shown.
createRoot(document.getElementById('root') as HTMLElement).render(
  <AdaptiveSurface>
    <Controls />
  </AdaptiveSurface>,
);
