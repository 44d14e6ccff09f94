import { GAME_CODE, type GameCode } from '../../core/games/gameCodes';
import { Dota2Aggregator } from './Dota2Aggregator';
import type { GameDataAggregator, QueryRunner } from './GameDataAggregator';
import { LolAggregator } from './LolAggregator';
import { PubgAggregator } from './PubgAggregator';

type AggregatorClass = new (service: QueryRunner) => GameDataAggregator;

const AGGREGATORS: Readonly<Record<string, AggregatorClass>> = {
  [GAME_CODE.DOTA2]: Dota2Aggregator,
  [GAME_CODE.LOL]: LolAggregator,
  [GAME_CODE.PUBG]: PubgAggregator,
} satisfies Record<GameCode, AggregatorClass>;

/** Makes what reads the statistics of one game. The shell hands it to the game catalogue. */
export const GameDataAggregatorFactory = {
  create(gameCode: string, service: QueryRunner): GameDataAggregator {
    const Aggregator = AGGREGATORS[gameCode];
    if (!Aggregator) throw new Error(`GameDataAggergatorFactory unsupported game: ${gameCode}`);
    return new Aggregator(service);
  },
};
