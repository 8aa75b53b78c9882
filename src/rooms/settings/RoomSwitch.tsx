import type { RoomDetail } from '@/core/api/records/rooms';
import { SwitchRow, type SwitchRowProps } from '@/core/ui/fields/SwitchRow';
import type { TextKey } from '@/i18n';
import type { RoomSettings } from './useRoomSettings';

interface RoomSwitchProps extends Omit<SwitchRowProps, 'onChange'> {
  settings: RoomSettings;
  /** One change of a kind at a time. */
  kind: string;
  write: (token: string) => Promise<unknown>;
  /** What is so once it is written. */
  facts: () => Partial<RoomDetail>;
  failureText: TextKey;
}

/** Something about a room that is on or off, and turns once the service has taken it. */
export function RoomSwitch({ settings, kind, write, facts, failureText, disabled, ...row }: RoomSwitchProps) {
  const turn = (token: string) => write(token).then(facts);
  return (
    <SwitchRow
      {...row}
      disabled={disabled || settings.isBusy(kind)}
      onChange={() => void settings.change(kind, turn, failureText)}
    />
  );
}
