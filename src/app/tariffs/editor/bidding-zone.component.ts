/*
 * Shows the name of the bidding zone in a list row, and explains it in a dialog once the row is
 * tapped. The name comes from the Equira state, the loading flag from the parent, and a local
 * signal decides whether the dialog exists. Nothing here changes the zone: the dialog offers a
 * mail address and a help article instead.
 */
import { Component, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EquiraHpService } from '../../core/equira/equira-hp.service';
import { ExternalLinkDirective } from '../../ui-kit/behaviours/external-link.directive';
import { ConfirmDialogComponent } from '../../ui-kit/dialog/confirm-dialog.component';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';

const CONTACT_ADDRESS = 'equira@kivo.example';

/** The market whose prices a dynamic tariff follows. Only the Equira team can change it. */
@Component({
  selector: 'app-bidding-zone',
  imports: [ConfirmDialogComponent, ExternalLinkDirective, ListComponent, ListItemComponent],
  template: `
    <app-list>
      <app-list-item interactive [loading]="loading()" (click)="showBiddingZoneDialog.set(true)">
        <span primary-text i18n>Bidding zone</span>
        <span item-data>{{ state()?.priceBiddingZoneName }}</span>
      </app-list-item>
    </app-list>
    @if (showBiddingZoneDialog()) {
      <app-confirm-dialog
        message
        i18n-titleText
        titleText="Bidding zone"
        (confirmed)="showBiddingZoneDialog.set(false)"
      >
        <p i18n>
          The address of your home decides which market prices apply. If your supplier uses another zone, write to
          <a appExternalLink [href]="'mailto:' + contactAddress">{{ contactAddress }}</a>.
        </p>
        <p><a appExternalLink helpCenterArticle="biddingZones" i18n>About bidding zones</a></p>
      </app-confirm-dialog>
    }
  `,
})
export class BiddingZoneComponent {
  readonly loading = input(false);

  protected readonly contactAddress = CONTACT_ADDRESS;
  /**
   * Undefined until state$ has emitted, hence the ?. in the template: the row is then drawn
   * without a name.
   */
  protected readonly state = toSignal(inject(EquiraHpService).state$);
  /**
   * The dialog is created when this turns true and removed when its confirmed output sets it back.
   */
  protected readonly showBiddingZoneDialog = signal(false);
}
