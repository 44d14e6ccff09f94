import { observer } from 'mobx-react';
import type * as React from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import type { ScreenComponentProps } from '../../core/navigation/BaseScreen';
import { Page } from '../../core/navigation/Page';
import { KeyboardScrollView, type KeyboardScrollViewProps } from '../../platform/keyboard';
import { NavBar, type NavBarProps } from '../bars/NavBar';

export interface FormPageScreenProps extends ScreenComponentProps {
  viewModel?: { onEnter?: (params: object) => void; onDiscard?: () => void } | null;
  pageProps?: ViewProps | null;
  navBarProps?: NavBarProps | null;
  scrollViewProps?: KeyboardScrollViewProps | null;
  children?: React.ReactNode;
  /** Drawn over the page, such as a tray. */
  renderFooter?: (() => React.ReactNode) | null;
  onBackPressed?: (() => boolean) | null;
  analyze?: (() => string | null) | null;
}

/**
 * A ready page with a bar and a scroll view that keeps the focused field above the keyboard.
 * A route's widget draws it as its whole page and hands it the route's navigation: it then is the route's screen.
 */
@observer
export class FormPageScreen extends Page<object, unknown, FormPageScreenProps> {
  private isDone = false;

  /** What the form was for is done. Under another page it closes when the member comes back to it. */
  readonly close = () => {
    this.isDone = true;
    void this.closeAfterwards();
  };

  onBackPressed = () => this.props.onBackPressed?.() ?? true;

  analyze() {
    return this.props.analyze?.() ?? null;
  }

  onScreenEnter() {
    super.onScreenEnter();
    if (this.isDone) void this.closeAfterwards();
    else this.props.viewModel?.onEnter?.(this.params);
  }

  onDiscard() {
    this.props.viewModel?.onDiscard?.();
  }

  /** The view model reports it. */
  protected reportEnter() {}

  render() {
    const { pageProps, navBarProps, scrollViewProps, children, renderFooter } = this.props;
    return (
      <View style={styles.page} {...pageProps}>
        <NavBar {...navBarProps} />
        <KeyboardScrollView
          bounces={false}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          bottomOffset={ROOM_UNDER_FIELD}
          style={styles.scroll}
          {...scrollViewProps}
        >
          {children}
        </KeyboardScrollView>
        {renderFooter?.()}
      </View>
    );
  }
}

/** A field's tip line and the beginning of its list of rules stay above the keyboard with it. */
const ROOM_UNDER_FIELD = 96;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  scroll: { flex: 1 },
});
