import Check from '@phosphor-icons/core/assets/bold/check-bold.svg';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { Picture } from '../../ui/Picture';
import { Text } from '../../ui/Text';
import { color, space } from '../../ui/theme';
import { ContentTray, type ContentTrayHandle } from '../../ui/tray/ContentTray';

const ROW = 44;
/** What stands over and under the rows. */
const REST = 90 + 50 + 120;

interface SheetProps<Type extends string> {
  title: string;
  btnTitle: string;
  list: readonly { name: string; type: Type }[];
  /** The marked one. */
  select: Type;
  onItemClick: (type: Type) => void;
  onBtnClick: () => void;
  onBack: () => void;
  ref?: React.Ref<ContentTrayHandle>;
}

/** A choice that counts once the button under it is pressed. */
export function ShareOptionSheet<Type extends string>({
  title,
  btnTitle,
  list,
  select,
  onItemClick,
  onBtnClick,
  onBack,
  ref,
}: SheetProps<Type>) {
  const { height } = useWindowDimensions();
  return (
    <ContentTray ref={ref} title={title} top={Math.max(0, height - REST - ROW * list.length)} onBack={onBack}>
      {list.map(({ name, type }) => (
        <Touchable
          key={type}
          accessibilityRole="radio"
          accessibilityState={{ checked: type === select }}
          onPress={() => onItemClick(type)}
          style={styles.row}
        >
          <View style={styles.check}>{type === select && <Picture source={Check} width={20} />}</View>
          <Text numberOfLines={2} style={styles.name}>
            {name}
          </Text>
        </Touchable>
      ))}
      <View style={styles.button}>
        <PrimaryButton text={btnTitle} onClick={onBtnClick} style={styles.buttonSize} />
      </View>
    </ContentTray>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: ROW,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    marginHorizontal: space.l,
    borderBottomWidth: 1,
    borderBottomColor: color.rowLine,
  },
  check: { width: 24, alignItems: 'center' },
  name: { flex: 1, fontSize: 16, lineHeight: 20 },
  button: { marginTop: space.xl, marginHorizontal: space.l },
  buttonSize: { height: 44 },
});
