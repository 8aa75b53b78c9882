/*
 * Leaves the fade to expo-image, which brings a changed source in over `ms` milliseconds.
 */
import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import type { CrossFade as CrossFadeView } from './CrossFade.types';

export const CrossFade: CrossFadeView = ({ source, ms }) => (
  <Image source={source} contentFit="cover" transition={ms} style={StyleSheet.absoluteFill} />
);
