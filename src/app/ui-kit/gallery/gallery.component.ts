/*
 * Offers the sections of the gallery together with switches for dark mode and text size. The
 * address fragment picks from the list of sections, and shownSections gives the template what is
 * left, each entry with the class to create. The text size is written to the root element, outside
 * this component, so it has to be taken back when the gallery goes.
 */
import { NgComponentOutlet } from '@angular/common';
import { Component, DestroyRef, Type, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { ColorThemeService } from '../theme/color-theme.service';
import { FramesSectionComponent } from './frames-section.component';
import { ListsSectionComponent } from './lists-section.component';
import { MediaSectionComponent } from './media-section.component';
import { NoticesSectionComponent } from './notices-section.component';
import { PagesSectionComponent } from './pages-section.component';
import { PickersSectionComponent } from './pickers-section.component';
import { PicturesSectionComponent } from './pictures-section.component';

/** Every component of the kit in its states. Developers look here, and browser tests open it. */
@Component({
  selector: 'app-gallery',
  imports: [NgComponentOutlet, RouterLink],
  templateUrl: './gallery.component.html',
  styleUrl: './gallery.component.css',
})
export class GalleryComponent {
  private readonly theme = inject(ColorThemeService);
  /**
   * Reads false until the theme service first emits.
   */
  protected readonly isDark = toSignal(this.theme.isDark$, { initialValue: false });
  protected readonly textSizes = [100, 150, 200];
  protected readonly textSize = signal(100);
  protected readonly sections: { id: string; title: string; component: Type<unknown> }[] = [
    { id: 'pictures', title: 'Tiles, icons and colours', component: PicturesSectionComponent },
    { id: 'frames', title: 'Buttons and frames', component: FramesSectionComponent },
    { id: 'lists', title: 'Lists, fields and cards', component: ListsSectionComponent },
    { id: 'pages', title: 'Pages, choices and questions', component: PagesSectionComponent },
    { id: 'notices', title: 'Notices and banners', component: NoticesSectionComponent },
    { id: 'pickers', title: 'Selects and pickers', component: PickersSectionComponent },
    { id: 'media', title: 'Scrolling, links and media', component: MediaSectionComponent },
  ];

  /** "#lists" in the address shows that section alone. */
  private readonly fragment = toSignal(inject(ActivatedRoute).fragment);
  /**
   * With '#frames' one section remains. A missing fragment or an unknown id matches nothing, and
   * then the full list is shown instead of an empty page.
   */
  protected readonly shownSections = computed(() => {
    const chosen = this.sections.filter(({ id }) => id === this.fragment());
    return chosen.length ? chosen : this.sections;
  });

  constructor() {
    // The root element outlives the gallery. Without this a size of 150% would stay on the pages
    // visited next.
    inject(DestroyRef).onDestroy(() => this.setTextSize(100));
  }

  protected setDark(isDark: boolean): void {
    this.theme.setMode(isDark ? 'dark' : 'light');
  }

  protected setTextSize(percent: number): void {
    this.textSize.set(percent);
    // 150 becomes '150%' and enlarges what is measured in rem. 100 clears the inline value, so the
    // style sheets decide again.
    document.documentElement.style.fontSize = percent === 100 ? '' : `${percent}%`;
  }
}
