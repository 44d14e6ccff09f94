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
    // No longer offered.
    mission_retired: ['The good old days', 'Be there from the first season on.'],
  },
  'zh-hant': {
    mission_weekly_post: ['暢所欲言', '本週在你的俱樂部發表 3 則貼文。'],
    mission_weekly_scrim: ['約戰週', '本週和你的隊伍打 5 場約戰。'],
    mission_join_team: ['團結力量大', '加入一支隊伍。'],
    mission_first_tournament: ['初試啼聲', '參加你的第一場賽事。'],
    mission_read_blog: ['博覽群書', '閱讀 10 篇每日部落格文章。'],
    mission_long_road: [
      '從第一輪資格賽一路走到本季總決賽的漫漫長路',
      '在你的隊伍準時報名的賽事中打 1,500 場比賽，不論勝負。',
    ],
    mission_first_post: ['你好，世界', '發表你的第一則貼文。'],
    mission_retired: ['昔日時光', ''], // English stands in.
  },
  pt: {
    mission_weekly_post: ['Solta o verbo', 'Faça 3 posts nos seus clubes esta semana.'],
    mission_weekly_scrim: ['Semana de scrims', 'Jogue 5 scrims com seu time esta semana.'],
    mission_join_team: ['Juntos somos mais fortes', 'Entre em um time.'],
    mission_first_tournament: ['Estreia em torneios', 'Participe do seu primeiro torneio.'],
    mission_read_blog: ['Leitor assíduo', 'Leia 10 artigos do blog diário.'],
    mission_long_road: [
      'O longo caminho da primeira eliminatória até a grande final da temporada',
      'Jogue 1.500 partidas em torneios em que seu time se inscreveu no prazo, com qualquer resultado.',
    ],
    mission_first_post: ['Olá, mundo', 'Faça seu primeiro post.'],
  },
  ru: {
    mission_weekly_post: ['Есть что сказать', 'Опубликуйте 3 поста в своих клубах на этой неделе.'],
    mission_weekly_scrim: ['Неделя скримов', 'Сыграйте 5 скримов со своей командой на этой неделе.'],
    mission_join_team: ['Вместе сильнее', 'Вступите в команду.'],
    mission_first_tournament: ['Первый турнир', 'Сыграйте в своём первом турнире.'],
    mission_read_blog: ['Книжный червь', 'Прочитайте 10 статей ежедневного блога.'],
    mission_long_road: [
      'Долгий путь от первого отборочного раунда до гранд-финала сезона',
      'Сыграйте 1500 матчей в турнирах, на которые ваша команда записалась вовремя, с любым результатом.',
    ],
    mission_first_post: ['Привет, мир', 'Опубликуйте свой первый пост.'],
  },
  th: {
    mission_weekly_post: ['แสดงความเห็น', 'เขียน 3 โพสต์ในคลับของคุณสัปดาห์นี้'],
    mission_weekly_scrim: ['สัปดาห์สคริม', 'เล่นสคริม 5 ครั้งกับทีมของคุณสัปดาห์นี้'],
    mission_join_team: ['รวมกันเราแกร่ง', 'เข้าร่วมทีม'],
    mission_first_tournament: ['ศึกแรก', 'ร่วมทัวร์นาเมนต์ครั้งแรกของคุณ'],
    mission_read_blog: ['นักอ่านตัวยง', 'อ่านบทความ 10 เรื่องในบล็อกประจำวัน'],
    mission_long_road: [
      'เส้นทางอันยาวไกลจากรอบคัดเลือกแรกสู่รอบชิงชนะเลิศของฤดูกาล',
      'เล่น 1,500 แมตช์ในทัวร์นาเมนต์ที่ทีมของคุณลงทะเบียนทันเวลา ไม่ว่าผลจะเป็นอย่างไร',
    ],
    mission_first_post: ['สวัสดีชาวโลก', 'เขียนโพสต์แรกของคุณ'],
  },
  de: {
    mission_weekly_post: ['Sag deine Meinung', 'Schreibe diese Woche 3 Beiträge in deinen Clubs.'],
    mission_weekly_scrim: ['Scrim-Woche', 'Spiele diese Woche 5 Scrims mit deinem Team.'],
    mission_join_team: ['Gemeinsam stärker', 'Tritt einem Team bei.'],
    mission_first_tournament: ['Turnierpremiere', 'Nimm an deinem ersten Turnier teil.'],
    mission_read_blog: ['Belesen', 'Lies 10 Artikel des täglichen Blogs.'],
    mission_long_road: [
      'Der lange Weg von der ersten Qualifikationsrunde bis ins große Finale der Saison',
      'Spiele 1.500 Matches in Turnieren, für die sich dein Team rechtzeitig angemeldet hat, egal mit welchem Ergebnis.',
    ],
    mission_first_post: ['Hallo Welt', 'Schreibe deinen ersten Beitrag.'],
  },
  es: {
    mission_weekly_post: ['Da tu opinión', 'Escribe 3 publicaciones en tus clubes esta semana.'],
    mission_weekly_scrim: ['Semana de scrims', 'Juega 5 scrims con tu equipo esta semana.'],
    mission_join_team: ['Juntos es mejor', 'Únete a un equipo.'],
    mission_first_tournament: ['Debut en torneos', 'Participa en tu primer torneo.'],
    mission_read_blog: ['Gran lector', 'Lee 10 artículos del blog diario.'],
    mission_long_road: [
      'El largo camino desde la primera ronda clasificatoria hasta la gran final de la temporada',
      'Juega 1,500 partidas en torneos a los que tu equipo se inscribió a tiempo, sin importar el resultado.',
    ],
    mission_first_post: ['Hola, mundo', 'Escribe tu primera publicación.'],
  },
  fr: {
    mission_weekly_post: ['Donne ton avis', 'Publie 3 posts dans tes clubs cette semaine.'],
    mission_weekly_scrim: ['Semaine de scrims', 'Joue 5 scrims avec ton équipe cette semaine.'],
    mission_join_team: ['Plus forts ensemble', 'Rejoins une équipe.'],
    mission_first_tournament: ['Premier tournoi', 'Participe à ton premier tournoi.'],
    mission_read_blog: ['Grand lecteur', 'Lis 10 articles du blog quotidien.'],
    mission_long_road: [
      'Le long chemin du premier tour de qualification à la grande finale de la saison',
      'Joue 1 500 matchs dans des tournois où ton équipe s’est inscrite à temps, quel que soit le résultat.',
    ],
    mission_first_post: ['Bonjour, le monde', 'Publie ton premier post.'],
  },
  vi: {
    mission_weekly_post: ['Lên tiếng', 'Viết 3 bài đăng trong các câu lạc bộ của bạn tuần này.'],
    mission_weekly_scrim: ['Tuần scrim', 'Chơi 5 trận scrim cùng đội của bạn tuần này.'],
    mission_join_team: ['Cùng nhau mạnh hơn', 'Tham gia một đội.'],
    mission_first_tournament: ['Trận đầu tiên', 'Tham gia giải đấu đầu tiên của bạn.'],
    mission_read_blog: ['Mọt sách', 'Đọc 10 bài trên blog hằng ngày.'],
    mission_long_road: [
      'Chặng đường dài từ vòng loại đầu tiên đến trận chung kết của mùa giải',
      'Chơi 1.500 trận trong các giải đấu mà đội của bạn đăng ký đúng hạn, bất kể kết quả.',
    ],
    mission_first_post: ['Xin chào thế giới', 'Viết bài đăng đầu tiên của bạn.'],
  },
  ja: {
    mission_weekly_post: ['発言しよう', '今週クラブに3件投稿しましょう。'],
    mission_weekly_scrim: ['スクリム週間', '今週チームでスクリムを5回プレイしましょう。'],
    mission_join_team: ['みんなで強く', 'チームに参加しましょう。'],
    mission_first_tournament: ['はじめの一戦', '初めての大会に参加しましょう。'],
    mission_read_blog: ['読書家', 'デイリーブログの記事を10本読みましょう。'],
    mission_long_road: [
      '最初の予選ラウンドからシーズンのグランドファイナルまでの長い道のり',
      'チームが期限内に登録した大会で、結果を問わず1,500試合をプレイしましょう。',
    ],
    mission_first_post: ['こんにちは、世界', '最初の投稿をしましょう。'],
  },
  tr: {
    mission_weekly_post: ['Söz sende', 'Bu hafta kulüplerinde 3 gönderi paylaş.'],
    mission_weekly_scrim: ['Scrim haftası', 'Bu hafta takımınla 5 scrim oyna.'],
    mission_join_team: ['Birlikte daha güçlü', 'Bir takıma katıl.'],
    mission_first_tournament: ['İlk turnuva', 'İlk turnuvana katıl.'],
    mission_read_blog: ['Kitap kurdu', 'Günlük blogdan 10 yazı oku.'],
    mission_long_road: [
      'İlk eleme turundan sezonun büyük finaline uzanan uzun yol',
      'Takımının zamanında kaydolduğu turnuvalarda, sonucu ne olursa olsun 1.500 maç oyna.',
    ],
    mission_first_post: ['Merhaba dünya', 'İlk gönderini paylaş.'],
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
