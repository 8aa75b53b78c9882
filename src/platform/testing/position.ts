import type { Position } from '../phone/position.types';

export const position: Position = {
  askPermission: async () => true,
  current: async () => ({ latitude: 48.8566, longitude: 2.3522 }),
  follow: async () => () => {},
};
