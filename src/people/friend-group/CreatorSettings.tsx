import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { FriendGroupDetail } from '@/core/api/records/people';
import { Button } from '@/core/ui/Button';
import { LabelledField } from '@/core/ui/fields/LabelledField';
import { Section } from '@/core/ui/Section';
import { SwitchRow, type SwitchRowProps } from '@/core/ui/fields/SwitchRow';
import { useTranslation } from '@/i18n';
import { FAMILY } from './family';
import type { FriendGroup } from './useFriendGroup';

interface SwitchCardProps extends Pick<SwitchRowProps, 'title' | 'detail' | 'value' | 'color'> {
  busy: boolean;
  onChange: () => unknown;
}

/** Keeps its position until the service has taken the change. */
export function SwitchCard({ busy, onChange, ...row }: SwitchCardProps) {
  return (
    <View style={busy && styles.busy}>
      <Section>
        <SwitchRow {...row} disabled={busy} onChange={() => void onChange()} />
      </Section>
    </View>
  );
}

/** What only the creator of a group changes. */
export function CreatorSettings({ state, group }: { state: FriendGroup; group: FriendGroupDetail }) {
  const { t } = useTranslation();
  const { busy } = state;
  // What is typed stays until the group has another name.
  const stored = group.room.name;
  const [typed, setTyped] = useState({ over: stored, name: stored });
  const name = typed.over === stored ? typed.name : stored;

  return (
    <>
      <Section>
        <LabelledField
          label={t('friendGroupSettings.nameLabel')}
          value={name}
          onChangeText={(text) => setTyped({ over: stored, name: text })}
        />
        <Button
          label={t('common.save')}
          loading={state.savingName}
          disabled={busy}
          onPress={() => state.saveName(name)}
        />
      </Section>
      <SwitchCard
        title={`${FAMILY} ${t('friendGroupSettings.familyModeToggle')}`}
        detail={t('friendGroupSettings.familyModeHint')}
        value={group.room.family_mode_enabled}
        busy={busy}
        onChange={state.toggleFamilyMode}
      />
      <SwitchCard
        title={`⏸️ ${t('friendGroupSettings.pauseToggle')}`}
        detail={t('friendGroupSettings.pauseHint')}
        value={Boolean(group.room.paused_at)}
        color="danger"
        busy={busy}
        onChange={state.togglePause}
      />
    </>
  );
}

const styles = StyleSheet.create({ busy: { opacity: 0.6 } });
