import type { Hono } from 'hono';

const TEXTS: Record<string, Record<string, [title: string, description: string]>> = {
  en: {
    mission_weekly_post: ['Speak up', 'Write 3 posts in your clubs this week.'],
    mission_weekly_scrim: ['Scrim week', 'Play 5 scrims with your team this week.'],
    mission_join_team: ['Better together', 'Join a team.'],
    mission_first_tournament: ['First blood', 'Take part in your first tournament.'],
    mission_read_blog: ['Well read', 'Read 10 articles of the daily blog.'],
    mission_long_road: [
      'The long road from the first qualifying round to the grand final of the season',
      'Play 1,500 matches in tournaments that your team has registered for in time, whatever their result.',
    ],
    mission_first_post: ['Hello, world', 'Write your first post.'],
  },
  'zh-hant': {
    mission_weekly_post: ['暢所欲言', '本週在你的俱樂部發表 3 則貼文。'],
    mission_weekly_scrim: ['練習賽週', '本週和你的隊伍打 5 場練習賽。'],
    mission_join_team: ['團結力量大', ''], // English stands in.
  },
  ja: {
    mission_weekly_post: ['発言しよう', '今週クラブに3件投稿しましょう。'],
    mission_weekly_scrim: ['スクリム週間', '今週チームでスクリムを5回プレイしましょう。'],
    mission_join_team: ['みんなで強く', 'チームに参加しましょう。'],
  },
  de: {
    mission_weekly_post: ['Sag deine Meinung', 'Schreibe diese Woche 3 Beiträge in deinen Clubs.'],
    mission_weekly_scrim: ['Scrim-Woche', 'Spiele diese Woche 5 Scrims mit deinem Team.'],
    mission_join_team: ['Gemeinsam stärker', 'Tritt einem Team bei.'],
    mission_first_tournament: ['Turnierpremiere', 'Nimm an deinem ersten Turnier teil.'],
    mission_read_blog: ['Belesen', 'Lies 10 Artikel des täglichen Blogs.'],
    mission_first_post: ['Hallo Welt', 'Schreibe deinen ersten Beitrag.'],
  },
};

const LANGUAGES = ['en', 'zh-hant', 'pt', 'ru', 'th', 'de', 'es', 'fr', 'vi', 'ja', 'tr'];

/** The names and descriptions of missions lie on the image server, one file for each language. */
export function addMissionTexts(app: Hono) {
  for (const language of LANGUAGES) {
    const texts = Object.entries(TEXTS[language] ?? {}).flatMap(([code, [title, description]]) => [
      [`B4E-167-BM_${code}_title`, title],
      [`B4E-167-BM_${code}_desc`, description],
    ]);
    app.get(`/images/pub/media/ss/i18n/locales/${language}.json`, (context) => context.json(Object.fromEntries(texts)));
  }
}
