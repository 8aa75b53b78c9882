import { nutritionApi } from '../../shared/nutritionApi';
import { useSend } from '@/core/hooks/useSend';
import type { RoomRouteParams } from '@/core/navigation/routes';
import { useTranslation } from '@/i18n';
import { noted } from '../../shared/noteFailure';

/** The user's own nutrition room, which the service makes when it is first asked for. */
export function useNutritionRoom(onOpen: (room: RoomRouteParams) => unknown) {
  const { t } = useTranslation();
  const { busy, send } = useSend(() => ({
    title: t('nutrition.salonUnavailable'),
    message: t('nutrition.salonUnavailableMsg'),
  }));

  const openRoom = () =>
    send(
      (token) => noted('NutritionHome openRoom', nutritionApi.getRoom(token)),
      ({ room }) =>
        onOpen({
          roomId: room.id,
          flightNumber: room.flight_number,
          flightDate: room.flight_date,
          contextType: room.context_type,
        }),
    );

  return { isRoomOpening: busy, openRoom };
}
