import { useLocalServices } from '../../local/testing';
import { type CurrentFilter, type FilterRow, FilterType, type FilterValue } from '../ui/options/FilterViewModel';
import { clubFinder } from './clubs/clubFinder';
import { courseFinder } from './courses/courseFinder';
import { playerFinder } from './players/playerFinder';
import { teamFinder } from './teams/teamFinder';
import { tournamentFinder } from './tournaments/tournamentFinder';

const local = useLocalServices();

const CHOICE = { ID: 'chosen', name: 'Chosen' };

function change({ type, defaultValue }: FilterRow): FilterValue {
  if (type === FilterType.Switch) return !defaultValue;
  return type === FilterType.MultiSelect ? [CHOICE] : CHOICE;
}

it.each([tournamentFinder, courseFinder, clubFinder, teamFinder, playerFinder])(
  'the server hears of every row in the filter of a $name',
  async ({ getFilters, find }) => {
    local.signIn();
    const rows = getFilters();
    const defaults = Object.fromEntries(rows.map(({ id, defaultValue }) => [id, defaultValue]));
    const ask = async (filter: CurrentFilter) => {
      await find(filter, 1);
      const { query, body } = local.calls().at(-1) ?? {};
      return JSON.stringify([query, body]);
    };
    const before = await ask(defaults);
    const unheard: string[] = [];
    for (const row of rows) {
      if ((await ask({ ...defaults, [row.id]: change(row) })) === before) unheard.push(row.id);
    }
    expect(unheard).toEqual([]);
  },
);
