export type DatingIntent = 'serious' | 'casual' | 'friendship';
