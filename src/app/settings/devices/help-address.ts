import { HelpCenterArticleKey, HelpCenterArticleLinks } from '../../ui-kit/behaviours/help-center-article-links';

/** The address of a help article for the home's product line. */
export const helpAddress = (key: HelpCenterArticleKey): string =>
  HelpCenterArticleLinks[key][window.isLineLumo ? 'lineLumoLink' : 'defaultLink'];
