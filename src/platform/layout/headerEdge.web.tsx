import { HeaderBackButton, type HeaderBackButtonProps, HeaderTitle } from '@react-navigation/elements';
import type { ComponentProps } from 'react';
import { cut } from '../text/cut';

/** How far the buttons of a header have to stay off the edges of the screen by themselves. */
export const HEADER_EDGE = 16;

interface WayBackProps extends HeaderBackButtonProps {
  canGoBack?: boolean;
}

/** By itself the browser's header lets a long title run under the buttons, and speaks English of the way back. */
export const headerLayout = (back: string) => ({
  headerTitle: (title: ComponentProps<typeof HeaderTitle>) => (
    <HeaderTitle {...title} {...(cut({ children: title.children, numberOfLines: 1 }) as typeof title)} />
  ),
  headerTitleContainerStyle: { flexShrink: 1 },
  headerRightContainerStyle: { flexBasis: 'auto', paddingStart: 8, paddingEnd: HEADER_EDGE } as const,
  headerLeft: ({ canGoBack, ...button }: WayBackProps) =>
    canGoBack ? <HeaderBackButton {...button} accessibilityLabel={back} /> : null,
});
