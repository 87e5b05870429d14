export { InstallationDatadogRumService } from './data/installation-datadog-rum.service';
export { HeatingSystemQuestionnaireWidgetComponent } from './boiler/heating-system-questionnaire-widget.component';
export { injectOpenBoilerFlow } from './boiler/open-boiler-flow';
