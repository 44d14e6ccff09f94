import { observer } from 'mobx-react';
import { FlatList, StyleSheet, View } from 'react-native';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { NavBar } from '../../ui/bars/NavBar';
import { ScreenBackground } from '../../ui/bars/ScreenBackground';
import { NoMatchResult } from '../../ui/list/NoMatchResult';
import { durationFormating, type TournamentVideo } from '../TournamentVideo';
import { VideoRow } from '../VideoRow';
import { type TournamentMediaParams, TournamentMediaViewModel } from './TournamentMediaViewModel';

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.TournamentMedia]: TournamentMediaParams;
  }
}

/** The videos of a tournament, on a page of their own. Nothing leads here yet: its home page has a tab for them. */
@observer
export class TournamentMedia extends Page<TournamentMediaParams> {
  private readonly viewModel = new TournamentMediaViewModel(this.params);

  onScreenEnter() {
    super.onScreenEnter();
    this.viewModel.onEnter();
  }

  render() {
    const { list } = this.viewModel;
    return (
      <View style={styles.page}>
        <ScreenBackground />
        <NavBar title={I18n.t('tournament_info_btn_media')} onBackClick={this.goBack} />
        {list.length > 0 ? (
          <FlatList
            data={list}
            keyExtractor={keyOf}
            renderItem={this.renderVideo}
            bounces={false}
            showsVerticalScrollIndicator={false}
            contentContainerStyle={styles.list}
          />
        ) : (
          <NoMatchResult text={I18n.t('player_card_data_no_data')} />
        )}
      </View>
    );
  }

  private renderVideo = ({ item, index }: { item: TournamentVideo; index: number }) => (
    <VideoRow
      video={item}
      index={index}
      durationText={durationFormating(item.duration)}
      onClick={() => this.viewModel.onVideoClicked(item)}
    />
  );
}

const keyOf = ({ id }: TournamentVideo) => id;

const styles = StyleSheet.create({ page: { flex: 1 }, list: { paddingTop: 10 } });
