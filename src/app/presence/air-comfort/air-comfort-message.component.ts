import { Component, computed, inject, input } from '@angular/core';
import { AirComfortRoomMessage } from '../../core/air-comfort/air-comfort';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { ExternalLinkDirective } from '../../ui-kit/behaviours/external-link.directive';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { roomIdOfLink, visualOf } from './comfort';

/** A piece of advice, with a picture or with a link. */
@Component({
  selector: 'app-air-comfort-message',
  imports: [ButtonComponent, ExternalLinkDirective],
  template: `
    <figure>
      @if (visual() && !link()) {
        <img width="60" height="60" alt="" [src]="'assets/images/air-comfort/' + visual() + '.svg'" />
      }
      <figcaption [class.is-wide]="link()">{{ message().message }}</figcaption>
    </figure>
    @if (link(); as link) {
      <footer>
        @if (link.startsWith('kivo://zones/')) {
          <button type="button" kivoButton="secondary" i18n (click)="handleLink(link)">Open room</button>
        } @else {
          <a kivoButton="secondary" appExternalLink i18n [href]="link">Learn more</a>
        }
      </footer>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    figure {
      display: flex;
      gap: 16px;
      align-items: center;
    }
    img {
      flex: none;
    }
    figcaption {
      min-width: 0;
      overflow-wrap: break-word;
    }
    .is-wide {
      width: 100%;
    }
    footer {
      margin-top: 12px;
      text-align: center;
    }
  `,
})
export class AirComfortMessageComponent {
  readonly message = input.required<AirComfortRoomMessage>();

  private readonly goTo = inject(GoToNavigator);

  protected readonly visual = computed(() => visualOf(this.message()));
  /** An address of another kind could run a script, or open a file of the phone. */
  protected readonly link = computed(() => this.message().link?.match(/^(https?|kivo):.*/i)?.[0]);

  protected handleLink(link: string): void {
    const roomId = roomIdOfLink(link);
    if (roomId) void this.goTo.zoneDetails(roomId);
  }
}
