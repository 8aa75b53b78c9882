import { memoryDocuments } from './memory';

export const documents = memoryDocuments();
