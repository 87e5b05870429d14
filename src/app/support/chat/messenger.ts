// The library is no ES module: only through this file can the build load it by itself and by name.
export { Intercom, boot, hide, onHide, show } from '@intercom/messenger-js-sdk';
