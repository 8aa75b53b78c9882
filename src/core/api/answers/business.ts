import business from './business.json';
import { expectAnswers } from './fit';

expectAnswers(business);
