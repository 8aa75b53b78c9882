import type { TextStyle } from 'react-native';
import type { DatingCard } from '@/core/api/records/dating';
import { isolated } from '@/core/format/direction';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import {
  datingHobbyIcon,
  datingHobbyLabel,
  datingIntentLabel,
  datingReligionLabel,
  datingReligiosityLabel,
} from './datingOptions';

export const personName = ({ user_id, display_name, age }: DatingCard) => [display_name || `#${user_id}`, age].filter(Boolean).join(', ');

export const personPicture = ({ dating_photo_url, avatar_url }: DatingCard) => dating_photo_url ?? avatar_url;

/** These say something only under their heading. */
const NAMELESS_RELIGIONS = ['none', 'other'];

/** What somebody tells of themselves, from the city to the hobbies. */
export function PersonFacts({ person, bioLines, align }: { person: DatingCard; bioLines?: number; align?: 'center' }) {
  const { t } = useTranslation();
  const { city_label, bio, religion, religiosity_level, smoker, relationship_intent, hobbies } = person;
  const style: TextStyle | undefined = align && { textAlign: align };
  const beliefs = [
    !NAMELESS_RELIGIONS.includes(religion) && datingReligionLabel(t, religion),
    religiosity_level && datingReligiosityLabel(t, religiosity_level),
    datingIntentLabel(t, relationship_intent),
    t(smoker ? 'dating.smokerYes' : 'dating.smokerNo'),
  ];
  return (
    <>
      {city_label ? <Text style={style}>{`📍 ${isolated(city_label)}`}</Text> : null}
      <Text style={style}>{`🐾 ${(person.avg_rating ?? 0).toFixed(1)} (${person.review_count ?? 0})`}</Text>
      {bio ? (
        <Text numberOfLines={bioLines} style={style}>
          {bio}
        </Text>
      ) : null}
      <Text variant="subtitle" color="secondary" style={style}>
        {beliefs.filter(Boolean).join('\u00A0· ')}
      </Text>
      {hobbies.length > 0 ? (
        <Text variant="subtitle" style={style}>
          {hobbies.map((hobby) => `${datingHobbyIcon(hobby)}\u00A0${datingHobbyLabel(t, hobby)}`).join('  ')}
        </Text>
      ) : null}
    </>
  );
}
