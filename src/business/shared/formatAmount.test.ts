import { formatAmount } from './formatAmount';

test.each([
  [null, '—'],
  ['', '—'],
  ['abc', '—'],
  [' 950.00 ', '950 EUR'],
  [999.5, '1000 EUR'],
  [2345, '2.3k EUR'],
  [999_950, '1000.0k EUR'],
  ['1500000', '1.5M EUR'],
  [-5000, '-5000 EUR'],
  [0, '0 EUR'],
])('%j reads %s', (value, text) => expect(formatAmount(value)).toBe(text));
