import { useState } from 'react';
import { nutritionApi } from '../../../shared/nutritionApi';
import type { QuickDrinkEntry } from '../records';
import { useLoaded } from '@/core/hooks/useLoaded';
import { type HowToSend, useSend } from '@/core/hooks/useSend';
import { useSound } from '@/core/media/useSound';
import { useTranslation, type TextKey } from '@/i18n';
import type { AudioPlayer } from '@/platform/media/audioPlayer.types';
import loseSound from '../../../../../assets/sound-lose.wav';
import winSound from '../../../../../assets/sound-win.wav';
import { noted } from '../../../shared/noteFailure';
import { countedGlass, glassesOf, isOnlyCounted, lastGlass, withGlass, withoutGlass } from './drinkRules';

function playFromStart({ seekTo, play }: AudioPlayer): void {
  seekTo(0);
  play();
}

/** One drink at a time, and which one it is. */
function useOneDrink(failureText: TextKey, reload: () => Promise<void>) {
  const { t } = useTranslation();
  const [drink, setDrink] = useState<string | null>(null);
  const { busy, send } = useSend(() => {
    // The answer may have got lost on its way back.
    void reload();
    return t(failureText);
  });

  function sendDrink<Answer>(
    key: string,
    write: (token: string) => Promise<Answer>,
    done: (answer: Answer) => unknown,
    how?: HowToSend<Answer>,
  ): void {
    if (busy) return;
    setDrink(key);
    send(write, done, how);
  }

  return { drink: busy ? drink : null, send: sendDrink };
}

/** The glasses of one day. */
export function useDayDrinks(day: string) {
  const loaded = useLoaded(['day drinks', day], (access) => noted('MealLog', nutritionApi.getDayDrinks(access, day)), {
    staysHeld: true,
  });
  const logging = useOneDrink('nutrition.meallogDrinkSaveError', loaded.reload);
  const removing = useOneDrink('nutrition.meallogDrinkDeleteError', loaded.reload);
  const winPlayer = useSound(winSound, { isAside: true });
  const losePlayer = useSound(loseSound, { isAside: true });

  const log = (key: string) =>
    logging.send(
      key,
      (token) => nutritionApi.logQuickDrink(token, key, day),
      ({ croquettes_delta: points = 0, entry }) => {
        if (points !== 0) playFromStart(points > 0 ? winPlayer : losePlayer);
        loaded.change((drinks) => withGlass(drinks, entry ?? countedGlass(drinks, key)));
        return loaded.reload();
      },
      {
        attempt: {
          place: 'glass',
          async find(token) {
            const glasses = glassesOf(await nutritionApi.getDayDrinks(token, day), key);
            return glasses.map((entry) => ({ id: entry.id, entry }));
          },
        },
      },
    );

  async function takeBack(token: string, glass: QuickDrinkEntry): Promise<void> {
    const { drink_type } = glass;
    const stored = isOnlyCounted(glass) ? lastGlass(await nutritionApi.getDayDrinks(token, day), drink_type) : glass;
    if (stored) await nutritionApi.deleteQuickDrink(token, stored.id);
  }

  function remove(key: string): void {
    const glass = loaded.data && lastGlass(loaded.data, key);
    if (!glass) return;
    removing.send(
      key,
      (token) => takeBack(token, glass),
      () => {
        loaded.change((drinks) => withoutGlass(drinks, glass));
        return loaded.reload();
      },
    );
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
