export { SorvoFeaturePlaceholderComponent } from './locked/sorvo-feature-placeholder.component';
export { VelinoFeaturePlaceholderComponent } from './locked/velino-feature-placeholder.component';
export { reloadSkillsAfterPaywall } from './status/sorvo-paywall-helper.service';
