import { StyleSheet } from 'react-native';
import { businessApi } from '../shared/businessApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Card } from '@/core/ui/Card';
import { EmptyState } from '@/core/ui/EmptyState';
import { FormPage } from '@/core/ui/FormPage';
import { Screen } from '@/core/ui/Screen';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { ProPlaceholder } from '../shared/ProPlaceholder';
import { IconTile } from '../shared/IconTile';
import { InfoRow } from '../shared/InfoRow';
import { tellFailureOf } from '../shared/tellFailure';
import { priceText } from './articles';

export function ArticleDetailScreen({ route }: ScreenProps<'ArticleDetail'>) {
  const { articleId } = route.params;
  const loaded = useLoaded(
    ['article', articleId],
    async (token) => {
      const answer = await tellFailureOf(businessApi.getArticle(token, articleId), "Impossible de charger l'article.");
      return answer?.article ?? null;
    },
    { as: 'business', onFocus: false },
  );
  const article = loaded.data;
  if (article === undefined) return <ProPlaceholder {...loaded} />;
  if (article === null) {
    return (
      <Screen>
        <EmptyState text="Article introuvable." />
      </Screen>
    );
  }
  const { name, reference, vat_rate, ean_code, category, supplier, description } = article;
  return (
    <FormPage>
      <Card style={styles.head}>
        <IconTile isLarge icon="📦" />
        <Text variant="h3" style={styles.centred}>
          {name}
        </Text>
        {reference ? (
          <Text variant="caption" color="secondary">
            {reference}
          </Text>
        ) : null}
      </Card>
      <Section title="Prix">
        <InfoRow label="Prix unitaire HT" value={priceText(article)} />
        <InfoRow label="Taux TVA" value={vat_rate === null || vat_rate === undefined ? null : `${vat_rate}%`} />
        <InfoRow label="Code EAN" value={ean_code} />
      </Section>
      <Section title="Informations">
        <InfoRow label="Catégorie" value={category} />
        <InfoRow label="Fournisseur" value={supplier} />
        {description ? (
          <>
            <Text variant="caption" color="secondary">
              Description
            </Text>
            <Text>{description}</Text>
          </>
        ) : null}
      </Section>
    </FormPage>
  );
}

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: spacing.sm },
  centred: { textAlign: 'center' },
});
