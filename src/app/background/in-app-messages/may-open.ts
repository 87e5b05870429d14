/** Pages, people, this application and the app stores. Other schemes reach the phone's files or run something. */
const PROTOCOLS = ['https:', 'http:', 'mailto:', 'tel:', 'sms:', 'kivo:', 'market:', 'itms-apps:'];

/** Whether a link of a message, which others have written, may be handed to the phone or the browser. */
export function mayOpen(link: string): boolean {
  try {
    return PROTOCOLS.includes(new URL(link.trim(), document.baseURI).protocol);
  } catch {
    return false;
  }
}
