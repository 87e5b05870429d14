/** A marketing message as the messaging service gives it. */
export interface InAppMessage {
  messageId: string;
  createdAt: number;
  /** A whole HTML document. */
  content: { html: string };
  customPayload?: { type?: string } | null;
}

export const isBannerMessage = ({ customPayload }: InAppMessage): boolean => customPayload?.type === 'banner';
