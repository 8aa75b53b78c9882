import type { ReactElement, ReactNode } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { UserSearchResult } from '@/core/api/records/people';
import { spacing } from '@/core/theme/scales';
import { eachContained } from '@/core/ui/Contained';
import { Screen } from '@/core/ui/Screen';
import { TextField } from '@/core/ui/fields/TextField';
import { KeyboardAvoidingView } from '@/platform/layout/KeyboardAvoidingView';
import { SearchFace } from './SearchFace';
import { UserSearchFilters } from './UserSearchFilters';
import type { UserSearch } from './useUserSearch';

interface PeopleSearchPageProps {
  search: UserSearch;
  placeholder: string;
  emptyText: string;
  autoFocus?: boolean;
  renderPerson: (person: UserSearchResult) => ReactElement;
  /** Above the search field. */
  children?: ReactNode;
  /** Always in view below the list. */
  below?: ReactNode;
}

/** People, found while their name is being typed. */
export function PeopleSearchPage(props: PeopleSearchPageProps) {
  const { search, placeholder, emptyText, autoFocus, renderPerson, children, below } = props;
  return (
    <Screen>
      <KeyboardAvoidingView behavior="padding" automaticOffset style={styles.fill}>
        <FlatList
          data={search.results}
          extraData={renderPerson}
          keyExtractor={({ id }) => `user-${id}`}
          renderItem={eachContained(({ item }) => renderPerson(item))}
          ListHeaderComponent={
            <View style={styles.head}>
              {children}
              <TextField
                value={search.query}
                onChangeText={search.setQuery}
                placeholder={placeholder}
                autoFocus={autoFocus}
                autoCorrect={false}
                autoCapitalize="none"
                returnKeyType="search"
              />
              <UserSearchFilters {...search.filters} />
              <SearchFace search={search} emptyText={emptyText} />
            </View>
          }
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.list}
        />
        {below ? <View style={styles.below}>{below}</View> : null}
      </KeyboardAvoidingView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  head: { gap: spacing.sm },
  list: { flexGrow: 1, gap: spacing.sm, padding: spacing.md },
  below: { padding: spacing.md, paddingTop: spacing.sm },
});
