interface Country {
  flag: string;
  name: string;
  /** What the registration number looks like there. */
  registration?: string;
  tax?: string;
  taxIsOptional?: boolean;
}

/** In the order in which they are offered. */
export const COMPANY_COUNTRIES: Record<string, Country> = {
  FR: { flag: '🇫🇷', name: 'France', registration: 'SIREN / SIRET', tax: 'FR 12 123456789' },
  BE: { flag: '🇧🇪', name: 'Belgique', registration: 'BCE 0123.456.789', tax: 'BE 0123.456.789' },
  CH: { flag: '🇨🇭', name: 'Suisse', registration: 'IDE CHE-123.456.789', tax: 'CHE-123.456.789 MWST' },
  LU: { flag: '🇱🇺', name: 'Luxembourg', registration: 'RCS B123456', tax: 'LU 12345678' },
  DE: { flag: '🇩🇪', name: 'Allemagne', registration: 'HRB 12345', tax: 'DE 123456789' },
  ES: { flag: '🇪🇸', name: 'Espagne', registration: 'CIF / NIF B12345678', tax: 'ES B12345678' },
  GB: { flag: '🇬🇧', name: 'Royaume-Uni', registration: 'Companies House 12345678', tax: 'GB 123 4567 89' },
  IL: { flag: '🇮🇱', name: 'Israël', registration: 'ח.פ. / מספר זהות 9 ספרות', tax: '123456789', taxIsOptional: true },
  IT: { flag: '🇮🇹', name: 'Italie', registration: 'Partita IVA 01234567891', tax: 'IT 01234567891' },
  NL: { flag: '🇳🇱', name: 'Pays-Bas', registration: 'KvK 12345678', tax: 'NL 123456789B01' },
  PT: { flag: '🇵🇹', name: 'Portugal', registration: 'NIF 123456789', tax: 'PT 123456789' },
  MA: { flag: '🇲🇦', name: 'Maroc', registration: 'RC / ICE', taxIsOptional: true },
  DZ: { flag: '🇩🇿', name: 'Algérie', registration: 'NIF 123456789012345', taxIsOptional: true },
  TN: { flag: '🇹🇳', name: 'Tunisie', registration: 'Matricule fiscal', taxIsOptional: true },
  US: { flag: '🇺🇸', name: 'États-Unis', registration: 'EIN 12-3456789', taxIsOptional: true },
  CA: { flag: '🇨🇦', name: 'Canada', registration: 'BN 123456789', taxIsOptional: true },
  AU: { flag: '🇦🇺', name: 'Australie', registration: 'ABN 12 345 678 901', taxIsOptional: true },
  XX: { flag: '🌐', name: 'Autre' },
};

/** A country that is not offered keeps its code. */
export const countryOf = (code: string): Country =>
  Object.hasOwn(COMPANY_COUNTRIES, code) ? COMPANY_COUNTRIES[code]! : { flag: '🌐', name: code };
