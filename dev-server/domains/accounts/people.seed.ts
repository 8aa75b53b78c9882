/** Handle, language, bubble colour, birthday, phone: the people whom a new user meets; their ids are 1, 2, 3 … */
export const people: [name: string, language: string, bubble: string, birthday: string, phone?: string][] = [
  ['@Amélie', 'fr', 'pink', '1991-04-12', '+33612345601'],
  ['@Yonatan', 'he', 'blue', '1988-11-03', '+972521234502'],
  ['@Noor', 'ar', 'green', '1995-06-21', '+971501234503'],
  ['@Lucía', 'es', 'orange', '1993-01-30', '+34612345604'],
  ['@Dmitri', 'ru', 'gray', '1985-09-17', '+79161234505'],
  ['@Grace', 'en', 'purple', '1990-07-08', '+447700900106'],
  ['@Mateo', 'es', 'teal', '1998-03-25', '+5491123456707'],
  ['@Aïssatou', 'fr', 'yellow', '1994-12-02', '+221771234508'],
  ['@Kenji', 'en', 'blue', '1987-05-19', '+819012345609'],
  ['@Shira', 'he', 'pink', '1996-08-14', '+972541234510'],
  ['@Omar', 'ar', 'teal', '1983-02-27', '+201001234511'],
  ['@Olga', 'ru', 'purple', '1992-10-11', '+79261234512'],
  ['@Thomas', 'fr', 'blue', '1980-06-05', '+41791234513'],
  ['@Priya', 'en', 'orange', '1997-09-09', '+919812345614'],
  ['@Valentina', 'es', 'pink', '1989-04-01', '+573001234515'],
  ['@Karim', 'ar', 'green', '1991-11-23', '+212612345616'],
  ['@Freja', 'en', 'yellow', '1999-01-16', '+4520123417'],
  ['@Mehdi', 'fr', 'gray', '1986-07-29', '+21698123418'],
  ['@Anastasia', 'ru', 'teal', '1994-03-13', '+77011234519'],
  ['@Liam', 'en', 'green', '1992-12-20', '+353851234520'],
  ['@Camila', 'es', 'purple', '1996-05-06', '+56912345621'],
  ['@Eitan', 'he', 'gray', '1984-10-28', '+972501234522'],
  ['@Chloé', 'fr', 'orange', '2000-02-18', '+32470123423'],
  ['@Samuel', 'en', 'blue', '1982-08-07', '+2348031234524'],
  ['@Layla', 'ar', 'pink', '1998-06-15'],
  ['@Javier', 'es', 'gray', '1979-09-22', '+525512345626'],
  ['@Irina', 'ru', 'yellow', '1990-01-04'],
  ['@Hugo', 'fr', 'teal', '1995-10-31', '+15141234528'],
  ['@Mei', 'en', 'purple', '1993-07-12', '+6591234529'],
  ['@Tamar', 'he', 'green', '1997-04-26'],
  ['@João', 'en', 'orange', '1988-12-09', '+351912345631'],
];

/**
 * The first 24 people get a portrait whose number equals their id, from portrait-1.png to
 * portrait-24.png; the seven after them have a null avatar. Raising this number calls for as many
 * more images named in that way. The order of the list above matters too, since an id is the place
 * in it: the accountant domain refers to 13 and 20 by number, and the account tests act as 1. New
 * people therefore belong at the end, and the list must stay shorter than 100, because id 100 goes
 * to the company's owner, whose record would replace theirs.
 */
export const PORTRAITS = 24;

/** A company whose owner can reconnect on a new phone with this address and the password "orvane-pro". */
export const company = {
  name: 'Atelier Lumen',
  email: 'contact@lumen.example',
  taxId: '84312976500018',
  city: 'Lyon',
  passwordHash: 'bGFudGVybmVz.9iNniPTG4rm1drs6L6tNvEa8W9SFfFO21JnY-T1X2P0',
};
