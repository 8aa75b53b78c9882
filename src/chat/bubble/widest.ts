import { Dimensions } from 'react-native';
import { widestMedium } from './mediaBox';

/** Fixed for the run, so that no message changes its height while it is read. */
export const WIDEST = widestMedium(Dimensions.get('window').width);
