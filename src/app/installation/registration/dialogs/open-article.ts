import { inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IS_LINE_LUMO } from '../../../core/home/is-line-lumo';
import { WebViewService } from '../../../host/bridge/web-view.service';
import { HelpCenterArticleKey, HelpCenterArticleLinks } from '../../../ui-kit/behaviours/help-center-article-links';

/** Gives a function that opens an article of the help centre, for buttons that are no links. */
export function injectOpenArticle(): (article: HelpCenterArticleKey) => void {
  const webView = inject(WebViewService);
  const isLumo = toSignal(inject(IS_LINE_LUMO));
  return (article) => webView.openUrl(HelpCenterArticleLinks[article][isLumo() ? 'lineLumoLink' : 'defaultLink']);
}
