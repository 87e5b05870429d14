/*
 * Shows the delete-account page, with a flag for one partner's branding taken from the query and a
 * browser title that lasts as long as the component.
 */
import { Component, DestroyRef, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { map } from 'rxjs';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { PageTitleService } from '../../ui-kit/panel/page-title.service';

/** A public page that the app stores link to: how to delete an account. */
@Component({
  selector: 'app-delete-account',
  imports: [ButtonComponent],
  templateUrl: './delete-account.component.html',
  styleUrl: './delete-account.component.css',
  host: { role: 'main' },
})
export class DeleteAccountComponent {
  /**
   * The comparison is exact: "Kaldero" or a missing partner gives false. The signal follows later
   * changes of the query.
   */
  protected readonly isKalderoHome = toSignal(
    inject(ActivatedRoute).queryParamMap.pipe(map((query) => query.get('partner') === 'kaldero')),
  );

  constructor() {
    const pageTitle = inject(PageTitleService);
    pageTitle.set($localize`kivo\u2060° - Delete account`);
    inject(DestroyRef).onDestroy(() => pageTitle.unset());
  }
}
