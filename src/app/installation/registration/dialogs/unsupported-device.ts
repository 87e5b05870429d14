import { inject } from '@angular/core';
import { ErrorModalService } from '../../../core/http/error-modal.service';

/** Gives a function that opens the application's error dialog for a typed code of a model that is too old. */
export function injectShowUnsupportedDevice(): () => void {
  const errorModal = inject(ErrorModalService);
  const title = $localize`This model cannot be added with this app. Contact support to learn what you can do.`;
  return () => errorModal.showHttpErrorModal({ message: 'unsupportedDeviceError', error: { errors: [{ title }] } });
}
