import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { ListRow } from '@/core/ui/ListRow';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { Forward } from '@/core/ui/Forward';
import { ProListPage } from '../shared/ProListPage';
import { IconTile } from '../shared/IconTile';
import { tellFailure } from '../shared/tellFailure';
import { priceLine, totalText } from './articles';

async function loadArticles(adminToken: string, search: string) {
  const { articles = [], total = 0 } = await tellFailure(
    businessApi.listArticles(adminToken, { search }),
    'Impossible de charger les articles.',
  );
  return { articles, total };
}

export function ArticlesListScreen({ navigation }: ScreenProps<'ArticlesList'>) {
  const [typed, setTyped] = useState('');
  const [search, setSearch] = useState('');
  const loaded = useLoaded(['articles', search], (token) => loadArticles(token, search), {
    as: 'business',
    onFocus: false,
  });
  const total = loaded.data?.total ?? 0;
  return (
    <ProListPage
      loaded={loaded}
      rows={loaded.data?.articles}
      keyOf={({ id }) => id}
      renderRow={(article) => (
        <ListRow
          title={article.name}
          detail={article.reference}
          start={<IconTile icon="📦" />}
          end={<Forward />}
          onPress={() => navigation.navigate('ArticleDetail', { articleId: article.id, articleName: article.name })}
        >
          <Text variant="caption" color="secondary">
            {priceLine(article)}
          </Text>
        </ListRow>
      )}
      empty={{
        icon: '📦',
        text: 'Aucun article',
        children: (
          <Text color="secondary" style={styles.hint}>
            Ajoutez des articles dans le back-office web pour les retrouver ici.
          </Text>
        ),
      }}
      above={
        <View style={styles.search}>
          <TextField
            placeholder="Rechercher un article…"
            value={typed}
            onChangeText={setTyped}
            returnKeyType="search"
            onSubmitEditing={() => setSearch(typed.trim())}
          />
        </View>
      }
      header={
        total > 0 ? (
          <Text variant="caption" color="secondary">
            {totalText(total)}
          </Text>
        ) : null
      }
    />
  );
}

const styles = StyleSheet.create({
  search: { padding: spacing.md, paddingBottom: 0 },
  hint: { maxWidth: 300, textAlign: 'center' },
});
