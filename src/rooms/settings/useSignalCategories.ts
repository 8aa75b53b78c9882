import { useState } from 'react';
import type { CustomVignette } from '@/core/api/records/rooms';
import { vignettesApi } from '@/core/api/vignettesApi';
import { isSameText } from '@/core/attempts';
import { useInTurn } from '@/core/hooks/useInTurn';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { confirm } from '@/core/ui/over/confirm';
import { useTranslation } from '@/i18n';

export const VIGNETTE_ICONS = ['🎉', '🍕', '🚗', '📸', '🎵', '🏆', '🧊', '❓'] as const;

export const VIGNETTE_COLORS = [
  '#2F80ED',
  '#F2C94C',
  '#27AE60',
  '#9B51E0',
  '#F2789F',
  '#F2994A',
  '#17A2A2',
  '#8A94A6',
] as const;

export const VIGNETTE_LABEL_MAX = 24;

export type SignalCategories = ReturnType<typeof useSignalCategories>;

/** Which kinds of signal a room offers, and the one that is being made. */
export function useSignalCategories(roomId: number) {
  const { t } = useTranslation();
  const loaded = useLoaded(['signal-categories', roomId], (access) => vignettesApi.manage(access, roomId), {
    onFocus: false,
    afterBreaks: true,
  });
  const [icon, setIcon] = useState<string>(VIGNETTE_ICONS[0]);
  const [color, setColor] = useState<string>(VIGNETTE_COLORS[0]);
  const [label, setLabel] = useState('');
  const creation = useSend(t('roomSettings.errorVignette'));
  const change = useSend(t('roomSettings.errorVignette'), { several: true });
  const inTurn = useInTurn();

  const toggle = (id: number, enabled: boolean) =>
    change.send((token) =>
      loaded.attempt(
        (lists) => ({ ...lists, catalog: lists.catalog.map((one) => (one.id === id ? { ...one, enabled } : one)) }),
        () => inTurn(() => vignettesApi.roomToggle(token, { roomId, vignetteCategoryId: id, enabled })),
      ),
    );

  async function remove({ id }: CustomVignette): Promise<void> {
    const title = t('roomSettings.deleteVignetteTitle');
    if (!(await confirm({ title, yes: t('common.delete'), isDestructive: true }))) return;
    change.send(
      (token) => vignettesApi.remove(token, id),
      () => loaded.change((lists) => ({ ...lists, custom: lists.custom.filter((one) => one.id !== id) })),
    );
  }

  function create(): void {
    const text = label.trim();
    if (!text) return;
    creation.send(
      (token) => vignettesApi.create(token, { roomId, icon, color, label: text }),
      () => {
        setLabel((now) => (now === label ? '' : now));
        void loaded.reload();
      },
      {
        attempt: {
          place: `signal of room ${roomId}`,
          of: [icon, color, text],
          async find(token) {
            const { custom } = await vignettesApi.manage(token, roomId);
            return custom.filter((one) => isSameText(one.label, text) && one.icon === icon && one.color === color);
          },
        },
      },
    );
  }

  return {
    ...loaded,
    toggle,
    remove,
    draft: { icon, setIcon, color, setColor, label, setLabel, create, isCreating: creation.busy },
  };
}
