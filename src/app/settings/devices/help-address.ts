import { HelpCenterArticleKey, HelpCenterArticleLinks } from '../../ui-kit/behaviours/help-center-article-links';

/** The address of a help article for a product line. */
export const helpAddress = (key: HelpCenterArticleKey, isLineLumo: boolean): string =>
  HelpCenterArticleLinks[key][isLineLumo ? 'lineLumoLink' : 'defaultLink'];
