import { Component, type ReactNode } from 'react';
import { useTranslation } from '@/i18n';
import { Text } from './Text';

interface ContainedProps {
  /** What is drawn: another one gets another chance. */
  subject: unknown;
  children: ReactNode;
}

interface ContainedState {
  subject: unknown;
  hasFailed: boolean;
}

/** One row of a list: when it can't be drawn, a line says so in its place and the others stay. */
export class Contained extends Component<ContainedProps, ContainedState> {
  state: ContainedState = { subject: this.props.subject, hasFailed: false };

  static getDerivedStateFromProps({ subject }: ContainedProps, state: ContainedState): ContainedState | null {
    return subject === state.subject ? null : { subject, hasFailed: false };
  }

  static getDerivedStateFromError(): Partial<ContainedState> {
    return { hasFailed: true };
  }

  render(): ReactNode {
    return this.state.hasFailed ? <Broken /> : this.props.children;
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
