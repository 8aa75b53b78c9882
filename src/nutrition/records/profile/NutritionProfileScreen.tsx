import type { ScreenProps } from '@/core/navigation/routes';
import { Button } from '@/core/ui/Button';
import { FormPage } from '@/core/ui/FormPage';
import { Forward } from '@/core/ui/Forward';
import { ListRow } from '@/core/ui/ListRow';
import { PendingPage } from '@/core/ui/Pending';
import { Text } from '@/core/ui/Text';
import { CalorieSheet } from './CalorieSheet';
import { BodySections, CalorieSections, HabitSections } from './ProfileSections';
import { StepSwitches } from './StepSwitches';
import { useProfileForm } from './useProfileForm';
import { useVoiceMemoir } from './useVoiceMemoir';
import { VoiceMemoirCard } from './VoiceMemoirCard';

export function NutritionProfileScreen({ navigation }: ScreenProps<'NutritionProfile'>) {
  const editor = useProfileForm(() => navigation.isFocused() && navigation.goBack());
  const voice = useVoiceMemoir(editor);
  const { loaded, change, goals, closeGoals, save, isSaving } = editor;

  if (!loaded.data) return <PendingPage {...loaded} message="Impossible de charger votre profil." />;
  return (
    <>
      <FormPage>
        <Text variant="h3">Mon profil nutritionnel</Text>
        <VoiceMemoirCard voice={voice} profile={loaded.data.profile ?? {}} />
        <ListRow
          title="🎯 Mes sessions de régime"
          detail="Objectifs, poids cible, calories quotidiennes"
          onPress={() => navigation.navigate('NutritionSessions')}
          end={<Forward />}
        />
        <BodySections {...editor} />
        <CalorieSections {...editor} />
        <HabitSections {...editor} />
        <StepSwitches />
        <Button label="Enregistrer mon profil" loading={isSaving} onPress={save} />
      </FormPage>
      <CalorieSheet
        options={goals}
        onChoose={(daily_calories) => {
          change({ daily_calories });
          closeGoals();
        }}
        onClose={closeGoals}
      />
    </>
  );
}
