export const deviceLanguageCode = () => 'fr';
