import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CardComponent } from '../lists/card.component';
import { BannerDescriptionComponent, BannerHeaderComponent } from './banner-slots';
import { BannerComponent } from './banner.component';
import { BannerService } from './banner.service';
import { InfoBoxType } from './info-box-type';
import { InfoBoxComponent } from './info-box.component';
import {
  NotificationMessageButtonTextComponent,
  NotificationMessageIconComponent,
  NotificationMessageSubtitleComponent,
  NotificationMessageTitleComponent,
} from './notification-message-slots';
import { NotificationMessageType } from './notification-message-type';
import { NotificationMessageComponent } from './notification-message.component';

@Component({
  imports: [
    BannerComponent,
    BannerDescriptionComponent,
    BannerHeaderComponent,
    CardComponent,
    InfoBoxComponent,
    NotificationMessageButtonTextComponent,
    NotificationMessageComponent,
    NotificationMessageIconComponent,
    NotificationMessageSubtitleComponent,
    NotificationMessageTitleComponent,
  ],
  template: `
    <app-card isClickable (clicked)="note('card')">
      <app-notification-message
        [type]="Type.Error"
        [customIcon]="hasOwnSymbol() ? 'wrench' : undefined"
        [showIcon]="showIcon()"
        [buttonDisabled]="isBusy()"
        (closed)="note('notice closed')"
        (buttonClicked)="note('notice button')"
      >
        @if (hasOwnIcon()) {
          <app-notification-message-icon>own</app-notification-message-icon>
        }
        <app-notification-message-title>Empty battery</app-notification-message-title>
        <app-notification-message-subtitle>Change it soon.</app-notification-message-subtitle>
        <app-notification-message-button-text>View Device</app-notification-message-button-text>
      </app-notification-message>
    </app-card>
    <app-banner
      [showArrowTopRight]="hasCorner()"
      topRightCornerContent="2 h"
      (clicked)="note('banner')"
      (closed)="note('banner closed')"
    >
      <app-banner-header>Tendra</app-banner-header>
      <app-banner-description>Your room Bath is not heating.</app-banner-description>
    </app-banner>
    <app-info-box [infoBoxType]="Box.Checkbox" checkboxInitialState (checkboxChange)="note('checked ' + $event)">
      <p>I have read it</p>
    </app-info-box>
  `,
})
class PageComponent {
  readonly Type = NotificationMessageType;
  readonly Box = InfoBoxType;
  readonly hasOwnSymbol = signal(false);
  readonly hasOwnIcon = signal(false);
  readonly showIcon = signal(true);
  readonly isBusy = signal(false);
  readonly hasCorner = signal(false);
  readonly events: string[] = [];
  note(event: string): void {
    this.events.push(event);
  }
}

async function setUp() {
  const fixture = TestBed.createComponent(PageComponent);
  document.body.append(fixture.nativeElement as Node);
  await fixture.whenStable();
  const find = <T extends HTMLElement>(selector: string): T => document.querySelector<T>(selector)!;
  const symbol = (): string | undefined =>
    find('app-notification-message use')?.getAttribute('xlink:href')?.split('#')[1];
  return { fixture, page: fixture.componentInstance, find, symbol };
}

describe('notices and banners', () => {
  it('shows the icon of the type, of the caller, or none', async () => {
    const { fixture, page, find, symbol } = await setUp();
    expect(symbol()).toBe('error-icon');
    page.hasOwnSymbol.set(true);
    await fixture.whenStable();
    expect(symbol()).toBe('wrench');
    page.showIcon.set(false);
    await fixture.whenStable();
    expect(symbol()).toBe('close');
    page.hasOwnIcon.set(true);
    await fixture.whenStable();
    expect(find('app-notification-message-icon').textContent).toBe('own');
  });

  it('reports each press once and to nobody else', async () => {
    const { fixture, page, find } = await setUp();
    find('app-notification-message [aria-label=Close]').click();
    find('app-banner [aria-label=Close]').click();
    find('app-banner-description').click();
    find('app-info-box label').click();
    expect(page.events).toEqual(['notice closed', 'banner closed', 'banner', 'checked false']);

    page.isBusy.set(true);
    page.hasCorner.set(true);
    await fixture.whenStable();
    find('app-notification-message .action').click();
    expect(page.events).not.toContain('notice button');
    expect(find('app-banner [aria-label=Close]')).toBeNull();
    expect(find('app-banner').textContent).toContain('2 h');
  });
});

describe('BannerService', () => {
  it('keeps the time of the last dismissal and tells old and new listeners', () => {
    vi.useFakeTimers({ now: new Date('2025-05-05T09:30:00Z') });
    const service = TestBed.inject(BannerService);
    let emissions = 0;
    service.bannerWasDismissed$.subscribe(() => emissions++);
    expect(emissions).toBe(1);
    service.dismissBanner();
    expect(emissions).toBe(2);
    expect(localStorage.getItem('bannerLastDismiss')).toBe('2025-05-05T09:30:00.000Z');
  });
});
