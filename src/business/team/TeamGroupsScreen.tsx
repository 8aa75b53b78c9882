/*
 * Shows the staff groups and the team members of a business on one scrolling page. Members are the
 * rows of the list, while the groups and the form for a new one stand in its header. Both lists
 * are loaded together, and a created group calls reload so that it appears. A member without a
 * linked account has a button that fetches a code, which a dialog then shows for passing on by
 * hand.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import type { TeamMember } from './records';
import { isSameText } from '@/core/attempts';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { ChoiceChips } from '@/core/ui/fields/ChoiceChips';
import { showDialog } from '@/core/ui/over/dialog';
import { ListPage } from '@/core/ui/ListPage';
import { ListRow } from '@/core/ui/ListRow';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';
import { KeyboardAvoidingView } from '@/platform/layout/KeyboardAvoidingView';
import { ProPlaceholder } from '../shared/ProPlaceholder';

async function loadTeam(adminToken: string) {
  // The two requests run side by side, and if either fails the whole load fails, so the page does
  // not show members without groups. A list missing from an answer becomes an empty one.
  const [{ teamMembers = [] }, { teamGroups = [] }] = await Promise.all([
    businessApi.listTeamMembers(adminToken),
    businessApi.listTeamGroups(adminToken),
  ]);
  return { members: teamMembers, groups: teamGroups };
}

export function TeamGroupsScreen() {
  const { t } = useTranslation();
  const team = useLoaded(['team'], loadTeam, { as: 'business' });
  // From here on both lists exist, possibly empty, so the code below tests just their lengths.
  if (!team.data) return <ProPlaceholder {...team} />;
  const { members, groups } = team.data;
  // The choices of the form are the departments that members really have. A member without one
  // adds an empty array, which flatMap removes, and the Set drops repeats: Bar, none, Bar, Kitchen
  // becomes Bar, Kitchen.
  const header = (
    <View style={styles.header}>
      <Text variant="h3">{t('teamGroups.groupsSectionTitle')}</Text>
      {groups.length === 0 && <Text color="secondary">{t('teamGroups.noGroups')}</Text>}
      {groups.map(({ id, name, sync_department, member_count }) => (
        <ListRow
          key={id}
          icon="👥"
          title={name}
          detail={`${
            sync_department ? t('teamGroups.scopedTo', { department: sync_department }) : t('teamGroups.scopedAll')
          } · ${t('teamGroups.memberCount', { count: member_count })}`}
        />
      ))}
      <NewGroup
        departments={[...new Set(members.flatMap(({ department }) => department || []))]}
        onCreated={team.reload}
      />
      <Text variant="h3">{t('teamGroups.membersSectionTitle')}</Text>
      {members.length === 0 && <Text color="secondary">{t('teamGroups.noMembers')}</Text>}
    </View>
  );
  // The new group's name is typed inside the list's header, so the whole list sits in the
  // keyboard-avoiding view.
  return (
    <KeyboardAvoidingView behavior="padding" automaticOffset style={styles.fill}>
      <ListPage
        loaded={team}
        rows={members}
        keyOf={({ id }) => id}
        renderRow={(member) => <MemberRow member={member} />}
        header={header}
        footer={
          <Text variant="caption" color="secondary" style={styles.hint}>
            {t('teamGroups.manualDeliveryHint')}
          </Text>
        }
        contentStyle={styles.list}
      />
    </KeyboardAvoidingView>
  );
}

/** No department stands for the whole team. */
function NewGroup({ departments, onCreated }: { departments: string[]; onCreated: () => Promise<void> }) {
  const { t } = useTranslation();
  // Sent with the business identity, as the load of the page is.
  const { busy, send } = useSend(t('teamGroups.errorCreate'), { as: 'business' });
  const [isOpen, setIsOpen] = useState(false);
  const [name, setName] = useState('');
  const [department, setDepartment] = useState('');

  function create(): void {
    // One object serves the request, the identity of the attempt and the later search, so all
    // three agree on the name even if the field is edited meanwhile. An unselected department is
    // sent as null.
    const group = { name: name.trim(), syncDepartment: department || null };
    // A name of nothing but spaces is empty after trimming, and no request is made for it.
    if (!group.name) return;
    send(
      (token) => businessApi.createTeamGroup(token, group),
      () => {
        // The fields are cleared and the form closed only after success, so a failed attempt keeps
        // what was typed. The promise of the reload is returned to send instead of being dropped.
        setName('');
        setDepartment('');
        setIsOpen(false);
        return onCreated();
      },
      {
        attempt: {
          place: 'new staff group',
          of: [group],
          // Reads the groups afresh and picks those with the same name by isSameText. The
          // department plays no part in the comparison.
          async find(token) {
            const { teamGroups = [] } = await businessApi.listTeamGroups(token);
            return teamGroups.filter((one) => isSameText(one.name, group.name));
          },
        },
      },
    );
  }

  // Stands below all the hooks, since React needs the same hooks in the same order on every
  // render, open or closed.
  if (!isOpen) return <Button variant="ghost" label={t('teamGroups.createButton')} onPress={() => setIsOpen(true)} />;
  // The first choice is the whole team, and its key is the starting value of department.
  // Department names serve as both key and label.
  return (
    <Card style={styles.form}>
      <TextField value={name} onChangeText={setName} placeholder={t('teamGroups.namePlaceholder')} />
      <Text variant="caption" color="secondary">
        {t('teamGroups.scopeLabel')}
      </Text>
      <ChoiceChips
        label={t('teamGroups.scopeLabel')}
        choices={[
          { key: '', label: t('teamGroups.scopeAllChip') },
          ...departments.map((one) => ({ key: one, label: one })),
        ]}
        chosen={department}
        onChoose={setDepartment}
      />
      <Button label={t('teamGroups.createSubmit')} loading={busy} onPress={create} />
    </Card>
  );
}

function MemberRow({ member: { id, name, department, active, user_id } }: { member: TeamMember }) {
  const { t } = useTranslation();
  // Each row has its own send, so the spinner turns on the button that was pressed and not on
  // those of other members.
  const { busy, send } = useSend(t('teamGroups.errorInvite'), { as: 'business' });

  // The code lives in the dialog alone and is not kept in state. The team is not reloaded either,
  // because making a code does not link an account; user_id appears once the code is redeemed.
  const invite = () =>
    send(
      (token) => businessApi.inviteTeamMember(token, id),
      ({ code }) =>
        void showDialog({
          title: t('teamGroups.codeGeneratedTitle', { name }),
          message: t('teamGroups.codeGeneratedBody', { code }),
        }),
    );

  // A user_id decides between the note and the button, while active changes nothing but the
  // opacity. The button's spoken label includes the name, as otherwise all rows would sound alike
  // to a screen reader.
  return (
    <Card style={[styles.member, !active && styles.inactive]}>
      <View style={styles.person}>
        <Text style={styles.name}>{name}</Text>
        {department ? (
          <Text variant="caption" color="secondary">
            {department}
          </Text>
        ) : null}
      </View>
      {user_id ? (
        <Text color="secondary">{t('teamGroups.linked')}</Text>
      ) : (
        <Button
          variant="ghost"
          label={t('teamGroups.generateCode')}
          accessibilityLabel={`${t('teamGroups.generateCode')} ${name}`}
          loading={busy}
          onPress={invite}
          style={styles.code}
        />
      )}
    </Card>
  );
}

/**
 * The name's basis of 130 decides when a row wraps: in 280 of inner width, a button 150 wide and
 * the gap no longer fit beside it, so the button moves down and the name grows to fill its line.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  list: { gap: spacing.md },
  header: { gap: spacing.md },
  form: { gap: 12 },
  // On a narrow phone the button goes below the name.
  member: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: spacing.sm, paddingVertical: 12 },
  person: { flexGrow: 1, flexShrink: 1, flexBasis: 130 },
  name: { fontWeight: '600' },
  code: { paddingHorizontal: 0 },
  inactive: { opacity: 0.5 },
  hint: { textAlign: 'center', padding: spacing.sm },
});
