export { FeedbackCardComponent } from './feedback/feedback-card.component';
export { FeedbackHistoryService } from './feedback/feedback-history.service';
