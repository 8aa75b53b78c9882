import { memoryAppFiles } from './memory';

export const appFiles = memoryAppFiles();
