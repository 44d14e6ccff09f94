import * as React from 'react';
import { FlatList, type FlatListProps, StyleSheet, useWindowDimensions, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { BusyIndicator } from '../../ui/bars/BusyIndicator';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';
import { BlurredCard } from '../BlurredCard';
import { DualButtonFooter } from './DualButtonFooter';

type SelectionModalFrameProps<T> = Required<Pick<FlatListProps<T>, 'data' | 'keyExtractor' | 'renderItem'>> & {
  title?: string;
  loading: boolean;
  disabled: boolean;
  /** The list may be drawn anew for what this holds. */
  extraData: unknown;
  onDidMount: () => void;
  onLeft: () => void;
  onRight: () => void;
};

/** A list to choose from, over a step of the registration. */
export function SelectionModalFrame<T>({
  title = ' ',
  loading,
  disabled,
  onDidMount,
  onLeft,
  onRight,
  ...list
}: SelectionModalFrameProps<T>) {
  const { height } = useWindowDimensions();
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when it opens
  React.useEffect(() => {
    onDidMount();
  }, []);
  return (
    <BlurredCard>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <FlatList
        {...list}
        bounces={false}
        showsVerticalScrollIndicator={false}
        style={{ height: Math.min(400, 0.8 * height - 225) }}
        ListFooterComponent={
          loading ? (
            <View style={styles.busy}>
              <BusyIndicator color={color.text} />
            </View>
          ) : null
        }
      />
      <DualButtonFooter
        leftTxt={I18n.t('btn_cancel')}
        rightTxt={I18n.t('btn_ok')}
        rightDisabled={disabled}
        onLeft={onLeft}
        onRight={onRight}
      />
    </BlurredCard>
  );
}

const styles = StyleSheet.create({
  title: { ...type.section, marginTop: 35, marginBottom: 24, marginHorizontal: space.l, textAlign: 'center' },
  busy: { height: 40, alignItems: 'center', justifyContent: 'center' },
});
