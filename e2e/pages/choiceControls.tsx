// The part of the controls page that shows choices and the things that open above a screen.
import { useRef, useState } from 'react';
import { Button } from '../../src/ui/controls/Button.tsx';
import { GroupLabel, OptionGroup, OptionTile } from '../../src/ui/controls/OptionTile.tsx';
import { PictureTile, PictureTileGrid } from '../../src/ui/controls/PictureTile.tsx';
import { Swatch, SwatchRow } from '../../src/ui/controls/SwatchRow.tsx';
import { Tool, ToolRail } from '../../src/ui/controls/ToolBar.tsx';
import { layersIcon, stickerIcon } from '../../src/ui/icons/editorIcons.ts';
import { useClearOfSheets } from '../../src/ui/layout/useClearOfSheets.ts';
import { ChoiceSheet } from '../../src/ui/modals/ChoiceSheet.tsx';
import { Menu, MenuItem } from '../../src/ui/modals/Menu.tsx';
import { Popover } from '../../src/ui/modals/Popover.tsx';
import { ProgressModal } from '../../src/ui/modals/ProgressModal.tsx';
import css from './controls.module.css';

/**
 * The keys serve as labels and as the values kept in state; `import.meta.url` makes the addresses
 * relative to this module and not to the page.
 */
const photos = {
  Cat: new URL('./cat.jpg', import.meta.url).href,
  Coffee: new URL('./coffee.jpg', import.meta.url).href,
};
/**
 * Each name is also a CSS colour and goes straight into `background`, so a new entry must be one
 * too, or its swatch stays without colour.
 */
const papers = ['Ivory', 'Linen', 'Lavender', 'Honeydew', 'Pink', 'Wheat'];

/**
 * The option tiles and the picture tiles share the state `photo`, so choosing in one group moves
 * the selection in the other as well. The disabled tile has no handler and is never selected.
 */
export function Choices() {
  const [photo, setPhoto] = useState('Cat');
  const [paper, setPaper] = useState('Ivory');
  return (
    <div>
      <GroupLabel>Option tiles</GroupLabel>
      <OptionGroup label="Photo">
        {Object.entries(photos).map(([name, url]) => (
          <OptionTile
            key={name}
            selected={name === photo}
            picture={<img className={css.sample} src={url} alt="" />}
            onClick={() => setPhoto(name)}
          >
            {name}
          </OptionTile>
        ))}
        <OptionTile selected={false} disabled>
          Disabled
        </OptionTile>
      </OptionGroup>
      <GroupLabel>Swatch row</GroupLabel>
      <SwatchRow label="Paper" bleed>
        {papers.map((name) => (
          <Swatch key={name} name={name} selected={name === paper} onClick={() => setPaper(name)}>
            <span style={{ background: name }} />
          </Swatch>
        ))}
      </SwatchRow>
      <GroupLabel>Picture tiles</GroupLabel>
      <PictureTileGrid>
        {Object.entries(photos).map(([name, url]) => (
          <PictureTile
            key={name}
            name={name}
            picture={<img className={css.picture} src={url} alt="" />}
            selected={name === photo}
            chooseLabel="Choose"
            previewLabel="Preview"
            onChoose={() => setPhoto(name)}
            onPreview={() => window.open(url)}
          />
        ))}
      </PictureTileGrid>
    </div>
  );
}

/**
 * Shows one button or tool for each kind of overlay, and a card whose background follows the
 * chosen paper. Choosing a paper only sets the colour; `open` is cleared through `close`, which
 * the menu items and the cancel button use too.
 */
export function Modals() {
  // A single value instead of four flags, so two of them cannot be open together; undefined means
  // that none is.
  const [open, setOpen] = useState<'sheet' | 'popover' | 'menu' | 'progress'>();
  // Separate from the paper in `Choices`. The sheet offers only the first four papers, so after
  // Pink or Wheat is picked in the popover, none of the sheet's choices matches.
  const [paper, setPaper] = useState('Ivory');
  const card = useRef<HTMLDivElement>(null);
  // Handed to the menu as its anchor. The ref is passed and not the element, which does not exist
  // yet during the first render.
  const menuButton = useRef<HTMLButtonElement>(null);
  const close = () => setOpen(undefined);
  // Takes the ref for the same reason. The hook is called on each render, whatever is open, as
  // React requires the same hooks in the same order.
  useClearOfSheets(card, { top: 70 });
  // The progress shown is fixed, with a fraction that agrees with its text: 3 of 12 pages is 0.25.
  return (
    <div className={css.row}>
      <ToolRail label="Tools">
        <Tool icon={layersIcon} selected={open === 'sheet'} onClick={() => setOpen('sheet')}>
          Choice sheet
        </Tool>
        <Tool icon={stickerIcon} selected={open === 'popover'} onClick={() => setOpen('popover')}>
          Popover
        </Tool>
      </ToolRail>
      <div ref={card} className={css.card} style={{ background: paper }} data-testid="card">
        <img className={css.picture} src={photos.Cat} alt="" />
      </div>
      <Button quiet ref={menuButton} onClick={() => setOpen('menu')}>
        Menu
      </Button>
      <Button quiet onClick={() => setOpen('progress')}>
        Progress
      </Button>
      <ChoiceSheet
        visible={open === 'sheet'}
        onClose={close}
        placement="side"
        backdropColor="var(--scrim-light)"
        title="Paper"
        choices={papers.slice(0, 4).map((value) => ({ value, label: value }))}
        selected={paper}
        onSelect={setPaper}
      />
      <Popover
        visible={open === 'popover'}
        onClose={close}
        title="Paper"
        style={{ left: 16, bottom: 16, width: 320 }}
      >
        <OptionGroup label="Paper" columns={3}>
          {papers.map((name) => (
            <OptionTile key={name} selected={name === paper} onClick={() => setPaper(name)}>
              {name}
            </OptionTile>
          ))}
        </OptionGroup>
      </Popover>
      <Menu visible={open === 'menu'} onClose={close} anchor={menuButton} label="Export">
        <MenuItem onClick={close}>PDF</MenuItem>
        <MenuItem onClick={close}>JPG</MenuItem>
      </Menu>
      <ProgressModal
        visible={open === 'progress'}
        title="Building…"
        detail="Page 3 of 12"
        fraction={0.25}
        onCancel={close}
      />
    </div>
  );
}
