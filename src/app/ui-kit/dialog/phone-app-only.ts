import { inject } from '@angular/core';
import { IS_WEBVIEW } from '../../base/is-webview';
import { AppRequiredDialogComponent } from './app-required-dialog.component';
import { DialogService } from './dialog.service';

const DIALOG_ID = 'app-required';

/** Gives a function that runs `action` in the phone app. In a browser it says that the phone app is needed. */
export function phoneAppOnly<Args extends unknown[]>(action: (...args: Args) => unknown): (...args: Args) => void {
  const isWebView = inject(IS_WEBVIEW);
  const dialogs = inject(DialogService);
  return (...args) => {
    if (isWebView) action(...args);
    else if (!dialogs.getDialogById(DIALOG_ID)) dialogs.open(AppRequiredDialogComponent, { id: DIALOG_ID });
  };
}
