import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { ColorThemeService } from '../theme/color-theme.service';
import { CarouselV2Component, CarouselV2ItemComponent } from './carousel-v2.component';
import { ThemedImageDirective } from './themed-image.directive';
import { VideoInlineComponent } from './video-inline.component';

describe('appThemedImage', () => {
  @Component({ imports: [ThemedImageDirective], template: '<img appThemedImage alt="" src="assets/a.b.png" />' })
  class PageComponent {}

  it('follows the theme', async () => {
    const fixture = TestBed.createComponent(PageComponent);
    const image = (fixture.nativeElement as HTMLElement).querySelector('img')!;
    const theme = TestBed.inject(ColorThemeService);
    theme.setMode('dark');
    await fixture.whenStable();
    expect(image.getAttribute('src')).toBe('assets/a.b-dark.png');
    theme.setMode('light');
    await fixture.whenStable();
    expect(image.getAttribute('src')).toBe('assets/a.b.png');
  });
});

describe('app-video-inline', () => {
  it('loads once more after 2 s and reports after 10 s, unless it plays', () => {
    vi.useFakeTimers();
    const load = vi.spyOn(HTMLMediaElement.prototype, 'load').mockReturnValue();
    const report = vi.spyOn(TestBed.inject(KibanaReportingService), 'reportAsWarning').mockReturnValue(undefined!);
    const show = (): HTMLVideoElement => {
      const fixture = TestBed.createComponent(VideoInlineComponent);
      fixture.componentRef.setInput('videoSrc', 'a.mp4');
      TestBed.tick();
      return (fixture.nativeElement as HTMLElement).querySelector('video')!;
    };
    show().dispatchEvent(new Event('playing'));
    vi.advanceTimersByTime(10_000);
    expect(load).not.toHaveBeenCalled();
    expect(report).not.toHaveBeenCalled();

    show();
    vi.advanceTimersByTime(2000);
    expect(load).toHaveBeenCalledOnce();
    vi.advanceTimersByTime(8000);
    expect(report).toHaveBeenCalledWith('[VideoInlineComponent] Video loading takes longer than 10 seconds.');
  });

  it('stops waiting for a video that does not come', () => {
    const fixture = TestBed.createComponent(VideoInlineComponent);
    fixture.componentRef.setInput('videoSrc', 'gone.mp4');
    TestBed.tick();
    const page = fixture.nativeElement as HTMLElement;
    expect(page.querySelector('app-loading-spinner')).not.toBeNull();
    page.querySelector('source')!.dispatchEvent(new Event('error'));
    TestBed.tick();
    expect(page.querySelector('app-loading-spinner')).toBeNull();
  });
});

describe('app-carousel-v2', () => {
  @Component({
    imports: [CarouselV2Component, CarouselV2ItemComponent],
    template: `
      <app-carousel-v2 (activeItemChange)="active = $event">
        @for (page of pages(); track page) {
          <app-carousel-v2-item>{{ page }}</app-carousel-v2-item>
        }
      </app-carousel-v2>
    `,
  })
  class PageComponent {
    readonly pages = signal(['one']);
    active = 0;
  }

  it('has a dot for each of several pages and follows the page in view', async () => {
    const seen: (() => void)[] = [];
    class Observer {
      constructor(report: IntersectionObserverCallback) {
        seen.push(() => report([{ isIntersecting: true } as IntersectionObserverEntry], this as never));
      }
      observe(): void {}
      disconnect(): void {}
    }
    vi.stubGlobal('IntersectionObserver', Observer);
    const fixture = TestBed.createComponent(PageComponent);
    await fixture.whenStable();
    const dots = (): NodeListOf<HTMLElement> => (fixture.nativeElement as HTMLElement).querySelectorAll('button');
    expect(dots()).toHaveLength(0);
    fixture.componentInstance.pages.set(['one', 'two', 'three']);
    await fixture.whenStable();
    expect(dots()).toHaveLength(3);
    seen[2]();
    await fixture.whenStable();
    expect(fixture.componentInstance.active).toBe(2);
    expect(dots()[2].getAttribute('aria-current')).toBe('true');
  });
});
