import { Component, computed, input, output } from '@angular/core';
import { Observable } from 'rxjs';
import { keyedLoader } from '../../../base/keyed-loader';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { SkeletonListItemComponent } from '../../../ui-kit/buttons/skeleton-list-item.component';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { ThemedImageDirective } from '../../../ui-kit/media/themed-image.directive';
import { LoadableBlockComponent } from '../../../ui-kit/pages/loadable-block.component';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { panelTitle } from '../../../ui-kit/panel/page-title.service';

export interface EntryRow {
  id: string;
  primary: string;
  secondary?: string;
  value: string;
}

/** The page of readings, bills or tariffs. The last known rows show while they are read again. */
@Component({
  selector: 'app-entry-list',
  imports: [
    ButtonComponent,
    ListComponent,
    ListItemComponent,
    LoadableBlockComponent,
    SettingsPageComponent,
    SkeletonListItemComponent,
    ThemedImageDirective,
  ],
  template: `
    <app-settings-page [titleText]="titleText()" [loading]="isLoading()">
      <img appThemedImage width="240" height="140" [src]="image()" [alt]="imageAlt()" />
      <p class="settings-text">{{ text() }}</p>
      @if (loader.status() === 'failed') {
        <app-loadable-block state="failed" (retry)="loader.reload()" />
      }
      @if (rows().length) {
        <app-list>
          @for (row of rows(); track row.id) {
            <app-list-item interactive arrow (click)="opened.emit(row.id)">
              <span primary-text>{{ row.primary }}</span>
              <span secondary-text>{{ row.secondary }}</span>
              <span item-data>{{ row.value }}</span>
            </app-list-item>
          }
        </app-list>
      } @else if (isLoading()) {
        <div aria-busy="true"><app-skeleton-list-item /><app-skeleton-list-item /></div>
      }
      <button footer type="button" kivoButton (click)="opened.emit('')">{{ addText() }}</button>
    </app-settings-page>
  `,
  styles: `
    img {
      align-self: center;
      max-width: 100%;
    }
  `,
})
export class EntryListComponent {
  readonly titleText = input.required<string>();
  readonly image = input.required<string>();
  readonly imageAlt = input.required<string>();
  readonly text = input.required<string>();
  readonly addText = input.required<string>();
  readonly rows = input.required<readonly EntryRow[]>();
  /** The request that brings `rows` up to date. */
  readonly fetch = input.required<Observable<unknown>>();
  /** The id of the chosen row, or an empty one for a new entry. */
  readonly opened = output<string>();

  protected readonly loader = keyedLoader({ key: this.fetch, load: (fetch$) => fetch$ });
  protected readonly isLoading = computed(() => this.loader.status() === 'loading');

  constructor() {
    panelTitle(this.titleText);
  }
}
