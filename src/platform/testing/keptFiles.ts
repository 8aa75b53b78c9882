import { memoryKeptFiles } from './memory';

export const keptFiles = memoryKeptFiles();
