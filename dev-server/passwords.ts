/*
 * Keeps a password as one string, a random salt and the scrypt key derived with it, joined by a
 * dot, and checks a password by deriving the key again with the stored salt.
 */
import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';

const KEY_LENGTH = 32;

const derive = (password: string, salt: string) =>
  new Promise<Buffer>((resolve, reject) =>
    scrypt(password, salt, KEY_LENGTH, (failure, key) => (failure ? reject(failure) : resolve(key))),
  );

export async function hashPassword(password: string): Promise<string> {
  const salt = randomBytes(16).toString('base64url');
  return `${salt}.${(await derive(password, salt)).toString('base64url')}`;
}

export async function passwordFits(password: string, hash: string | null): Promise<boolean> {
  const [salt, key] = (hash ?? '').split('.');
  // Null, empty or dotless input leaves no key part and fits no password.
  if (!salt || !key) return false;
  return timingSafeEqual(await derive(password, salt), Buffer.from(key, 'base64url'));
}
