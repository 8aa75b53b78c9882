import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import type { EmailSequence } from './records';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius } from '@/core/theme/scales';
import { Forward } from '@/core/ui/Forward';
import { ListRow } from '@/core/ui/ListRow';
import { Text } from '@/core/ui/Text';
import { ProListPage } from '../shared/ProListPage';
import { IconTile } from '../shared/IconTile';
import { tellFailure } from '../shared/tellFailure';
import { sequenceDetail, statusColor } from './sequences';

async function loadSequences(adminToken: string): Promise<EmailSequence[]> {
  const answer = await tellFailure(businessApi.listSequences(adminToken), 'Impossible de charger les séquences.');
  return answer.sequences ?? [];
}

export function SequencesScreen({ navigation }: ScreenProps<'Sequences'>) {
  const sequences = useLoaded(['sequences'], loadSequences, { as: 'business', onFocus: false });
  return (
    <ProListPage
      loaded={sequences}
      rows={sequences.data}
      keyOf={({ id }) => id}
      renderRow={(sequence) => (
        <ListRow
          title={sequence.name}
          detail={sequenceDetail(sequence)}
          start={<IconTile icon="📧" isMuted={!sequence.is_active} />}
          end={
            <>
              <View style={[styles.dot, { backgroundColor: statusColor(sequence) }]} />
              <Forward />
            </>
          }
          onPress={() => navigation.navigate('SequenceDetail', { seqId: sequence.id, seqName: sequence.name })}
        />
      )}
      empty={{
        icon: '📧',
        text: 'Aucune séquence',
        children: (
          <Text color="secondary" style={styles.hint}>
            Créez vos séquences d'e-mails automatiques depuis le back-office web.
          </Text>
        ),
      }}
    />
  );
}

const styles = StyleSheet.create({
  dot: { width: 8, height: 8, borderRadius: radius.pill },
  hint: { maxWidth: 300, textAlign: 'center' },
});
