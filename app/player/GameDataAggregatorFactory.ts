import { GAME_CODE } from '../core/games/gameCodes';
import { Dota2Aggregator } from './statistics/Dota2Aggregator';
import type { GameDataAggregator, QueryRunner } from './statistics/GameDataAggregator';
import { LolAggregator } from './statistics/LolAggregator';
import { PubgAggregator } from './statistics/PubgAggregator';

const AGGREGATORS: Readonly<Record<string, new (service: QueryRunner) => GameDataAggregator>> = {
  [GAME_CODE.DOTA2]: Dota2Aggregator,
  [GAME_CODE.LOL]: LolAggregator,
  [GAME_CODE.PUBG]: PubgAggregator,
};

/** Makes what reads the statistics of one game. The shell hands it to the game catalogue. */
export const GameDataAggregatorFactory = {
  create(gameCode: string, service: QueryRunner): GameDataAggregator {
    const Aggregator = AGGREGATORS[gameCode];
    if (!Aggregator) throw new Error(`GameDataAggergatorFactory unsupported game: ${gameCode}`);
    return new Aggregator(service);
  },
};
