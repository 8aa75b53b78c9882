import { errorMessage } from '@/core/api/errorTexts';
import { nutritionApi } from '@/core/api/nutritionApi';
import type { NaturalDrink } from '@/core/api/records/health';
import { useAuth } from '@/core/auth/useAuth';
import { useBusyAction } from '@/core/hooks/useBusyAction';
import { useLoaded } from '@/core/hooks/useLoaded';
import { showDialog } from '@/core/ui/over/dialog';
import i18n from '@/i18n';
import { noted } from '@/nutrition/shared/noteFailure';

const QUESTION =
  'Claude va analyser votre profil et vous proposer 15 boissons naturelles personnalisées. Cela remplacera les suggestions actuelles (vos sélections sont conservées).';

export function useDrinks() {
  const { token } = useAuth();
  const generating = useBusyAction();
  const loaded = useLoaded(
    ['drinks'],
    async (access) => (await noted('NutritionDrinks', nutritionApi.getDrinks(access))).drinks ?? [],
    { onFocus: false },
  );

  const generate = async (): Promise<void> => {
    const choice = await showDialog({
      title: 'Générer mes boissons',
      message: QUESTION,
      buttons: [{ label: i18n.t('nutrition.cancel'), style: 'cancel' }, { label: 'Générer' }],
    });
    if (choice !== 1 || !token) return;
    await generating.run(
      async () => {
        const { drinks = [] } = await nutritionApi.generateDrinks(token);
        if (loaded.data) loaded.change(() => drinks);
        else await loaded.reload();
      },
      (failure) =>
        void showDialog({
          title: i18n.t('nutrition.errorGeneric'),
          message: errorMessage(failure, i18n.t('nutrition.drinksGenError'), 'belowLimit'),
        }),
    );
  };

  const choose = async (slug: string, selected: boolean): Promise<void> => {
    if (!token) return;
    const chosen = (drinks: NaturalDrink[]) =>
      drinks.map((drink) => (drink.slug === slug ? { ...drink, is_selected: selected } : drink));
    try {
      await loaded.attempt(chosen, () => nutritionApi.selectDrink(token, slug, selected));
    } catch {
      void showDialog({ title: i18n.t('nutrition.errorGeneric'), message: i18n.t('nutrition.drinksUpdateError') });
    }
  };

  return { loaded, isGenerating: generating.busy, generate, choose };
}
