import type { TradingSalon } from '@/core/api/records/rooms';

export const salonPreview = ({ last_message_content, sector }: TradingSalon): string =>
  last_message_content ? last_message_content.replace(/^enc:/, '') : sector;
