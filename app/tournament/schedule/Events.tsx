import Close from '@phosphor-icons/core/assets/regular/x.svg';
import { FlatList, StyleSheet, View } from 'react-native';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { BarButton } from '../../ui/bars/BarButton';
import { space } from '../../ui/theme';
import { ScheduleEvent } from './ScheduleEvent';
import { ScheduleEventCard } from './ScheduleEventCard';

type EventsParams = { eventslist?: readonly ScheduleEvent[] };

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.Events]: EventsParams;
  }
}

/** What is on one day, over the calendar. */
export class Events extends Page<EventsParams> {
  render() {
    const { eventslist } = this.params;
    // An address of the browser can't carry events.
    const events = Array.isArray(eventslist) ? eventslist.filter((event) => event instanceof ScheduleEvent) : [];
    return (
      <View style={styles.page}>
        <View style={styles.bar}>
          <BarButton icon={Close} onPress={this.goBack} accessibilityLabel={I18n.t('btn_close')} />
        </View>
        <FlatList
          data={events}
          keyExtractor={keyOf}
          renderItem={renderEvent}
          bounces={false}
          showsVerticalScrollIndicator={false}
        />
      </View>
    );
  }
}

const keyOf = ({ id }: ScheduleEvent) => id;
const renderEvent = ({ item }: { item: ScheduleEvent }) => <ScheduleEventCard card={item} />;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#000000cc' },
  bar: {
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingHorizontal: space.s,
  },
});
