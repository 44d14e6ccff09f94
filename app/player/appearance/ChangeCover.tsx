import { Image } from 'expo-image';
import { observer } from 'mobx-react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { ScreenComponentProps } from '../../core/navigation/BaseScreen';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { NavBar } from '../../ui/bars/NavBar';
import { Touchable } from '../../ui/buttons/Touchable';
import { BaseChangeCoverScreenViewModel } from '../../ui/cover/BaseChangeCoverScreenViewModel';
import type { Choice } from '../../ui/cover/DecorationChooser';
import { color, radius, space } from '../../ui/theme';
import { ChosenMark } from '../ChosenMark';
import { ApplyButton, ChooserFooter, LockMark } from './ChooserPage';

export interface ChangeCoverParams {
  viewModel: BaseChangeCoverScreenViewModel;
}

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.ChangeCover]: ChangeCoverParams;
  }
}

/** The covers of the card of a member or a team. */
@observer
export class ChangeCover extends Page<ChangeCoverParams> {
  private readonly viewModel: BaseChangeCoverScreenViewModel;

  constructor(props: ScreenComponentProps) {
    super(props);
    const { viewModel } = this.params;
    if (!(viewModel instanceof BaseChangeCoverScreenViewModel)) {
      throw new Error('viewModel should be an instance of BaseChangeCoverScreenViewModel');
    }
    this.viewModel = viewModel;
  }

  onScreenEnter() {
    super.onScreenEnter();
    this.viewModel.onEnter();
  }

  /** The menu that leads here has been reported. */
  protected reportEnter() {}

  render() {
    const { viewModel } = this;
    return (
      <View style={styles.page}>
        <NavBar title={I18n.t('me_player_card_cover')} onCloseClick={this.goBack} style={styles.bar} />
        <FlatList
          data={viewModel.list}
          keyExtractor={({ id }) => id}
          renderItem={({ item, index }) => <Cover choice={item} number={index + 1} onSelect={viewModel.onSelect} />}
          ListFooterComponent={<ChooserFooter viewModel={viewModel} />}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={styles.list}
        />
        <ApplyButton viewModel={viewModel} />
      </View>
    );
  }
}

interface CoverProps {
  choice: Choice;
  number: number;
  onSelect: (choice: Choice) => void;
}

const Cover = ({ choice, number, onSelect }: CoverProps) => {
  const { source, isSelected, isLocked } = choice;
  return (
    <Touchable
      accessibilityRole="radio"
      accessibilityState={{ checked: isSelected }}
      accessibilityLabel={`${I18n.t('me_player_card_cover')} ${number}`}
      onPress={() => onSelect(choice)}
      style={styles.row}
    >
      <Image source={source} contentFit="cover" transition={150} accessible={false} style={styles.picture} />
      {isSelected && <View style={styles.outline} />}
      {isLocked && <LockMark style={styles.mark} />}
      {!isLocked && (isSelected ? <ChosenMark style={styles.mark} /> : <View style={[styles.mark, styles.empty]} />)}
    </Touchable>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  bar: { backgroundColor: 'transparent' },
  list: { gap: space.l, paddingTop: space.s, paddingHorizontal: space.l },
  row: { height: 107, borderRadius: radius.box, overflow: 'hidden', backgroundColor: color.raised },
  picture: { flex: 1 },
  outline: {
    ...StyleSheet.absoluteFill,
    borderWidth: 3,
    borderRadius: radius.box,
    borderColor: color.tabAccent,
    pointerEvents: 'none',
  },
  mark: { position: 'absolute', right: 8, bottom: 8 },
  empty: {
    width: 24,
    height: 24,
    borderWidth: 2,
    borderRadius: 12,
    borderColor: color.text,
    backgroundColor: 'rgba(6, 0, 30, 0.4)',
  },
});
