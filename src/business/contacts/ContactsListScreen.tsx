import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import type { CrmContact } from './records';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { ListRow } from '@/core/ui/ListRow';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { Pill } from '@/core/ui/Pill';
import { ProListPage } from '../shared/ProListPage';
import { flagOf } from '../shared/clientLanguages';
import { foundContacts } from './contactForm';
import { contactInitials, contactName, personName } from './contactNames';

export function ContactsListScreen({ navigation }: ScreenProps<'ContactsList'>) {
  const [query, setQuery] = useState('');
  const contacts = useLoaded(['contacts'], async (token) => (await businessApi.listCrmContacts(token)).contacts ?? [], {
    as: 'business',
  });
  return (
    <ProListPage
      loaded={contacts}
      rows={contacts.data && foundContacts(contacts.data, query)}
      keyOf={({ id }) => id}
      renderRow={(contact) => (
        <ContactRow
          contact={contact}
          onPress={() =>
            navigation.navigate('CrmContactDetail', {
              contactId: contact.id,
              contactName: personName(contact) || contact.company || '',
            })
          }
        />
      )}
      empty={{ icon: '👥', text: query ? 'Aucun contact trouvé' : 'Aucun contact dans votre CRM' }}
      above={
        <View style={styles.search}>
          <TextField
            value={query}
            onChangeText={setQuery}
            placeholder="🔍 Rechercher un contact..."
            accessibilityLabel="Rechercher un contact"
            autoCorrect={false}
          />
        </View>
      }
    />
  );
}

function ContactRow({ contact, onPress }: { contact: CrmContact; onPress: () => void }) {
  const { colors } = useTheme();
  const openDeals = contact.open_deals_count ?? 0;
  return (
    <ListRow
      title={contactName(contact) || '—'}
      titleLines={1}
      detail={[contact.email, contact.phone].filter(Boolean).join(' · ')}
      detailLines={1}
      start={
        <View aria-hidden style={[styles.initials, { backgroundColor: `${colors.primary}20` }]}>
          <Text color="link" style={styles.letters}>
            {contactInitials(contact)}
          </Text>
        </View>
      }
      end={
        <>
          <Text>{flagOf(contact.preferred_language)}</Text>
          {openDeals > 0 ? <Pill text={`${openDeals} deal${openDeals > 1 ? 's' : ''}`} color="#3B82F6" /> : null}
        </>
      }
      onPress={onPress}
    />
  );
}

const styles = StyleSheet.create({
  search: { paddingHorizontal: spacing.md, paddingTop: spacing.md },
  initials: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
  letters: { fontWeight: '700' },
});
