require('react-native-gesture-handler/jestSetup');
// By itself, `waitFor` gives up after a second: a busy machine needs longer.
require('@testing-library/react-native/build/config').configure({ asyncUtilTimeout: 10_000 });
jest.mock('react-native-keyboard-controller', () => require('react-native-keyboard-controller/jest'));
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
// react-native-mmkv brings its own in-memory store for tests; only the native bridge under it has to exist.
jest.mock('react-native-nitro-modules', () => ({ NitroModules: { createHybridObject: () => ({}) } }));
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));
jest.mock('@react-native-community/datetimepicker', () => ({ __esModule: true, default: 'DateTimePicker' }));
// The package's own mock never comes to rest, so that a tray would neither open nor close.
jest.mock('@gorhom/bottom-sheet', () => {
  const { Component, createElement, Fragment } = require('react');
  class BottomSheet extends Component {
    componentDidMount() {
      if (this.props.index >= 0) this.snapToIndex(this.props.index);
    }
    snapToIndex(index) {
      this.props.onChange?.(index);
    }
    close() {
      this.snapToIndex(-1);
      this.props.onClose?.();
    }
    render() {
      const { handleComponent, children } = this.props;
      return createElement(Fragment, null, handleComponent && createElement(handleComponent), children);
    }
  }
  return { __esModule: true, ...require('@gorhom/bottom-sheet/mock'), default: BottomSheet };
});
// React Navigation 7 still uses what React Native is about to drop; each test file with a navigator would say so.
jest.mock('react-native/Libraries/Utilities/warnOnce', () => {
  const { default: warnOnce } = jest.requireActual('react-native/Libraries/Utilities/warnOnce');
  return { __esModule: true, default: (key, text) => text.startsWith('InteractionManager') || warnOnce(key, text) };
});
