export { HeatingActivityUpsellingWidgetComponent } from './heating-activity/widgets/heating-activity-upselling-widget.component';
export { HeatingActivityWidgetComponent } from './heating-activity/widgets/heating-activity-widget.component';
