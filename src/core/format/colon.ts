/** Between a label and what it names. French sets a blank before it. */
export const colonIn = (language: string): string => (language === 'fr' ? ' : ' : ': ');
