export { InstallationDatadogRumService } from './data/installation-datadog-rum.service';
