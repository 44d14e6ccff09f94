import { Image } from 'expo-image';
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { BORDER_SETS, BORDER_WIDTH } from '../../ui/avatar/borderSets';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { Light } from '../../ui/surface/Light';
import { Text } from '../../ui/Text';
import { color, radius, space, type } from '../../ui/theme';
import { ChosenMark } from '../ChosenMark';

export const FRAME_TRAY_HEIGHT = 172;

interface TrayProps {
  viewModel: { frame: number; onSelectFrame: (frame: number) => void };
  onBtnClick: () => void;
}

/** The frames that the pictured card can have, over the button that shares it. */
export const ShareFrameTray = observer(function ShareFrameTray({ viewModel, onBtnClick }: TrayProps) {
  const { frame, onSelectFrame } = viewModel;
  const title = I18n.t('player_share_frame_title');
  return (
    <View style={styles.tray}>
      <Light />
      <Text role="heading" numberOfLines={1} adjustsFontSizeToFit style={styles.title}>
        {title}
      </Text>
      <View accessibilityRole="radiogroup" style={styles.options}>
        {BORDER_SETS.map((set, value) => (
          <FrameOption
            key={set.LeftTop}
            label={`${title} ${value + 1}`}
            option={set.LeftTop}
            select={value === frame}
            onPress={() => onSelectFrame(value)}
          />
        ))}
      </View>
      <PrimaryButton text={I18n.t('wall_share_outer_content_title')} onClick={onBtnClick} style={styles.button} />
    </View>
  );
});

interface OptionProps {
  label: string;
  /** The upper left corner of the frame. */
  option: number;
  select: boolean;
  onPress: () => void;
}

const FrameOption = ({ label, option, select, onPress }: OptionProps) => (
  <Touchable
    accessibilityRole="radio"
    accessibilityState={{ checked: select }}
    accessibilityLabel={label}
    onPress={onPress}
    style={styles.option}
  >
    <View style={styles.sample}>
      <Image source={option} contentFit="fill" accessible={false} style={styles.corner} />
    </View>
    {select && <ChosenMark size={20} style={styles.mark} />}
  </Touchable>
);

const styles = StyleSheet.create({
  tray: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: FRAME_TRAY_HEIGHT,
    justifyContent: 'space-between',
    padding: space.l,
    paddingTop: space.m,
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    overflow: 'hidden',
    backgroundColor: color.card,
  },
  title: type.section,
  options: { flexDirection: 'row', justifyContent: 'space-between', gap: space.xs },
  option: {
    flexShrink: 1,
    width: 48,
    aspectRatio: 1,
    borderRadius: radius.box,
    boxShadow: '0 0 6px rgba(210, 213, 255, 0.28)',
  },
  sample: { flex: 1, overflow: 'hidden', borderRadius: radius.box, backgroundColor: color.bar },
  corner: { width: BORDER_WIDTH, height: BORDER_WIDTH },
  mark: { position: 'absolute', right: -4, bottom: -4 },
  button: { flexGrow: 0, height: 44 },
});
