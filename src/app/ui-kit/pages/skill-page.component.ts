import {
  Component,
  ElementRef,
  afterNextRender,
  booleanAttribute,
  computed,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { announceHeading } from '../behaviours/keep-focus';
import { IconButtonComponent } from '../buttons/icon-button.component';
import { nameDialog } from '../dialog/name-dialog';
import { PanelBodyComponent } from '../panel/panel-body.component';
import { PanelFooterComponent } from '../panel/panel-footer.component';
import { PanelHeaderIconComponent } from '../panel/panel-header-icon.component';
import { PanelComponent } from '../panel/panel.component';
import { PageContentComponent } from './page-content.component';
import { BackButtonRule, PageFrameDirective } from './page-frame.directive';

const COMPACT_TITLE_AFTER = 80;
const FADE_FROM = 20;
const FADE_TO = 100;

/**
 * A page that begins with a picture, a title and a description, which scroll away under a compact title bar. Paragraphs
 * marked `description` follow the description; content and footer are those of `app-settings-page`.
 */
@Component({
  selector: 'app-skill-page',
  imports: [
    IconButtonComponent,
    PageContentComponent,
    PanelBodyComponent,
    PanelComponent,
    PanelFooterComponent,
    PanelHeaderIconComponent,
  ],
  templateUrl: './skill-page.component.html',
  styleUrls: ['./page-frame.css', './skill-page.component.css'],
})
export class SkillPageComponent extends PageFrameDirective {
  readonly back = input<BackButtonRule>('whenPossible');
  readonly image = input.required<string>();
  readonly imageAlt = input('');
  readonly description = input('');
  /** The title of the bar, where it differs from the page's. */
  readonly compactTitle = input<string>();
  /** Picture and description fade as they scroll away. */
  readonly fading = input(false, { transform: booleanAttribute });

  private readonly heading = viewChild.required<ElementRef<HTMLElement>>('heading');
  private readonly scrolled = signal(0);
  protected readonly isCompact = computed(() => this.scrolled() > COMPACT_TITLE_AFTER);
  protected readonly opacity = computed(() =>
    this.fading() ? Math.min(1, (FADE_TO - this.scrolled()) / (FADE_TO - FADE_FROM)) : null,
  );

  constructor() {
    super();
    afterNextRender(() => {
      const heading = this.heading().nativeElement;
      nameDialog(heading.closest('.b-panel'), heading);
      announceHeading(heading);
    });
  }

  /** Nothing changes further down, so scrolling on there draws nothing anew. */
  protected onScroll({ target }: Event): void {
    this.scrolled.set(Math.min((target as Element).scrollTop, FADE_TO));
  }
}
