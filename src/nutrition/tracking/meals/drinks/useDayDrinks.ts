import { useRef, useState } from 'react';
import { nutritionApi } from '@/core/api/nutritionApi';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation, type TextKey } from '@/i18n';
import { useAudioPlayer } from '@/platform/media/audioPlayer';
import type { AudioPlayer } from '@/platform/media/audioPlayer.types';
import loseSound from '../../../../../assets/sound-lose.wav';
import winSound from '../../../../../assets/sound-win.wav';
import { noted } from '../../../shared/noteFailure';
import { countedGlass, isOnlyCounted, lastGlass, withGlass, withoutGlass } from './drinkRules';

function playFromStart({ seekTo, play }: AudioPlayer): void {
  seekTo(0);
  play();
}

/** One drink at a time, told by the press itself: a second press comes before the button is drawn as disabled. */
function useOneDrink(failureText: TextKey, reload: () => Promise<void>) {
  const { t } = useTranslation();
  const isBusy = useRef(false);
  const [drink, setDrink] = useState<string | null>(null);

  async function run(key: string, action: () => Promise<void>): Promise<void> {
    if (isBusy.current) return;
    isBusy.current = true;
    setDrink(key);
    try {
      await action();
    } catch {
      void showDialog({ title: t('nutrition.errorTitle'), message: t(failureText) });
      // The answer may have got lost on its way back.
      void reload();
    }
    isBusy.current = false;
    setDrink(null);
  }

  return { drink, run };
}

/** The glasses of one day. */
export function useDayDrinks(day: string) {
  const { token } = useAuth();
  const loaded = useLoaded(['day drinks', day], (access) => noted('MealLog', nutritionApi.getDayDrinks(access, day)));
  const logging = useOneDrink('nutrition.meallogDrinkSaveError', loaded.reload);
  const removing = useOneDrink('nutrition.meallogDrinkDeleteError', loaded.reload);
  const winPlayer = useAudioPlayer(winSound);
  const losePlayer = useAudioPlayer(loseSound);

  async function log(key: string): Promise<void> {
    if (!token) return;
    await logging.run(key, async () => {
      const { croquettes_delta: points = 0, entry } = await nutritionApi.logQuickDrink(token, key, day);
      if (points !== 0) playFromStart(points > 0 ? winPlayer : losePlayer);
      loaded.change((drinks) => withGlass(drinks, entry ?? countedGlass(drinks, key)));
      await loaded.reload();
    });
  }

  async function remove(key: string): Promise<void> {
    const glass = loaded.data && lastGlass(loaded.data, key);
    if (!token || !glass) return;
    await removing.run(key, async () => {
      const stored = isOnlyCounted(glass) ? lastGlass(await nutritionApi.getDayDrinks(token, day), key) : glass;
      if (stored) await nutritionApi.deleteQuickDrink(token, stored.id);
      loaded.change((drinks) => withoutGlass(drinks, glass));
      await loaded.reload();
    });
  }

  return {
    drinks: loaded.data,
    failure: loaded.failure,
    reload: loaded.reload,
    logging: logging.drink,
    removing: removing.drink,
    log,
    remove,
  };
}
