import { useState } from 'react';
import { nutritionApi } from '@/core/api/nutritionApi';
import { useAuth } from '@/core/auth/useAuth';
import type { RoomRouteParams } from '@/core/navigation/routes';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { noted } from '../../shared/noteFailure';

/** The user's own nutrition room, which the service makes when it is first asked for. */
export function useNutritionRoom(onOpen: (room: RoomRouteParams) => unknown) {
  const { t } = useTranslation();
  const { token } = useAuth();
  const [isRoomOpening, setIsRoomOpening] = useState(false);

  async function openRoom(): Promise<void> {
    if (!token || isRoomOpening) return;
    setIsRoomOpening(true);
    try {
      const { room } = await noted('NutritionHome openRoom', nutritionApi.getRoom(token));
      onOpen({
        roomId: room.id,
        flightNumber: room.flight_number,
        flightDate: room.flight_date,
        contextType: room.context_type,
      });
    } catch {
      void showDialog({ title: t('nutrition.salonUnavailable'), message: t('nutrition.salonUnavailableMsg') });
    }
    setIsRoomOpening(false);
  }

  return { isRoomOpening, openRoom };
}
