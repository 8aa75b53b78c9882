import type { SharePlatform } from '../phone/share.types';

export const shareText: SharePlatform['shareText'] = async () => 'shared';
