import { t } from '../../localization/translate.ts';
import { thisBrowser } from '../../platform/browser.ts';
import { Button } from '../../ui/controls/Button.tsx';
import { AnimatedBottomSheetModal } from '../../ui/modals/AnimatedBottomSheetModal.tsx';
import { SheetContent, SheetHeader } from '../../ui/modals/SheetHeader.tsx';
import css from './CameraHelpSheet.module.css';
import { stepsToAllowCamera } from './cameraHelp.ts';

/** How to allow the camera in the browser at hand. */
export const CameraHelpSheet = ({
  visible,
  onRetry,
  onClose,
}: {
  visible: boolean;
  onRetry: () => void;
  onClose: () => void;
}) => (
  <AnimatedBottomSheetModal visible={visible} onClose={onClose}>
    <SheetHeader title={t('Allow the camera')} onDone={onClose} />
    <SheetContent>
      <ol className={css.steps}>
        {stepsToAllowCamera(thisBrowser()).map((step) => (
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
