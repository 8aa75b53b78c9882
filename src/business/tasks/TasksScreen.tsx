/*
 * Chooses between a member's own tasks and the board with everybody's by the two tokens that
 * useAuth gives. With neither token there is only a notice, and with one of them its view appears
 * without tabs. With both, the tabs set the state here and are handed down to the shown view,
 * which places them.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import { spacing } from '@/core/theme/scales';
import { EmptyState } from '@/core/ui/EmptyState';
import { Screen } from '@/core/ui/Screen';
import { useTranslation } from '@/i18n';
import { Tabs } from '../shared/Tabs';
import { AllTasksView } from './AllTasksView';
import { MyTasksView } from './MyTasksView';

/** A member's own tasks and, for the company itself, the board with all of them. */
export function TasksScreen() {
  const { t } = useTranslation();
  const { token, businessAdminToken } = useAuth();
  const [chosen, setChosen] = useState<'mine' | 'all'>('mine');
  if (!token && !businessAdminToken) {
    return (
      <Screen>
        <EmptyState text={t('tasks.notMember')} />
      </Screen>
    );
  }
  // The stored choice matters only when both tokens exist. A business token alone gives 'all'
  // although the state starts at 'mine', and a member token alone gives 'mine'.
  const shown = businessAdminToken && (chosen === 'all' || !token) ? 'all' : 'mine';
  const tabs =
    token && businessAdminToken ? (
      <View style={styles.tabs}>
        <Tabs
          tabs={[
            { key: 'mine', label: t('tasks.myTasks') },
            { key: 'all', label: t('tasks.allTasks') },
          ]}
          shown={shown}
          onShow={setChosen}
        />
      </View>
    ) : null;
  return shown === 'all' ? <AllTasksView tabs={tabs} /> : <MyTasksView tabs={tabs} />;
}

const styles = StyleSheet.create({ tabs: { flexDirection: 'row', padding: spacing.md, paddingBottom: 0 } });
