import { nutritionApi } from '../../shared/nutritionApi';
import type { NaturalDrink } from './records';
import { useInTurn } from '@/core/hooks/useInTurn';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { confirm } from '@/core/ui/over/confirm';
import { useTranslation } from '@/i18n';
import { failed } from '@/nutrition/shared/failed';
import { noted } from '@/nutrition/shared/noteFailure';

const QUESTION =
  'Claude va analyser votre profil et vous proposer 15 boissons naturelles personnalisées. Cela remplacera les suggestions actuelles (vos sélections sont conservées).';

export function useDrinks() {
  const { t } = useTranslation();
  const generating = useSend(failed(t('nutrition.drinksGenError'), 'belowLimit'));
  const choosing = useSend(failed(t('nutrition.drinksUpdateError')), { several: true });
  const inTurn = useInTurn();
  const loaded = useLoaded(
    ['drinks'],
    async (access) => (await noted('NutritionDrinks', nutritionApi.getDrinks(access))).drinks ?? [],
    { onFocus: false, afterBreaks: true },
  );

  const generate = async (): Promise<void> => {
    if (!(await confirm({ title: 'Générer mes boissons', message: QUESTION, yes: 'Générer' }))) return;
    generating.send(nutritionApi.generateDrinks, ({ drinks = [] }) =>
      loaded.data ? loaded.change(() => drinks) : loaded.reload(),
    );
  };

  const choose = (slug: string, selected: boolean): void => {
    const chosen = (drinks: NaturalDrink[]) =>
      drinks.map((drink) => (drink.slug === slug ? { ...drink, is_selected: selected } : drink));
    choosing.send((token) => loaded.attempt(chosen, () => inTurn(() => nutritionApi.selectDrink(token, slug, selected))));
  };

  return { loaded, isGenerating: generating.busy, generate, choose };
}
