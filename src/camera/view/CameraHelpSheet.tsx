/*
 * Lists the steps against a camera trouble in a bottom sheet and offers another try. The steps
 * depend on both the trouble and the browser, and each is translated only when it is shown.
 */
import { t } from '../../localization/translate.ts';
import { thisBrowser } from '../../platform/browser.ts';
import type { CameraTrouble } from '../../platform/camera/cameras.ts';
import { Button } from '../../ui/controls/Button.tsx';
import { AnimatedBottomSheetModal } from '../../ui/modals/AnimatedBottomSheetModal.tsx';
import { SheetContent, SheetHeader } from '../../ui/modals/SheetHeader.tsx';
import css from './CameraHelpSheet.module.css';
import { stepsToHelp } from './cameraHelp.ts';

/** What helps against this trouble, in the browser at hand. */
export const CameraHelpSheet = ({
  visible,
  trouble,
  title,
  onRetry,
  onClose,
}: {
  visible: boolean;
  /**
   * The untranslated text of a step also serves as its React key, so the steps for one trouble
   * must differ from each other.
   */
  trouble: CameraTrouble;
  title: string;
  onRetry: () => void;
  onClose: () => void;
}) => (
  <AnimatedBottomSheetModal visible={visible} onClose={onClose}>
    <SheetHeader title={title} onDone={onClose} />
    <SheetContent>
      <ol className={css.steps}>
        {stepsToHelp(trouble, thisBrowser()).map((step) => (
          <li key={step}>{t(step)}</li>
        ))}
      </ol>
      <p className={css.note}>
        {t(
          'Still no picture? Your device may also keep the camera from your browser: see its privacy settings.',
        )}
      </p>
      <div className={css.retry}>
        <Button
          onClick={() => {
            // Closing comes first, so that the outcome of the retry is not hidden behind the
            // sheet.
            onClose();
            onRetry();
          }}
        >
          {t('Retry Camera')}
        </Button>
      </div>
    </SheetContent>
  </AnimatedBottomSheetModal>
);
