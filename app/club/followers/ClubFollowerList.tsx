import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { format } from '../../core/texts/format';
import { I18n } from '../../core/texts/I18n';
import { NavBar } from '../../ui/bars/NavBar';
import { PagedListView } from '../../ui/list/PagedListView';
import { color } from '../../ui/theme';
import { ClubFollowerListViewModel } from './ClubFollowerListViewModel';
import { ClubUser, type ClubUserData, ClubUserSkeleton } from './ClubUser';

type ClubFollowerListParams = { clubId: string | number };

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.ClubFollowerList]: ClubFollowerListParams;
  }
}

@observer
export class ClubFollowerList extends Page<ClubFollowerListParams> {
  private readonly viewModel = new ClubFollowerListViewModel(this.params.clubId);

  analyze() {
    return 'followerList';
  }

  render() {
    const { followers } = this.viewModel;
    const title = format(I18n.t('social_club_follower_list'), `(${followers.total})`);
    return (
      <View style={styles.page}>
        <NavBar title={title} onBackClick={this.goBack} />
        <PagedListView list={followers} renderItem={renderFollower} skeleton={ClubUserSkeleton} />
      </View>
    );
  }
}

const renderFollower = ({ item }: { item: ClubUserData }) => <ClubUser data={item} />;

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.page } });
