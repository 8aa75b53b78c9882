import { memoryStorage } from './memory';

export const secureStorage = memoryStorage();
