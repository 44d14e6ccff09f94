import type { QueryCustomGameCovers, QueryGameSettings, QueryInterestedGames } from '../../app/member/games/gamesApi';
import type { Call } from '../core/Call';
import { someFrom } from '../core/crowd';
import type { Answer, Endpoints } from '../core/endpoints';
import { type Game, games } from '../core/games';
import { type Member, memberPart, members } from '../core/members';
import { type Picture, picture } from '../core/pictures';
import { Refusal, UNUSABLE_REQUEST } from '../core/Refusal';
import { signedIn } from '../core/tokens';
import type { World } from '../core/World';
import { storePicture } from '../images/uploads';

/** A game account that a member has bound to the profile. */
interface Binding {
  gameCode: string;
  inGameId: string;
  serverCode: string | null;
  platformCode: string | null;
  isVerified: boolean;
  cover: Picture | null;
  /** What a member gives as proof of results entered by hand. */
  proof: Picture | null;
  editedAt: string | null;
}

const FIRST_GAMES: Record<string, string> = {
  kestrel: 'lol dota2 pubg apex overwatch valorant tft',
  mei_lin: 'lol tft',
  gustav: 'csgo dota2',
  old_timer: games.map(({ code }) => code).join(' '),
};

const codeOf = ({ code }: Game) => code;

/** Whoever has just signed up has bound no game yet. */
export const gamesOf = memberPart((_, member): Binding[] => {
  if (member.isNew) return [];
  const codes = FIRST_GAMES[member.username]?.split(' ') ?? someFrom(games, member.id, 1 + (member.id % 4)).map(codeOf);
  return codes.map((gameCode, at) => ({
    gameCode,
    inGameId: `${member.username}${at || ''}`,
    serverCode: games.find(({ code }) => code === gameCode)?.servers[0]?.[0] ?? null,
    platformCode: 'pc',
    isVerified: at === 0,
    cover:
      at === 1 && member.username in FIRST_GAMES ? picture(`pub/media/mbg/cover-${member.username}-${gameCode}`) : null,
    proof: null,
    editedAt: null,
  }));
});

function sentGame(call: Call) {
  const gameCode = call.text('game_code');
  if (!games.some(({ code }) => code === gameCode))
    throw new Refusal(UNUSABLE_REQUEST, `there is no game "${gameCode}"`);
  return { gameCode, inGameId: call.text('in_game_id'), serverCode: call.optionalText('game_server_code') };
}

/** An in-game id belongs to one member. */
function checkFree(call: Call, { gameCode, inGameId, serverCode }: ReturnType<typeof sentGame>, owner?: Member) {
  const isTaken = members(call.world).list.some(
    (member) =>
      member !== owner &&
      gamesOf(call.world, member).some(
        (game) => game.gameCode === gameCode && game.inGameId === inGameId && game.serverCode === serverCode,
      ),
  );
  if (isTaken) throw new Refusal('G2004', 'game data already exists');
}

function boundGame(world: World, member: Member, gameCode: string): Binding {
  const game = gamesOf(world, member).find((each) => each.gameCode === gameCode);
  if (!game) throw new Refusal('G2001', `${member.username} has not bound "${gameCode}"`);
  return game;
}

export const gameEndpoints: Endpoints = {
  'GET /api/v2/member/:username/game-list': (call): Answer<typeof QueryInterestedGames> => ({
    game_list: gamesOf(call.world, members(call.world).get(call.path('username'))).map((game) => ({
      game_code: game.gameCode,
      in_game_id: game.inGameId,
      game_server_code: game.serverCode,
      is_verified: game.isVerified,
      platform_code: game.platformCode,
    })),
  }),

  'GET /api/v2/member/:username/game/custom-picture': (call): Answer<typeof QueryCustomGameCovers> => {
    const owner = members(call.world).get(call.path('username'));
    const covers = gamesOf(call.world, owner).flatMap(({ gameCode, cover }) => (cover ? [[gameCode, cover]] : []));
    return { custom_picture: Object.fromEntries(covers) };
  },

  'POST /api/v2/member/game/check-duplicate-name': (call) => checkFree(call, sentGame(call)),

  'POST /api/v2/member/game/bind': (call) => {
    const member = signedIn(call);
    const game = sentGame(call);
    const platformCode = call.optionalText('platform_code');
    const mine = gamesOf(call.world, member);
    if (mine.some(({ gameCode }) => gameCode === game.gameCode)) throw new Refusal('G2004', 'game data already exists');
    checkFree(call, game, member);
    mine.push({ ...game, platformCode, isVerified: false, cover: null, proof: null, editedAt: null });
  },

  'POST /api/v2/member/game/rebind': (call) => {
    const member = signedIn(call);
    const game = sentGame(call);
    checkFree(call, game, member);
    const platformCode = call.optionalText('platform_code');
    Object.assign(boundGame(call.world, member, game.gameCode), game, { platformCode, isVerified: false });
  },

  'POST /api/v2/member/game/modify-setting-card': (call) => {
    const member = signedIn(call);
    const game = boundGame(call.world, member, call.text('game_code'));
    const action = call.text('action');
    const [image] = call.files('image');
    if (action === 'delete') {
      const mine = gamesOf(call.world, member);
      mine.splice(mine.indexOf(game), 1);
    } else if (action === 'modify_stats') {
      game.proof = image ? storePicture(call.world, image) : call.has('is_image_delete') ? null : game.proof;
      game.editedAt = new Date().toISOString();
    } else if (action !== 'set_manual' && action !== 'refresh') {
      throw new Refusal(UNUSABLE_REQUEST, `there is no action "${action}"`);
    }
  },

  'GET /api/v2/member/:username/game/:gameCode/setting-card': (call): Answer<typeof QueryGameSettings> => {
    const member = members(call.world).get(call.path('username'));
    const game = boundGame(call.world, member, call.path('gameCode'));
    return {
      game_setting_card: {
        last_update: game.editedAt,
        player_stat_card: {
          member_id: member.id,
          game_code: game.gameCode,
          in_game_id: game.inGameId,
          game_server_code: game.serverCode,
          platform_code: game.platformCode,
          is_verified: game.isVerified,
          is_auto_import: false,
          supporting_image: game.proof,
          game_stats: {
            main_info: { season: '12', rank: 'gold', mode: 'ranked', map: null },
            focus_data: { match_num: 120, key_stat1: '54%', key_stat2: '3.1', key_stat3: '211' },
          },
        },
      },
    };
  },

  'POST /api/v2/member/game/custom-picture': (call) => {
    const game = boundGame(call.world, signedIn(call), call.text('game_code'));
    const [image] = call.files('image');
    if (!image) throw new Refusal(UNUSABLE_REQUEST, '"image" has to be a file');
    game.cover = storePicture(call.world, image, 'pub/media/mbg');
    return { custom_picture: game.cover };
  },

  'POST /api/v2/member/game/:gameCode/delete/custom-picture': (call) => {
    boundGame(call.world, signedIn(call), call.path('gameCode')).cover = null;
  },
};
