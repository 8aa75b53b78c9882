import { useEffect, useState, type ReactElement } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { WalletDocument } from './records';
import { contextTypeDefinition } from '@/core/format/contextTypes';
import { useSend } from '@/core/hooks/useSend';
import { resolveMediaUrl } from '@/core/media/mediaUrl';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { confirm } from '@/core/ui/over/confirm';
import { FullScreen } from '@/core/ui/over/FullScreen';
import { ListPage } from '@/core/ui/ListPage';
import { ListRow } from '@/core/ui/ListRow';
import { Picture } from '@/core/ui/Picture';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { NewDocumentSheet } from './NewDocumentSheet';
import { openDocument } from './openDocument';
import { useNewDocument } from './useNewDocument';
import { useWallet } from './useWallet';
import { isPicture, type WalletSection, walletSections } from './walletSections';

const PRAISE_MS = 2500;

export function WalletScreen() {
  const { t } = useTranslation();
  const { documents, loaded, rooms, remove } = useWallet();
  const [shown, setShown] = useState<string | null>(null);
  const opening = useSend(() => t('wallet.errorOpenDocument'));
  const removal = useSend(() => t('wallet.errorDelete'), { several: true });
  const [isAdded, setIsAdded] = useState(false);
  const added = useNewDocument(() => {
    setIsAdded(true);
    void loaded.reload();
  });

  useEffect(() => {
    if (!isAdded) return;
    const timer = setTimeout(() => setIsAdded(false), PRAISE_MS);
    return () => clearTimeout(timer);
  }, [isAdded]);

  function open(document: WalletDocument): void {
    if (isPicture(document)) setShown(resolveMediaUrl(document.url) ?? null);
    else opening.send((token) => openDocument(document, token));
  }

  async function confirmRemoval(document: WalletDocument): Promise<void> {
    const title = t('wallet.deleteConfirmTitle');
    const message = document.label || t('wallet.unnamedDocument');
    if (await confirm({ title, message, yes: t('common.delete'), isDestructive: true })) removal.send((token) => remove(token, document));
  }

  const rowsOf = (section: WalletSection): ReactElement[] => [
    <Heading key={`room ${section.roomId}`} section={section} />,
    ...section.documents.map((document) => (
      <Paper key={document.id} document={document} onOpen={open} onRemove={confirmRemoval} />
    )),
  ];

  return (
    <>
      <ListPage
        loaded={loaded}
        rows={documents && walletSections(documents).flatMap(rowsOf)}
        keyOf={({ key }) => key!}
        renderRow={(row) => row}
        header={<Text color="secondary">{t('wallet.intro')}</Text>}
        empty={{ icon: '🎒', text: t('wallet.empty') }}
        below={
          <>
            {isAdded ? (
              <Text role="status" style={styles.praise}>
                {t('wallet.addedSuccess')}
              </Text>
            ) : null}
            <Button label={t('wallet.addDocument')} loading={added.isUploading} onPress={() => void added.choose()} />
          </>
        }
      />
      {shown ? (
        <FullScreen closesOnTap shade="cc" onClose={() => setShown(null)}>
          <Picture source={shown} contentFit="contain" style={styles.picture} />
        </FullScreen>
      ) : null}
      <NewDocumentSheet document={added} rooms={rooms} />
    </>
  );
}

function Heading({ section: { roomId, roomTitle, contextType } }: { section: WalletSection }) {
  const { t } = useTranslation();
  const { icon, label } = contextTypeDefinition(t, contextType);
  return (
    <Text variant="caption" color="secondary" accessibilityRole="header" style={styles.heading}>
      {roomId === null ? t('wallet.permanentDocs') : `${icon} ${roomTitle || label}`}
    </Text>
  );
}

interface PaperProps {
  document: WalletDocument;
  onOpen: (document: WalletDocument) => void;
  onRemove: (document: WalletDocument) => Promise<void>;
}

function Paper({ document, onOpen, onRemove }: PaperProps) {
  const { t } = useTranslation();
  const label = document.label || t('wallet.unnamedDocument');
  return (
    <ListRow
      start={<Thumbnail document={document} />}
      title={label}
      titleLines={1}
      onPress={() => onOpen(document)}
      action={
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`${t('common.delete')} ${label}`}
          hitSlop={8}
          onPress={() => void onRemove(document)}
          style={styles.remove}
        >
          <Text style={styles.icon}>🗑️</Text>
        </Pressable>
      }
    />
  );
}

function Thumbnail({ document }: { document: WalletDocument }) {
  const { colors } = useTheme();
  if (isPicture(document)) {
    return <Picture source={resolveMediaUrl(document.url)} contentFit="cover" style={styles.thumbnail} />;
  }
  return (
    <View style={[styles.thumbnail, styles.paper, { backgroundColor: colors.background }]}>
      <Text aria-hidden style={styles.icon}>
        📄
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { fontWeight: '700', marginTop: spacing.sm },
  thumbnail: { width: 48, height: 48, borderRadius: radius.sm },
  paper: { alignItems: 'center', justifyContent: 'center' },
  icon: { fontSize: 20 },
  remove: { padding: spacing.sm },
  picture: { width: '90%', height: '70%' },
  praise: {
    padding: 12,
    borderRadius: radius.md,
    backgroundColor: '#E7F7EC',
    color: '#1E7B3C',
    textAlign: 'center',
  },
});
