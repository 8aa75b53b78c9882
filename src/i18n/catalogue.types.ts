import type french from './catalogues/fr.json';

export type Catalogue = { readonly [key: string]: string | readonly string[] | Catalogue };

type Plural = 'zero' | 'one' | 'two' | 'few' | 'many' | 'other';
type WithoutPlural<Key extends string> = Key extends `${infer Family}_${Plural}` ? Key | Family : Key;

type Paths<Node, Prefix extends string = ''> = {
  [Key in keyof Node & string]: Node[Key] extends string | null
    ? `${Prefix}${WithoutPlural<Key>}`
    : Node[Key] extends readonly unknown[]
      ? never
      : Paths<Node[Key], `${Prefix}${Key}.`>;
}[keyof Node & string];

/** Every text of the French catalogue by its path; a plural family also goes by its name without the ending. */
export type TextKey = Paths<typeof french>;

export type TextListKey = 'flightAssistant.suggestions';

export interface TextValues {
  defaultValue?: string;
  count?: number;
  [placeholder: string]: string | number | null | undefined;
}
