// Also runs in browsers that cannot run the application: plain script, no imports.
(function () {
  var LIST = 'Google Chrome, Mozilla Firefox, Apple Safari, Microsoft Edge, Opera';
  var MESSAGES = {
    en: [
      'Unfortunately, your browser is not supported and our application might not work properly with it. ',
      'Please update your browser.',
      'We support the latest versions of the following browsers:',
    ],
    de: [
      'Leider wird dein Browser nicht unterstützt, und unsere Anwendung funktioniert darin möglicherweise nicht richtig. ',
      'Bitte aktualisiere deinen Browser.',
      'Wir unterstützen die neuesten Versionen der folgenden Browser:',
    ],
    es: [
      'Lamentablemente, tu navegador no es compatible y es posible que nuestra aplicación no funcione bien en él. ',
      'Actualiza tu navegador.',
      'Admitimos las últimas versiones de los siguientes navegadores:',
    ],
    fr: [
      'Malheureusement, votre navigateur n’est pas pris en charge et notre application risque de ne pas y fonctionner correctement. ',
      'Veuillez mettre à jour votre navigateur.',
      'Nous prenons en charge les dernières versions des navigateurs suivants :',
    ],
    it: [
      'Purtroppo il tuo browser non è supportato e la nostra applicazione potrebbe non funzionare correttamente. ',
      'Aggiorna il tuo browser.',
      'Supportiamo le ultime versioni dei seguenti browser:',
    ],
    nl: [
      'Helaas wordt je browser niet ondersteund en werkt onze applicatie er mogelijk niet goed in. ',
      'Werk je browser bij.',
      'Wij ondersteunen de nieuwste versies van de volgende browsers:',
    ],
  };
  // Storage key for the time of the last message, in milliseconds.
  var SHOWN = 'showUnsupportedBrowserMessage';
  var DAY = 86400000;

  // Reduces the browser's language to its first part: "de-CH" and "de_CH" both give "de". A
  // language without messages gets the English ones below.
  function language() {
    var n = navigator;
    var text = (n.languages && n.languages[0]) || n.language || n.userLanguage || n.browserLanguage || 'en';
    return text.split('-')[0].split('_')[0].toLowerCase();
  }

  // Returns name and major version, taken from the first known name in the user agent. Chrome's
  // agent also mentions Safari, but later, so it is found as Chrome.
  function browser() {
    var agent = navigator.userAgent;
    var match = /(opera|chrome|safari|firefox|msie|trident(?=\/))\/?\s*(\d+)/i.exec(agent);
    if (!match) return [navigator.appName, navigator.appVersion, '-?'];
    if (/trident/i.test(match[1])) return ['IE', (/\brv[ :]+(\d+)/.exec(agent) || [])[1] || ''];
    if (match[1] === 'Chrome') {
      // These two also carry Chrome's name. Without this check they would be held to Chrome's
      // minimum version.
      var other = /\b(OPR|Edge)\/(\d+)/.exec(agent);
      if (other) return [other[1] === 'OPR' ? 'Opera' : other[1], other[2]];
      return [match[1], match[2]];
    }
    // Safari gives its release after "Version/": from "Version/15.6 Safari/605.1" this takes 15,
    // not 605.
    var version = /version\/(\d+)/i.exec(agent);
    return [match[1], version ? version[1] : match[2]];
  }

  // Merely reading `localStorage` can throw where the browser blocks it. Callers therefore have to
  // expect null.
  function storage() {
    try {
      return window.localStorage;
    } catch (e) {
      return null;
    }
  }

  var found = browser();
  // Only Internet Explorer has `documentMode`. Browsers not named here count as supported, and so
  // does a version that is no number, since comparing NaN gives false.
  var supported =
    !document.documentMode &&
    !(found[0] === 'Safari' && Number(found[1]) < 16) &&
    !(found[0] === 'Chrome' && Number(found[1]) < 107);
  var store = storage();
  if (supported) {
    // Forgets the last message, so that a later unsupported browser with the same storage is told
    // at once.
    if (store) store.removeItem(SHOWN);
    return;
  }
  var last = store && store.getItem(SHOWN);
  // At most one message, and one event, in 24 hours. Without storage there is no last time, so it
  // comes with every load.
  if (last && Date.now() - Number(last) <= DAY) return;

  var label = found.join(':');
  window.gtag('event', 'loaded', { event_category: 'app', event_label: 'unsupportedBrowser', value: label });
  if (store) {
    store.setItem(SHOWN, String(Date.now()));
    store.setItem('unsupportedBrowser', label);
  }
  // `alert` holds up the page until it is closed, so it waits a second.
  setTimeout(function () {
    var text = MESSAGES[language()] || MESSAGES.en;
    alert([text[0], found[0] + ' ' + found[1], '', text[1], text[2], '', LIST].join('\n'));
  }, 1000);
})();
