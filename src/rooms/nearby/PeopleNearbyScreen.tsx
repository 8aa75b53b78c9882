import { useEffect, useEffectEvent, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { discoveryApi } from './discoveryApi';
import { errorMessage } from '@/core/api/errorTexts';
import { ReadableError } from '@/core/api/ReadableError';
import type { NearbyPerson } from '@/core/api/records/discovery';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Avatar } from '@/core/ui/Avatar';
import { Button } from '@/core/ui/Button';
import { ErrorLine } from '@/core/ui/ErrorLine';
import { FormPage } from '@/core/ui/FormPage';
import { ListRow } from '@/core/ui/ListRow';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { position } from '@/platform/phone/position';

const RADIUS_KM = 0.2;

export function PeopleNearbyScreen({ navigation }: ScreenProps<'PeopleNearby'>) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const visibility = useVisibility();
  const { isVisible, isKnown, isSwitching } = visibility;
  const {
    data: people,
    isLoading,
    failure,
    reload,
  } = useLoaded(
    isVisible && isKnown ? ['people-nearby'] : null,
    (token) => findPeople(token, t('peopleNearby.errorPermission')),
    // To ask for the position takes the app out of the front: its return must not ask again.
    { onCall: true },
  );
  function search(): void {
    visibility.setError(null);
    void reload();
  }
  const searchAtOnce = useEffectEvent(search);
  useEffect(() => {
    if (isVisible && isKnown) searchAtOnce();
  }, [isVisible, isKnown]);
  const error = failure ? errorMessage(failure, t('peopleNearby.errorSearch')) : null;

  return (
    <FormPage>
      <Pressable
        role="switch"
        aria-checked={isVisible}
        aria-label={t('peopleNearby.toggle')}
        disabled={!isKnown || isSwitching}
        onPress={visibility.toggle}
        style={[
          styles.switch,
          { backgroundColor: colors.surface, borderColor: colors.border },
          isSwitching && styles.dimmed,
        ]}
      >
        <Text style={styles.bold}>{`${isVisible ? '📍' : '⬜'} ${t('peopleNearby.toggle')}`}</Text>
        <Text color="secondary" style={styles.hint}>
          {t('peopleNearby.toggleHint')}
        </Text>
      </Pressable>
      {isVisible ? (
        <Button
          variant="ghost"
          label={t(isLoading ? 'peopleNearby.searching' : 'peopleNearby.refresh')}
          loading={isLoading}
          onPress={search}
        />
      ) : null}
      <ErrorLine error={visibility.error ?? error} />
      {isVisible && people?.length === 0 && !isLoading ? (
        <Text color="secondary" style={styles.empty}>
          {t('peopleNearby.empty')}
        </Text>
      ) : null}
      {isVisible
        ? people?.map(({ id, displayName, avatarUrl, distanceKm }) => (
            <ListRow
              key={id}
              start={<Avatar userId={id} displayName={displayName} avatarUrl={avatarUrl} size={40} />}
              title={displayName || `#${id}`}
              detail={t('peopleNearby.distanceApprox', { m: Math.round(distanceKm * 1000) })}
              onPress={() => navigation.navigate('UserProfile', { userId: id, displayName, avatarUrl })}
            />
          ))
        : null}
    </FormPage>
  );
}

/** Whether people nearby may see the user, which the service decides. */
function useVisibility() {
  const { t } = useTranslation();
  const { data, failure, change } = useLoaded(['nearby-visibility'], (access) => discoveryApi.getEnabled(access), {
    onFocus: false,
    afterBreaks: true,
  });
  const [chosen, setChosen] = useState<boolean | null>(null);
  const { busy, error, setError, send } = useSend(t('peopleNearby.errorSearch'), { inPage: true });
  const isVisible = data?.enabled ?? chosen ?? false;

  const toggle = () =>
    send(
      (token) => discoveryApi.setEnabled(token, !isVisible),
      () => {
        change(() => ({ enabled: !isVisible }));
        setChosen(!isVisible);
      },
    );

  return { isVisible, isKnown: data !== undefined || Boolean(failure), isSwitching: busy, error, setError, toggle };
}

/** Who is near, asked for once the user is visible, and again when the user wants to know. */
async function findPeople(token: string, refusedText: string): Promise<NearbyPerson[]> {
  if (!(await position.askPermission())) throw new ReadableError(refusedText);
  const { latitude, longitude } = await position.current();
  discoveryApi.updatePosition(token, latitude, longitude).catch(() => {});
  return (await discoveryApi.nearby(token, latitude, longitude, RADIUS_KM)).people;
}

const styles = StyleSheet.create({
  switch: { gap: 6, padding: spacing.md, borderWidth: 1, borderRadius: radius.md },
  dimmed: { opacity: 0.6 },
  bold: { fontWeight: '600' },
  hint: { fontSize: 13, lineHeight: 19 },
  empty: { textAlign: 'center' },
});
