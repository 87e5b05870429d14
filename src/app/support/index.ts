export { FeedbackCardComponent } from './feedback/feedback-card.component';
