import { Image } from 'expo-image';
import { observer } from 'mobx-react';
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import type { ScreenComponentProps } from '../../core/navigation/BaseScreen';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { NavBar } from '../../ui/bars/NavBar';
import { Touchable } from '../../ui/buttons/Touchable';
import { BaseChangeFrameScreenViewModel } from '../../ui/cover/BaseChangeFrameScreenViewModel';
import type { Choice } from '../../ui/cover/DecorationChooser';
import { Fade } from '../../ui/surface/Fade';
import { color, radius, space } from '../../ui/theme';
import { ChosenMark } from '../ChosenMark';
import { FramedAvatar } from '../FramedAvatar';
import { ApplyButton, ChooserFooter, LockMark } from './ChooserPage';

export interface ChangeFrameParams {
  viewModel: BaseChangeFrameScreenViewModel;
}

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.ChangeFrame]: ChangeFrameParams;
  }
}

const ground = require('../../assets/team/user_banner.png');

/** The frames around the picture of a member or a team. */
@observer
export class ChangeFrame extends Page<ChangeFrameParams> {
  private readonly viewModel: BaseChangeFrameScreenViewModel;

  constructor(props: ScreenComponentProps) {
    super(props);
    const { viewModel } = this.params;
    if (!(viewModel instanceof BaseChangeFrameScreenViewModel)) {
      throw new Error('viewModel should be an instance of BaseChangeFrameScreenViewModel');
    }
    this.viewModel = viewModel;
  }

  onScreenEnter() {
    super.onScreenEnter();
    this.viewModel.onEnter();
  }

  protected reportEnter() {
    ScreenTracker.send();
  }

  analyze() {
    return 'addOrEditFrame';
  }

  render() {
    const { viewModel } = this;
    const { avatar, level, list, selectedFrame } = viewModel;
    return (
      <View style={styles.page}>
        <View style={styles.preview}>
          <Image source={ground} contentFit="cover" accessible={false} style={StyleSheet.absoluteFill} />
          <Fade into={color.page} />
          <NavBar title={I18n.t('me_player_card_frame')} onCloseClick={this.goBack} style={styles.bar} />
          <FramedAvatar avatar={avatar || null} frame={selectedFrame?.source} level={selectedFrame && level} />
        </View>
        <FlatList
          data={list}
          numColumns={COLUMNS}
          keyExtractor={({ id }) => id}
          renderItem={({ item, index }) => <Frame choice={item} number={index + 1} onSelect={viewModel.onSelect} />}
          ListFooterComponent={<ChooserFooter viewModel={viewModel} />}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={styles.list}
        />
        <ApplyButton viewModel={viewModel} />
      </View>
    );
  }
}

const COLUMNS = 3;

interface FrameProps {
  choice: Choice;
  number: number;
  onSelect: (choice: Choice) => void;
}

function Frame({ choice, number, onSelect }: FrameProps) {
  const { width } = useWindowDimensions();
  const size = (width - 68) / COLUMNS;
  const { source, isSelected, isLocked } = choice;
  return (
    <Touchable
      accessibilityRole="radio"
      accessibilityState={{ checked: isSelected }}
      accessibilityLabel={`${I18n.t('me_player_card_frame')} ${number}`}
      onPress={() => onSelect(choice)}
      style={[styles.cell, { width: size, height: size }, isSelected && styles.chosen]}
    >
      <Image source={source} contentFit="contain" transition={150} accessible={false} style={styles.picture} />
      {isLocked ? <LockMark style={styles.lock} /> : isSelected && <ChosenMark style={styles.mark} />}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  preview: { height: 240, alignItems: 'center' },
  bar: { backgroundColor: 'transparent' },
  list: { paddingHorizontal: space.l },
  cell: {
    marginTop: space.l,
    marginHorizontal: 6,
    borderWidth: 2,
    borderColor: color.bar,
    borderRadius: radius.card,
    backgroundColor: color.bar,
  },
  chosen: { borderColor: color.tabAccent },
  picture: { flex: 1, margin: 6 },
  // On the tile's own ground: one of its own would cover the frame's corner on small phones.
  lock: { top: 2, right: 2, backgroundColor: 'transparent' },
  mark: { position: 'absolute', right: 8, bottom: 8 },
});
