/*
 * Runs one lookup per click: the position of the device first, then the address at that position,
 * then a single emission with both. A failed address search still yields the position with a null
 * address, while a failed position emits no result and may set `problem`. `isLoading` guards
 * against overlapping lookups, and `problem` selects the one message or dialog that the template
 * shows. Leaving the component ends the subscription, so a late answer is dropped.
 */
import { Component, DestroyRef, OnInit, inject, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, finalize, from, map, of, switchMap } from 'rxjs';
import { Geolocation, HomeAddress } from '../../core/home/home';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { toLatLng } from '../map/positions';
import { LocationPermissionMissingDialogComponent } from './location-permission-missing-dialog.component';
import { LocationService, PHONE_DID_NOT_ANSWER } from './location.service';
import { NoAddressFoundDialogComponent } from './no-address-found-dialog.component';

export interface GeoTaggedAddress {
  geolocation: Geolocation;
  /** Null when none was found; otherwise it may lack all but its first line. */
  address: HomeAddress | null;
}

/** A button that turns the position of this device into an address. */
@Component({
  selector: 'app-use-my-location',
  imports: [
    ButtonComponent,
    LocationPermissionMissingDialogComponent,
    NoAddressFoundDialogComponent,
    SvgSymbolDirective,
  ],
  template: `
    @if (isSupported) {
      <button type="button" kivoButton="secondary" [attr.aria-disabled]="isLoading()" (click)="locate()">
        <svg appSvgSymbol="location" appSvgSize="20px" aria-hidden="true"></svg>
        <span i18n>Use My Location</span>
      </button>
    }
    @switch (problem()) {
      @case ('permission') {
        <app-location-permission-missing-dialog (dismiss)="problem.set(null)" />
      }
      @case ('address') {
        <app-no-address-found-dialog (dismiss)="problem.set(null)" />
      }
      @case ('silence') {
        <p role="alert" i18n>Your phone did not say where it is. Try again or type the address.</p>
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }
    button {
      width: 100%;
    }
    p {
      margin: 8px 16px 0;
      font: var(--kvd-text-caption);
      color: var(--color-error);
    }
  `,
})
export class UseMyLocationComponent implements OnInit {
  readonly geoTaggedAddress = output<GeoTaggedAddress>();

  private readonly location = inject(LocationService);
  private readonly webView = inject(WebViewService);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * Read once at creation, so the button does not appear or vanish later.
   */
  protected readonly isSupported = inject(CompatibilityService).supportsGeofencingInHomeSettings();
  protected readonly isLoading = signal(false);
  /**
   * A single value keeps the messages exclusive. The dialogs reset it when dismissed; 'silence'
   * has no such control and stays until the next attempt.
   */
  protected readonly problem = signal<'permission' | 'address' | 'silence' | null>(null);

  ngOnInit(): void {
    this.setLoading(false);
  }

  protected locate(): void {
    // `aria-disabled` only announces the state and the button still receives clicks, so repeated
    // ones are stopped here.
    if (this.isLoading()) return;
    this.problem.set(null);
    this.setLoading(true);
    // The inner `catchError` covers the address search alone, so a rejected position still reaches
    // the error handler below. `finalize` runs after success, failure and destruction; its check
    // of `destroyed` is needed because an output must not emit once its component is gone.
    from(this.location.getGeolocation())
      .pipe(
        switchMap((geolocation) =>
          this.location.getAddressFromGeolocation(toLatLng(geolocation)).pipe(
            catchError(() => of(null)),
            map((address) => ({ geolocation, address })),
          ),
        ),
        finalize(() => this.destroyRef.destroyed || this.setLoading(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        // The result is emitted even without an address, so the parent can still use the position
        // while the dialog is open.
        next: (found) => {
          if (!found.address) this.problem.set('address');
          this.geoTaggedAddress.emit(found);
        },
        // A phone that stayed silent is told apart by the exact reason string; for other reasons
        // the permission dialog opens on iOS only.
        error: (reason: unknown) => {
          if (reason === PHONE_DID_NOT_ANSWER) this.problem.set('silence');
          else if (this.webView.isOperatingSystem('IOS')) this.problem.set('permission');
        },
      });
  }

  private setLoading(isLoading: boolean): void {
    this.isLoading.set(isLoading);
    this.loadingState.emit(isLoading);
  }

  // Nothing binds what follows yet.

  readonly loadingState = output<boolean>();
}
