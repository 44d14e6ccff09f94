import * as React from 'react';
import { Image, Keyboard, type LayoutChangeEvent, StyleSheet, useWindowDimensions, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { RemoveButton } from '../../ui/buttons/RemoveButton';
import { LitEdge } from '../../ui/surface/Light';
import { color, radius } from '../../ui/theme';

export interface ImagePreviewProps {
  /** Address of the attached picture. */
  preview?: string | null;
  onPreviewClear?: () => void;
  onPreviewLayout?: (event: LayoutChangeEvent) => void;
}

const nothing = () => {};
/** The top bar, the status bar and an input bar at its highest. */
const OTHER_HEIGHTS = 56.5 + 33 + 92;
/** Taken for the picture's height until it has been drawn once. */
const ASSUMED_HEIGHT = 233;

/** Shows an attached picture above an input bar, where keyboard and bar leave room for it. */
export function withImagePreview<Props extends object>(Bar: React.ComponentType<Props>) {
  return function WithImagePreview({
    preview,
    onPreviewClear = nothing,
    onPreviewLayout,
    ...props
  }: Props & ImagePreviewProps) {
    const { height } = useWindowDimensions();
    const keyboardHeight = useKeyboardHeight();
    const [previewHeight, setPreviewHeight] = React.useState(ASSUMED_HEIGHT);
    const isHeightEnough = !height || height - keyboardHeight - OTHER_HEIGHTS > previewHeight;
    const onLayout = (event: LayoutChangeEvent) => {
      onPreviewLayout?.(event);
      setPreviewHeight(event.nativeEvent.layout?.height ?? previewHeight);
    };
    return (
      <>
        {!!preview && isHeightEnough && (
          <View onLayout={onLayout} style={styles.area}>
            <LitEdge />
            <View>
              <Image source={{ uri: preview }} accessibilityLabel={I18n.t('a11y_photo')} style={styles.picture} />
              <RemoveButton onPress={onPreviewClear} />
            </View>
          </View>
        )}
        <Bar {...(props as unknown as Props)} />
      </>
    );
  };
}

/** Only iOS tells beforehand how high the keyboard will be; Android makes the window smaller. */
function useKeyboardHeight(): number {
  const [keyboardHeight, setKeyboardHeight] = React.useState(0);
  React.useEffect(() => {
    const willShow = Keyboard.addListener('keyboardWillShow', ({ endCoordinates }) =>
      setKeyboardHeight((before) => endCoordinates?.height ?? before),
    );
    const didHide = Keyboard.addListener('keyboardDidHide', () => setKeyboardHeight(0));
    return () => {
      willShow.remove();
      didHide.remove();
    };
  }, []);
  return keyboardHeight;
}

const styles = StyleSheet.create({
  // It covers the line of light on the bar below: the two are one ground.
  area: {
    height: 106,
    marginBottom: -1,
    zIndex: 1,
    alignItems: 'center',
    justifyContent: 'flex-end',
    backgroundColor: color.bar,
  },
  picture: { width: 150, height: 90, borderRadius: radius.box, resizeMode: 'contain', backgroundColor: color.raised },
});
