import { Component, computed, inject, input } from '@angular/core';
import { Marked } from 'marked';
import { WebViewService } from '../../../host/bridge/web-view.service';
import { secureAddress } from './step-rules';

const markdown = new Marked({
  walkTokens: (token) => {
    if (token.type === 'image') token.href = secureAddress(token.href as string);
  },
});

/** A text of the backend. The binding to `innerHTML` passes it through Angular's sanitiser. */
@Component({
  selector: 'app-markdown',
  template: '',
  styleUrl: './markdown.component.css',
  host: { '[innerHTML]': 'html()', '(click)': 'openLink($event)' },
})
export class MarkdownComponent {
  private readonly webView = inject(WebViewService);

  readonly text = input.required<string | undefined>();
  protected readonly html = computed(() => markdown.parse(this.text() ?? '', { async: false }));

  /** A link must not take the place of the instructions, and only leads to the web. */
  protected openLink(click: Event): void {
    const link = (click.target as Element).closest<HTMLAnchorElement>('a, area');
    if (!link) return;
    click.preventDefault();
    if (/^https?:/.test(link.href)) this.webView.openUrl(link.href);
  }
}
