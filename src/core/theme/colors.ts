/** Six hexadecimal digits each, so that screens can append two more for transparency. */
export interface ColorTable {
  background: string;
  surface: string;
  primary: string;
  /** Drawn on `primary`. */
  primaryText: string;
  accent: string;
  success: string;
  warning: string;
  danger: string;
  text: string;
  textSecondary: string;
  border: string;
  placeholder: string;
}

export const lightColors: ColorTable = {
  background: '#F5F8FC',
  surface: '#FFFFFF',
  primary: '#2F80ED',
  primaryText: '#FFFFFF',
  accent: '#FF9F43',
  success: '#2ECC71',
  warning: '#F2994A',
  danger: '#EB5757',
  text: '#1A1D29',
  textSecondary: '#6B7280',
  border: '#E2E8F0',
  placeholder: '#9AA5B1',
};

export const darkColors: ColorTable = {
  background: '#0B1220',
  surface: '#141B2D',
  primary: '#5B9CFF',
  primaryText: '#08111F',
  accent: '#FFB25E',
  success: '#4ADE80',
  warning: '#FBBF24',
  danger: '#F87171',
  text: '#F1F5F9',
  textSecondary: '#94A3B8',
  border: '#26324A',
  placeholder: '#5B6B85',
};
