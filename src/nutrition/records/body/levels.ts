interface Level {
  /** Of the bar's track, in percent. */
  share: number;
  color: string;
}

const level = (share: number, color: string): Level => ({ share, color });

/** Little is good where fat is meant, and bad where muscle is. */
const levels: Record<'fat' | 'muscle', Map<string, Level>> = {
  fat: new Map([
    ['très faible', level(10, '#22c55e')],
    ['faible', level(20, '#84cc16')],
    ['basse', level(20, '#84cc16')],
    ['normale', level(35, '#a3e635')],
    ['normal', level(35, '#a3e635')],
    ['modéré', level(55, '#f59e0b')],
    ['modérée', level(55, '#f59e0b')],
    ['élevé', level(76, '#f97316')],
    ['élevée', level(76, '#f97316')],
    ['très élevé', level(92, '#ef4444')],
    ['très élevée', level(92, '#ef4444')],
  ]),
  muscle: new Map([
    ['très faible', level(10, '#ef4444')],
    ['faible', level(25, '#f97316')],
    ['insuffisant', level(20, '#f97316')],
    ['moyen', level(46, '#f59e0b')],
    ['correct', level(52, '#84cc16')],
    ['bon', level(65, '#22c55e')],
    ['développé', level(74, '#22c55e')],
    ['bien développé', level(86, '#16a34a')],
    ['très développé', level(93, '#15803d')],
  ]),
};

const unknown = { fat: level(50, '#6b7280'), muscle: level(46, '#6b7280') };

export type LevelKind = keyof typeof levels;

export const levelOf = (word: string | null | undefined, kind: LevelKind): Level =>
  levels[kind].get((word ?? '').toLowerCase().trim()) ?? unknown[kind];
