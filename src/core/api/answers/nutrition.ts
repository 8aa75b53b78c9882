/*
 * Registers the nutrition answer shapes with the shared fitting table on import.
 */
import nutrition from './nutrition.json';
import { expectAnswers } from './fit';

expectAnswers(nutrition);
