import {
  Component,
  DestroyRef,
  OnChanges,
  SimpleChanges,
  booleanAttribute,
  effect,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BehaviorSubject, Subject, catchError, filter, firstValueFrom, of, switchMap, timeout } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { firstWithin } from '../../base/streams';
import { Geolocation, HomeAddress } from '../../core/home/home';
import { WebViewService } from '../../host/bridge/web-view.service';
import { GeolocationService } from '../location/geolocation.service';
import { LocationPermissionMissingDialogComponent } from '../location/location-permission-missing-dialog.component';
import { LocationService } from '../location/location.service';
import { NoAddressFoundDialogComponent } from '../location/no-address-found-dialog.component';
import { HomeMarker } from './home-marker';
import { MapCanvasComponent } from './map-canvas.component';
import { isPosition, isSearchable, toGeolocation, toLatLng } from './positions';

const QUIET_MS = 500;
const LONGEST_SEARCH_MS = 10_000;

/** A map with the pin of the home. The pin follows an address, a finger, or the first position that the phone sends. */
@Component({
  selector: 'app-map',
  imports: [LocationPermissionMissingDialogComponent, MapCanvasComponent, NoAddressFoundDialogComponent],
  templateUrl: './map.component.html',
  styleUrl: './map.component.css',
  host: { '[style.height]': 'height()' },
})
export class MapComponent implements OnChanges {
  readonly height = input('350px');
  readonly enableDragging = input(false, { transform: booleanAttribute });
  readonly disableDefaultUI = input(false, { transform: booleanAttribute });
  /** The position to show first; later values do not move the map. */
  readonly geolocation = input<Geolocation | null>();
  /** The pin follows its changes. The first one is only stored. */
  readonly address = input<HomeAddress | null>();
  /** For a home that has no position yet: the first address is looked up too. */
  readonly findsFirstAddress = input(false);

  /** The map has moved the pin to a position that it found by itself. */
  readonly geolocationUpdate = output<Geolocation>();
  readonly markerDragEnd = output<Geolocation>();

  private readonly geolocationService = inject(GeolocationService);
  private readonly locationService = inject(LocationService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly map = signal<google.maps.Map | undefined>(undefined);
  protected readonly position = signal<Geolocation | undefined>(undefined);
  /** What the map is to show; it may be known before the map has loaded. */
  private readonly view = signal<{ center: Geolocation; bounds?: google.maps.LatLngBounds } | undefined>(undefined);
  protected readonly isPermissionMissing = signal(false);
  protected readonly hasNoAddress = signal(false);
  /** Why the pin does not stand for the address. */
  protected readonly problem = signal<'unknown' | 'no answer' | undefined>(undefined);

  private current?: { address: HomeAddress; text: string | null };
  private searchedText?: string | null;
  private readonly searches = new Subject<void>();
  /** Ends the quiet time after the last key. */
  private readonly hurry = new Subject<void>();
  private readonly isSearching = new BehaviorSubject(false);
  private hasShownGeolocation = false;
  private hasUsedHostPosition = false;

  constructor() {
    this.drawMap();
    this.followAddress();
    inject(WebViewService)
      .listenToMobileMessage('onNewGeolocation')
      .pipe(takeUntilDestroyed())
      .subscribe((message) => this.onHostPosition(message?.geolocation));
  }

  ngOnChanges(changes: SimpleChanges): void {
    const geolocation = this.geolocation();
    if (geolocation && !this.hasShownGeolocation) {
      this.hasShownGeolocation = true;
      // A page that hands back what the map has just found must not undo the zoom.
      if (geolocation !== this.position()) this.moveTo(geolocation);
    } else if (geolocation && changes['enableDragging']) this.view.set({ center: geolocation });
    if (changes['address']) this.setAddress(this.address());
  }

  /**
   * For a page that is about to save: lets the pin catch up with the address. Tells whether it stands for it, or where the
   * user has put it. It never ends when the page is left meanwhile.
   */
  async settle(): Promise<boolean> {
    if (this.problem() === 'no answer') this.search();
    this.hurry.next();
    await firstValueFrom(this.isSearching.pipe(filter((is) => !is)));
    return !this.problem();
  }

  /** For a page that has found a position by other means. */
  moveTo(position: Geolocation, bounds?: google.maps.LatLngBounds): void {
    this.position.set(position);
    this.view.set({ center: position, bounds });
  }

  /** An address that was typed while the map service was missing gets its pin now. */
  protected onReady(map: google.maps.Map): void {
    this.map.set(map);
    if (this.problem() === 'no answer') this.search();
  }

  private drawMap(): void {
    let marker: HomeMarker | undefined;
    this.destroyRef.onDestroy(() => marker?.remove());
    effect(() => {
      const map = this.map();
      if (!map) return;
      marker ??= new HomeMarker(map, (position) => this.onMarkerMoved(position));
      marker.show(this.position(), this.enableDragging());
    });
    effect(() => this.map()?.setOptions({ disableDefaultUI: this.disableDefaultUI() }));
    effect(() => {
      const [map, view] = [this.map(), this.view()];
      if (view?.bounds) map?.fitBounds(view.bounds);
      if (view) map?.setCenter(toLatLng(view.center));
    });
  }

  private setAddress(address: HomeAddress | null | undefined): void {
    if (!address) return this.addressUpdate.emit(null);
    const text = this.geolocationService.createAddressString(address);
    const isWanted = this.current ? this.current.text !== text : this.findsFirstAddress() && isSearchable(address);
    this.current = { address, text };
    if (isWanted) this.search();
  }

  private search(): void {
    this.isSearching.next(true);
    this.searches.next();
  }

  private followAddress(): void {
    const search = () => {
      const { address, text } = this.current!;
      if (!text || text === this.searchedText) return of(undefined);
      return this.geolocationService.resolveGeolocationFromString(text, address.country).pipe(
        timeout(LONGEST_SEARCH_MS),
        catchError(() => of('no answer' as const)),
      );
    };
    this.searches
      .pipe(
        switchMap(() => firstWithin(this.hurry, QUIET_MS, undefined).pipe(switchMap(search))),
        takeUntilDestroyed(),
      )
      .subscribe((result) => {
        if (result === 'no answer') {
          this.searchedText = undefined;
          this.problem.set(result);
        } else if (result !== undefined) {
          this.searchedText = this.current!.text;
          this.problem.set(result ? undefined : 'unknown');
          if (result) this.found(toGeolocation(result.geometry.location), result.geometry.viewport);
        }
        this.isSearching.next(false);
      });
  }

  private onHostPosition(position: Geolocation | undefined): void {
    this.isPermissionMissing.set(!isPosition(position));
    if (this.hasUsedHostPosition) return;
    this.hasUsedHostPosition = true;
    if (!isPosition(position)) return this.addressUpdate.emit(null);
    this.found(position);
    AppLogger.log('MapComponent', 'Update Address using location')();
    this.locationService
      .getAddressFromGeolocation(toLatLng(position))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (address) => this.setAddress(address),
        error: () => {
          this.hasNoAddress.set(true);
          this.addressUpdate.emit(null);
        },
      });
  }

  private onMarkerMoved(position: Geolocation): void {
    // What is still being looked up must not take the pin back.
    if (this.isSearching.value) {
      this.searchedText = this.current!.text;
      this.search();
    }
    this.position.set(position);
    this.problem.set(undefined);
    this.markerDragEnd.emit(position);
  }

  private found(position: Geolocation, bounds?: google.maps.LatLngBounds): void {
    this.moveTo(position, bounds);
    this.geolocationUpdate.emit(position);
  }

  // Nothing binds what follows yet.

  readonly addressUpdate = output<null>();
}
