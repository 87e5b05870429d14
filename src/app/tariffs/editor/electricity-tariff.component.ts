/*
 * Edits the electricity tariff while ElectricityTariffService holds the edits, so they are not
 * kept in this class. A change goes to the service and comes back through tariffState$ as tariff.
 * From that follow the active tab, the value that a save would send, and whether it differs from
 * the stored tariff. Saving hands the value to the service, and the page is left only when the
 * service reports that all is saved.
 */
import { Location } from '@angular/common';
import { ChangeDetectorRef, Component, DestroyRef, computed, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IS_WEBVIEW } from '../../base/is-webview';
import { deepEqual } from '../../base/values';
import { EquiraTariff, EquiraTariffType } from '../../core/equira/equira';
import { EquiraHpService } from '../../core/equira/equira-hp.service';
import { hasPageBehind, injectLeave } from '../../host/navigation/leave';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { pathAbove } from '../../host/navigation/redirect';
import { MayRefuseToBeLeft } from '../../host/navigation/can-deactivate.guard';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { SegmentControlItemComponent } from '../../ui-kit/select/segment-control-item.component';
import { SegmentControlComponent } from '../../ui-kit/select/segment-control.component';
import { BiddingZoneComponent } from './bidding-zone.component';
import { ElectricityTariffService } from './electricity-tariff.service';
import { PriceFieldComponent } from './price-field.component';
import { flatSchedule, fromPriceUiSchedule } from './price-schedule';
import { PriceWeekComponent } from './price-week.component';
import { parsePrice } from './typed-price';

/** In the order of the segments. */
const TARIFF_TYPES: EquiraTariffType[] = ['DYNAMIC', 'STATIC_TIME_OF_USE', 'FLAT'];

/** Where the user tells Equira what electricity costs. */
@Component({
  selector: 'app-electricity-tariff',
  imports: [
    BiddingZoneComponent,
    ButtonComponent,
    PriceFieldComponent,
    PriceWeekComponent,
    SegmentControlComponent,
    SegmentControlItemComponent,
    SettingsPageComponent,
    SvgSymbolDirective,
  ],
  templateUrl: './electricity-tariff.component.html',
  styles: `
    :host {
      display: block;
      height: 100%;
    }
    @media (max-width: 749px) {
      .unsaved {
        text-align: center;
      }
    }
  `,
})
export class ElectricityTariffComponent implements MayRefuseToBeLeft {
  protected readonly electricityTariffService = inject(ElectricityTariffService);
  protected readonly equiraHpService = inject(EquiraHpService);
  private readonly stackRouter = inject(StackRouter);
  private readonly location = inject(Location);
  /**
   * Tells after a save whether the page still exists, as the answer may come when the user has
   * already left.
   */
  private readonly page = inject(DestroyRef);
  private readonly changes = inject(ChangeDetectorRef);
  private readonly flatPrice = viewChild(PriceFieldComponent);
  private readonly isWebView = inject(IS_WEBVIEW);
  private readonly homePath = inject(NavigationHelper).homePath();
  private readonly parentPath = pathAbove(inject(ActivatedRoute).snapshot, 1);
  /**
   * The tariff as Equira last reported it, whereas tariff below carries the edits.
   */
  private readonly stored = toSignal(this.electricityTariffService.tariffData$);

  protected readonly tariff = toSignal(this.electricityTariffService.tariffState$);
  protected readonly hasSkill = toSignal(this.equiraHpService.homeHasEquiraHpSkill$, { initialValue: true });
  protected readonly hasFailed = toSignal(this.equiraHpService.loadFailed$, { initialValue: false });
  /**
   * False as well while no tariff has arrived, because undefined is not UNKNOWN.
   */
  private readonly isSelectingTariffForTheFirstTime = computed(() => this.stored()?.type === 'UNKNOWN');
  /**
   * A missing or UNKNOWN tariff gives -1, which becomes 0 and so the DYNAMIC tab.
   * STATIC_TIME_OF_USE gives 1 and FLAT gives 2.
   */
  protected readonly activeTariffTypeTab = computed(() =>
    Math.max(0, TARIFF_TYPES.indexOf(this.tariff()?.type ?? 'UNKNOWN')),
  );
  /**
   * For an UNKNOWN tariff this is already DYNAMIC, so a save without a tap on any tab sends that
   * type.
   */
  protected readonly selectedTariff = computed(() => TARIFF_TYPES[this.activeTariffTypeTab()]);

  /** What a save would send; nothing while the flat price is no price. */
  protected readonly entered = computed((): EquiraTariff | undefined => {
    const tariff = this.tariff();
    const type = this.selectedTariff();
    if (!tariff) return undefined;
    // Turning the displayed week back drops ids and price levels, which leaves plain blocks that
    // can be compared with the stored ones.
    if (type === 'STATIC_TIME_OF_USE') return { type, schedule: fromPriceUiSchedule(tariff.uiSchedule) };
    if (type !== 'FLAT') return { type };
    // Text that is no price becomes 0 and meets the same rule as a typed zero or a negative price:
    // "28,5" gives a week at 28.5, "-3" gives undefined.
    const price = parsePrice(tariff.flatPrice) ?? 0;
    return price > 0 ? { type, schedule: flatSchedule(price) } : undefined;
  });

  /** An edited week looks like a stored one, also when the user comes back to it later. */
  protected readonly isUnsaved = computed(() => {
    const [entered, stored] = [this.entered(), this.stored()];
    // During the first choice there is no earlier tariff to differ from, so nothing counts as
    // unsaved.
    if (!entered || !stored || this.isSelectingTariffForTheFirstTime()) return false;
    // DYNAMIC is entered without a schedule, so the type alone decides and a stored week is
    // ignored. For FLAT the parsed prices are compared: "28," typed over a stored 28 is no change.
    return entered.type !== stored.type || (!!entered.schedule && !deepEqual(entered.schedule, stored.schedule));
  });

  /** Without a tariff the page above this one would lead straight back here. */
  private readonly leave = injectLeave(() => {
    const hasWayBack = this.isWebView || hasPageBehind(this.location);
    return this.isSelectingTariffForTheFirstTime() && !hasWayBack ? this.homePath : undefined;
  });
  protected readonly backButton = computed(() =>
    this.isSelectingTariffForTheFirstTime() && this.stackRouter.active() ? 'whenPossible' : 'always',
  );

  constructor() {
    this.equiraHpService.initializeState();
  }

  protected selectTab(index: number): void {
    // Only the type changes. The week and the typed flat price stay in the service, so they are
    // still there when the user returns to their tab.
    this.electricityTariffService.updateTariffTypeState(TARIFF_TYPES[index]);
  }

  /** Phones open their keyboard only during the tap itself, so the field is drawn at once. */
  protected askForFlatPrice(): void {
    this.changes.detectChanges();
    // An entered value means that a flat price above zero is already there, so the keyboard stays
    // closed.
    if (!this.entered()) this.flatPrice()?.focus();
  }

  canDeactivate(): boolean {
    return this.electricityTariffService.mayClose();
  }

  protected goBack(): void {
    // The reset has to come before leaving: mayClose then finds the edits equal to the stored
    // tariff and does not ask about discarding them.
    this.electricityTariffService.resetState();
    this.leave();
  }

  protected saveTariffDetails(): void {
    const tariff = this.entered();
    if (!tariff || this.electricityTariffService.isLoading()) return;
    // The settings of Equira have given their place to this page. The home screen never does.
    const tookPlaceOfParent = this.isSelectingTariffForTheFirstTime() && this.parentPath !== this.homePath;
    // tookPlaceOfParent is read before this call, because a successful save brings a known type
    // and would turn isSelectingTariffForTheFirstTime false.
    this.electricityTariffService.updateTariff(tariff).subscribe((isSaved) => {
      // A failed save keeps the page and the edits on it. A page that is already gone must not
      // navigate any more.
      if (!isSaved || this.page.destroyed) return;
      if (this.stackRouter.active() && !tookPlaceOfParent) this.leave();
      else void this.stackRouter.replaceRouteIfActive([this.parentPath], { replaceUrl: true });
    });
  }
}
