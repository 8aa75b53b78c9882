import { Component, type ReactElement, type ReactNode } from 'react';
import { useTranslation } from '@/i18n';
import { Text } from './Text';

interface ContainedProps {
  /** What is drawn: another one gets another chance. */
  subject: unknown;
  /** Leaves no line in its place: for what only stands around something else. */
  quiet?: boolean;
  children: ReactNode;
}

interface ContainedState {
  subject: unknown;
  hasFailed: boolean;
}

/** One part of a page: when it can't be drawn, a line says so in its place and the rest stays. */
export class Contained extends Component<ContainedProps, ContainedState> {
  state: ContainedState = { subject: this.props.subject, hasFailed: false };

  static getDerivedStateFromProps({ subject }: ContainedProps, state: ContainedState): ContainedState | null {
    return subject === state.subject ? null : { subject, hasFailed: false };
  }

  static getDerivedStateFromError(): Partial<ContainedState> {
    return { hasFailed: true };
  }

  render(): ReactNode {
    if (!this.state.hasFailed) return this.props.children;
    return this.props.quiet ? null : <Broken />;
  }
}

function Broken() {
  const { t } = useTranslation();
  return (
    <Text color="secondary" style={{ fontStyle: 'italic' }}>
      {t('common.unknownError')}
    </Text>
  );
}

const Drawn = ({ draw }: { draw: () => ReactNode }) => draw();

/** Around a list's `renderItem`: a row that can't be drawn stays one row. */
export const eachContained =
  <Row extends { item: unknown }>(draw: (row: Row) => ReactElement | null) =>
  (row: Row) => (
    <Contained subject={row.item}>
      <Drawn draw={() => draw(row)} />
    </Contained>
  );
