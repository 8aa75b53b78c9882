import { Pressable, StyleSheet, View } from 'react-native';
import { useFreeHeight } from '@/core/hooks/useFreeHeight';
import { openLink } from '@/core/links/openLink';
import { resolveMediaUrl } from '@/core/media/mediaUrl';
import { radius } from '@/core/theme/scales';
import { useColumnWidth } from '@/core/ui/AppColumn';
import { CrossFade } from '@/platform/motion/CrossFade';
import { useSurroundings } from '../../frame/places';
import { surroundingsThatFit } from '../roomLayout';
import { FADE_MS, useBanners, type BannerPlace } from './useBanners';

const STRIP_SHAPE = 0.15;

/** The service's own announcements: a thin strip, or a poster between the messages. Takes no room without any. */
export function BannerStrip(place: BannerPlace) {
  const width = useColumnWidth();
  const { current, incoming, isExpected, tellClick } = useBanners(place);
  const shape = place.position === 'feed' ? styles.poster : { height: Math.round(width * STRIP_SHAPE) };
  if (place.isHidden) return null;
  if (!current || !incoming) return isExpected ? <View style={shape} /> : null;
  const { link_url: link, title } = current;

  function open(): void {
    tellClick();
    void openLink(link, ['http']);
  }

  return (
    <Pressable
      accessibilityRole={link ? 'link' : 'image'}
      accessibilityLabel={title}
      disabled={!link}
      onPress={open}
      style={shape}
    >
      <CrossFade source={resolveMediaUrl(incoming.image_url)} ms={FADE_MS} />
    </Pressable>
  );
}

/** The one over a room's composer; a small screen has no room for it. */
export function BottomBanner({ hasCover, ...place }: Omit<BannerPlace, 'position' | 'mayLoad'> & { hasCover: boolean }) {
  const { bottomBanner } = surroundingsThatFit(useFreeHeight(), hasCover);
  const { mayLoad } = useSurroundings();
  return <BannerStrip {...place} position="bottom" mayLoad={mayLoad} isHidden={!bottomBanner} />;
}

const styles = StyleSheet.create({
  poster: { aspectRatio: 0.8, marginVertical: 10, borderRadius: radius.lg, overflow: 'hidden' },
});
