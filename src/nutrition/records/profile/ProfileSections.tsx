import { StyleSheet, View } from 'react-native';
import { dayText } from '@/core/format/dates';
import { useTheme } from '@/core/theme/useTheme';
import { ChoiceGroup } from '@/core/ui/fields/ChoiceGroup';
import { ChoiceTiles } from '@/core/ui/fields/ChoiceTiles';
import { Button } from '@/core/ui/Button';
import { Labelled } from '@/core/ui/fields/LabelledField';
import { NumberField } from '@/core/ui/fields/NumberField';
import { Section } from '@/core/ui/Section';
import { SwitchRow } from '@/core/ui/fields/SwitchRow';
import { Text } from '@/core/ui/Text';
import { Notice } from '../frame/Notice';
import { isUnreadable, withTag, type NumberKey } from './profileForm';
import { ACTIVITY_LEVELS, DIETARY_TAGS, GENDER_CHOICES, WEIGH_TIMES } from './profileTables';
import type { ProfileEditor } from './useProfileForm';

const bodyFields: { key: NumberKey; label: string; placeholder: string }[] = [
  { key: 'weight_kg', label: 'Poids actuel (kg)', placeholder: '70' },
  { key: 'height_cm', label: 'Taille (cm)', placeholder: '175' },
  { key: 'waist_cm', label: 'Tour de taille (cm)', placeholder: '80' },
];

export function BodySections({ form, change, numberField, hasDefaultYear }: ProfileEditor) {
  const { colors } = useTheme();
  return (
    <>
      <Section title="Identité physique">
        <Labelled label="Genre">
          <ChoiceTiles
            label="Genre"
            choices={GENDER_CHOICES}
            chosen={form.gender}
            onChoose={(gender) => change({ gender })}
          />
        </Labelled>
        <NumberField
          label={`Année de naissance${hasDefaultYear ? ' (depuis votre profil)' : ''}`}
          placeholder="1990"
          whole
          maxLength={4}
          {...numberField('birth_year')}
        />
      </Section>
      <Section title="Données physiques">
        {bodyFields.map(({ key, label, placeholder }) => (
          <NumberField
            key={key}
            label={label}
            placeholder={placeholder}
            error={isUnreadable(form, key) ? 'Ce nombre est illisible : il ne sera pas enregistré.' : null}
            {...numberField(key)}
          />
        ))}
      </Section>
      <Section title="Niveau d'activité physique">
        <ChoiceGroup
          label="Niveau d'activité physique"
          choices={ACTIVITY_LEVELS}
          chosen={form.activity_level}
          onChoose={(activity_level) => change({ activity_level })}
          choiceStyle={() => styles.radio}
        >
          {(isChosen, { label }) => (
            <>
              <View style={[styles.circle, { borderColor: isChosen ? colors.primary : colors.placeholder }]}>
                {isChosen ? <View style={[styles.filled, { backgroundColor: colors.primary }]} /> : null}
              </View>
              <Text>{label}</Text>
            </>
          )}
        </ChoiceGroup>
      </Section>
    </>
  );
}

export function CalorieSections({ form, change, numberField, calculate }: ProfileEditor) {
  const { progressive_goal_enabled: isOn, progressive_goal_achieved_at: achievedAt } = form;
  const weeks = form.progressive_streak_days ?? 0;
  return (
    <>
      <Section title="🔥 Objectif calorique journalier">
        <View style={styles.line}>
          <View style={styles.fill}>
            <NumberField
              label="Calories par jour"
              placeholder="kcal / jour"
              whole
              maxLength={4}
              {...numberField('daily_calories')}
            />
          </View>
          <Button variant="outline" label="🧮 Calculer" onPress={calculate} />
        </View>
        <Text variant="caption" color="secondary">
          Calculez d'après votre profil et choisissez entre maintien ou perte de poids.
        </Text>
      </Section>
      <Section>
        <SwitchRow
          title="🏆 Mon Challenge Calories"
          detail="Réduit automatiquement ton objectif de 100 kcal/semaine. Suspendu si ton alimentation est déséquilibrée."
          value={isOn === true}
          onChange={(progressive_goal_enabled) => change({ progressive_goal_enabled })}
        />
        {isOn ? (
          <>
            <Notice
              tone="green"
              text={[
                "💚 Mode actif — ton objectif descend progressivement. Les boutons +/− sont désactivés. La descente s'arrête automatiquement si tu manges trop d'aliments ultra-transformés ou si tes protéines chutent.",
                weeks > 0 ? `📅 Semaine ${weeks} en cours` : '📅 Démarrage du challenge',
                ...(achievedAt ? [`🎉 Challenge accompli le ${dayText(achievedAt, 'year')} !`] : []),
              ].join('\n')}
            />
            <SwitchRow
              title="🌍 Partager mes progrès"
              detail="Tes amis pourront voir ton challenge dans ton profil"
              value={form.progressive_achievements_public !== false}
              onChange={(progressive_achievements_public) => change({ progressive_achievements_public })}
            />
          </>
        ) : null}
      </Section>
    </>
  );
}

export function HabitSections({ form, change }: ProfileEditor) {
  const tags = form.dietary_tags;
  const isReminded = form.notify_nutrition !== false;
  return (
    <>
      <Section title="Restrictions & intolérances">
        {DIETARY_TAGS.map(({ group, tags: own }) => (
          <View key={group}>
            <Text variant="caption" color="secondary">
              {group}
            </Text>
            {own.map((tag) => (
              <SwitchRow
                key={tag}
                title={tag}
                value={tags?.includes(tag) === true}
                onChange={(isOn) => change({ dietary_tags: withTag(tags, tag, isOn) })}
              />
            ))}
          </View>
        ))}
      </Section>
      <Section title="Notifications">
        <SwitchRow
          title="Rappels de pesée"
          detail="1 rappel tous les 2 jours — il n'est pas recommandé de se peser tous les jours"
          value={isReminded}
          onChange={(notify_nutrition) => change({ notify_nutrition })}
        />
        {isReminded ? (
          <>
            <Labelled label="À quelle heure vous pesez-vous ?">
              <ChoiceTiles
                label="À quelle heure vous pesez-vous ?"
                choices={WEIGH_TIMES}
                chosen={form.weigh_time_preference ?? 'morning'}
                onChoose={(weigh_time_preference) => change({ weigh_time_preference })}
              />
            </Labelled>
            <Text variant="caption" color="secondary">
              💡 Se peser tous les 2 jours, à la même heure, donne des résultats plus fiables qu'une pesée quotidienne.
            </Text>
          </>
        ) : null}
      </Section>
    </>
  );
}

const styles = StyleSheet.create({
  radio: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 12 },
  circle: { width: 22, height: 22, alignItems: 'center', justifyContent: 'center', borderWidth: 2, borderRadius: 11 },
  filled: { width: 12, height: 12, borderRadius: 6 },
  line: { flexDirection: 'row', alignItems: 'flex-end', gap: 12 },
  fill: { flex: 1, minWidth: 0 },
});
