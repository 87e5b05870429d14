/** The framework translates the application, but not the page that it starts in. The build puts these texts into it. */
export const PAGE_TEXTS: Record<string, Record<string, string>> = {
  'Please enable JavaScript to continue using this application.': {
    de: 'Bitte aktiviere JavaScript, um diese Anwendung weiter zu nutzen.',
    es: 'Activa JavaScript para seguir usando esta aplicación.',
    fr: 'Veuillez activer JavaScript pour continuer à utiliser cette application.',
    it: 'Attiva JavaScript per continuare a usare questa applicazione.',
    nl: 'Schakel JavaScript in om deze applicatie te blijven gebruiken.',
  },
  'The app could not start. It needs an Internet connection, cookies and a current browser.': {
    de: 'Die App konnte nicht starten. Sie braucht eine Internetverbindung, Cookies und einen aktuellen Browser.',
    es: 'La app no ha podido iniciarse. Necesita conexión a Internet, cookies y un navegador actual.',
    fr: 'L’app n’a pas pu démarrer. Elle a besoin d’une connexion Internet, de cookies et d’un navigateur récent.',
    it: 'L’app non si è avviata. Ha bisogno di una connessione a Internet, dei cookie e di un browser recente.',
    nl: 'De app kon niet starten. Daarvoor zijn een internetverbinding, cookies en een recente browser nodig.',
  },
  'Try again': {
    de: 'Erneut versuchen',
    es: 'Reintentar',
    fr: 'Réessayer',
    it: 'Riprova',
    nl: 'Opnieuw proberen',
  },
  'You have been logged out and can safely close this app now.': {
    de: 'Du wurdest abgemeldet und kannst diese App jetzt schließen.',
    es: 'Has cerrado la sesión y ya puedes cerrar esta app.',
    fr: 'Vous êtes déconnecté et pouvez maintenant fermer cette app.',
    it: 'Sei uscito dal tuo account e ora puoi chiudere questa app.',
    nl: 'Je bent uitgelogd en kunt deze app nu sluiten.',
  },
};
